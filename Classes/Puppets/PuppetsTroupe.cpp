/*
 * Makes the six puppets of one theatre, brings them on stage and passes each tick, pause and hit
 * on to them. They are created once and reused: an add method picks a pooled puppet at random,
 * provided that nothing holds spawning, few enough are alive and the way is free. The add methods
 * give up easily and return false, so the caller has to ask again later. front_ and side_ serve
 * the casting, while all_ holds the same puppets for whatever concerns the whole troupe, and they
 * share one ragdoll world.
 */
#include "Puppets/PuppetsTroupe.h"

#include <algorithm>

#include "Puppets/PuppetLooks.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "base/Random.h"

using enum PuppetLook;

// By theatre. In each edge's pair the second one is the second look.
struct Cast {
    TheaterId theater;
    PuppetLook front[2];
    PuppetLook side[4];
};
static constexpr Cast casts[] = {
    {TheaterId::Indian,
     {IndianFront1, IndianFront2},
     {IndianSideMirrored1, IndianSideMirrored2, IndianSide1, IndianSide2}},
    {TheaterId::Oriental,
     {OrienFront1, OrienFront2},
     {OrienSideMirrored1, OrienSideMirrored2, OrienSide1, OrienSide2}},
    {TheaterId::European,
     {EuroFront1, EuroFront2},
     {EuroSideMirrored1, EuroSideMirrored2, EuroSide1, EuroSide2}},
};

PuppetsTroupe::PuppetsTroupe(Fight& fight) : fight_(fight) {
    // The result is used without a check, so each theatre that a fight can take place in needs a
    // row in casts.
    const Cast& cast = *std::ranges::find(casts, fight.state.theater(), &Cast::theater);
    auto& skeletons = SkeletonCache::sharedSkeletonCache();
    auto next = all_.begin();
    for (size_t i = 0; i < front_.size(); ++i) {
        // The skeleton is cached before the puppet that uses it is created.
        skeletons.cacheSkeleton(std::string(frontPuppetRow(cast.front[i]).puppet.skeleton));
        *next++ = front_[i] = FrontFacePuppet::create(fight, world_, cast.front[i]);
    }
    for (size_t i = 0; i < side_.size(); ++i) {
        // A mirrored look shares the row of its plain one, so the four side looks name only two
        // skeletons.
        skeletons.cacheSkeleton(std::string(sidePuppetRow(cast.side[i]).puppet.skeleton));
        *next++ = side_[i] = SidePuppet::create(fight, world_, cast.side[i]);
    }
}

PuppetsTroupe::~PuppetsTroupe() {
    // All three groups are unloaded, whichever theatre was played.
    for (const char* group : {"IndianPup", "OrienPup", "EuroPup"})
        SkeletonCache::sharedSkeletonCache().unload(group);
}

template <class Pool>
static int countAlive(const Pool& pool) {
    return static_cast<int>(
        std::ranges::count_if(pool, [](const auto& puppet) { return puppet->isAlive(); }));
}
int PuppetsTroupe::alive() const { return countAlive(all_); }

// Coming on stage. Puppets, bags and coins keep out of each other's way.

bool PuppetsTroupe::isLaneFree(FrontFacePuppet::Lane lane) const {
    const Lanes& lanes = fight_.lanes;
    switch (lane) {
        case FrontFacePuppet::Lane::Left:
            // Enemies have five lanes, with side puppets in 0 and 4; coins and bags have four. A
            // front puppet needs its neighbouring lanes too: a side puppet in 0 blocks the left
            // lane but leaves the middle one free.
            return lanes.enemies.areFree(0, 1, 2) && lanes.coins.isFree(1) && lanes.bags.isFree(1);
        case FrontFacePuppet::Lane::Middle:
            return lanes.enemies.areFree(1, 2, 3) && lanes.coins.areFree(1, 2) && lanes.bags.areFree(1, 2);
        case FrontFacePuppet::Lane::Right:
            return lanes.enemies.areFree(2, 3, 4) && lanes.coins.isFree(2) && lanes.bags.isFree(2);
    }
    return false;
}

bool PuppetsTroupe::addFrontPuppets() {
    using enum FrontFacePuppet::Lane;
    if (fight_.holds.spawning.any() || countAlive(front_) >= maxFront) return false;
    for (size_t attempt = 0; attempt < front_.size(); ++attempt) {
        // The middle is for heroes with experience and bare heads.
        const bool mayComeToMiddle = fight_.state.round > 1 && !fight_.state.worn.hasGear();
        // Middle stands twice in the list, so it comes up in two of four rolls.
        static constexpr FrontFacePuppet::Lane all[] = {Middle, Middle, Left, Right}, outer[] = {Left, Right};
        const auto lane = mayComeToMiddle ? all[randomSource().below(4)] : outer[randomSource().below(2)];
        // A blocked lane ends the call at once; only a puppet that isn't pooled leads to another
        // attempt.
        if (!isLaneFree(lane)) return false;
        const auto& puppet = front_[randomSource().below(front_.size())];
        // Being dead isn't enough, as a dead puppet may still be falling. Both attempts may roll
        // the same busy puppet, so false doesn't mean that none was left.
        if (!puppet->isPooled()) continue;
        puppet->enterLane(lane, frontRole());
        return true;
    }
    return false;
}

