// The game's points on the score board, counted up with a rattle.
#pragma once

#include <functional>

#include "App/SoundManager.h"
#include "text/BitmapLabel.h"

// Low scores count in small steps, high ones in about a hundred.
constexpr int countingStep(int score) { return score < 75 ? 5 : score < 900 ? 10 : score / 100; }

class ScoreCounter : public Node {
public:
    ScoreCounter(int score, std::function<void()> counted);
    ~ScoreCounter() override { SoundManager::stopSoundEffect(rattle_); }

    void update(float dt) override;

private:
    int score_;
    int shown_ = 0;
    std::function<void()> counted_;
    Ref<BitmapLabel> label_;
    SoundHandle rattle_{};
};
