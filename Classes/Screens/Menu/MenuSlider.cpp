/*
 * Slides two buttons, MAP and OPTIONS, out from behind a round knob and back again. A press runs
 * toggle, which goes through State::Moving and starts two timed action chains; the chain that ends
 * last calls settle with the state of rest. Only settle assigns state_ here, so the enabled
 * buttons and the knob's sign follow from it.
 */
#include "Screens/Menu/MenuSlider.h"

#include "App/Layout.h"
#include "Missions/Achievements.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr float slideSeconds = 0.15f;

static Point at(float x) { return Layout{stage().windowSize()}.centered(x, 71); }

MenuSlider::MenuSlider(std::function<void()> mapPressed, std::function<void()> optionsPressed) {
    auto menu = Menu::create();
    addChild(menu);
    map_ = put(*menu, makeButton("UIButtonPlay.png", std::move(mapPressed)), at(240));
    options_ = put(*menu, makeButton("UIButtonPlay.png", std::move(optionsPressed)), at(375));
    knob_ = put(*menu, makeButton("MainScreen/PopButton.png", [this] { toggle(); }), at(175), 0.9f, 1);
    closedSign_ = put(*this, Sprite::fromFrame("MainScreen/PopSymbol.png"), at(175), 0.9f, 1);
    openSign_ = put(*this, Sprite::fromFrame("MainScreen/CrossSym.png"), at(175), 0.9f, 1);
    writeCaptions();
    map_->setVisible(false);
    options_->setVisible(false);
    settle(State::Closed);
}

void MenuSlider::writeCaptions() {
    // The tag lets a later call find the old caption and take it off, so a change of language
    // doesn't stack texts.
    constexpr int captionTag = 1;
    for (auto [button, text] : {std::pair(map_, "MAP"), std::pair(options_, "OPTIONS")}) {
        if (Ref<Node> old = button->childByTag(captionTag)) old->removeFromParent();
        putText(*button, makeLabel(text), {107, 49}, 0.7f, {170, 60}, 1)->setTag(captionTag);
    }
}

void MenuSlider::toggle() {
    if (state_ == State::Moving) return;
    // Read before settle(State::Moving), after which isClosed() is false and each press would
    // close.
    const bool opens = isClosed();
    settle(State::Moving);
    opens ? open() : close();
}

void MenuSlider::settle(State state) {
    state_ = state;
    knob_->setEnabled(state != State::Moving);
    for (const Ref<MenuItem>& button : {map_, options_}) button->setEnabled(state == State::Open);
    // During the slide the old sign stays; it changes on arrival.
    if (state == State::Moving) return;
    openSign_->setVisible(state == State::Open);
    closedSign_->setVisible(state == State::Closed);
}

// MAP goes from 240 to 375 in 0.15 s while OPTIONS waits hidden at 375, then shows itself and
// moves on to 650. The slider is open after 0.3 s.
void MenuSlider::open() {
    map_->setVisible(true);
    map_->setPosition(at(240));
    map_->runAction(act::moveTo(slideSeconds, at(375)));
    options_->setPosition(at(375));
    options_->runAction(act::sequence(act::delay(slideSeconds), act::show(),
                                      act::moveTo(slideSeconds, at(650)),
                                      act::call([this] { settle(State::Open); })));
}

// The same in reverse: OPTIONS comes back to 375 and hides, then MAP goes in. Its chain is the
// longer one, so it settles the state.
void MenuSlider::close() {
    options_->runAction(act::sequence(act::moveTo(slideSeconds, at(375)), act::hide()));
    map_->runAction(act::sequence(act::delay(slideSeconds), act::moveTo(slideSeconds, at(225)), act::hide(),
                                  act::call([this] {
                                      settle(State::Closed);
                                      achievements::progress(keys::lifetime::menuSlides);
                                  })));
}
