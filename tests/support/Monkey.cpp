/*
 * Presses random keys, buttons and places through the PlayDriver, with choices drawn from one
 * seeded source, so a seed repeats its sequence of draws. play() and fight() act, let a random
 * moment pass and go on until the driver's played time is up, then lift the fingers. fight() mixes
 * in steps of the FightPlayer. goHome() isn't random: it searches for a way to the main menu and
 * remembers what it has tried.
 */
#include "Monkey.h"

#include <algorithm>
#include <map>
#include <set>

#include "App/Layout.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "Signs.h"
#include "Widgets/UILayer.h"
#include "scene/Stage.h"

static constexpr int fingerCount = 3;

static bool isHome() {
    const Ref<UILayer> menu = UILayer::find(ScreenId::MainMenu);
    return menu && menu->isOnStage() && menu->hearsInput() && !stage().isInTransition();
}

Point Monkey::anywhere() {
    const Size window = stage().windowSize();
    // Chosen in the window and turned back into the driver's frame, because the driver converts
    // each point to the window again.
    return Layout{window}.uncentered({random_.fraction() * window.width, random_.fraction() * window.height});
}

// In the driver's frame.
static std::vector<Point> buttonsOnStage() {
    std::vector<Point> buttons = findButtons();
    for (Point& place : buttons) place = Layout{stage().windowSize()}.uncentered(place);
    return buttons;
}

Point Monkey::onSomeButton() {
    const auto buttons = buttonsOnStage();
    // Without a button on stage, any place will do.
    return buttons.empty() ? anywhere() : buttons[random_.below(static_cast<int>(buttons.size()))];
}

void Monkey::touch(Point place, int finger) {
    // Of ten touches, on average two are drags of 0.05 to 0.55 s, one a press, one a move and six
    // are taps.
    switch (random_.below(10)) {
        case 0:
        case 1:
            return driver_.drag(place, anywhere(), 0.05 + 0.5 * random_.fraction(), finger);
        case 2:  // stays down while others come and go
            return driver_.press(place, finger);
        case 3:
            return driver_.move(place, finger);
        default:
            return driver_.tap(place, finger);
    }
}

void Monkey::releaseAll() {
    for (int finger = 0; finger < fingerCount; ++finger) driver_.release(finger);
}

void Monkey::play(double seconds) {
    for (const double end = driver_.playedSeconds() + seconds; driver_.playedSeconds() < end;) {
        const int finger = random_.below(fingerCount);
        // Of twelve steps, on average one is the back key, one a drawn frame, four are taps on
        // buttons and six are touches anywhere.
        switch (random_.below(12)) {
            case 0:
                driver_.pressBackKey();
                break;
            case 1:
                driver_.draw();
                break;
            case 2:
            case 3:
            case 4:
            case 5:
                driver_.tap(onSomeButton(), finger);
                break;
            default:
                touch(anywhere(), finger);
        }
        driver_.run(0.3 * random_.fraction());
    }
    // Presses may have left fingers down, and they would otherwise reach into whatever is played
    // next.
    releaseAll();
}

void Monkey::fight(double seconds) {
    driver_.fighter().watch();
    for (const double end = driver_.playedSeconds() + seconds; driver_.playedSeconds() < end;) {
        if (!GameLayer::sharedGameLayer()) return;
        // Looked at in each step, as FightPlayer needs it at least once a second: the longest drag
        // and pause together take about 0.85 s.
        driver_.fighter().watch();
        const int choice = random_.below(40);
        if (choice == 0) driver_.draw();
        const bool isPaused = FightPlayer::value("fight.state") == codeOf(InGameState::Paused);
        // A quarter of the steps are fair play, and so are all steps in the pause menu, where
        // FightPlayer presses the back key now and then.
        if (choice < 10 || isPaused) {  // the pause menu leads out of the fight
            releaseAll();
            // Lifting fingers lets ticks pass, and play() throws when there is no game.
            if (!GameLayer::sharedGameLayer()) return;  // it ended meanwhile
            driver_.fighter().play(0.2);
        } else {
            touch(anywhere(), random_.below(fingerCount));
            driver_.run(0.3 * random_.fraction());
        }
    }
    releaseAll();
}

void Monkey::goHome(double seconds) {
    // A place in the game is known by its buttons. There he tries the back key first, then one after another.
    using Place = std::set<std::pair<int, int>>;
    constexpr std::pair backKey(-1, -1);
    std::map<Place, std::map<std::pair<int, int>, int>> tries;
    for (const double end = driver_.playedSeconds() + seconds; !isHome(); driver_.run(0.5)) {
        if (driver_.playedSeconds() >= end) throw PlayError("no way leads home from " + driver_.screen());
        Place ways{backKey};
        // Whole numbers make the same set of buttons compare equal at the next visit, so its tries
        // are found again.
        for (const Point& button : buttonsOnStage()) ways.emplace(button.x, button.y);
        auto& triesHere = tries[ways];
        // Takes the way tried least here, and the first in order among equals. (-1, -1) sorts
        // before buttons inside the frame, so with two of them the turns go back key, first,
        // second, back key.
        const auto way = *std::ranges::min_element(ways, {}, [&](const auto& way) { return triesHere[way]; });
        ++triesHere[way];
        if (way == backKey)
            driver_.pressBackKey();
        else
            driver_.tap({way.first, way.second});
    }
}
