/*
 * Plays a script by cutting each line into an instruction and its words, looking the instruction
 * up in a table and calling the function stored there. One PlayDriver serves the whole script, so
 * what a line sets or taps is still in force for the lines after it. The helpers turn words into
 * numbers, points, times and names, and throw a PlayError for what they don't accept. Every
 * exception from a line ends up in playScript, which puts the line's number before the message and
 * ends the play. A warning in the log fails a line just as an exception does.
 */
#include "Script.h"

#include <charconv>
#include <functional>
#include <map>
#include <set>
#include <sstream>

#include "App/SceneManager.h"
#include "FightPlayer.h"
#include "Gameplay/GameLayer.h"
#include "JavaSide.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "Signs.h"
#include "TestFolder.h"

using namespace std::chrono;

namespace {

// The words after an instruction.
class Words {
public:
    // Splitting with >> drops blanks and tabs at the start, the end and between words, so an empty
    // rest of the line gives no words at all.
    explicit Words(const std::string& line) {
        std::istringstream stream(line);
        for (std::string word; stream >> word;) words_.push_back(word);
    }

    size_t count() const { return words_.size(); }
    // An index past the end throws std::out_of_range, which playScript reports with the line's
    // number like any other error.
    const std::string& text(size_t index) const { return words_.at(index); }
    // Joins the words with one space each, the same form in which Signs.cpp holds the texts it
    // compares with.
    std::string all() const {
        std::string line;
        for (const std::string& word : words_) line += (line.empty() ? "" : " ") + word;
        return line;
    }

    // The whole word must be a number of the asked type: "12px" is refused, and "1.5" read as an
    // int too, because the conversion stops before the word's end. The default is float, so
    // whoever needs a whole number has to name the type.
    template <class Number = float>
    Number number(size_t index) const {
        const std::string& word = words_.at(index);
        Number value{};
        auto [stop, error] = std::from_chars(word.data(), word.data() + word.size(), value);
        if (error != std::errc() || stop != word.data() + word.size())
            throw PlayError("'" + word + "' is no number");
        return value;
    }
    // Takes two words, so the next value stands at index + 2: drag reads its points at 0 and 2 and
    // its seconds at 4.
    Point point(size_t index) const { return {number(index), number(index + 1)}; }
    // The finger may be left out: "press 10 20" has no word at index 2 and so means finger 0.
    int finger(size_t index) const { return index < words_.size() ? number<int>(index) : 0; }
    double seconds(size_t index) const {
        double value = number<double>(index);
        // Written as a negation so that "nan", which from_chars accepts, is refused as well: each
        // comparison with it is false. The upper limit is one day.
        if (!(value >= 0 && value <= 86400)) throw PlayError("'" + words_[index] + "' is no length of time");
        return value;
    }

private:
    std::vector<std::string> words_;
};

// Accepts just the full form with date, T and time. The %n isn't counted in the result, so six
// numbers are a full match, and it tells how many characters were used.
LocalTime parseTime(const std::string& text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, length = 0;
    int found = std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%n", &year, &month, &day, &hour, &minute,
                            &second, &length);
    year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                        std::chrono::day(static_cast<unsigned>(day))};
    // The length check refuses anything after the seconds, and date.ok() refuses days that the
    // calendar doesn't have, such as 2026-02-30.
    bool good = found == 6 && static_cast<size_t>(length) == text.size() && date.ok() && hour >= 0 &&
                hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    if (!good) throw PlayError("'" + text + "' is no time such as 2026-01-31T10:00:00");
    // The result is a local time without a time zone; nothing is converted.
    return local_days(date) + hours(hour) + minutes(minute) + seconds(second);
}

bool parseYesNo(const std::string& text) {
    if (text != "yes" && text != "no") throw PlayError("'" + text + "' is neither yes nor no");
    return text == "yes";
}

// Checks the answer before it reaches the Java side, so a misspelt one fails here. "cloud" takes
// two more words of free choice, "friends" a number from 0 up, and the others one word of their
// set in the table. The first two words can be read unchecked because the instruction asks for at
// least two.
void setJava(const Words& words) {
    const std::string& what = words.text(0);
    const std::string& how = words.text(1);
    static const std::map<std::string, std::set<std::string>> answers = {
        {"purchase", {"ok", "fail", "late", "never"}},
        {"video", {"ready", "none", "refused"}},
        {"login", {"ok", "refused", "late"}}};
    if (what == "cloud" && words.count() == 3) return javaSide::setCloud(how, words.text(2));
    const auto known = answers.find(what);
    // The number is read for "friends" alone; for the others a lookup without a result must be
    // ruled out before its set is used.
    const bool isKnown =
        what == "friends" ? words.number<int>(1) >= 0 : known != answers.end() && known->second.contains(how);
    if (!isKnown || words.count() != 2) throw PlayError("nothing answers '" + what + " " + how + "'");
    javaSide::set(what, how);
}

