// Sparks, smoke and stars: many small pictures that are born, fly and fade by the numbers of a property
// list. A system takes itself off the stage when its last particle is gone.
#pragma once

#include <glm/vec4.hpp>
#include <string>
#include <vector>

#include "scene/Node.h"

class PropertyValue;
class Texture;

class ParticleSystem : public Node {
public:
    // A list that can't be read gives a system that is done at once.
    static Ref<ParticleSystem> create(const std::string& listFile);
    explicit ParticleSystem(const PropertyValue& list);

    static constexpr float forever = -1;
    void setTexture(Ref<Texture> texture) { texture_ = std::move(texture); }
    void setDuration(float seconds) { duration_ = seconds; }
    void setLife(float seconds) { life_.middle = seconds; }
    void setSpeed(float speed) { speed_.middle = speed; }

    // No new particles; those that fly live on.
    void stop() { duration_ = 0; }
    bool isDone() const { return !emits() && particles_.empty(); }
    size_t particleCount() const { return particles_.size(); }

    void update(float dt) override;

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    // Evenly spread around the middle.
    template <class T>
    struct Varied {
        T middle{};
        T variance{};
    };

    // What changes evenly over a particle's life.
    struct Look {
        float size;
        float spinDegrees;
        glm::vec4 color;  // red, green, blue, alpha: 0..1
    };
    struct Particle {
        Point origin;
        Point offset;  // from the origin
        Point velocity;
        float age;
        float life;
        Look start;
        Look end;
    };

    // From this node's units to the screen's, in which its particles fly: they stay behind when the node
    // moves, and go along when the screen does.
    Transform flightSpace() const;
    bool emits() const { return duration_ < 0 || elapsed_ < duration_; }
    void emit(float dt);
    Particle birth(const Transform& space) const;
    void move(Particle& particle, float dt) const;

    Ref<Texture> texture_;
    size_t mostParticles_ = 0;
    float duration_ = 0;
    float emissionRate_ = 0;
    Varied<float> life_;
    Varied<float> angle_;
    Varied<float> speed_;
    Varied<float> positionX_;
    Varied<float> positionY_;
    Varied<float> startSize_;
    Varied<float> endSize_;
    Varied<float> startSpin_;
    Varied<float> endSpin_;
    Varied<glm::vec4> startColor_;
    Varied<glm::vec4> endColor_;
    Point gravity_{0, 0};
    float radialAcceleration_ = 0;
    float tangentialAcceleration_ = 0;
    bool additive_ = false;

    std::vector<Particle> particles_;
    float elapsed_ = 0;
    float due_ = 0;  // particles that should have been born, the begun one included
};
