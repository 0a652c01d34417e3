/*
 * Plays the hero's coming as one list of timed cues on the game's layer. The constructor loads
 * sheets and animations and hides the hero; play() then sends doors, smoke, pots, fireworks and a
 * puff of dust after one another. The callbacks in Guests tell the caller when the hero is on his
 * way and when his animation is over. The cue at 3.03 seconds gives back what was loaded for the
 * entry, so one Entry plays once.
 */
#include "Gameplay/Show/Entry.h"

#include "App/SoundManager.h"
#include "Fight/FightAnimations.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Fireworks.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"

Entry::Entry(Game& game) : game_(game) {
    game.sheets.load("Entry1", "Entry1-hd");
    game.sheets.load("Entry3", "Entry3-hd");
    loadAnimations(AnimationGroup::Entry, game.fight.state.theater());
    game.sheets.showHero(false);
}

void Entry::play(Guests guests) {
    std::vector<Cue> cues{
        {0, [this] { openDoors(); }},
        {0.24f, [this, arrived = std::move(guests.arrived)] { showHero(arrived); }},
        {1.24f, std::move(guests.announced)},
        {1.56f, [this] { hideChange(); }},
        {3.03f,
         [this] {
             // The cues that draw from Entry1 and Entry3 start at 0 and 0.24 seconds, so by now
             // they have begun long ago. Fireworks and dust come from CommonD, which stays loaded.
             unloadAnimations(AnimationGroup::Entry, game_.fight.state.theater());
             game_.sheets.drop("Entry1");
             game_.sheets.drop("Entry3");
             SoundManager::unloadEntrySounds();
         }},
    };
    // The fireworks start at 0.21, 0.42, 0.63 and 0.84 seconds. They are appended behind the 3.03
    // cue, so the list is not sorted by time.
    for (int i = 0; i < 4; ++i)
        cues.push_back({0.21f * (i + 1), [this, i] { playFirework(game_, i, Occasion::Entry); }});
    playCues(game_.layer, std::move(cues));
}

Ref<Sprite> Entry::add(std::string_view sheet, std::string_view frame, Point place, bool flip) {
    auto sprite = put(*game_.sheets.find(sheet), Sprite::fromFrame(frame), place);
    sprite->setFlip(flip);
    return sprite;
}

void Entry::openDoors() {
    // The animated door has the backdrop show its own door of that number before it removes
    // itself; the other way round there would be a gap between the two.
    const auto open = [this](std::string_view frame, Point place, bool flip, size_t door) {
        add("Entry1", frame, place, flip)
            ->runAction(act::sequence(act::animate("Door_Anim"),
                                      act::call([this, door] { game_.backdrop.showDoor(door); }),
                                      act::remove()));
    };
    open("Door/door_1.png", {521, 269}, true, 1);
    open("Door/door_0.png", {506, 269}, false, 0);
    SoundManager::playSoundEffect(Sound::Door);

    for (const bool right : {false, true}) {
        add("Entry3", "Smoke/Smoke_0.png", {right ? 768 : 256, 319}, right)
            ->runAction(act::sequence(act::animate("Smoke"), act::remove()));
    }
    SoundManager::playSoundEffect(Sound::Smoke);
}

void Entry::showHero(std::function<void()> arrived) {
    for (const bool right : {false, true}) {
        add("Entry1", "ColoredPot/ColoredPot_0.png", {right ? 625 : 385, 221}, right)
            ->runAction(act::sequence(act::animate("Pot"), act::remove()));
        SoundManager::playSoundEffect(Sound::ColoredPot);
    }
    SoundManager::playSoundEffect(Sound::VoiceEntry);
    // This sprite stands in for the hero. When both animations have run, the real hero is shown,
    // the music starts and the caller hears of it, all before the sprite goes.
    add("Entry1", "Bim/EntryBim_0.png", {509, 271})
        ->runAction(act::sequence(act::animate("EntryBim_1"), act::animate("EntryBim_2"),
                                  act::call([this, arrived = std::move(arrived)] {
                                      game_.sheets.showHero(true);
                                      SoundManager::playBackgroundMusicReg1();
                                      arrived();
                                  }),
                                  act::remove()));
}

// He comes in everyday clothes and stands there in those that he wears: dust hides how he changes.
void Entry::hideChange() {
    constexpr struct {
        Point place;
        float scale;
    } puffs[] = {{{512, 36}, 1.8f}, {{341, 112}, 1.3f}, {{683, 112}, 1.3f}};
    // One large puff in the middle, and two smaller ones 171 to either side of x 512.
    for (const auto& [place, scale] : puffs) {
        put(*game_.sheets.find("CommonD"), Sprite::fromFrame("Puff/Puff_0.png"), place, scale, 1)
            ->runAction(act::sequence(act::animate("PUFF"), act::remove()));
    }
}
