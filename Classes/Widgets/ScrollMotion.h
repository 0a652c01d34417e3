// How a list moves along its one axis: it follows a finger, glides on when let go, walks back when it was
// pulled past an end, or travels to a place by itself. It knows neither nodes nor touches.
#pragma once

class ScrollMotion {
public:
    // Where the list may rest. A list that is shorter than its window stays at the high end.
    struct Range {
        float low;
        float high;
    };
    // In units and seconds.
    struct Feel {
        float slack;         // how far a finger may pull the list past its ends
        float deceleration;  // of gliding; journeys brake a tenth as hard
    };

    ScrollMotion(Range range, const Feel& feel);

    float position() const { return position_; }
    float velocity() const { return velocity_; }
    const Range& range() const { return range_; }
    bool isDragged() const { return state_ == State::Dragged; }
    bool isResting() const { return state_ == State::Free && velocity_ == 0; }

    void stop();
    // A finger takes the list along. It will glide with this velocity if the finger lets go now.
    void drag(float way, float velocity);
    void release();
    // Starts a journey that ends on the target, or on the end of the range that lies before it.
    void travel(float target, float speed);
    // One tick.
    void step(float dt);

private:
    enum class State { Free, Dragged, Travelling, WalkingBack };

    bool isAtEnd(float slack = 0) const;
    void glide(float dt);
    void journeyOn(float dt);
    void walkBack();

    Range range_;
    Feel feel_;
    State state_ = State::Free;
    float position_ = 0;
    float velocity_ = 0;
    float target_ = 0;
    float slowest_ = 0;  // on a journey, so that it arrives however far it goes
};
