/*
 * Puts the round's texts on the hanging board and times everything around them with cues on the
 * game's layer. The cues take the board out again, play the sounds and fireworks, and hand over to
 * the caller through playBegins.
 */
#include "Gameplay/Show/RoundBoards.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "App/Theaters.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Fireworks.h"
#include "Gameplay/Show/HangingBoard.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "text/TextFormat.h"

// Japanese takes 0.55 whatever the usual scale is.
static float announcementScale(float usual) {
    return scaleByLanguage(usual, {{{LanguageCode::Japanese}, 0.55f}});
}

Ref<BitmapLabel> RoundBoards::makeText(const std::string& text, float scale) {
    return putText(game_.scene(), makeLabel(text, headingFont, 1000), HangingBoard::rest, scale, {500, 140},
                   14);
}

// For round 3 the first line reads * ROUND 3 * in English, and the second names the clan of the
// current theater.
std::string RoundBoards::announcement() const {
    const std::string clan = LocalizedString(theaterFor(game_.fight.state.theater()).clan);
    return fillText(LocalizedString("* ROUND %d *\n%s"), {game_.fight.state.round, clan});
}

void RoundBoards::showFirstRound(std::function<void()> playBegins) {
    board_.bringIn({makeText(announcement(), announcementScale(0.8f))}, HangingBoard::Motion::Sways);
    // Play begins half a second after the board is told to leave, not when it is told.
    playCues(game_.layer, {{0.6f, [] { SoundManager::playSoundEffect(Sound::FightBegin); }},
                           {1.5f, [this] { board_.takeOut(); }},
                           {2, std::move(playBegins)}});
}

void RoundBoards::showNextRound(std::function<void()> playBegins) {
    playCues(game_.layer, {{1,
                            [this] {
                                // The text is made when the cue runs, a second after the call, so
                                // it shows the round and theater that the state holds then.
                                board_.bringIn({makeText(announcement(), announcementScale(0.85f))},
                                               HangingBoard::Motion::Still);
                            }},
                           {1.6f, [] { SoundManager::playSoundEffect(Sound::FightBegin); }},
                           {2.8f, [this] { board_.takeOut(); }},
                           {3.7f, std::move(playBegins)}});
}

// The round comes from the caller and is not read from the state, as announcement() does it.
void RoundBoards::showRoundWon(int round) {
    const std::string text = fillText(LocalizedString("* AWESOME! * \n ROUND %d COMPLETE "), {round});
    board_.bringIn({makeText(text, 0.8f)}, HangingBoard::Motion::Sways);
    std::vector<Cue> cues{{3.5f, [this] { board_.takeOut(); }}};
    constexpr float launches[] = {0.05f, 0.25f, 0.5f, 0.7f};
    // The four fireworks go up within the first 0.7 s, long before the board leaves at 3.5 s. They
    // stand behind its cue in the list, so the list is not in order of time.
    for (int i = 0; i < 4; ++i)
        cues.push_back({launches[i], [this, i] { playFirework(game_, i, Occasion::Victory); }});
    playCues(game_.layer, std::move(cues));
    game_.hero->setVictoryAnim();
}
