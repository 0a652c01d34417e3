// A row of the friends' scores: place, picture, name and score.
#pragma once

#include "Store/FaceBookController.h"
#include "Widgets/ItemNode.h"
#include "graphics/Sprite.h"

class LeaderBoardNode : public ItemNode {
public:
    // The best has place 1.
    static Ref<LeaderBoardNode> create(const LeaderItem& entry, int place);

    float getWidth() const override { return 120; }
    float getHeight() const override { return 50; }

private:
    Ref<Node> addText(const std::string& text, Point place, float anchorX, float scale, float widest);
    void showPortrait(const Ref<Texture>& portrait);

    Ref<Sprite> panel_ = Sprite::fromFrame("Panel_Inbox.png");
    Ref<Sprite> cog_;
};
