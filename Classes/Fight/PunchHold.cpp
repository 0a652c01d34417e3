#include "Fight/PunchHold.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Effects/FightStage.h"
#include "actions/Actions.h"

namespace {

struct Row {
    PowerUpType punch;
    std::string_view frame;
    std::string_view animation;
    int sound;  // over and over
    float height = 1;
    bool grows = false;
};
constexpr Row rows[] = {
    {PowerUpType::BeePunch, "Bee_Punch/Bee_Punch_Loop/Bee_Loop_0.png", "Bee Punch Loop", Sound::BeePunchLoop,
     0.8f},
    {PowerUpType::FreezePunch, "Ice_Punch/Freeze/Freeze_0.png", "Ice Punch Freeze", Sound::IceShiver},
    {PowerUpType::SpiderPunch, "Spider_Punch/Loop/Loop_0.png", "Spider Punch Loop", Sound::SpiderLoop, 1,
     true},
    {PowerUpType::ElectricPunch, "Electric_Punch/Loop/Electric_Loop_0.png", "Electric Punch Loop",
     Sound::ElectricLoop},
};

}  // namespace

void PunchHold::begin(PowerUpType punch, Point place) {
    const auto* row = std::ranges::find(rows, punch, &Row::punch);
    if (row == std::end(rows)) return;
    end();
    const Ref<Node> sheet = stage_.getBatchNode("Punch");
    if (!sheet) return;
    sprite_ = Sprite::fromFrame(row->frame);
    sprite_->setPosition(place);
    sprite_->setScale(1, row->height);
    sheet->addChild(sprite_, 13);
    sound_ = SoundManager::playSoundEffectLoop(row->sound);

    isIce_ = punch == PowerUpType::FreezePunch;
    const auto animation = act::animate(row->animation);
    if (isIce_) {
        SoundManager::playSoundEffect(Sound::IceFreeze);
        sprite_->runAction(animation);
        return;
    }
    sprite_->runAction(act::repeatForever(animation));
    if (row->grows) {
        sprite_->setScale(0.2f);
        sprite_->runAction(act::scaleTo(0.08f, 1));
    }
}

void PunchHold::moveTo(Point place) {
    if (sprite_) sprite_->setPosition(place);
}

void PunchHold::end() {
    if (!sprite_) return;
    sprite_->removeFromParent();
    sprite_ = nullptr;
    SoundManager::stopSoundEffect(sound_);
}

void PunchHold::thaw() {
    if (sprite_ && isIce_) {
        sprite_->stopAllActions();
        sprite_->runAction(act::sequence(act::animate("Ice Punch FreezeReverse"), act::remove()));
        SoundManager::stopSoundEffect(sound_);
        sprite_ = nullptr;
        return;
    }
    end();
}

void PunchHold::pause(PauseReason reason) {
    if (sprite_) sprite_->pause(reason);
}
void PunchHold::resume(PauseReason reason) {
    if (sprite_) sprite_->resume(reason);
}