// A number of the running fight or of the progress.
int valueOf(PlayDriver& driver, const std::string& name) {
    // A name that the fight knows wins over a stored key of the same name.
    return FightPlayer::knows(name) ? FightPlayer::value(name) : driver.stored(name);
}

void expectValue(PlayDriver& driver, const std::string& key, int expected) {
    int value = valueOf(driver, key);
    if (value != expected) {
        throw PlayError(key + " is " + std::to_string(value) + ", not " + std::to_string(expected));
    }
}

// The first word decides between two forms: a value of the fight needs the value and the seconds
// as well, while a screen's name may stand alone and then gets 60 seconds.
void waitUntil(PlayDriver& driver, const Words& words) {
    if (FightPlayer::knows(words.text(0))) {
        if (words.count() != 3) throw PlayError("until " + words.text(0) + " takes a value and seconds");
        driver.fighter().waitUntil(words.text(0), words.number<int>(1), words.seconds(2));
    } else {
        driver.runUntil(words.text(0), words.count() > 1 ? words.seconds(1) : 60);
    }
}

// "play 10" plays for ten seconds, "play until" plays towards a value. The word is compared first
// because reading "until" as seconds would throw.
void playFight(PlayDriver& driver, const Words& words) {
    if (words.text(0) != "until") return driver.fighter().play(words.seconds(0));
    if (words.count() != 4) throw PlayError("play until takes a name, a value and seconds");
    driver.fighter().playUntil(words.text(1), words.number<int>(2), words.seconds(3));
}

// A number counts as a power-up if it is a punch, a head gear or a special; any other throws
// before it gets to the fight.
PowerUpType powerUp(int number) {
    const PowerUpType type{number};
    if (!isPunch(type) && !isHeadGear(type) && !isSpecial(type)) {
        throw PlayError(std::to_string(number) + " is no power-up");
    }
    return type;
}

// After the check only two names are left, so whatever isn't the hydra is the octopus.
MonsterType boss(const std::string& name) {
    if (name != "octopus" && name != "hydra") throw PlayError("'" + name + "' is no boss");
    return name == "hydra" ? MonsterType::Hydra : MonsterType::Octopus;
}

void punch(PlayDriver& driver, const std::string& target) {
    if (target != "shield") throw PlayError("'" + target + "' can't be punched by name");
    driver.fighter().punchShield();
}

// A number also ends an earlier "always": "hearts 3" first stops keeping the hearts and then sets
// them to 3. Words is used here for its strict reading of numbers.
void setHearts(PlayDriver& driver, const std::string& hearts) {
    driver.fighter().keepHearts(hearts == "always");
    if (hearts != "always") driver.fighter().setHearts(Words(hearts).number<int>(0));
}

// "monkey 30" touches everything for 30 seconds, "monkey fight 30" plays a fight for as long.
void letMonkeyPlay(PlayDriver& driver, const Words& words) {
    if (words.count() == 1) return driver.monkey().play(words.seconds(0));
    if (words.text(0) != "fight") throw PlayError("a monkey can't '" + words.text(0) + "'");
    driver.monkey().fight(words.seconds(1));
}

// One name=value a line, the form that show and screen print too. The medians and the slowest tick
// start afresh with each call of stats.
void printStats(const PlayDriver::Stats& stats, std::ostream& output) {
    output << "tick_ms=" << stats.tickMilliseconds << "\ndraw_ms=" << stats.drawMilliseconds
           << "\nnodes=" << stats.nodes << "\ntextures=" << stats.textures << "\ntimers=" << stats.timers
           << "\nactions=" << stats.actions << "\nslowest_tick_ms=" << stats.slowestTickMilliseconds
           << "\ndraw_calls=" << stats.drawCalls << "\ntexture_mb=" << stats.textureMegabytes
           << "\nmemory_mb=" << stats.memoryMegabytes << "\nbodies=" << stats.bodies
           << "\nresident_mb=" << stats.residentMegabytes << "\n";
}

