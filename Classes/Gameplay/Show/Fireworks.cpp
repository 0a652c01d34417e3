/*
 * Shows one of four fireworks, picked by number, and plays the sounds that its row lists for the
 * occasion. The sprite removes itself after its animation, so the caller has nothing to keep.
 */
#include "Gameplay/Show/Fireworks.h"

#include <string_view>
#include <vector>

#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

void playFirework(Game& game, int firework, Occasion occasion) {
    struct Row {
        std::string_view frame;
        std::string_view animation;
        Point place;
        bool flip;
        std::vector<int> entrySounds;
        std::vector<int> victorySounds;
    };
    static const Row rows[] = {
        {"Fireworks/FW1/Firework1_0.png",
         "FireWork_1",
         {781, 225},
         false,
         {Sound::Entry},
         {Sound::Fireworks1}},
        {"Fireworks/FW2/Firework2_0.png", "FireWork_2", {208, 141}, true, {}, {Sound::Fireworks2}},
        {"Fireworks/FW1/Firework1_0.png",
         "FireWork_1",
         {387, 452},
         true,
         {},
         {Sound::VictoryClaps, Sound::Fireworks1}},
        {"Fireworks/FW2/Firework2_0.png", "FireWork_2", {619, 357}, true, {}, {Sound::Fireworks2}},
    };
    // The number indexes the table directly, so callers keep it within 0 to 3, as the loop in
    // Entry::play() does.
    const Row& row = rows[firework];
    auto sprite = put(*game.sheets.find("CommonD"), Sprite::fromFrame(row.frame), row.place, 1, 1);
    sprite->setFlip(row.flip);
    sprite->runAction(act::sequence(act::animate(row.animation), act::remove()));
    // At the entry just row 0 has a sound. At a victory all four have one, and row 2 puts claps
    // before its bang.
    for (const int sound : occasion == Occasion::Entry ? row.entrySounds : row.victorySounds)
        SoundManager::playSoundEffect(sound);
}
