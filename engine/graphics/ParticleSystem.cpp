/*
 * Reads an emitter's numbers from a property list, clamps them, and then spawns, moves, ages and
 * draws its particles. Each update moves those in flight, drops the expired ones, emits new ones
 * and takes the node off its parent once nothing is left to emit or fly. Offsets, velocities and
 * sizes are kept in the units of flightSpace: birth converts into them once, and draw goes back
 * through the inverse.
 */
#include "graphics/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "base/Log.h"
#include "base/Random.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "graphics/TextureCache.h"
#include "render/Renderer.h"

// What a file may ask for at most.
static constexpr float mostParticles = 2000;
static constexpr float highestRate = 10000;
static constexpr float largestNumber = 100000;
// Keeps the divisions by a life, in the default rate and in draw, away from zero.
static constexpr float shortestLife = 0.01f;

// A fraction of 0.75 with middle 10 and variance 2 gives 10 + 2 * 0.5 = 11. Without variance no
// random number is used up.
static float pick(float middle, float variance) {
    return variance == 0 ? middle : middle + variance * (2 * randomSource().fraction() - 1);
}

static glm::vec4 pick(const glm::vec4& middle, const glm::vec4& variance) {
    glm::vec4 result;
    // Clamped after the variance is added, so that draw can multiply by 255 and still fit a byte.
    for (int i = 0; i < 4; ++i) result[i] = std::clamp(pick(middle[i], variance[i]), 0.0f, 1.0f);
    return result;
}

static float readNumber(const PropertyValue& list, const std::string& key) {
    return std::clamp(list[key].toFloat(), -largestNumber, largestNumber);
}

static glm::vec4 readColor(const PropertyValue& list, const std::string& key) {
    glm::vec4 color(0);
    // Components that the text lacks stay 0, so "1 0.5 0" gives an alpha of 0.
    std::sscanf(list[key].text().c_str(), "%f %f %f %f", &color.r, &color.g, &color.b, &color.a);
    // In this order what is no number becomes 0.
    for (int i = 0; i < 4; ++i) color[i] = std::min(std::max(0.0f, color[i]), 1.0f);
    return color;
}

Ref<ParticleSystem> ParticleSystem::create(const std::string& listFile) {
    auto bytes = files().read(listFile);
    if (!bytes) logError("no particles %s", listFile.c_str());
    auto list = bytes ? parsePropertyList(*bytes, listFile) : std::nullopt;
    auto system = std::make_shared<ParticleSystem>(list ? PropertyValue(std::move(*list)) : PropertyValue());
    if (list && system->mostParticles_ == 0) logError("%s asks for no particles", listFile.c_str());
    system->scheduleUpdate();
    return system;
}

ParticleSystem::ParticleSystem(const PropertyValue& list) {
    auto number = [&](const char* key) { return readNumber(list, key); };
    auto varied = [&](const std::string& key) {
        return Varied<float>{readNumber(list, key), readNumber(list, key + "Variance")};
    };
    auto variedColor = [&](const std::string& key) {
        return Varied<glm::vec4>{readColor(list, key), readColor(list, key + "Variance")};
    };
    if (const std::string& picture = list["texture"].text(); !picture.empty()) {
        texture_ = textureCache().load(picture);
    }
    // The fraction is cut off: 0.5 counts as no particles.
    mostParticles_ = static_cast<size_t>(std::clamp(number("maxParticles"), 0.0f, mostParticles));
    duration_ = number("duration");
    life_ = varied("life");
    emissionRate_ = number("emissionRate");
    // Without a rate of its own the system gets the one that just keeps it full: 100 particles
    // that live 2 seconds make 50 a second.
    if (emissionRate_ <= 0)
        emissionRate_ = static_cast<float>(mostParticles_) / std::max(life_.middle, shortestLife);
    // This also bounds the loop in emit: a tick of 0.1 seconds makes at most about 1000 rounds.
    emissionRate_ = std::min(emissionRate_, highestRate);
    angle_ = varied("angle");
    speed_ = varied("speed");
    // Only the variances are read; the middles stay 0, so particles are born around the node's own
    // origin.
    positionX_.variance = number("positionVarianceX");
    positionY_.variance = number("positionVarianceY");
    startSize_ = varied("startSize");
    endSize_ = varied("endSize");
    startSpin_ = varied("startSpin");
    endSpin_ = varied("endSpin");
    startColor_ = variedColor("startColor");
    endColor_ = variedColor("endColor");
    gravity_ = {number("gravityX"), number("gravityY")};
    radialAcceleration_ = number("radialAcceleration");
    tangentialAcceleration_ = number("tangentialAcceleration");
    additive_ = list["additive"].toInt() != 0;
    // emit stays within this number, so the vector doesn't reallocate while the system runs.
    particles_.reserve(mostParticles_);
}

