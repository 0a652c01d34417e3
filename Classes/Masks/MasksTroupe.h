// The masks of a session. At most three are on stage, each in a place of its own.
#pragma once

#include <vector>

#include "Fight/Troupe.h"
#include "Masks/MaskPuppet.h"

class MasksTroupe : public Troupe {
public:
    // Two of each of the theatre's looks, out of sight. Their sheets, animations and sounds are loaded.
    explicit MasksTroupe(Fight& fight);
    ~MasksTroupe() override;

    // Brings one on stage if the mask and the place that it draws are free.
    bool addMaskPuppets();
    // On stage.
    int alive() const;
    const std::vector<Ref<MaskPuppet>>& masks() const { return masks_; }

    void update(float dt) override;
    Contact checkCollision(const PhysicsShapeObject& shape) override;
    void killAll(Death death) override;

    void pausePupsWithoutGamePause() override;

    void resetPupColor() override;
    void resetPupFor2HitPunches() override;
    std::vector<Mark> marks() const override;

private:
    Hold takeLane(MaskPlace place);

    Fight& fight_;
    std::vector<Ref<MaskPuppet>> masks_;
};
