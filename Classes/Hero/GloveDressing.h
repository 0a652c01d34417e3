// What an arm wears on its glove while it punches: a power-up's glove in place of its own, the aura's glow,
// the coin magnet's rings. It follows the fist.
#pragma once

#include "Effects/FightStage.h"
#include "Hero/ArmSide.h"
#include "PowerUps/GloveLook.h"

class SkeletonCharacter;

class GloveDressing {
public:
    GloveDressing(FightStage& stage, Side side) : stage_(stage), side_(side) {}
    ~GloveDressing();

    void wear(const GloveLook* look);
    const GloveLook* look() const { return look_; }
    void addAura();
    void removeAura();
    void addMagnet();
    void removeMagnet();

    // The same on the glove of an arm that a skeleton poses. The plain glove tells how it is worn.
    void dress(SkeletonCharacter& arm, std::string_view part, const Sprite& glove) const;

    void setVisible(bool visible);
    void follow(const Node& glove);

private:
    Ref<Sprite> add(std::string_view sheet, const Ref<Sprite>& sprite, std::string_view animation, int z);

    FightStage& stage_;
    Side side_;
    const GloveLook* look_ = nullptr;
    bool isVisible_ = true;
    Ref<Sprite> glove_;
    Ref<Sprite> aura_;
    Ref<Sprite> magnet_;
};
