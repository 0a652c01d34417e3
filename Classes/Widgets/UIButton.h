// A picture to press, anywhere below a UIRoot. It looks the same in every state: whoever owns it shows a
// press as it likes, through what the button reports.
#pragma once

#include <functional>

#include "graphics/Sprite.h"

class UIButton : public Sprite {
public:
    using Handler = std::function<void(UIButton&)>;
    static Ref<UIButton> fromFrame(std::string_view frameName, Handler onRelease = nullptr);

    // A disabled button lets touches fall through.
    void setIsEnabled(bool enabled) { enabled_ = enabled; }

    // A finger comes down on it, or slides back onto it.
    void setOnPressWithSelector(Handler handler) { onPress_ = std::move(handler); }
    // The finger slides off, is lifted or lost: the end of what the press showed.
    void setOnResetWithSelector(Handler handler) { onReset_ = std::move(handler); }
    // The finger was lifted on it; comes after the reset.
    void setOnReleaseWithSelector(Handler handler) { onRelease_ = std::move(handler); }

private:
    friend class UIRoot;
    bool isHit(Point world) const;
    void tell(const Handler& handler) {
        if (handler) handler(*this);
    }

    Handler onPress_;
    Handler onReset_;
    Handler onRelease_;
    bool enabled_ = true;
};
