/*
 * Shows the hero's head and body as pairs of sprites, of which one pair is visible at a time.
 * triggerBimzoAnim sets current_ and starts play; when the face's frames have run out, end goes on
 * to the animation that follows or back to the resting pair. Hat, aura and collision shape are
 * placed anew each tick from the picture on show. Hits on the shape arrive in bodyCollided, which
 * pays points under an aura and otherwise passes a fitting hurt to the referee, who is left to act
 * on it.
 */
#include "Hero/BimzoHead.h"

#include <algorithm>

#include "App/Designs.h"
#include "App/GameSettings.h"
#include "Fight/HeadHit.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/AnimationCache.h"
#include "graphics/ParticleSystem.h"

using Type = BimzoAnimationType;

static constexpr Point restingFace{500, 122};
static constexpr Point restingBody{512, 34};

static void setOpacity(const Ref<Sprite>& sprite, bool shown) { sprite->setOpacity(shown ? 255 : 0); }

void BimzoHead::Pair::show(bool shown) const {
    // Actions are stopped even when hiding, since one left running would go on changing frames and
    // still call end. The pair under the gear has no face until a gear is put on.
    for (const auto& sprite : {face, body}) {
        if (!sprite) continue;
        sprite->stopAllActions();
        setOpacity(sprite, shown);
    }
}

Ref<BimzoHead> BimzoHead::create(Fight& fight) {
    auto head = std::make_shared<BimzoHead>(fight);
    // The delegate is a shared reference, which does not exist yet inside the constructor.
    head->shape_.setdelegate_(head);
    return head;
}

BimzoHead::BimzoHead(Fight& fight) : fight_(fight), hat_(fight) {
    loadHeroFrames(HeroFrames::Always);
    constexpr std::string_view face = "Idle_1/Bimzo_Head_Idle1_0.png";
    constexpr std::string_view body = "Idle1/Bimzo_Body_Idle1_0.png";
    // The arms add their pieces to the same sheet at -1, so the pivots lie behind them.
    constexpr int behindArms = -2;
    makeSprite("Hand/Bimzo_Pivot.png", "BimzoBody", {546, 23}, behindArms);
    makeSprite("Hand/Bimzo_Pivot.png", "BimzoBody", {481, 23}, behindArms);
    resting_ = {makeSprite(face, "BimzoHead1", restingFace), makeSprite(body, "BimzoBody", restingBody)};
    small_ = {makeSprite(face, "BimzoHead1", restingFace), makeSprite(body, "BimzoBody", restingBody)};
    large_ = {makeSprite("Shield/bim_shieldhit_face_0.png", "BimzoHead2", restingFace),
              makeSprite("Shield/bim_shieldhit_body_0.png", "BimzoBody", restingBody)};
    // Under a gear he borrows the small pair's body. Whoever shows a pair therefore has to hide
    // the others first, or hiding the small pair would take this body away again.
    underGear_.body = small_.body;
    small_.show(false);
    large_.show(false);

    shape_.createPolygoneShapeFrom({140, 150});
    shape_.setbodyPart_(BodyPart::Head);
    placeShape();
}

BimzoHead::~BimzoHead() {
    for (const auto& sprite : sprites_) sprite->removeFromParent();
    unloadBimHGAnim();
    unloadHeroFrames(HeroFrames::Always);
}

Ref<Sprite> BimzoHead::makeSprite(std::string_view frame, std::string_view sheetName, Point place, int z) {
    auto sprite = Sprite::fromFrame(frame);
    sprite->setAnchor({0.5f, 0.5f});
    sprite->setPosition(place);
    if (const auto sheet = fight_.stage.getBatchNode(sheetName)) sheet->addChild(sprite, z);
    sprites_.push_back(sprite);
    return sprite;
}

void BimzoHead::initBimzoHG() {
    // Otherwise a second gear would leave the first one's face on the sheet and load the frames
    // twice against one unload.
    unloadBimHGAnim();
    loadHeroFrames(HeroFrames::UnderGear);
    underGear_.face = makeSprite("Bimzo_HG_C_0.png", "BimzoHeadHG", {510.8f, 127.4f});
    setOpacity(underGear_.face, false);
}

void BimzoHead::unloadBimHGAnim() {
    // The face tells whether the frames are loaded, so calling this again does nothing. The body
    // stays, as it belongs to the small pair.
    if (!underGear_.face) return;
    underGear_.face->removeFromParent();
    std::erase(sprites_, underGear_.face);
    underGear_.face = nullptr;
    unloadHeroFrames(HeroFrames::UnderGear);
}

