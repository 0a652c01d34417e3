/*
 * Builds a card whose text and cog are children of the rocking heading and so rock with it; later
 * texts come by timed actions on the label. The sheets are added before the sprites ask for their
 * frames.
 */
#include "Widgets/LoadingCard.h"

#include "App/Layout.h"
#include "App/Sheets.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

Ref<LoadingCard> LoadingCard::create(const Look& look, const std::string& text) {
    addSheet("PauseLayer-hd");
    addSheet("LadderShot-hd");
    auto card = std::make_shared<LoadingCard>();
    Layout layout{stage().windowSize()};
    float s = layout.scale();

    auto background =
        put(*card, Sprite::fromFrame("Ladder_Shot.png"), layout.center(), 2 * layout.fullWidthScale());
    if (look.fadeInSeconds > 0) {
        background->setOpacity(0);
        background->runAction(act::fadeIn(look.fadeInSeconds));
    }

    auto heading = put(*card, Sprite::fromFrame("LoadHeading.png"), layout.centered(512, 120));
    // The two turns cancel out, so the heading doesn't drift however long it rocks.
    heading->runAction(act::repeatForever(
        act::sequence(act::rotateBy(0.4f, 0.5f), act::delay(0.4f), act::rotateBy(0.4f, -0.5f))));

    card->label_ = putText(*heading, makeLabel(text, headingFont, look.textWidth), {240, 65},
                           look.textScale / s, {420, 75});
    put(*heading, Sprite::fromFrame("LoadingCog.png"), {250, 160}, 0.6f / s, 2)
        ->runAction(act::repeatForever(act::rotateBy(0.1f, 10)));
    return card;
}

void LoadingCard::showLater(std::vector<LaterText> texts) {
    std::vector<Ref<Action>> steps;
    for (LaterText& later : texts) {
        // The delays add up: texts with 5 and 3 seconds appear 5 and 8 seconds after the call.
        steps.push_back(act::delay(later.seconds));
        // A bare pointer is enough, as the label itself runs the action; an owning one would let
        // the label hold itself.
        steps.push_back(
            act::call([label = label_.get(), text = std::move(later.text)] { label->setText(text); }));
    }
    label_->runAction(act::sequence(std::move(steps)));
}
