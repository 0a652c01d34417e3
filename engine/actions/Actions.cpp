/*
 * Builds actions that change a node over time, and actions that drive other actions. The functions
 * at the end give a duration and a Property to a timed action, or wrap copies of child actions. A
 * composite begins a child, passes it seconds through advance(), and gets back either the unused
 * seconds or stillRunning; a child that is done is ended, and what it left over counts for the
 * rest. After each advance() a composite asks whether it is still running itself, because a
 * callback inside the child may have stopped it.
 */
#include "actions/Actions.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/vec3.hpp>

#include "base/Log.h"
#include "graphics/AnimationCache.h"
#include "graphics/Sprite.h"

namespace act {
namespace {

// A value of a node that actions can lead somewhere.
template <class Value>
struct Property {
    // Plain function pointers let the properties below be constexpr, and each action keeps its own
    // copy of the pair.
    Value (*get)(const Node&);
    void (*set)(Node&, Value);
};

constexpr Property<Point> place = {[](const Node& node) { return node.position(); },
                                   [](Node& node, Point value) { node.setPosition(value); }};
constexpr Property<Point> scale = {[](const Node& node) { return Point(node.scaleX(), node.scaleY()); },
                                   [](Node& node, Point value) { node.setScale(value.x, value.y); }};
constexpr Property<float> rotation = {[](const Node& node) { return node.rotation(); },
                                      [](Node& node, float value) { node.setRotation(value); }};
// Endless turns would run out of digits, so after many of them whole ones are left out.
constexpr Property<float> turn = {rotation.get, [](Node& node, float value) {
                                      // Beyond 36,000 degrees only the part below a full turn is
                                      // kept, with its sign: 36,010 becomes 10 and -36,010 becomes
                                      // -10. The node looks the same, and ChangeBy is not
                                      // disturbed, since it reads the rotation afresh in each
                                      // step.
                                      constexpr float manyTurns = 100 * 360;
                                      bool isFar = std::abs(value) > manyTurns;
                                      node.setRotation(isFar ? std::fmod(value, 360.0f) : value);
                                  }};
// Handled as a float so that small steps are not lost on the way; only the node gets the rounded
// value, 127.5 as 128. Values must stay within 0 to 255 to fit the cast.
constexpr Property<float> opacity = {
    [](const Node& node) { return static_cast<float>(node.opacity()); },
    [](Node& node, float value) { node.setOpacity(static_cast<uint8_t>(std::lround(value))); }};
constexpr Property<glm::vec3> tint = {
    [](const Node& node) { return glm::vec3(node.color().r, node.color().g, node.color().b); },
    [](Node& node, glm::vec3 value) {
        // The casts below cut off fractions, so without rounding 254.6 would end up as 254.
        value = glm::round(value);
        node.setColor(
            {static_cast<uint8_t>(value.r), static_cast<uint8_t>(value.g), static_cast<uint8_t>(value.b)});
    }};

// Leads a property to a value, from where it is at the start or from a value of its own.
template <class Value>
class LeadTo : public TimedAction {
public:
    // Without a `from`, the start value is read from the node when the action starts.
    LeadTo(float seconds, const Property<Value>& property, Value to, std::optional<Value> from = {})
        : TimedAction(seconds), property_(property), to_(to), setFrom_(from) {}

    ActionRef clone() const override {
        return std::make_shared<LeadTo>(duration(), property_, to_, setFrom_);
    }
    // The way back needs a known start. With one, the two ends swap, so a reversed fadeIn leads
    // from 255 to 0; without one, the base class decides.
    ActionRef reversed() const override {
        if (!setFrom_) return Action::reversed();
        return std::make_shared<LeadTo>(duration(), property_, *setFrom_, to_);
    }

protected:
    void onStart() override {
        TimedAction::onStart();
        // Read at every start and not when built, so a later step of a sequence sets out from
        // where the earlier ones left the node.
        from_ = setFrom_ ? *setFrom_ : property_.get(target());
    }
    void step(float progress) override {
        // From 10 to 20, a progress of 0.25 gives 12.5. The end is set directly, because the sum
        // could miss it by a rounding error.
        property_.set(target(), progress == 1 ? to_ : from_ + (to_ - from_) * progress);
    }

private:
    Property<Value> property_;
    Value to_;
    Value from_{};
    std::optional<Value> setFrom_;
};

// Widens a value to double for the sums in ChangeBy, and so also picks the type of added_. A new
// kind of Value there needs its own overload.
glm::dvec2 exact(Point value) { return value; }
double exact(float value) { return value; }

// Adds to a property bit by bit, beside whatever else changes it. What a step's rounding adds too much or
// too little, the next one makes good, also when the action is repeated: there and back is no drift.
template <class Value>
class ChangeBy : public TimedAction {
public:
    ChangeBy(float seconds, const Property<Value>& property, Value change)
        : TimedAction(seconds), property_(property), change_(change) {}

