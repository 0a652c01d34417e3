// Every text of the players' tables where it stands, in all ten languages: on its board, clear of its
// neighbours and large enough to be read.
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <set>
#include <sstream>

#include "App/Localisation.h"
#include "App/PowerUps.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "Gameplay/Show/PowerUpBoards.h"
#include "Gameplay/Show/ReviveOffer.h"
#include "JavaSide.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "Screens/Menu/CreditsLayer.h"
#include "Screens/Menu/LanguageLayer.h"
#include "Screens/Menu/SettingsLayer.h"
#include "Screens/Missions/AchievementLayer.h"
#include "Screens/Missions/LevelUpLayer.h"
#include "Screens/Missions/MinimumXpReachedCompleteMission.h"
#include "Screens/Missions/MissionRow.h"
#include "Screens/Missions/RewardPopUp.h"
#include "Shops/PrizePresentation.h"
#include "Store/FaceBookPopUp.h"
#include "Store/LeaderBoardLayer.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Popups.h"
#include "files/Files.h"
#include "scene/Scene.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

namespace {

using enum ScreenId;

// Two opposite corners are carried to the window and ordered by min and abs, so a mirrored node
// still gets a positive size. Corners that land on (300, 50) and (200, 90) give the place {200,
// 50, 100, 40}.
Rect inWindow(const Node& node) {
    const Size size = node.contentSize();
    const Point a = node.toWorld({0, 0});
    const Point b = node.toWorld({size.width, size.height});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

// A game whose counters all answer 1, so that a mission that counts has progress to tell of.
struct BegunGame : RunningGame {
    int missionCounter(GameCounter) const override { return 1; }
};

// What is drawn somewhere: a text, or else a picture.
struct Shown {
    // Null for a picture; judging and the search for a board both tell the two apart by this.
    const BitmapLabel* text;
    Rect place;
};

// He is no board for the texts before him.
bool showsHero(const Sprite& picture) {
    constexpr const char* frames[] = {"MainScreen/BimzoStanding.png", "MissionCompleted.png"};
    // A frame is looked up only if the cache has it, as its sheet need not be loaded on every
    // screen.
    return std::ranges::any_of(frames, [&](const char* frame) {
        return frameCache().has(frame) && frameCache().find(frame) == picture.frame();
    });
}

// Lists the tree from back to front: children with negative z, then the node itself, then the
// other children. Whatever stands earlier in the list is therefore drawn beneath what follows, and
// look() and boardOf() build on that. The split at the first z of 0 or more needs children that
// are sorted by z. An invisible node hides its whole branch.
void collect(const Node& node, std::vector<Shown>& shown) {
    if (!node.visible()) return;
    const auto children = node.children();
    const auto front = std::ranges::find_if(children, [](const Ref<Node>& child) { return child->z() >= 0; });
    for (auto child = children.begin(); child != front; ++child) collect(**child, shown);
    const auto* text = dynamic_cast<const BitmapLabel*>(&node);
    const auto* picture = dynamic_cast<const Sprite*>(&node);
    // A node that is transparent or has no height is left out itself, but its children are still
    // visited.
    const bool isSeen = node.opacity() > 0 && node.contentSize().height > 0;
    if (isSeen && (text || (picture && !showsHero(*picture)))) shown.push_back({text, inWindow(node)});
    for (auto child = front; child != children.end(); ++child) collect(**child, shown);
}

constexpr float tolerance = 6;  // lines are higher than their letters

// Both directions must exceed the tolerance: two lines that share a strip of 100 by 5 do not
// overlap, while a shared 7 by 7 does.
bool overlap(const Rect& a, const Rect& b) {
    const Rect shared = a.intersection(b);
    return shared.width > tolerance && shared.height > tolerance;
}

// The topmost picture under a text's middle, if it is no mere icon.
const Shown* boardOf(const Rect& text, std::span<const Shown> below) {
    // Both sides must be exceeded, so a picture of exactly 60 by 25 is still an icon.
    constexpr Size smallest{60, 25};
    const Point middle{text.x + text.width / 2, text.y + text.height / 2};
    // Runs from the last entry down, so the first match is the topmost picture. The test comes
    // before the decrement takes effect, which ends the unsigned index at 0 and skips an empty
    // span.
    for (size_t i = below.size(); i-- > 0;) {
        const Rect& place = below[i].place;
        const bool isLarge = place.width > smallest.width && place.height > smallest.height;
        if (!below[i].text && isLarge && place.contains(middle)) return &below[i];
    }
    // Without a board, judge() has nothing to measure against and leaves that check out.
    return nullptr;
}

// The border counts at the left and right only; above and below, a text may jut out by the
// tolerance. A negative border allows the same at the sides.
bool leaves(const Rect& text, const Rect& board, float border) {
    return text.x < board.x + border || text.y < board.y - tolerance ||
           text.x + text.width > board.x + board.width - border ||
           text.y + text.height > board.y + board.height + tolerance;
}

class TextRoom : public testing::Test {
protected:
    // A screen, or a popup alone. What it shows is judged in the order in which it is drawn.
    void look(const std::string& where, const Node& screen, bool hasBoards = true) {
        std::vector<Shown> shown;
        collect(screen, shown);
        // Without the pictures boardOf() finds nothing, so the texts are judged only by their
        // letters, their room and one another.
        if (!hasBoards) std::erase_if(shown, [](const Shown& each) { return !each.text; });
        // A text is compared with the entries before it alone, so each pair is checked once and
        // the upper text is the one complained of.
        for (size_t i = 0; i < shown.size(); ++i)
            if (shown[i].text) judge(where, shown[i], std::span(shown).first(i));
    }

    static std::string languageName() { return std::string(languageRow(getCurrentLanguage()).ending); }

    void judge(const std::string& where, const Shown& shown, std::span<const Shown> below) {
        constexpr float smallestLetters = 0.6f;
        // A text made up of these characters alone, such as "3/5" or "x2", counts as a number and
        // not as words.
        constexpr const char* numbers = "0123456789+/?x ";
        const BitmapLabel& label = *shown.text;
        const Rect& place = shown.place;
        // Noted before anything can return, so that a text hidden at the moment is not taken for
        // an unseen one by unseenTexts().
        texts_.insert(label.text());
        // A text that is not shown at its own middle is not judged.
        if (!label.isShownAt({place.x + place.width / 2, place.y + place.height / 2})) return;
        const auto complain = [&](const std::string& fault) {
            const std::string line = languageName() + ", " + where + ": '" + label.text() + "' " + fault;
            // The same popup is opened many times with other contents, so a line that has been
            // reported before is dropped. The insertion tells whether it is new.
            if (complaints_.insert(line).second) ADD_FAILURE() << line;
        };
        if (label.letterScale() < smallestLetters) complain("has too small letters");
        const bool hasWords = label.text().find_first_not_of(numbers) != std::string::npos;
        // An empty size means that no room was set for the text. Numbers may go without one, words
        // may not.
        if (label.room() == Size() && hasWords) complain("has no room");
        // Pictures beneath are passed over here; they matter only as boards.
        for (const Shown& other : below)
            if (other.text && overlap(place, other.place)) complain("lies over '" + other.text->text() + "'");
        const Shown* board = boardOf(place, below);
        if (!board) return;
        // Words keep clear of its border, too; numbers may stand on tags that jut over it.
        const float border = hasWords ? std::min(10.0f, board->place.height / 10) : -tolerance;
        // For words, a board 80 high asks for a border of 8, and one of 100 or more for 10. For
        // numbers the border is -6, so they may stand out by up to 6 at each side.
        if (leaves(place, board->place, border)) complain("leaves its board");
    }

    // The language is set before show() builds the screen, and the running scene is asked for only
    // after the time has run, since show() may replace it.
    void visit(const std::string& name, const std::function<void()>& show) {
        inEachLanguage([&] {
            show();
            driver_.run(1.2);
            look(name, *stage().runningScene());
        });
    }
    // Language codes count from 1, so the last one equals the number of rows. The last language
    // stays set afterwards.
    static void inEachLanguage(const std::function<void()>& act) {
        for (int code = 1; code <= std::ssize(languages); ++code) {
            setCurrentLanguage(LanguageCode{code});
            act();
        }
    }
    // The popup is made by the caller, before this runs, so the language must be set by then. The
    // map has to be on stage, as it is the parent.
    void open(const std::string& name, const Ref<Node>& popup) {
        open(name, [&] { UILayer::find(Map)->addChild(popup, popupZ); });
    }
    void open(const std::string& name, const std::function<void()>& open) {
        open();
        // Three frames at thirty times the pace stand for about ninety. The pace goes back to 1
        // before anything else is run.
        stage().setTimeScale(30);  // past its entrance
        driver_.run(3 * stage().frameInterval());
        stage().setTimeScale(1);
        const auto children = UILayer::find(Map)->children();
        // Works on a copy, because removing a child changes the list that is walked; the copied
        // references also keep each child alive meanwhile.
        for (const Ref<Node>& child : std::vector(children.begin(), children.end())) {
            // Whatever else belongs to the map stays. Each layer found is looked at alone and
            // removed, so the next popup opens over a bare map.
            if (!dynamic_cast<UILayer*>(child.get())) continue;
            look(name, *child);
            child->removeFromParent();
        }
    }

    // A part of a screen, alone.
    void show(const std::string& name, const Ref<Node>& node) {
        // Only the node itself is looked at, so the map around it gives neither boards nor
        // neighbours.
        put(*UILayer::find(Map), node, {200, 300});
        look(name, *node);
        node->removeFromParent();
    }

    void openStore() {
        for (const BankTab tab : {BankTab::CoinPacks, BankTab::ZontPacks, BankTab::FreeCurrency})
            open("bank " + std::to_string(codeOf(tab)), [=] { popups().openBank(tab, Map); });
        for (int item = 1; item <= 10; ++item)
            open("bought", [=] { popups().openPurchaseSuccess(StoreItemId{item}, Map); });
        for (const RewardKind kind :
             {RewardKind::FirstLogin, RewardKind::Zonts, RewardKind::VideoUnavailable, RewardKind::FreeCoins})
            open("reward " + std::to_string(codeOf(kind)), [=] { popups().openReward(kind, 500, Map); });
        open("login", FaceBookPopUp::create(Map, [] {}));
        open("leaderboard", LeaderBoardLayer::create());
    }
    void openMenus() {
        open("options", SettingsLayer::create());
        open("languages", LanguageLayer::create());
        open("credits", CreditsLayer::create());
        open("spin", [] { popups().openSpinBox(Map); });
        // Each part of each power-up that can be built is shown as a prize of its own.
        for (const PowerUp& powerUp : buildablePowerUps())
            for (int part = 1; part <= PowerUp::partCount; ++part)
                show("prize",
                     std::make_shared<PrizePresentation>(Prize{PrizeKind::Part, powerUp.type, part}));
        for (const PrizeKind kind :
             {PrizeKind::Coins, PrizeKind::Zonts, PrizeKind::Blast, PrizeKind::Aura, PrizeKind::Revive})
            show("prize", std::make_shared<PrizePresentation>(Prize{kind}));
        open("days", RewardPopUp::create(RarePrize{1}, 4));
        for (int state : {1, 2, 3}) {
            // All achievements are brought to the same state before the layer is made, under keys
            // such as "Achievement_7_State".
            for (const Achievement& achievement : achievements::all())
                driver_.store("Achievement_" + std::to_string(achievement.number) + "_State", state);
            open("achievements " + std::to_string(state), AchievementLayer::create());
        }
    }
    void openItems() {
        using enum ItemState;
        for (const ItemState state : {Locked, PartsMissing, Owned}) {
            for (const PowerUp& powerUp : powerUps()) {
                // The state is stored before the popup opens. Since each pass writes it anew, what
                // an earlier language left behind does not matter.
                driver_.store(std::string(powerUp.stateKey), codeOf(state));
                open("power-up " + std::to_string(codeOf(state)),
                     [&] { popups().openItem(codeOf(powerUp.type), ItemCategory::PowerUps, Map); });
            }
        }
        // Walks the codes from the first costume to the last, both included, so costumes must keep
        // codes without gaps between these two. The boosters below are walked in the same way.
        for (int item = codeOf(CostumeId::ClassicGlove); item <= codeOf(CostumeId::FiremanClothes); ++item)
            open("costume", [=] { popups().openItem(item, ItemCategory::Costumes, Map); });
        for (int item = codeOf(DecorId::FireAura); item <= codeOf(DecorId::BerryBlast); ++item)
            open("booster", [=] { popups().openItem(item, ItemCategory::Boosters, Map); });
        for (const int pack : {1, 2})
            open("pack", [=] { popups().openItem(pack, ItemCategory::RefillPacks, Map); });
        for (const int theme : {1, 15, 30})
            open("theme", [=] { popups().openItem(theme, ItemCategory::MapThemes, Map); });
        open("end", [] { popups().openItem(35, ItemCategory::ComingSoon, Map); });
    }
    void openMissions() {
        // Each set is shown in each state. The name given to open() holds the state but not the
        // set, so a complaint that several sets share is reported once for that state.
        for (const int state : {1, 2, 3}) {
            for (int set = 1; set <= 35; ++set) {
                bringMissions(set, state);
                open("missions " + std::to_string(state), [] { popups().openMissions(Map); });
            }
        }
        // As the pause menu shows them, when they have most to tell.
        const auto game = std::make_shared<BegunGame>();
        // The rows below can then draw on this game's counters, each of which stands at 1.
        missions().setRunningGame(game);
        for (int set = 1; set <= 35; ++set) {
            bringMissions(set, codeOf(MissionState::Active));
            for (const int slot : {1, 2, 3})
                show("paused", std::make_shared<MissionRow>(slot, Gameplay, MissionRow::Buttons{}));
        }
        // The banners run over single missions: 35 sets of three make 105.
        for (int mission = 1; mission <= 105; ++mission)
            open("banner", [=] { popups().showMissionBanner(mission, Map); });
    }
    void openRanks() {
        // Starts at 2, the first rank that can be risen to.
        for (int rank = 2; rank <= lastRank; ++rank) {
            driver_.store("Player_Level", rank);
            // Whole division puts ranks into groups: 2 to 35 are "rank 0", 36 to 71 "rank 1". A
            // text with the same fault in the whole group is thus reported once.
            open("rank " + std::to_string(rank / 36), LevelUpLayer::create(Map, rank));
        }
        // The loop has left the player at the last rank, which is what this popup is to show.
        open("top", [] { popups().openMissions(Map); });
        // Back to the level the test began with, so that the next language does not start at the
        // last rank.
        driver_.store("Player_Level", 7);
        open("experience", MinimumXpReachedCompleteMission::create());
    }
    // Over the fight, in which the lessons run.
    void openFightTexts() {
        // Needs a game on stage, so this part has to come before the test goes back to the main
        // menu.
        Game& game = GameLayer::sharedGameLayer()->game();
        for (const LessonCue cue :
             {LessonCue::CoinBagReady, LessonCue::FrontPuppetReady, LessonCue::FrontPuppetHurt,
              LessonCue::SidePuppetReady, LessonCue::FrontShieldHit, LessonCue::ShieldedPuppetReady}) {
            game.fight.events.tell(LessonStep{cue, {200, 400}});
            // This cue comes with a second one at the other side, so that both texts are on stage
            // at once and are checked against each other.
            if (cue == LessonCue::ShieldedPuppetReady)
                game.fight.events.tell(LessonStep{LessonCue::SpikedPuppetReady, {824, 400}});
            // The pictures of the fight are no boards, hence the false.
            look("lesson " + std::to_string(codeOf(cue)), game.layer, false);
        }
        game.fight.events.tell(LessonStep{LessonCue::TryAgain});
        game.fight.events.tell(LessonStep{LessonCue::ShieldedPuppetDead});
        for (const PowerUp& powerUp : powerUps()) {
            const auto pieces = putBoardPieces(game.scene(), powerUp.type);
            look("board " + std::to_string(codeOf(powerUp.type)), game.layer, false);
            // Taken away before the next power-up's pieces come, whose texts would otherwise lie
            // over these.
            for (const Ref<Node>& piece : pieces) piece->removeFromParent();
        }
        using enum ReviveTerms::Kind;
        for (const ReviveTerms& terms : {ReviveTerms{Video, 0}, {Free, 0}, {Paid, 16}}) {
            const auto offer = put(game.layer, ReviveOffer::create(terms, 900, {}), {0, 0}, 1, 30);
            driver_.run(0.3);
            // The price names the offer: the video and the free one are both "revive 0", the paid
            // one is "revive 16".
            look("revive " + std::to_string(terms.price), *offer);
            offer->removeFromParent();
        }
    }
    // Who is online is asked to log in, and then sees his friends, or how to find more.
    void openFriends() {
        // Set before any screen is built and not taken back, which is why the friends come last in
        // the test.
        driver_.setOnline(true);
        javaSide::set("friends", "3");
        for (const char* loginState : {"0", "1"}) {
            javaSide::set("state", loginState);
            visit("friends' scores", SceneManager::showGameOverLayer);
            visit("online map", [] { SceneManager::showMap(MapForm::Normal, MainMenu); });
            // Opened over the map that the visit before it has left on stage.
            inEachLanguage([&] { open("leaderboard online", LeaderBoardLayer::create()); });
        }
    }
    // What comes by seldom, mostly questions and notices, has at least the room of a message.
    void openMessages() {
        // The list is made once, before the first message opens, so the messages noted in texts_
        // on the way do not shorten it.
        for (const std::string& text : unseenTexts()) open("message", MessagePopup::create(Map, text));
    }

    // What no screen has shown.
    std::vector<std::string> unseenTexts() {
        const auto bytes = files().read("Localized_de");  // it has them all
        std::istringstream lines(std::string(bytes->begin(), bytes->end()));
        std::vector<std::string> unseen;
        for (std::string line; std::getline(lines, line);) {
            // Finds the end of the key. In a line "Play" = "Spielen" with its quotes, the match is
            // at 5, and the four characters from 1 on are the key. Lines without the pattern are
            // skipped.
            const size_t end = line.find("\" = \"");
            if (end == line.npos) continue;
            // Only the key comes from the German file; the text is that of the current language.
            const std::string text = LocalizedString(line.substr(1, end - 1));
            if (std::ranges::none_of(texts_, [&](const std::string& seen) { return tells(seen, text); }))
                unseen.push_back(text);
        }
        return unseen;
    }
    // Whether it is that text with its blanks filled in.
    static bool tells(const std::string& seen, const std::string& text) {
        // Cuts the text at each % and looks for the pieces in order, each behind the one before.
        // For "Win %d coins" and "Win 50 coins", "Win " is found at 0 and " coins" at 6, so they
        // match. A text without blanks also matches when it is part of a longer one.
        size_t from = 0;
        for (size_t start = 0; start <= text.size();) {
            const size_t end = std::min(text.find('%', start), text.size());
            const std::string piece = text.substr(start, end - start);
            from = seen.find(piece, from);
            if (from == seen.npos) return false;
            from += piece.size();
            // A blank is taken to be two characters, such as %d. After the last piece this passes
            // the end and stops the loop.
            start = end + 2;
        }
        return true;
    }

    // Gives the three missions of the set one and the same state. Call it before the popup or row
    // that shows them is made.
    void bringMissions(int set, int state) {
        driver_.store("Current_Mission_Set", set);
        for (const char* key : {"Completed_Mission1", "Completed_Mission2", "Completed_Mission3"})
            driver_.store(key, state);
    }

    PlayDriver driver_;
    // Collected over all screens and languages so far; unseenTexts() leaves out what is in it.
    std::set<std::string> texts_;
    std::set<std::string> complaints_;
};

// The order matters: the texts of the fight need the running game, the popups need the map that
// the last visit leaves on stage, and the messages come after the other popups because they show
// what those have not.
TEST_F(TextRoom, HoldsEveryTextInEveryLanguage) {
    driver_.start();
    driver_.runUntil("MainMenuLayer");
    SceneManager::showLoading();
    driver_.runUntil("GameLayer");
    driver_.run(6);
    addSheet("PauseLayer-hd");
    inEachLanguage([&] { openFightTexts(); });
    SceneManager::showUILoadingLayer(LoadingForm::MainMenu);
    driver_.runUntil("MainMenuLayer");

    driver_.store("Player_Level", 7);
    visit("main menu", SceneManager::showMainMenu);
    visit("game over", SceneManager::showGameOverLayer);
    visit("goals", [] { SceneManager::showGoals(1); });
    visit("power-ups", [] { SceneManager::showPowerUpLayer(2); });
    visit("boosters", [] { SceneManager::showDecorLayer(2); });
    visit("costumes", [] { SceneManager::showCostumesLayer(2); });
    visit("loadout", SceneManager::showSelection);
    visit("spin box", SceneManager::showBoxLayer);
    visit("map", [] { SceneManager::showMap(MapForm::Normal, MainMenu); });
    inEachLanguage([&] {
        openStore();
        openMenus();
        openItems();
        openMissions();
        openRanks();
        openMessages();
    });
    openFriends();
}

}  // namespace
