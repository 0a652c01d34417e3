/*
 * Plays the blast as one timed show. loadBlaster() spends it, takes five holds, pays the reward
 * and starts the effects of the worn design. Cues then release the holds in stages: the freeze at
 * 0.2 s, when blastAll() kills, spawning at 0.8 s, and the rest at 1 s in unloadBlaster(), which
 * also starts the recharge.
 */
#include "Gameplay/Show/BlastShow.h"

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Flashes.h"
#include "Gameplay/Show/Multiplier.h"
#include "Gameplay/Show/Specials.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "graphics/ParticleSystem.h"
#include "graphics/TextureCache.h"
#include "text/TextFormat.h"

void BlastShow::loadBlaster() {
    // Checked before anything is spent or held, so a forbidden blast leaves no trace.
    if (!specials_.mayFire(specials_.blast)) return;
    specials_.blast.spend();
    game_.fight.events.tell(BlastUsed{});
    analytics().logEvent("BlastUsed", {{"RankWhenBlastUsed", getPlayerLevel()},
                                       {"RoundWhenBlastUsed", game_.fight.state.round}});

    // Stays set for the whole second, until unloadBlaster() clears it.
    game_.fight.state.worn.blast = true;
    FightHolds& holds = game_.fight.holds;
    away_ = holds.specials.take();
    freeze_ = holds.freeze.take();
    touches_ = holds.touches.take();
    game_.hero->setpowerUpAnim();
    SoundManager::playSoundEffect(Sound::Zoom);
    raised_ = multiplier_.raise(wornBlast().multiplier);
    showReward();
    showDesign();
    showCrack();

    auto energy = put(*game_.sheets.find("CommonD"), Sprite::fromFrame("Energy_Blast/Energy_Blast_0.png"),
                      {512, 440}, 1.5f);
    // The sprite removes itself when its animation ends, so nothing here has to keep it.
    energy->runAction(act::sequence(act::animate("Blaster"), act::remove()));
    spawning_ = holds.spawning.take();
    playCues(game_.layer, {{0.2f,
                            [this] {
                                playZoom(game_.fight);
                                blastAll();
                            }},
                           {0.8f, [this] { spawning_.reset(); }},
                           {1, [this] { unloadBlaster(); }}});
}

void BlastShow::showReward() {
    constexpr int coins = 200;
    // The added 1 makes sure that a draw of 0 still gives one.
    const int zonts = 1 + randomSource().below(4);
    // Goes through the score board's factors: in round 3 the 200 normally become 600 and credit
    // 1200.
    game_.score.addCoinCount(coins);
    store().addToValue(keys::zonts, zonts);
    store().SaveData();

    put(game_.scene(), ParticleSystem::create("NewCoin-hd.plist"), {512, 250}, 1, 11);
    const auto tell = [&](std::string_view text, int amount, float height) {
        showTitle(game_.fight, fillText(LocalizedString(text), {amount}),
                  {.place{512, height}, .seconds = 2, .z = 15});
    };
    tell("+%d Coins", coins, 400);
    tell("+%d Zonts", zonts, 350);
}

void BlastShow::showDesign() {
    struct Sparks {
        DecorId design;
        std::string_view list;
        Point place;
        float scale;
        std::string_view picture = "";  // in place of the list's own
    };
    // A design may have several rows, and all that match are played together: CandyBlast sets off
    // three systems, 20 points apart. ClassicBlast has none and gets a title instead.
    constexpr Sparks sparks[] = {
        {DecorId::StarBlast, "BlastStar.plist", {512, 250}, 0.8f},
        {DecorId::CandyBlast, "CandyD.plist", {512, 250}, 0.7f},
        {DecorId::CandyBlast, "CandyS.plist", {532, 250}, 0.7f},
        {DecorId::CandyBlast, "CandyF.plist", {552, 250}, 0.7f},
        {DecorId::BerryBlast, "CandyD.plist", {512, 250}, 1, "Straw.png"},
        {DecorId::BerryBlast, "FruitBlast.plist", {532, 300}, 0.5f},
        {DecorId::BerryBlast, "FruitBlast.plist", {552, 550}, 0.5f},
    };
    const DecorId worn = wornBlast().id;
    for (const Sparks& row : sparks) {
        if (row.design != worn) continue;
        auto system =
            put(game_.scene(), ParticleSystem::create(std::string(row.list)), row.place, row.scale, 15);
        // Only rows that name a picture replace the texture; the others keep the one from their
        // list.
        if (!row.picture.empty()) system->setTexture(textureCache().load(std::string(row.picture)));
    }

    if (worn == DecorId::ClassicBlast)
        showTitle(game_.fight, "* BLASTED ALL! *", {.place{512, 550}, .wrapWidth = 900});
    if (worn == DecorId::StarBlast) SoundManager::playSoundEffect(Sound::BlastStar);
    if (worn == DecorId::CandyBlast) SoundManager::playSoundEffect(Sound::BlastCandy);
    if (worn == DecorId::BerryBlast) SoundManager::playSoundEffect(Sound::BlastFruit);
}

void BlastShow::showCrack() {
    // Tried in this order, and the first crack not yet there is added. Once all four are there, a
    // blast adds none. Crack 5 is missing from the list because Rounds shows it when a boss is
    // killed.
    for (const int crack : {0, 7, 1, 3}) {
        if (!game_.backdrop.isCracked(crack)) return game_.backdrop.displayCrack(crack);
    }
}

void BlastShow::blastAll() {
    // The stage moves again before the killing starts, but nobody new comes for another 0.6 s, as
    // spawning is still held.
    freeze_.reset();
    game_.fight.weapons.killAll(true);
    game_.arena.killAll(Death::Blast);
    game_.arena.pickUps().burstAllCoins(true);
}

void BlastShow::unloadBlaster() {
    game_.fight.state.worn.blast = false;
    // The freeze and spawning holds are not listed because the earlier cues have released them.
    for (Hold* hold : {&raised_, &touches_, &away_}) hold->reset();
    specials_.blast.startRecharge(100);
}