    ActionRef clone() const override { return std::make_shared<ChangeBy>(duration(), property_, change_); }
    ActionRef reversed() const override {
        return std::make_shared<ChangeBy>(duration(), property_, -change_);
    }

protected:
    void step(float progress) override {
        const Value before = property_.get(target());
        // Adds what should have been added by now, less what already was. With a change of 10 and
        // the node at 100, progress 0.5 gives 105; if something else then moves it to 200,
        // progress 1 gives 200 + 10 - 5 = 205.
        const Value after(exact(before) + exact(change_) * double{progress} - added_);
        // Counts the difference that the rounded value really makes, not the intended one, so the
        // next step can correct it.
        added_ += exact(after) - exact(before);
        // If 9.999 of 10 was added, -0.001 remains and the next round adds that much more.
        if (progress == 1) added_ -= exact(change_);  // the rest is for the next round
        property_.set(target(), after);
    }

private:
    Property<Value> property_;
    Value change_;
    decltype(exact(Value())) added_{};
};

class Delay : public TimedAction {
public:
    using TimedAction::TimedAction;
    ActionRef clone() const override { return std::make_shared<Delay>(duration()); }
    // Waiting is the same in both directions.
    ActionRef reversed() const override { return clone(); }

protected:
    void step(float) override {}
};

class Blink : public TimedAction {
public:
    Blink(float seconds, int times) : TimedAction(seconds), times_(times) {}
    ActionRef clone() const override { return std::make_shared<Blink>(duration(), times_); }
    ActionRef reversed() const override { return clone(); }

protected:
    void step(float progress) override {
        float phase = progress * static_cast<float>(times_);
        // Each blink is hidden in its first half and visible in its second: with two blinks,
        // progress 0.1 gives phase 0.2, hidden, and 0.3 gives 0.6, visible. Progress 1 is a case
        // of its own because its phase is a whole number, which would hide the node.
        target().setVisible(progress == 1 || phase - std::floor(phase) >= 0.5f);
    }
    // A blink stopped in its hidden half must not leave the node invisible.
    void onStop() override { target().setVisible(true); }

private:
    int times_;
};

class Animate : public TimedAction {
public:
    // The animation must not be null. The base is initialized before animation_, so the duration
    // is worked out before the pointer is moved away; without frames it is 0.
    explicit Animate(Ref<const Animation> animation)
        : TimedAction(animation->secondsPerFrame * static_cast<float>(animation->frames.size())),
          animation_(std::move(animation)) {}

