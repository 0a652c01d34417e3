/*
 * Drops a power-up's gloves from above onto the hero's hands, or sends them off upwards with a
 * puff. Both ways start with make, which clears the old pair and puts a fresh glove on each hand,
 * so gloves_ holds one pair at most. The flights are actions on the sprites, and a landing ends in
 * land, which adds smoke, a sound and a jolt of the scene.
 */
#include "Hero/FlyingGloves.h"

#include "App/SoundManager.h"
#include "Effects/ShakeAction.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/ParticleSystem.h"

static constexpr Side sides[] = {Side::Left, Side::Right};

// Without the look's sheet gloves_ stays empty, so callers test each glove before they use it.
void FlyingGloves::make(const GloveLook& look) {
    remove();
    const auto sheet = fight_.stage.getBatchNode(look.sheet);
    if (!sheet) return;
    for (Side side : sides) {
        const auto glove = look.makeSprite(side);
        glove->setRotation(fight_.hero().gloveRotation(side).value);
        glove->setPosition(fight_.stage.scene().toOther(*sheet, fight_.hero().glovePosition(side)));
        sheet->addChild(glove, 1, playsOnTag);
        gloves_[static_cast<int>(side)] = glove;
    }
}

void FlyingGloves::remove() {
    for (auto& glove : gloves_) {
        if (glove) glove->removeFromParent();
        glove = nullptr;
    }
}

void FlyingGloves::flyIn(const GloveLook& look) {
    make(look);
    // One comes first.
    float seconds = randomSource().below(2) ? 0.2f : 0.4f;
    for (Side side : sides) {
        const auto& glove = gloves_[static_cast<int>(side)];
        if (!glove) return;
        const Point hand = glove->position();
        glove->setPosition({hand.x, 868});
        glove->runAction(act::sequence(act::moveTo(seconds, hand), act::call([this, side] { land(side); })));
        // The two times add up to 0.6: after 0.2 comes 0.4, after 0.4 comes 0.2, so the gloves
        // land 0.2 seconds apart.
        seconds = 0.6f - seconds;
    }
}

void FlyingGloves::land(Side side) {
    Node& scene = fight_.stage.scene();
    const auto smoke = ParticleSystem::create("smoke.plist");
    smoke->setScale(0.7f);
    smoke->setPosition(fight_.hero().glovePosition(side) - Point(0, 70));
    scene.addChild(smoke, 13);
    SoundManager::playSoundEffect(Sound::FirePunchEquip);
    // Equal steps down and up leave the scene where it was.
    scene.runAction(act::sequence(act::moveBy(0.04f, {0, -10}), act::moveBy(0.04f, {0, 10})));
}

void FlyingGloves::flyAway(const GloveLook& look) {
    make(look);
    for (Side side : sides) {
        const bool isLeft = side == Side::Left;
        if (const auto& glove = gloves_[static_cast<int>(side)]) {
            // The left glove flies to the right and the right one to the left, so their ways
            // cross.
            glove->runAction(
                act::sequence(act::moveBy(isLeft ? 0.5f : 0.4f, {isLeft ? 600 : -600, 600}), act::remove()));
        }
        // Not tied to the glove: the puff lies in another sheet and shows even if the glove's own
        // is absent.
        puff(side);
    }
    fight_.stage.scene().runAction(ShakeAction::actionWithDuration(0.3f, {12, 16}));
}

void FlyingGloves::puff(Side side) {
    SoundManager::playSoundEffect(Sound::Puff);
    const auto sheet = fight_.stage.getBatchNode("CommonD");
    if (!sheet) return;
    const auto puff = Sprite::fromFrame("Puff/Puff_0.png");
    puff->setAnchor({0.5f, 0.5f});
    puff->setScale(1.5f);
    puff->setPosition(fight_.stage.scene().toOther(*sheet, fight_.hero().glovePosition(side)));
    puff->setRotation(fight_.hero().gloveRotation(side).value + (side == Side::Right ? 90 : -90));
    sheet->addChild(puff, 1, playsOnTag);
    puff->runAction(act::sequence(act::animate("PUFF"), act::remove()));
}
