// An arm as it moves along with the whole body: one of three skeletons plays the pose that goes with what the
// head shows. While none does, the arm is drawn as it punches.
#pragma once

#include <array>

#include "Hero/GloveDressing.h"
#include "Hero/HeroAnimations.h"
#include "SkeletonAnimation/SkeletonCharacter.h"

class PosedArm {
public:
    PosedArm(FightStage& stage, Side side);

    // The plain glove tells how it is worn.
    void play(const HeroAnimation& animation, const GloveDressing& dressing, const Sprite& glove);
    void stop();
    void update(float dt);

    bool isPlaying() const { return figure_ != nullptr; }
    // Such poses wait until the arm is back.
    bool waitsForRest() const { return isPlaying() && last_->armsKeepPunching; }
    void setVisible(bool visible);
    // Takes off what is worn over the glove.
    void removePunch();
    void removeMagnet();

private:
    struct Figure {
        std::string_view skeleton;
        std::string_view glove;
        Ref<SkeletonCharacter> character = {};
    };
    bool goesOnWith(const HeroAnimation& animation) const;

    Side side_;
    std::array<Figure, 3> figures_{Figure{"Bimzo_Left", "glove_L"}, Figure{"Bimzo_Right", "glove_R"},
                                   Figure{"Bimzo_Attack", "glove_R"}};
    Figure* figure_ = nullptr;             // the one that plays
    const HeroAnimation* last_ = nullptr;  // asked for, whether the arm has a pose for it or not
};
