/*
 * Builds the picture of a prize completely in the constructor: light, bursts, prize and name
 * become children of one node, and their growing and fading start at once. It keeps no fields and
 * has no update, so a different prize needs a new node.
 */
#include "Shops/PrizePresentation.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Shops/SpinWheel.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "text/TextFormat.h"

static std::string nameOf(const Prize& prize) {
    if (prize.kind == PrizeKind::Part) {
        // Parts count from 1 and partNames from 0, so part 3 reads entry 2.
        const std::string name = LocalizedString(findPowerUp(prize.powerUp)->partNames[prize.part - 1]);
        return prize.isNewPart() ? name : fillText(LocalizedString("%s \n (ALREADY COLLECTED)"), {name});
    }
    // Indexed by the code of the kind, so the order must follow PrizeKind.
    constexpr const char* names[] = {
        "", "500 Coins", "5 Zonts", "1 FREE BLAST", "1 FREE AURA", "1 FREE REVIVE"};
    return LocalizedString(names[codeOf(prize.kind)]);
}

PrizePresentation::PrizePresentation(const Prize& prize) {
    constexpr float growSeconds = 0.6f;
    const auto grow = [&](Ref<Sprite> picture, float scale) {
        put(*this, picture, {0, 0}, 0.1f)->runAction(act::scaleTo(growSeconds, scale));
    };
    grow(Sprite::fromFile("BoxOpenLight-hd.png"), 2.5f);
    putBurst(*this, "BoxFx.plist", {0, 0}, 0.5f);
    putBurst(*this, "BoxFx.plist", {0, 0}, 0.5f, 0, "RedStart.png");
    grow(pictureOf(prize), 1);
    putText(*this, makeLabel(nameOf(prize)), {0, 116}, 0.6f, {360, 75})->runAction(act::fadeIn(growSeconds));
    if (prize.isNewPart()) {
        // The label hangs on the mark and so turns with it.
        auto mark = put(*this, Sprite::fromFile("NewIcon-hd.png"), {-195, 206}, 0.6f);
        mark->setRotation(-45);
        putText(*mark, makeLabel("NEW"), {85, 47}, 1, {126, 55});
    }
    SoundManager::playSoundEffect(Sound::Appear);
}
