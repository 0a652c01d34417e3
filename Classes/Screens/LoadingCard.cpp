/*
 * Builds the card that is shown while textures load. The two sheets come first, since the sprites
 * are made from their frames; the label and the cog hang from the heading and rock with it. Later
 * texts are queued as one action on the label, so the owner needs no timer for them.
 */
#include "Screens/LoadingCard.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "Screens/TextureSteps.h"
#include "actions/Actions.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

// The default format is a setting of the shared cache and holds for the loads that follow it.
// RGBA4444 keeps some transparency, RGB565 has none, and RGBA8888 must be set again at the end, or
// later textures would lose colour depth.
static void loadCardSheets() {
    textureCache().setDefaultFormat(PixelFormat::RGBA4444);
    textureCache().load("PauseLayer-hd.png");
    textureCache().setDefaultFormat(PixelFormat::RGB565);
    textureCache().load("LadderShot-hd.png");
    textureCache().setDefaultFormat(PixelFormat::RGBA8888);
    addSheet("PauseLayer-hd");
    addSheet("LadderShot-hd");
}

Ref<LoadingCard> LoadingCard::create(const Look& look, const std::string& text) {
    loadCardSheets();
    auto card = std::make_shared<LoadingCard>();
    Layout layout{stage().windowSize()};
    float s = layout.scale();

    auto background = Sprite::fromFrame("Ladder_Shot.png");
    background->setPosition(layout.centered(512, 384));
    background->setScale(2 * layout.fullWidthScale());
    background->setOpacity(0);
    background->runAction(act::fadeIn(look.fadeInSeconds));
    card->addChild(background);

    auto heading = Sprite::fromFrame("LoadHeading.png");
    heading->setPosition(layout.centered(512, 120));
    heading->runAction(act::repeatForever(
        act::sequence(act::rotateBy(0.4f, 0.5f), act::delay(0.4f), act::rotateBy(0.4f, -0.5f))));
    card->addChild(heading);

    card->label_ = BitmapLabel::create(text, LocalizedString("HeadingFont-hd.fnt"), look.textWidth);
    card->label_->setPosition({240, 65});
    card->label_->setScale(look.textScale / s);
    heading->addChild(card->label_);

    auto cog = Sprite::fromFrame("LoadingCog.png");
    cog->setPosition({250, 160});
    cog->setScale(0.6f / s);
    // Ten degrees in 0.1 seconds make a full turn in 3.6 seconds.
    cog->runAction(act::repeatForever(act::rotateBy(0.1f, 10)));
    heading->addChild(cog, 2);
    return card;
}

void LoadingCard::showLater(std::vector<LaterText> texts) {
    std::vector<Ref<Action>> steps;
    for (LaterText& later : texts) {
        // Delays count from the text before: waits of 0.8 and 1 show their texts after 0.8 and 1.8
        // seconds.
        steps.push_back(act::delay(later.seconds));
        // The label runs this action itself, so it is held by a plain pointer; a Ref would make
        // the label own itself.
        steps.push_back(
            act::call([label = label_.get(), text = std::move(later.text)] { label->setText(text); }));
    }
    label_->runAction(act::sequence(std::move(steps)));
}
