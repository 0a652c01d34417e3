// One try to log in to the social network. The Java side asks the player and tells by its login state how it
// went; a try that hears nothing is given up, and the next one starts afresh.
#pragma once

class LoginAttempt {
public:
    enum class Outcome { Waiting, Succeeded, Failed };

    void start();
    // Once a tick. When it is no longer waiting, the try is over.
    Outcome update(float dt);
    void giveUp();

private:
    static constexpr float longestWaitSeconds = 10;
    float waited_ = 0;
};
