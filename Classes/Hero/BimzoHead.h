// The hero's head and body: flat pictures, drawn by a few pairs of sprites. It plays one of his animations
// at a time, each to its end unless another one comes, and takes what his head is hit by.
#pragma once

#include "Effects/VisualEffects.h"
#include "Fight/Fight.h"
#include "Hero/Hat.h"
#include "Hero/HeroAnimations.h"
#include "Hero/HeroAura.h"
#include "Hero/HeroVoices.h"

class BimzoHead : public Object, public PhysicsCollision_Delegate {
public:
    static Ref<BimzoHead> create(Fight& fight);
    explicit BimzoHead(Fight& fight);
    ~BimzoHead() override;

    void update(float dt) override;
    // Enemies and weapons that come near his head, or his aura.
    void checkCollision();

    // None: he is at rest.
    BimzoAnimationType getCurrentBimzoAnim() const { return current_; }
    // An animation that plays already just goes on; only the jerks of a punch start over.
    void triggerBimzoAnim(BimzoAnimationType type);
    void forgetCurrentBimzoAnim() { current_ = BimzoAnimationType::None; }
    bool fallsMirrored() const { return fallsMirrored_; }
    void setFallsMirrored(bool mirrored) { fallsMirrored_ = mirrored; }
    // Of what plays, by the pictures of the face.
    int shownFrame() const;
    // Still, while a show goes on.
    void setdefaultFrameForPowerUp() { showRestFrame(2); }
    void resetdefaultFrameForPowerUp() { showRestFrame(0); }

    // The pictures of the head under a gear come and go with the gear's sheets.
    void initBimzoHG();
    void unloadBimHGAnim();

    void createAura();
    void tintAura(bool bright) {
        if (aura_) aura_->tint(bright);
    }
    void deActivateAura() { aura_ = nullptr; }

    Hat& hat() { return hat_; }
    const PhysicsShapeObject& shape() const { return shape_; }
    const HeroVoices& voices() const { return voices_; }

    // A thrown weapon hit his head or his aura.
    void bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                      bool flip) override;

private:
    struct Pair {
        Ref<Sprite> face;
        Ref<Sprite> body;
        void show(bool shown) const;
    };
    Ref<Sprite> makeSprite(std::string_view frame, std::string_view sheet, Point place, int z = 0);
    const Pair& pairFor(HeroPair pair) const;
    void showRestFrame(int number);
    void play(const HeroAnimation& animation);
    void end(BimzoAnimationType type);
    void rest();
    HeroVoice voiceOf(const HeroAnimation& animation) const;
    void flash(const HeroAnimation& animation);
    void placeShape();
    void placeCompanions();
    static std::optional<BimzoAnimationType> hurtBy(const std::string& weapon, float x, bool flip);

    Fight& fight_;
    Pair resting_;
    Pair small_;
    Pair large_;
    Pair underGear_;
    std::vector<Ref<Sprite>> sprites_;  // all of them
    Hat hat_;
    HeroVoices voices_;
    VisualEffects effects_{fight_.stage};
    std::unique_ptr<HeroAura> aura_;
    PhysicsShapeObject shape_;

    BimzoAnimationType current_ = BimzoAnimationType::None;
    const HeroAnimation* playing_ = nullptr;
    bool fallsMirrored_ = false;
};