// Screens that are far from the main menu, for a look at them.
void openScreen(PlayDriver& driver, const std::string& name) {
    // The lambdas capture nothing, so they become plain function pointers and can stand beside the
    // SceneManager's own functions.
    static const std::map<std::string, void (*)()> doors = {
        {"fight", SceneManager::showLoading},
        {"map", [] { SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu); }},
        {"map-after-rank-up", [] { SceneManager::showMap(MapForm::AfterRankUp, ScreenId::GameOver); }},
        {"game-over", SceneManager::showGameOverLayer},
        {"goals", [] { SceneManager::showGoals(1); }},
        {"power-ups", [] { SceneManager::showPowerUpLayer(2); }},
        {"boosters", [] { SceneManager::showDecorLayer(2); }},
        {"costumes", [] { SceneManager::showCostumesLayer(2); }},
        {"loadout", SceneManager::showSelection},
        {"spin-box", SceneManager::showBoxLayer},
    };
    // Looked up before anything moves, so an unknown name throws while the game is still where it
    // was.
    const auto door = doors.find(name);
    if (door == doors.end()) throw PlayError("no screen is called '" + name + "'");
    // The way to the menu writes what a new player has.
    if (driver.screen() == "IntroLayer" || driver.screen() == "AppTitleLayer") {
        driver.runUntil("MainMenuLayer");
    }
    // A game has freed the menus' pictures: the way out of it brings them back.
    if (driver.screen() == "LoadingLayer") driver.runUntil("GameLayer");
    // Comes after the wait for a loading game, which would otherwise not be found here yet. The
    // game is unloaded and the menu reached before the door opens.
    if (GameLayer* game = GameLayer::sharedGameLayer()) {
        game->unloadGame(LoadingForm::MainMenu);
        driver.runUntil("MainMenuLayer");
    }
    // No game time is played after this call; a script that needs the new screen waits for it with
    // until.
    door->second();
}

// The limits are inclusive and don't count the instruction's own name. playLine checks them before
// it calls play, so play may read words up to fewestWords without asking; those beyond need a
// check of their own, as in finger.
struct Instruction {
    size_t fewestWords;
    size_t mostWords;
    std::function<void(PlayDriver&, const Words&, std::ostream&)> play;
};

