#include "Effects/VisualEffects.h"

#include <algorithm>
#include <limits>
#include <optional>

#include "App/SoundManager.h"
#include "Effects/FightStage.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "graphics/Sprite.h"

namespace {

struct Sheet {
    std::string_view name;  // none: the scene itself
    int z;
    int tag = playsOnTag;
};

// Effects that take each other's places.
enum class Pool { Own, MonsterHits, Euro4Bursts, PunchHits, GearDeaths, GearHits };
enum class Flip { None, X, Y, XUpsideDown, XOrElseY };
enum class Cue { Never, EveryCall, WhenShown, AfterDelay };

struct Sounds {
    Cue cue = Cue::Never;
    int first = 0;
    std::optional<int> second = {};
};

struct Place {
    Point offset;
    float angle;
};

}  // namespace

struct VisualEffects::Effect {
    std::string_view name;
    int places;
    Sheet sheet;
    Pool pool = Pool::Own;
    float scale = 1;
    float squash = 1;  // of the height alone
    Point anchor{0.5f, 0.5f};
    Point offset{0, 0};
    bool turns = true;
    Flip flip = Flip::None;
    std::optional<Place> flippedPlace = {};  // in place of the offset and the caller's angle
    float delay = 0;                         // the first frame stands still meanwhile
    bool hiddenAtFirst = false;
    bool needsGoldenPunch = false;  // else it plays unseen
    Sounds sounds = {};
    std::string_view animation = {};   // where it has another name
    std::string_view firstFrame = {};  // where it is not the animation's

    bool isCalled(std::string_view asked) const {
        return name.starts_with('*') ? asked.ends_with(name.substr(1)) : asked == name;
    }
    bool sharesPlacesWith(const Effect& other) const {
        return this == &other || (pool != Pool::Own && pool == other.pool);
    }
    void sound(Cue cue) const {
        if (sounds.cue != cue) return;
        SoundManager::playSoundEffect(sounds.first);
        if (sounds.second) SoundManager::playSoundEffect(*sounds.second);
    }
};

const VisualEffects::Effect* VisualEffects::find(std::string_view name) {
    constexpr int freezes = 0;  // in place of the tag
    constexpr Sheet scene{"", 12}, auraScene{"", 14};
    constexpr Sheet commonC{"CommonC", -1}, commonD{"CommonD", 1}, commonDTop{"CommonD", 12, freezes};
    constexpr Sheet rockets{"Rocket_Blast", 0, freezes};
    constexpr Sheet monsterSheet{"MonsterHit", 1}, hydraSheet{"MonsterHit", 1, freezes};
    constexpr Sheet bites{"PupSheet2", 1}, sideWeapons{"PupSheet2", 0};
    constexpr Sheet maskBursts{"MaskSheetPHW", 1}, maskWeapons{"MaskWeapon", 1};
    constexpr Sheet punch{"Punch", 13}, punchDeath{"Punch", 13, freezes};
    constexpr Sheet headGear{"HeadGear", 1, freezes};
    constexpr Point blastCenter{0.458f, 0.477f};
    constexpr int anyNumber = std::numeric_limits<int>::max();

    static constexpr Effect effects[] = {
#define EFFECT(effectName, number, on, ...) {.name = effectName, .places = number, .sheet = on, __VA_ARGS__},
#include "Effects/EffectTable.inc"
#undef EFFECT
    };
    auto found = std::ranges::find_if(effects, [&](const Effect& effect) { return effect.isCalled(name); });
    return found != std::end(effects) ? found : nullptr;
}

void VisualEffects::playVFX(std::string_view name, Point point, float angle, bool flip) {
    FightStage* fight = FightStage::current();
    const Effect* effect = find(name);
    if (!fight || !effect) return;
    auto animation = animationCache().find(effect->animation.empty() ? name : effect->animation);
    if (!animation || animation->frames.empty()) return;
    effect->sound(Cue::EveryCall);

    const Sheet& sheet = effect->sheet;
    Ref<Node> parent = sheet.name.empty() ? fight->scene().ref<Node>() : fight->getBatchNode(sheet.name);
    if (!parent || !hasPlaceFor(*effect)) return;

    Place place{effect->offset, effect->turns ? angle : 0};
    if (flip && effect->flippedPlace) place = *effect->flippedPlace;
    bool flipX = flip && effect->flip != Flip::None && effect->flip != Flip::Y;
    bool flipY = effect->flip == Flip::XUpsideDown || (effect->flip == Flip::Y && flip) ||
                 (effect->flip == Flip::XOrElseY && !flip);
    const bool appears = !effect->needsGoldenPunch || fight->getActiveSpecialPW() == PowerUpType::GoldenPunch;

    auto sprite = Sprite::fromFrame(animation->frames.front());
    if (!effect->firstFrame.empty()) sprite->setFrame(effect->firstFrame);
    sprite->setPosition(point + place.offset);
    sprite->setRotation(place.angle);
    sprite->setScale(effect->scale, effect->scale * effect->squash);
    sprite->setAnchor(effect->anchor);
    sprite->setFlip(flipX, flipY);
    sprite->setVisible(!effect->hiddenAtFirst);
    parent->addChild(sprite, sheet.z, sheet.tag);
    playing_.push_back({effect, sprite});

    effect->sound(Cue::WhenShown);
    sprite->runAction(act::sequence(
        act::delay(appears ? effect->delay : 0), appears ? act::show() : act::hide(),
        act::call([effect] { effect->sound(Cue::AfterDelay); }), act::animate(animation), act::remove()));
}

bool VisualEffects::hasPlaceFor(const Effect& effect) {
    // An effect is over when its sprite has left the stage, be it with its whole sheet.
    std::erase_if(playing_, [](const Playing& playing) {
        auto sprite = playing.sprite.lock();
        return !sprite || !sprite->isOnStage();
    });
    auto taken = std::ranges::count_if(
        playing_, [&](const Playing& playing) { return playing.effect->sharesPlacesWith(effect); });
    return taken < effect.places;
}
