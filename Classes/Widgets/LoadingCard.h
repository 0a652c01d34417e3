// What both loading screens show: the ladder backstage, a swinging board with a text and a turning cog.
#pragma once

#include <string>
#include <vector>

#include "scene/Node.h"

class BitmapLabel;

class LoadingCard : public Node {
public:
    struct Look {
        float fadeInSeconds;
        float textWidth;
        float textScale;
    };
    // The text is translated already.
    static Ref<LoadingCard> create(const Look& look, const std::string& text);

    // Lets another text follow after so many seconds; several follow one another.
    struct LaterText {
        float seconds;
        std::string text;
    };
    void showLater(std::vector<LaterText> texts);

private:
    Ref<BitmapLabel> label_;
};