    ActionRef clone() const override { return std::make_shared<Animate>(animation_); }
    ActionRef reversed() const override { return std::make_shared<Animate>(animation_->reversed()); }

protected:
    void onStart() override {
        TimedAction::onStart();
        // Null for a node that is no sprite. That is logged, and step() then changes nothing.
        sprite_ = dynamic_cast<Sprite*>(&target());
        expect(sprite_, "only a sprite can show an animation");
    }
    void step(float progress) override {
        if (!sprite_ || animation_->frames.empty()) return;
        // The tolerance keeps a frame from coming a tick late for a rounding error.
        auto count = animation_->frames.size();
        // With four frames, a progress of 0.49999 gives 1.99996, which the tolerance lifts to
        // frame 2.
        auto index = static_cast<size_t>(progress * static_cast<float>(count) + 1e-3f);
        // At progress 1 the index equals the count, so it is held at the last frame.
        const auto& frame = animation_->frames[std::min(index, count - 1)];
        if (sprite_->frame() != frame) sprite_->setFrame(frame);
    }

private:
    Ref<const Animation> animation_;
    Sprite* sprite_ = nullptr;
};

// An action keeps the state of its own run, so each place that uses one needs a separate copy. No
// entry may be null.
std::vector<ActionRef> copies(const std::vector<ActionRef>& actions) {
    std::vector<ActionRef> result;
    for (const ActionRef& action : actions) result.push_back(action->clone());
    return result;
}

// Reverses each action but keeps their order; Sequence turns the order round itself.
std::vector<ActionRef> reversedCopies(const std::vector<ActionRef>& actions) {
    std::vector<ActionRef> result;
    for (const ActionRef& action : actions) result.push_back(action->reversed());
    return result;
}

class Sequence : public Action {
public:
    explicit Sequence(std::vector<ActionRef> steps) : steps_(std::move(steps)) {}
    ActionRef clone() const override { return std::make_shared<Sequence>(copies(steps_)); }
    // Steps a, b, c become c, b, a, each of them reversed.
    ActionRef reversed() const override {
        auto steps = reversedCopies(steps_);
        std::reverse(steps.begin(), steps.end());
        return std::make_shared<Sequence>(std::move(steps));
    }

protected:
    void onStart() override {
        current_ = 0;
        if (!steps_.empty()) steps_[0]->begin(target());
    }
    // One call can pass through several steps. Given 0.4 seconds, a step of 0.3 leaves 0.1, which
    // the next step gets at once. An empty sequence returns all its time.
    float run(float seconds) override {
        while (current_ < steps_.size()) {
            seconds = steps_[current_]->advance(seconds);
            // A callback may have stopped this very sequence.
            if (seconds == stillRunning || !isRunning()) return stillRunning;
            steps_[current_]->end();
            if (++current_ < steps_.size()) steps_[current_]->begin(target());
        }
        return seconds;
    }
    void onStop() override {
        // Only the current step has begun and not ended. After the last step current_ equals the
        // size, and nothing is left to end.
        if (current_ < steps_.size()) steps_[current_]->end();
    }

private:
    std::vector<ActionRef> steps_;
    size_t current_ = 0;
};

class Spawn : public Action {
public:
    explicit Spawn(std::vector<ActionRef> parts) : parts_(std::move(parts)) {}
    ActionRef clone() const override { return std::make_shared<Spawn>(copies(parts_)); }
    ActionRef reversed() const override { return std::make_shared<Spawn>(reversedCopies(parts_)); }

protected:
    void onStart() override {
        for (const ActionRef& part : parts_) part->begin(target());
    }
    // Every running part gets the same seconds, and the smallest rest counts: given 0.5, parts
    // that need 0.2 and 0.4 leave 0.3 and 0.1, so 0.1 is returned.
    float run(float seconds) override {
        float left = seconds;
        bool allDone = true;
        for (const ActionRef& part : parts_) {
            if (!part->isRunning()) continue;  // done in an earlier tick or just now
            float partLeft = part->advance(seconds);
            // Asked before the result is used, since onStop() has then ended the parts already.
            if (!isRunning()) return stillRunning;
            if (partLeft == stillRunning) {
                allDone = false;
            } else {
                part->end();
                left = std::min(left, partLeft);
            }
        }
        return allDone ? left : stillRunning;
    }
    void onStop() override {
        // This reaches parts that run() has ended before, so end() has to bear a second call.
        for (const ActionRef& part : parts_) part->end();
    }

private:
    std::vector<ActionRef> parts_;
};

class Repeat : public Action {
public:
    static constexpr int forever = -1;

