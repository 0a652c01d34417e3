#include "Widgets/UILayer.h"

#include <map>

#include "base/Log.h"
#include "base/Shared.h"

// Two screens overlap during a transition, so the latest of a number wins; one that is gone just expires.
struct OpenScreens {
    std::map<ScreenId, WeakRef<UILayer>> byId;
};

static ScreenId screenOf(ScreenId id) { return id == ScreenId::MapAfterRankUp ? ScreenId::Map : id; }

Ref<UILayer> UILayer::find(ScreenId id) { return shared<OpenScreens>().byId[screenOf(id)].lock(); }

void UILayer::openAs(ScreenId id) { shared<OpenScreens>().byId[screenOf(id)] = ref<UILayer>(); }

void UILayer::freeze() {
    if (freezes_++ == 0) setInput(Input::Off);
}

void UILayer::unfreeze() {
    if (!expect(freezes_ > 0, "a screen is unfrozen that nobody froze")) return;
    if (--freezes_ == 0) setInput(Input::On);
}

void UILayer::leave(float delaySeconds, std::function<void()> goOn) {
    if (leaving_) return;
    leaving_ = true;
    freeze();
    scheduleOnce("leave", delaySeconds, std::move(goOn));
}
