/*
 * Hangs a flying picture and its trail on a sheet and keeps a hit box on the picture. show makes
 * the object count as flying, and land ends that. A trail has to be added after show, as show
 * lands first and would take it away. moveTo leaves the trail where it is, so the subclass places
 * it.
 */
#include "Fight/Throwable.h"

#include "actions/Actions.h"

void Throwable::show(std::string_view frame, Node& sheet, int z, float boxFactor) {
    land();
    sprite_ = Sprite::fromFrame(frame);
    sprite_->setAnchor({0.5f, 0.5f});
    sheet.addChild(sprite_, z);
    const Size size = sprite_->contentSize();
    shape_.createPolygoneShapeFrom({size.width * boxFactor, size.height * boxFactor});
    moveTo(offStage);
}

void Throwable::trail(std::string_view frame, std::string_view animation, Node& sheet, int z, bool flip,
                      float scale, bool once) {
    trail_ = Sprite::fromFrame(frame);
    trail_->setAnchor({0.5f, 0.5f});
    trail_->setPosition(offStage);
    trail_->setFlip(flip);
    trail_->setScale(scale);
    sheet.addChild(trail_, z);
    const auto run = act::animate(animation);
    trail_->runAction(once ? run : act::repeatForever(run));
}

void Throwable::moveTo(Point position) {
    sprite_->setPosition(position);
    shape_.setPosition(position);
}

void Throwable::turnTo(Radians heading) {
    // The pictures take degrees of the opposite sign, the box the plain radians: a heading of pi /
    // 2 turns them by -90.
    const float rotation = -degrees(heading.value);
    sprite_->setRotation(rotation);
    if (trail_) trail_->setRotation(rotation);
    shape_.setTransform(heading.value);
}

void Throwable::land() {
    // Either may be missing, so landing twice changes nothing more.
    for (Ref<Sprite>* picture : {&sprite_, &trail_}) {
        if (*picture) (*picture)->removeFromParent();
        *picture = nullptr;
    }
    shape_.park();
}