    Repeat(ActionRef action, int times) : action_(std::move(action)), times_(times) {}
    ActionRef clone() const override { return std::make_shared<Repeat>(action_->clone(), times_); }
    ActionRef reversed() const override { return std::make_shared<Repeat>(action_->reversed(), times_); }

protected:
    void onStart() override {
        done_ = 0;
        action_->begin(target());
    }
    float run(float seconds) override {
        // With times_ at 0 the loop is skipped and all the time is handed back.
        while (times_ == forever || done_ < times_) {
            float left = action_->advance(seconds);
            if (left == stillRunning || !isRunning()) return stillRunning;
            action_->end();
            ++done_;
            // Begun again even after the last round, so the child is running when onStop() ends
            // it.
            action_->begin(target());
            // An endless repetition of nothing takes one round a tick.
            if (times_ == forever && left >= seconds) return stillRunning;
            // Three rounds of one second given 2.5 seconds: the first leaves 1.5, the second 0.5,
            // and the third is still running.
            seconds = left;
        }
        return seconds;
    }
    void onStop() override { action_->end(); }

private:
    ActionRef action_;
    int times_;
    int done_ = 0;
};

class Call : public Action {
public:
    explicit Call(std::function<void(Node&)> callback) : callback_(std::move(callback)) {}
    ActionRef clone() const override { return std::make_shared<Call>(callback_); }
    // A callback has no opposite, so a reversed show() still shows.
    ActionRef reversed() const override { return clone(); }

protected:
    float run(float seconds) override {
        // Takes no time, and no member is touched afterwards, as the callback may have stopped
        // this action.
        callback_(target());
        return seconds;
    }

private:
    std::function<void(Node&)> callback_;
};

}  // namespace

ActionRef moveTo(float seconds, Point position) {
    return std::make_shared<LeadTo<Point>>(seconds, place, position);
}
ActionRef moveBy(float seconds, Point offset) {
    return std::make_shared<ChangeBy<Point>>(seconds, place, offset);
}
ActionRef scaleTo(float seconds, float both) { return scaleTo(seconds, both, both); }
ActionRef scaleTo(float seconds, float scaleX, float scaleY) {
    return std::make_shared<LeadTo<Point>>(seconds, scale, Point(scaleX, scaleY));
}
ActionRef rotateTo(float seconds, float degrees) {
    return std::make_shared<LeadTo<float>>(seconds, rotation, degrees);
}
// Uses turn and not rotation, because repeated turns add up without end.
ActionRef rotateBy(float seconds, float degrees) {
    return std::make_shared<ChangeBy<float>>(seconds, turn, degrees);
}
ActionRef fadeTo(float seconds, uint8_t to) { return std::make_shared<LeadTo<float>>(seconds, opacity, to); }
ActionRef fadeIn(float seconds) { return std::make_shared<LeadTo<float>>(seconds, opacity, 255.0f, 0.0f); }
ActionRef fadeOut(float seconds) { return std::make_shared<LeadTo<float>>(seconds, opacity, 0.0f, 255.0f); }
ActionRef tintTo(float seconds, Color color) {
    return std::make_shared<LeadTo<glm::vec3>>(seconds, tint, glm::vec3(color.r, color.g, color.b));
}
ActionRef blink(float seconds, int times) { return std::make_shared<Blink>(seconds, times); }
ActionRef delay(float seconds) { return std::make_shared<Delay>(seconds); }

ActionRef animate(Ref<const Animation> animation) {
    // Animate reads the frames at once, so an empty animation stands in for null.
    return std::make_shared<Animate>(animation ? std::move(animation) : std::make_shared<const Animation>());
}
ActionRef animate(std::string_view animationName) { return animate(animationCache().find(animationName)); }

ActionRef sequence(const std::vector<ActionRef>& steps) { return std::make_shared<Sequence>(copies(steps)); }
ActionRef spawn(const std::vector<ActionRef>& parts) { return std::make_shared<Spawn>(copies(parts)); }
ActionRef repeat(const ActionRef& action, int times) {
    // A negative count becomes 0; otherwise -1 would mean forever.
    return std::make_shared<Repeat>(action->clone(), std::max(times, 0));
}
ActionRef repeatForever(const ActionRef& action) {
    return std::make_shared<Repeat>(action->clone(), Repeat::forever);
}

ActionRef call(std::function<void()> callback) {
    return callWithNode([callback = std::move(callback)](Node&) { callback(); });
}
ActionRef callWithNode(std::function<void(Node&)> callback) {
    return std::make_shared<Call>(std::move(callback));
}
ActionRef show() {
    return callWithNode([](Node& node) { node.setVisible(true); });
}
ActionRef hide() {
    return callWithNode([](Node& node) { node.setVisible(false); });
}
ActionRef remove() {
    return callWithNode([](Node& node) { node.removeFromParent(); });
}

}  // namespace act
