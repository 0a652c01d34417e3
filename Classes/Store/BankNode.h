// A row of the bank: a hanging board that is one large button, roped to the next one.
#pragma once

#include <functional>

#include "App/Packs.h"
#include "Widgets/ItemNode.h"
#include "graphics/Sprite.h"
#include "input/Menu.h"

struct FreeReward;

class BankNode : public ItemNode {
public:
    using Pressed = std::function<void()>;
    explicit BankNode(Pressed pressed);
    static Ref<BankNode> forPack(const BankPack& pack, Pressed pressed);
    static Ref<BankNode> forVideo(Pressed pressed);
    static Ref<BankNode> forReward(const FreeReward& reward, Pressed pressed);

    float getWidth() const override { return 300; }
    float getHeight() const override { return 150; }
    // For the last one.
    void cutRope();

private:
    void addFreeTexts(const char* title, int amount);

    Ref<MenuItem> board_;
    Ref<Sprite> rope_;
    Ref<Sprite> cog_;
};
