/*
 * Freezes the opener and the popups over it in init, and wakes them in handBack or, if that never
 * runs, in the destructor. Back key, close button and a tap outside go through close, so an
 * override of it catches them too. The list of frozen layers records what has to be woken: each
 * entry stands for one freeze and one count in popups_.
 */
#include "Widgets/ModalPopup.h"

#include <utility>

#include "App/Layout.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "base/Log.h"
#include "scene/Stage.h"

static constexpr int touchPriority = -100;  // after the menus

ModalPopup::~ModalPopup() { releaseAll(); }

bool ModalPopup::init() {
    if (!UILayer::init()) return false;
    // Doesn't freeze this popup itself, as openPopup makes it a child of the opener only after
    // init.
    if (Ref<UILayer> opener = find(openerId_)) freezeAll(*opener);
    addChild(dim_, -1);
    listenToTouches(touchPriority, false);
    setBackKeyEnabled(true);
    return true;
}

float usualBoardScale() {
    const Size window = stage().windowSize();
    // A window of 1024 by 768 has a ratio of 1.33 and gets 1.1; one of 1000 by 900 has 1.11 and
    // gets 1.05.
    return window.width / window.height >= 1.15f ? 1.1f : 1.05f;
}

Ref<Sprite> ModalPopup::showBoard(std::string_view frame, Point place, const BoardGrowth& growth) {
    auto board = put(*this, Sprite::fromFrame(frame), Layout{stage().windowSize()}.centered(place.x, place.y),
                     growth.from);
    board->runAction(act::scaleTo(growth.seconds, growth.to));
    SoundManager::playSoundEffect(Sound::PopupClick);
    return board;
}

void ModalPopup::setDimming(uint8_t opacity, float seconds) {
    if (seconds == 0) return dim_->setOpacity(opacity);
    dim_->setOpacity(0);
    dim_->runAction(act::fadeTo(seconds, opacity));
}

void ModalPopup::liftDimming(float seconds) { dim_->runAction(act::fadeTo(seconds, 0)); }

void ModalPopup::addCloseButton(Sprite& board, Point place) {
    auto button = makeButton("CloseButton.png", [this] { close(); });
    button->setPosition(place);
    board.addChild(Menu::create({button}), 1);
}

void ModalPopup::backKeyPressed() {
    SoundManager::playSoundEffect(Sound::Click);
    close();
}

// Touches are taken only once an area is set, so touchEnded can rely on having one.
bool ModalPopup::touchBegan(Touch&) { return area_.has_value(); }

void ModalPopup::touchEnded(Touch& touch) {
    const Layout layout{stage().windowSize()};
    const Point corner = layout.centered(area_->x, area_->y);
    const Rect area{corner.x, corner.y, area_->width * layout.scale(), area_->height * layout.scale()};
    if (area.contains(touch.position())) return;
    SoundManager::playSoundEffect(Sound::Click);
    close();
}

void ModalPopup::close() {
    leave(closingSeconds_, [this] { handBack(); });
}

void ModalPopup::handBack() {
    // Looked up before releaseAll empties the list. The opener is told last, when it is awake and
    // this popup is off the stage.
    Ref<UILayer> opener = frozen_.empty() ? nullptr : frozen_.front().lock();
    releaseAll();
    removeFromParent();
    if (opener) opener->popupClosed(kind_);
}

void ModalPopup::freezeAll(UILayer& layer) {
    layer.freeze();
    ++layer.popups_;
    // Added before the children are visited, because handBack takes the first entry for the
    // opener.
    frozen_.push_back(layer.ref<UILayer>());
    for (const Ref<Node>& child : layer.children()) {
        if (auto popup = std::dynamic_pointer_cast<ModalPopup>(child)) freezeAll(*popup);
    }
}

void ModalPopup::releaseAll() {
    // The list is emptied first, so the destructor's call after handBack wakes nobody twice.
    for (const WeakRef<UILayer>& layer : std::exchange(frozen_, {})) {
        Ref<UILayer> sleeper = layer.lock();
        if (!sleeper) continue;
        --sleeper->popups_;
        sleeper->unfreeze();
    }
}

void openPopup(const Ref<ModalPopup>& popup) {
    Ref<UILayer> opener = popup ? UILayer::find(popup->opener()) : nullptr;
    // A null popup has no opener either and ends at this check.
    if (expect(opener, "a popup has no screen to lie over")) opener->addChild(popup, popupZ);
}
