// The offer to go on where the hero fell, under a clock that soon runs out. Its time stands still while a
// popup lies over it, and until the answer has come to what the player asked for there.
#pragma once

#include <functional>

#include "Gameplay/Show/ReviveTerms.h"
#include "Gameplay/Show/TickClock.h"
#include "input/Menu.h"
#include "sound/Audio.h"

class ReviveOffer : public Node {
public:
    struct Answers {
        std::function<void()> revive;
        std::function<void()> giveUp;
        std::function<void()> timeOut;
    };
    // With the pause screen's sheet loaded.
    static Ref<ReviveOffer> create(const ReviveTerms& terms, int score, Answers answers);
    ~ReviveOffer() override { sound(false); }

    // Until this says no, unless something else is awaited then.
    void standStillWhile(std::function<bool()> isAwaited) { isAwaited_ = std::move(isAwaited); }
    // Slides away. From now on it takes no answer.
    void removeReviveScene();

private:
    void build(const ReviveTerms& terms, int score, Answers answers);
    void addPoster();
    void addTerms(const ReviveTerms& terms, int score);
    void addButtons(const ReviveTerms& terms, const Answers& answers);
    bool isHeld();
    void tick(int left);
    void sound(bool on);

    Ref<Node> dim_;
    Ref<Node> panel_;
    Ref<Node> purse_;
    Ref<Menu> menu_;
    Ref<TickClock> clock_;
    std::function<void()> timeOut_;
    std::function<bool()> isAwaited_;
    bool wasHeld_ = false;
    bool isEnding_ = false;
    SoundHandle countdown_{};
};
