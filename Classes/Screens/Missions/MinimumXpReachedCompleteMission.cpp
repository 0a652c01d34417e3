/*
 * Builds the popup that tells the player the rank's experience is reached while its mission set is
 * still open. It logs how far the missions are, then shows the number reached and what is left to
 * do; it changes no progress.
 */
#include "Screens/Missions/MinimumXpReachedCompleteMission.h"

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/Sheets.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "text/TextFormat.h"

// A mission counts as done when it is no longer active. Each slot adds 0 or 1: with only the
// mission in slot 2 active, the result is 2.
static int countDoneMissions() {
    int done = 0;
    for (int slot = 1; slot <= 3; ++slot) done += !missions().isMissionActive(currentMission(slot));
    return done;
}

bool MinimumXpReachedCompleteMission::init() {
    using enum LanguageCode;
    if (!ModalPopup::init()) return false;
    // Read once, so the event and the requirement below speak of the same rank.
    const int rank = getPlayerLevel();
    analytics().logEvent("MinimumXPReached",
                         {{"RankNum", rank}, {"NumMissionCompletedWhileXPReached", countDoneMissions()}});
    addSheet("PauseLayer-hd");
    setDimming(180);
    celebrate(*this);

    auto board = showBoard("PopUpBG.png", {512, 384});
    addCloseButton(*board, {740, 445});
    closeOnTapOutside({130, 128, 740, 510});
    put(*board, Sprite::fromFrame("MissionCompleted.png"), {370, 200});
    put(*board, Sprite::fromFrame("XPFull.png"), {370, 330});
    putText(*board, makeLabel("MIN XP REACHED", headingFont, 500), {375, 450},
            scaleByLanguage(0.6f, {{{Portuguese}, 0.45f}, {{Spanish}, 0.55f}, {{Russian}, 0.52f}}),
            {440, 60});
    // Translated first and filled after, because the text with its %d is the key.
    const std::string requirement =
        fillText(LocalizedString("MINIMUM XP %d\nREACHED TO RANK UP"), {getProjectedXpOfLevel(rank)});
    putText(*board, makeLabel(requirement, smallFont, 1000), {450, 270},
            scaleByLanguage(0.8f, {{{Russian}, 0.72f}, {{German}, 0.7f}}), {300, 70});
    putText(*board, makeLabel("COMPLETE MISSION SET TO RANK UP", brownFont, 540), {460, 90}, 0.8f, {500, 60});
    return true;
}