// Built at the first call and kept, so the references that playLine takes into it stay valid. A
// new instruction needs just an entry here.
const std::map<std::string, Instruction>& instructions() {
    // In effect no limit, for instructions whose words form one text or a list.
    constexpr size_t any = 1000;
    using D = PlayDriver;
    using W = const Words;
    using O = std::ostream;
    static const std::map<std::string, Instruction> table = {
        {"window", {2, 2, [](D& d, W& w, O&) { d.setWindow(w.number<int>(0), w.number<int>(1)); }}},
        {"seed", {1, 1, [](D& d, W& w, O&) { d.setSeed(w.number<uint32_t>(0)); }}},
        {"clock", {1, 1, [](D& d, W& w, O&) { d.setClock(parseTime(w.text(0))); }}},
        {"savedir", {1, 1, [](D& d, W& w, O&) { d.setSaveFolder(w.text(0)); }}},
        {"store", {2, 2, [](D& d, W& w, O&) { d.store(w.text(0), w.number<int>(1)); }}},
        {"online", {1, 1, [](D& d, W& w, O&) { d.setOnline(parseYesNo(w.text(0))); }}},
        {"java", {2, 3, [](D&, W& w, O&) { setJava(w); }}},
        {"start", {0, 0, [](D& d, W&, O&) { d.start(); }}},
        {"run", {1, 1, [](D& d, W& w, O&) { d.run(w.seconds(0)); }}},
        {"until", {1, 3, [](D& d, W& w, O&) { waitUntil(d, w); }}},
        {"tap", {2, 2, [](D& d, W& w, O&) { d.tap(w.point(0)); }}},
        {"tap-on", {1, any, [](D& d, W& w, O&) { d.tapOn(w.all()); }}},
        {"make-way-to", {1, any, [](D& d, W& w, O&) { d.makeWayTo(w.all()); }}},
        {"see",
         {1, any,
          [](D&, W& w, O&) {
              // Looks once at the screen as it is now and lets no time pass, whereas tap-on waits
              // for its sign.
              if (!findSign(w.all())) throw PlayError(describeMissingSign(w.all()));
          }}},
        {"read",
         {0, 0,
          [](D&, W&, O& output) {
              for (const Sign& sign : readTexts()) output << sign.text << "\n";
          }}},
        {"press", {2, 3, [](D& d, W& w, O&) { d.press(w.point(0), w.finger(2)); }}},
        {"move", {2, 3, [](D& d, W& w, O&) { d.move(w.point(0), w.finger(2)); }}},
        {"release", {0, 1, [](D& d, W& w, O&) { d.release(w.finger(0)); }}},
        {"drag", {5, 5, [](D& d, W& w, O&) { d.drag(w.point(0), w.point(2), w.seconds(4)); }}},
        {"back", {0, 0, [](D& d, W&, O&) { d.pressBackKey(); }}},
        {"open", {1, 1, [](D& d, W& w, O&) { openScreen(d, w.text(0)); }}},
        {"last-game",
         {2, 2, [](D&, W& w, O&) { oweGame({.score = w.number<int>(0), .coins = w.number<int>(1)}); }}},
        {"background", {0, 0, [](D& d, W&, O&) { d.enterBackground(); }}},
        {"foreground", {0, 0, [](D& d, W&, O&) { d.enterForeground(); }}},
        {"quit", {0, 0, [](D& d, W&, O&) { d.quit(); }}},
        {"kill", {0, 0, [](D& d, W&, O&) { d.kill(); }}},
        {"shot",
         {1, 1,
          [](D& d, W& w, O&) {
              if (!saveImage(d.screenshot(), w.text(0))) throw PlayError(w.text(0) + " can't be written");
          }}},
        {"show",
         {1, any,
          [](D& d, W& w, O& output) {
              // Each word is a name of its own, so two names give two lines, in the order asked.
              for (size_t i = 0; i < w.count(); ++i)
                  output << w.text(i) << "=" << valueOf(d, w.text(i)) << "\n";
          }}},
        {"screen", {0, 0, [](D& d, W&, O& output) { output << "screen=" << d.screen() << "\n"; }}},
        {"expect", {2, 2, [](D& d, W& w, O&) { expectValue(d, w.text(0), w.number<int>(1)); }}},
        {"play", {1, 4, [](D& d, W& w, O&) { playFight(d, w); }}},
        {"give", {1, 1, [](D& d, W& w, O&) { d.fighter().give(powerUp(w.number<int>(0))); }}},
        {"boss", {1, 1, [](D& d, W& w, O&) { d.fighter().bringBoss(boss(w.text(0))); }}},
        {"punch", {1, 1, [](D& d, W& w, O&) { punch(d, w.text(0)); }}},
        {"hearts", {1, 1, [](D& d, W& w, O&) { setHearts(d, w.text(0)); }}},
        {"monkey", {1, 2, [](D& d, W& w, O&) { letMonkeyPlay(d, w); }}},
        {"home", {0, 1, [](D& d, W& w, O&) { d.monkey().goHome(w.count() > 0 ? w.seconds(0) : 60); }}},
        {"stats", {0, 0, [](D& d, W&, O& output) { printStats(d.stats(), output); }}},
    };
    return table;
}

void playLine(const std::string& line, PlayDriver& driver, std::ostream& output) {
    // Without a # find gives npos and substr takes the whole line. A # cuts the line wherever it
    // stands, so a sign's text that contains one can't be written in a script.
    std::istringstream stream(line.substr(0, line.find('#')));
    std::string name;
    // A blank line or one with only a comment does nothing.
    if (!(stream >> name)) return;
    std::string rest;
    // Takes what follows the name: "tap 10 20 # start" leaves " 10 20 ", which makes two words.
    std::getline(stream, rest);
    Words words(rest);
    auto found = instructions().find(name);
    if (found == instructions().end()) throw PlayError("there is no instruction '" + name + "'");
    const Instruction& instruction = found->second;
    // Must come before play, whose functions read their words by index.
    if (words.count() < instruction.fewestWords || words.count() > instruction.mostWords) {
        throw PlayError("'" + name + "' takes another number of words");
    }
    instruction.play(driver, words, output);
}

}  // namespace

void playScript(std::istream& script, std::ostream& output) {
    // Made before the driver and so destroyed after it: it listens from the driver's making to its
    // end. A warning from the making is thrown at the script's first line, even if that line is
    // blank.
    LogLines log;
    PlayDriver driver;
    std::string line;
    // Counts blank lines and comments too, so the number in a message is the one an editor shows.
    for (int number = 1; std::getline(script, line); ++number) {
        try {
            playLine(line, driver, output);
            // Something is missing or broken that no player may notice at once.
            if (const auto warnings = log.take(); !warnings.empty()) throw PlayError(warnings.front());
        } catch (const std::exception& error) {
            // Whatever the type of the error, it leaves as a PlayError; on the way out the driver
            // is destroyed, which quits the game.
            throw PlayError("line " + std::to_string(number) + ": " + error.what());
        }
        // What a line has printed can be read before the next one starts, however long that takes.
        output.flush();
    }
}
