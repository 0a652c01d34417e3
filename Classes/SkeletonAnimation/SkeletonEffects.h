// Frame animations that play on the parts of a character: flashes of blows, the glow of a charged glove, a
// face that pulls faces. They are known by their names in the animation cache. Nothing happens for a name
// that it lacks, for a part that is missing or broken off, and without the fight's sheet to show it.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "SkeletonAnimation/SkeletonSpriteElement.h"

class FightStage;

class SkeletonEffects {
public:
    // Once, fixed to the part. The offset is from the part's middle, in its own units. A character shows at
    // most three of them at a time.
    void playVFX(std::string_view animation, std::string_view part, Point offset, float scale, int z,
                 bool flip);
    // Ends those of this part: what hides a part ends its trail too.
    void removeVfxSprite(std::string_view part);

    // Once, where the part is now, turned clockwise.
    void playHitVFX(std::string_view animation, std::string_view part, Point offset, float scale, bool flip,
                    Degrees rotation);
    void playAuraHitVFX(std::string_view animation, std::string_view part, Point offset, bool flip,
                        Degrees rotation);

    // The glow of a glove, until it is removed; its anchor lies on the middle of the part. It takes the
    // part's place, only "Aura" joins it: whoever removes the glow shows the part again.
    void playPunchVFX(std::string_view animation, std::string_view part, float scale, int z, bool flip,
                      Point anchor);
    void removePunchVfxSprite();
    // Until the glow is led after its part again.
    void tintVfxSprite(bool bright);
    // The coin magnet's.
    void playMagnetVFX(std::string_view animation, std::string_view part, float scale, bool flip,
                       Point anchor);
    void removeMagnetVfxSprite();
    // Leads both after their part, once a tick. The glow hides while the part is off stage.
    void updatePunchVFXPos(std::string_view part);

    // In place of the part's own picture, over and over.
    void playFaceAnimation(std::string_view animation, std::string_view part);
    void stopFaceAnimation(std::string_view part);

protected:
    explicit SkeletonEffects(FightStage* stage) : stage_(stage) {}
    ~SkeletonEffects();
    virtual SkeletonSpriteElement* findPart(std::string_view name) const = 0;
    Ref<Node> findSheet(std::string_view name) const;

    FightStage* const stage_;  // none: no sheet takes its sprites

private:
    SkeletonSpriteElement* findActivePart(std::string_view name) const;
    bool playBurst(std::string_view sheet, int z, std::string_view animation, std::string_view part,
                   Point offset, float scale, bool flip, Degrees rotation);
    Ref<Sprite> playGlow(std::string_view sheet, int z, std::string_view animation,
                         const SkeletonSpriteElement& part, float scale, bool flip, Point anchor);

    std::array<Ref<Sprite>, 3> flashes_;  // off their part when they have ended
    std::vector<Ref<Sprite>> punches_;
    Ref<Sprite> magnet_;
};