int BimzoHead::shownFrame() const {
    if (current_ == Type::None || !playing_) return 0;
    const auto animation = animationCache().find(std::string(playing_->frames) + "_face");
    if (!animation) return 0;
    const auto& frames = animation->frames;
    // The position is found by the picture now on the face, so a picture that occurs twice counts
    // as its first place. What is not found gives 0.
    const auto shown = std::ranges::find(frames, pairFor(playing_->pair).face->frame());
    return shown == frames.end() ? 0 : static_cast<int>(shown - frames.begin());
}

void BimzoHead::update(float /*dt*/) {
    placeShape();
    placeCompanions();
}

// What rides on the picture that he shows.
void BimzoHead::placeCompanions() {
    const HeroAnimation* animation = current_ == Type::None ? nullptr : playing_;
    const int frame = shownFrame();
    if (aura_) aura_->setHeight(animation ? animation->auraHeight(frame) : HeroAnimation::usualAuraHeight);
    // Without a place for this frame the hat stays where it was last put.
    if (const auto place = animation ? animation->hatPlace(frame) : std::nullopt) {
        hat_.place(place->place, place->rotation);
    }
}

// It lies on the picture, and ducks with it.
void BimzoHead::placeShape() {
    // In frames 5 to 7 of HurtCenter the shape drops from 122 to 100; in every other case it keeps
    // its height.
    const int frame = current_ == Type::HurtCenter ? shownFrame() : 0;
    const Point place(restingFace.x, frame >= 5 && frame <= 7 ? 100 : restingFace.y);
    const Node& layer = *resting_.face->parent();
    shape_.setPosition(layer.toOther(fight_.stage.scene(), place));
}

void BimzoHead::checkCollision() {
    // The aura's outline takes the place of the head's, so the same weapon is not tested against
    // both.
    if (aura_) {
        fight_.weapons.checkCollision(aura_->shape());
        fight_.targets.checkPuppetCollision(aura_->shape());
    } else {
        fight_.targets.checkPuppetCollision(shape_);
        fight_.weapons.checkCollision(shape_);
    }
}

void BimzoHead::triggerBimzoAnim(Type type) {
    // Asking again for the running animation leaves it running; a lean is the exception and starts
    // over.
    if (type == current_ && !isLean(type)) return;
    // Set before play, because placeCompanions disregards the animation while this is None.
    current_ = type;
    if (const HeroAnimation* animation = findHeroAnimation(type, fallsMirrored_)) {
        play(*animation);
    } else if (type == Type::GearRest) {
        // GearRest gets here when it has no animation of its own: he stands in the resting pair,
        // with picture 2 of the idle set.
        for (const Pair* pair : {&small_, &large_, &underGear_}) pair->show(false);
        resting_.show(true);
        showRestFrame(2);
    }
}

const BimzoHead::Pair& BimzoHead::pairFor(HeroPair pair) const {
    return pair == HeroPair::Small ? small_ : pair == HeroPair::Large ? large_ : underGear_;
}

void BimzoHead::showRestFrame(int number) {
    resting_.face->setFrame("Idle_1/Bimzo_Head_Idle1_" + std::to_string(number) + ".png");
    resting_.body->setFrame("Idle1/Bimzo_Body_Idle1_" + std::to_string(number) + ".png");
}

void BimzoHead::play(const HeroAnimation& animation) {
    if (animation.flash != HeroFlash::None) flash(animation);
    playing_ = &animation;
    for (const Pair* pair : {&resting_, &small_, &large_, &underGear_}) pair->show(false);
    const Pair& pair = pairFor(animation.pair);
    if (!pair.face) return;
    pair.show(true);

    const std::string name(animation.frames);
    const auto run = [&](const Ref<Sprite>& sprite, const std::string& frames, Point place) {
        sprite->setPosition(place);
        sprite->setFlip(animation.mirrored);
        // Its steps begin in the next tick.
        if (const auto steps = animationCache().find(frames); steps && !steps->frames.empty()) {
            sprite->setFrame(steps->frames.front());
        }
        const auto once = act::animate(frames);
        // The face alone carries this call, or face and body would each report the end. The type
        // is captured because current_ may be another one by then. A looping animation has no end
        // and runs until something replaces it.
        const auto end = act::call([this, type = animation.type] { this->end(type); });
        sprite->runAction(animation.loops       ? act::repeatForever(once)
                          : sprite == pair.face ? act::sequence(once, end)
                                                : once);
    };
    run(pair.face, name + "_face", animation.face);
    if (animation.pair == HeroPair::Gear) {
        // The borrowed body may still be flipped or show a frame from the small pair's last
        // animation.
        pair.body->setFlip(false);
        pair.body->setFrame("Idle1/Bimzo_Body_Idle1_0.png");
    } else {
        run(pair.body, name + "_body", animation.body);
    }
    // The hat and aura move along at once and do not wait for the next update.
    placeCompanions();
    voices_.play(voiceOf(animation));
}