bool PuppetsTroupe::isEdgeFree(bool left) const {
    const Lanes& lanes = fight_.lanes;
    return left ? lanes.enemies.areFree(0, 1) && lanes.coins.isFree(0) && lanes.bags.isFree(0)
                : lanes.enemies.areFree(3, 4) && lanes.coins.isFree(3) && lanes.bags.isFree(3);
}

// The lesson shows the first look, then the second.
int PuppetsTroupe::sidePuppetFor(bool left) const {
    int which = randomSource().below(2);
    if (fight_.state.lesson == LessonStage::SidePuppet) which = 0;
    if (fight_.state.lesson == LessonStage::PairComes) which = 1;
    // The index follows the order of Cast::side: the second look at the right edge is 2 + 1 = 3.
    return (left ? 0 : 2) + which;
}

LessonRole PuppetsTroupe::frontRole() const {
    if (!fight_.state.inLesson()) return LessonRole::None;
    return fight_.state.lesson == LessonStage::LastPuppet ? LessonRole::Last : LessonRole::First;
}

LessonRole PuppetsTroupe::sideRole() const {
    if (!fight_.state.inLesson()) return LessonRole::None;
    if (fight_.state.lesson == LessonStage::SidePuppet) return LessonRole::First;
    // This is asked before the newcomer enters, so it doesn't count itself: the first of the pair
    // becomes the target and the second gets the spikes.
    return countAlive(side_) == 0 ? LessonRole::Target : LessonRole::Spiked;
}

bool PuppetsTroupe::addSidePuppets() {
    if (fight_.holds.spawning.any() || countAlive(side_) >= maxSide) return false;
    for (size_t attempt = 0; attempt < side_.size(); ++attempt) {
        const bool left = randomSource().below(2) == 0;
        if (!isEdgeFree(left)) return false;
        const auto& puppet = side_[sidePuppetFor(left)];
        if (!puppet->isPooled()) continue;
        puppet->enterStage(sideRole());
        return true;
    }
    return false;
}

// All together.

void PuppetsTroupe::update(float dt) {
    // The shared world moves once a tick, before the puppets, so that they work with the new
    // positions.
    world_.step(dt);
    for (const auto& puppet : all_) puppet->update(dt);
}

Contact PuppetsTroupe::checkCollision(const PhysicsShapeObject& shape) {
    Contact contact;
    // The search goes on after a hit, so each puppet gets to check the shape. When several are
    // touched, the last one in all_ decides the contact, and a target is named only for a beam.
    for (const auto& puppet : all_) {
        const int touched = puppet->checkCollision(shape);
        if (touched == 0) continue;
        contact.touched = touched;
        if (isBeam(shape.getbodyPart_())) contact.target = puppet;
    }
    return contact;
}

void PuppetsTroupe::killAll(Death death) {
    // Pooled puppets get the call as well, here and in the methods below.
    for (const auto& puppet : all_) puppet->kill(death);
}
void PuppetsTroupe::pauseAllActions(PauseReason reason) {
    for (const auto& puppet : all_) puppet->pauseAllActions(reason);
}
void PuppetsTroupe::resumeAllActions(PauseReason reason) {
    for (const auto& puppet : all_) puppet->resumeAllActions(reason);
}
void PuppetsTroupe::pausePupsWithoutGamePause() {
    for (const auto& puppet : all_) puppet->pupsPauseWithoutGamePause();
}
void PuppetsTroupe::afterBimRevive() {
    for (const auto& puppet : all_) puppet->afterBimRevive();
}
void PuppetsTroupe::resetPupColor() {
    for (const auto& puppet : all_) puppet->resetPupColor();
}
void PuppetsTroupe::resetPupFor2HitPunches() {
    for (const auto& puppet : all_) puppet->resetStuffFor2PupHit();
}

std::vector<Troupe::Mark> PuppetsTroupe::marks() const {
    std::vector<Mark> marks;
    for (const auto& puppet : all_) {
        // The flag tells whether the shield is anything but down.
        if (puppet->isAlive()) marks.push_back({puppet->getRagdollPos(), !puppet->shield().isDown()});
    }
    return marks;
}
