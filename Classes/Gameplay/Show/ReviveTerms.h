// What the hero's next life costs. One in each game may be free: for a video, or from the player's stock.
// Each offer makes the next one dearer, also when it was free or refused.
#pragma once

struct ReviveTerms {
    enum class Kind { Video, Free, Paid };
    Kind kind;
    int price;  // Zonts
};

class ReviveOffers {
public:
    ReviveTerms next(bool videoReady, int freeInStock) {
        ++shown_;
        const int price = shown_ * shown_;
        if (freeUsed_ || (!videoReady && freeInStock < 1)) return {ReviveTerms::Kind::Paid, price};
        return {videoReady ? ReviveTerms::Kind::Video : ReviveTerms::Kind::Free, 0};
    }
    void useFree() { freeUsed_ = true; }

private:
    int shown_ = 0;
    bool freeUsed_ = false;
};