// Of an animation that something else has taken the place of, nothing follows.
void BimzoHead::end(Type type) {
    if (type != current_) return;
    if (isShieldHit(type)) voices_.endShock();
    if (playing_->next) {
        triggerBimzoAnim(*playing_->next);
    } else {
        rest();
    }
}

void BimzoHead::rest() {
    // Read before current_ is cleared. It puts the hat at 165 instead of 150 and keeps the tired
    // pictures on show.
    const bool isTired = current_ == Type::Tired;
    current_ = Type::None;
    hat_.place({510, isTired ? 165.0f : 150.0f}, 0);
    // He keeps panting until he does something else.
    if (isTired) return;
    for (const Pair* pair : {&small_, &large_, &underGear_}) pair->show(false);
    resting_.show(true);
}

HeroVoice BimzoHead::voiceOf(const HeroAnimation& animation) const {
    // A victory during a revive is silent here and gets no flash either.
    if (animation.type == Type::Victory && fight_.state.reviving) return {};
    if (animation.type == Type::PowerUp && fight_.state.worn.blast) {
        return {HeroVoice::PowerUp, Sound::VoiceBlast};
    }
    return animation.voice;
}

void BimzoHead::flash(const HeroAnimation& animation) {
    const auto sheet = fight_.stage.getBatchNode("CommonD");
    const bool isShowTime = animation.type == Type::PowerUp && fight_.state.worn.blast;
    if (!sheet || isShowTime || (animation.type == Type::Victory && fight_.state.reviving)) return;
    const bool isRevive = animation.flash == HeroFlash::Revive;
    const auto sprite =
        Sprite::fromFrame(isRevive ? "Quick Revivie/Quick_Revive_0.png" : "CoinFX/Coin_FX_0.png");
    sprite->setAnchor({0.5f, 0.5f});
    // The face's place is given in the layer of the head's sheet, and the flash hangs on another
    // sheet, so it is converted.
    sprite->setPosition(resting_.face->parent()->toOther(*sheet, animation.face));
    sheet->addChild(sprite, animation.pair == HeroPair::Large ? 15 : 1, playsOnTag);
    sprite->runAction(act::sequence(act::animate(isRevive ? "REVIVE_FX" : "Coin_FX"), act::remove()));
    if (!isRevive) return;
    const auto hearts = ParticleSystem::create("HealthIncrease.plist");
    hearts->setPosition(fight_.view.corner() + Point(80, 700));
    fight_.stage.scene().addChild(hearts, 16);
}

void BimzoHead::createAura() {
    fight_.state.worn.auraDesign = wornAura().id;
    aura_ = std::make_unique<HeroAura>(fight_, ref<BimzoHead>());
}

void BimzoHead::bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                             bool flip) {
    const Worn& worn = fight_.state.worn;
    // Either protection keeps the hurt away, but points are paid for the aura alone.
    const bool isProtected = worn.hasGear() || aura_;
    fight_.events.tell(WeaponHitHero{isProtected});
    // Lowers the effects and the score's pop; the choice of the hurt depends on x and is not
    // touched by it.
    place.y -= 50;
    burstOnHead(effects_, fight_.state, weapon, place, heading, flip);
    if (aura_) {
        effects_.playVFX("AuraHit", place, heading, flip);
        // The aura pays a side weapon's points for whatever hits it, masks included, unlike a
        // punch, which tells the two apart.
        const int points = GameSettings::sharedGameSettings().getscoreForSideWeapon_();
        fight_.referee.addScore(points);
        fight_.referee.showScorePop(points, place);
        if (const WeaponRow* row = findWeapon(weapon)) fight_.events.tell(WeaponDestroyed{row->frame, part});
    }
    if (isProtected) return;
    // A mask that comes down beside the head has burst by now but hurts nobody.
    if (const auto hurt = hurtBy(weapon, place.x, flip)) fight_.referee.bimShowHurt(*hurt);
}

std::optional<Type> BimzoHead::hurtBy(const std::string& weapon, float x, bool flip) {
    const WeaponRow* row = findWeapon(weapon);
    // An unknown weapon is treated as one from the side. flip picks the direction and a coin toss
    // one of two pictures for it: with flip set, HurtLeft or HurtRightMirrored; without it,
    // HurtRight or HurtLeftMirrored.
    if (!row || row->family == WeaponFamily::Side) {
        const bool isTurned = randomSource().below(2) != 0;
        if (flip) return isTurned ? Type::HurtRightMirrored : Type::HurtLeft;
        return isTurned ? Type::HurtLeftMirrored : Type::HurtRight;
    }
    // For the other families the place of the hit decides, and Beside falls through to no hurt at
    // all.
    switch (headZoneAt(x)) {
        case HeadZone::Left:
            return Type::HurtLeft;
        case HeadZone::Middle:
            return Type::HurtCenter;
        case HeadZone::Right:
            return Type::HurtRight;
        case HeadZone::Beside:
            break;
    }
    return std::nullopt;
}