void ParticleSystem::update(float dt) {
    for (Particle& particle : particles_) move(particle, dt);
    // Comes before emit, so that the places of expired particles can be filled in the same tick.
    // New ones are first drawn at age 0, since they have missed this tick's move.
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
    if (emits()) emit(dt);
    if (isDone()) removeFromParent();
}

void ParticleSystem::emit(float dt) {
    elapsed_ += dt;
    // The fraction is carried over: at 30 a second and 60 ticks a second, 0.5 is added per tick
    // and every second tick bears one particle.
    due_ += emissionRate_ * dt;
    Transform space = flightSpace();
    for (; due_ >= 1; --due_) {
        // When the system is full, a due particle is dropped and not saved up, so no burst follows
        // once there is room.
        if (particles_.size() < mostParticles_) particles_.push_back(birth(space));
    }
}

Transform ParticleSystem::flightSpace() const {
    // The screen is what the scene at the root holds.
    Transform space = localTransform();
    // Stops below the root's direct child, whose transform is left out like the root's. With
    // scene, layer, group and system, only the group's and the system's transforms count.
    for (const Node* node = parent(); node && node->parent() && node->parent()->parent();
         node = node->parent()) {
        space = node->localTransform().then(space);
    }
    return space;
}

ParticleSystem::Particle ParticleSystem::birth(const Transform& space) const {
    auto picked = [](const auto& varied) { return pick(varied.middle, varied.variance); };
    // Uses the two axes without the translation, so vectors are turned and scaled but not shifted.
    auto turned = [&](Point vector) { return space.m[0] * vector.x + space.m[1] * vector.y; };
    // Sizes follow the scale of the x axis alone.
    float scale = glm::length(space.m[0]);
    float direction = radians(picked(angle_));
    Particle particle;
    // Fixed at birth, which is why a node that moves later leaves its particles behind.
    particle.origin = space.m[2];
    particle.offset = turned({picked(positionX_), picked(positionY_)});
    // An angle of 0 flies along the node's x axis, 90 along its y axis.
    particle.velocity = turned(Point(std::cos(direction), std::sin(direction)) * picked(speed_));
    particle.age = 0;
    particle.life = std::max(picked(life_), shortestLife);
    particle.start = {std::max(picked(startSize_), 0.0f) * scale, picked(startSpin_), picked(startColor_)};
    particle.end = {std::max(picked(endSize_), 0.0f) * scale, picked(endSpin_), picked(endColor_)};
    return particle;
}

void ParticleSystem::move(Particle& particle, float dt) const {
    float distance = glm::length(particle.offset);
    // A particle exactly on its origin has no outward direction, so there only gravity pulls;
    // dividing by the distance would give NaN.
    Point outward = distance > 0 ? particle.offset / distance : Point(0, 0);
    Point sideways(-outward.y, outward.x);
    // Sideways is outward turned by a quarter: (1, 0) gives (0, 1). Gravity acts along the axes of
    // the flight space, as the node's rotation is not applied to it.
    particle.velocity += (gravity_ + outward * radialAcceleration_ + sideways * tangentialAcceleration_) * dt;
    particle.offset += particle.velocity * dt;
    particle.age += dt;
}

void ParticleSystem::draw(Renderer& renderer, const Transform& toWorld) {
    if (!texture_) return;
    Size picture = texture_->size();
    // Leads from flight space back to the node's units and from there to the world.
    const Transform flight = toWorld.then(flightSpace().inverse());
    for (const Particle& particle : particles_) {
        // Stays below 1, because update has erased each particle whose age reached its life.
        float progress = particle.age / particle.life;
        float width = glm::mix(particle.start.size, particle.end.size, progress);
        // The size is the width, and the height keeps the picture's proportions: 10 wide from a 64
        // by 32 picture is 5 high.
        Size size{width, width * picture.height / picture.width};
        glm::vec4 color = glm::mix(particle.start.color, particle.end.color, progress) * 255.0f;
        float spin = glm::mix(particle.start.spinDegrees, particle.end.spinDegrees, progress);
        Transform place = Transform::place(particle.origin + particle.offset, spin, 1, 1,
                                           {size.width / 2, size.height / 2});
        auto channel = [](float value) { return static_cast<uint8_t>(value); };
        Tint tint = Tint::of({channel(color.r), channel(color.g), channel(color.b)},
                             channel(color.a * static_cast<float>(opacity()) / 255));
        renderer.drawRect(*texture_, {0, 0, picture.width, picture.height}, size, flight.then(place), tint,
                          false, false, additive_ ? BlendMode::Additive : BlendMode::Normal);
    }
}
