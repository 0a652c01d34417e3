/*
 * Shows a one-time hint at the aura's or the blast's button. expect() arms it, update() waits
 * until nobody holds the specials, and the use of either special ends it and lets enemies spawn
 * again.
 */
#include "Gameplay/Show/SpecialLesson.h"

#include "App/Progress.h"
#include "Fight/DisplayPlaces.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Specials.h"
#include "Missions/MissionManager.h"

SpecialLesson::SpecialLesson(Game& game, Specials& specials)
    : game_(game), specials_(specials), prompt_(game.fight) {
    // Both events come for each use, lesson or not, so end() has to cope with having nothing to
    // clear.
    game.fight.events.on<AuraUsed>([this](const AuraUsed&) { end(); });
    game.fight.events.on<BlastUsed>([this](const BlastUsed&) { end(); });
}

void SpecialLesson::expect() {
    isExpected_ = true;
    update();
}

void SpecialLesson::update() {
    if (!isExpected_ || game_.fight.holds.specials.any()) return;
    // Spent on the first free tick even if no lesson is due; the next chance needs another
    // expect().
    isExpected_ = false;
    showIfDue();
}

void SpecialLesson::showIfDue() {
    struct Row {
        Key stateKey;  // 1 while it is due
        SpecialButton& button;
        bool NextGame::*tutorial;
        Point hand;
        std::string_view text;
        Point textPlace;
    };
    const Row rows[] = {
        {keys::auraLesson,
         specials_.aura,
         &NextGame::showsAuraTutorial,
         {125, 85},
         "*TAP HERE TO\nACTIVATE AURA*",
         {280, 300}},
        {keys::blastLesson,
         specials_.blast,
         &NextGame::showsBlastTutorial,
         {910, 85},
         "*TAP HERE TO\nACTIVATE BLAST*",
         {750, 300}},
    };
    const StageView& view = game_.fight.view;
    for (const Row& row : rows) {
        if (stored(row.stateKey) != 1 || !row.button.isUnlocked() || row.button.count() == 0) continue;
        // Stored as it appears, not when it is obeyed, so the same lesson is not shown twice.
        store().setValue(row.stateKey, 2);
        missions().nextGame().*row.tutorial = false;
        spawning_ = game_.fight.holds.spawning.take();
        // One lesson at a time: if both are due, the aura's comes now and the blast's stays due.
        return prompt_.flyTo(besidePost(view, row.hand), row.text, besidePost(view, row.textPlace));
    }
}

void SpecialLesson::end() {
    prompt_.clear();
    spawning_.reset();
}
