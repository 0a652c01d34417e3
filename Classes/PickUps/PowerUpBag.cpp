/*
 * Runs one bag through its life: a launch adds the pictures, step() lowers it to its lane's stop
 * line and lifts it out again, and a touch, an aura or the top edge ends it. The list of pictures
 * doubles as the state, for the bag is out as long as it isn't empty. Each ending goes through
 * takeDown(), which also gives the lane back, and tells the fight what became of the bag.
 */
#include "PickUps/PowerUpBag.h"

#include <algorithm>

#include "App/GameSettings.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/ParticleSystem.h"
#include "graphics/TextureCache.h"
#include "text/TextFormat.h"

// By lane. From 868 down to 350 are 518 pixels, about 1.7 seconds at this speed; back up to 800
// takes 1.5.
static constexpr struct { float x, stopHeight; } lanes[] = {{240, 350}, {410, 400}, {590, 400}, {780, 350}};
static constexpr float speed = 300;  // pixels in a second
static constexpr float startHeight = 868, endHeight = 800;
static constexpr int coinsForAura = 50;

PowerUpBag::PowerUpBag(Fight& fight) : fight_(fight), effects_(fight.stage) {}

// The picture is listed even without a parent, so the bag still counts as out.
Ref<Sprite> PowerUpBag::add(Ref<Sprite> picture, const Ref<Node>& parent, int z) {
    if (parent) parent->addChild(picture, z);
    pictures_.push_back(picture);
    return picture;
}

void PowerUpBag::launchPowerUp(PowerUpType offered, int lane, Hold taken) {
    isKey_ = false;
    offered_ = offered;
    const auto bubble =
        add(Sprite::fromFrame("Powerup/PowerUpBubble_0.png"), fight_.stage.getBatchNode("CommonC"), -2);
    bubble->runAction(act::repeatForever(act::animate("PowerupBag_Anim")));
    add(Sprite::fromFrame("GAME/PowerUp_Sticker_" + std::to_string(codeOf(offered)) + ".png"),
        fight_.stage.getBatchNode("PowerupIcons"), 1);
    launch(lane, std::move(taken));
}

// Light, stars and key are listed in this order because launch() rocks the last one. The stars are
// no sprite and so don't go through add().
void PowerUpBag::launchKey(int lane, Hold taken) {
    isKey_ = true;
    const Ref<Node> scene = fight_.stage.scene().ref<Node>();
    const auto light = add(Sprite::fromFile("KeyBackLight-hd.png"), scene, 4);
    light->setScale(2);
    light->setOpacity(190);
    light->runAction(act::repeatForever(act::rotateBy(0.05f, 10)));
    auto stars = ParticleSystem::create("Star.plist");
    scene->addChild(stars, 4);
    pictures_.push_back(stars);
    add(Sprite::fromFrame("Key.png"), fight_.stage.getBatchNode("CommonC"), 17);
    launch(lane, std::move(taken));
}

// Call it after the pictures are added, as back() needs at least one, and only when no bag is out,
// or old and new pictures would mix.
void PowerUpBag::launch(int lane, Hold taken) {
    lane_ = lane;
    taken_ = std::move(taken);
    rises_ = false;
    // The sticker or the key lies on top.
    pictures_.back()->runAction(
        act::repeatForever(act::sequence(act::rotateBy(0.5f, 6), act::rotateBy(0.5f, -7))));
    // A key gets the bubble's circle too.
    shape_.createCircleShape(Sprite::fromFrame("Powerup/PowerUpBubble_0.png")->contentSize().width / 2);
    moveTo({lanes[lane].x, startHeight});
    launchSound_ = SoundManager::playSoundEffect(Sound::PowerUpBagSpawn);
}

void PowerUpBag::moveTo(Point place) {
    place_ = place;
    for (const auto& picture : pictures_) picture->setPosition(place);
    shape_.setPosition(place);
}

void PowerUpBag::step(float dt) {
    if (!isOut() || fight_.state.heroDying || !fight_.state.playing()) return;
    const float way = speed * dt;
    if (rises_) {
        moveTo(place_ + Point(0, way));
        if (place_.y < endHeight) return;
        // Taken down before it is told, so that whoever hears of it finds the bag gone and the
        // lane free.
        takeDown();
        fight_.events.tell(PowerUpBagMissed{});
        return;
    }
    const float stop = lanes[lane_].stopHeight;
    moveTo({place_.x, std::max(place_.y - way, stop)});
    rises_ = place_.y <= stop;
}

void PowerUpBag::checkCollision(const PhysicsShapeObject& shape) {
    if (!isOut() || !(isKey_ || isFist(shape.getbodyPart_())) || !shape_.isColliding(shape)) return;
    isKey_ ? takeKey() : takePowerUp();
}

void PowerUpBag::takePowerUp() {
    burst();
    // The offer outlasts takeDown(), which leaves this field alone.
    fight_.events.tell(PowerUpBagTaken{offered_});
}

// Pays coins on top of the score from burst(), but the power-up itself counts as missed. The text
// is kept within the stage: a bubble just launched in lane 0, at 240, 868, shows it at 240, 500.
bool PowerUpBag::burstByAura() {
    if (!isOut() || isKey_) return false;
    const Point lowest(150, 150), highest(850, 500);
    const Point place{std::clamp(place_.x, lowest.x, highest.x), std::clamp(place_.y, lowest.y, highest.y)};
    burst();
    fight_.referee.addCoinCount(coinsForAura);
    fight_.referee.popText(LocalizedString("POWER COINS\n+50"), place, 1, {.stay = 0.4f, .fadeIn = 0.1f});
    fight_.events.tell(PowerUpBagMissed{});
    fight_.events.tell(PowerUpBagBurstByAura{});
    return true;
}

// Unlike burst(), this gives neither score nor hit sounds.
void PowerUpBag::burstLeftOver() {
    if (!isOut() || isKey_) return;
    flash();
    takeDown();
    fight_.events.tell(PowerUpBagMissed{});
}

// The flash isn't among the bag's pictures, so it plays on after takeDown() and removes itself at
// its end.
void PowerUpBag::flash() {
    if (const Ref<Node> sheet = fight_.stage.getBatchNode("CommonC")) {
        auto flash = Sprite::fromFrame("Burst/PowerUp_Burst_0.png");
        flash->setPosition(place_);
        flash->setScale(1.2f);
        sheet->addChild(flash, 1, 701);
        flash->runAction(act::sequence(act::animate("PowerupBag_Burst"), act::remove()));
    }
}

void PowerUpBag::burst() {
    flash();
    takeDown();
    fight_.referee.addScore(GameSettings::sharedGameSettings().getscoreForPowerUpCollection_());
    SoundManager::playSoundEffect(randomSource().below(2) == 0 ? Sound::PunchHit1 : Sound::PunchHit2);
    SoundManager::playSoundEffect(Sound::PowerUpStart);
}

void PowerUpBag::takeKey() {
    const Point place = place_;
    takeDown();
    for (const Point offset : {Point(0, 0), Point(5, 10)}) {
        auto sparks = ParticleSystem::create("2X.plist");
        sparks->setTexture(textureCache().load("RedStart.png"));
        put<Node>(fight_.stage.scene(), sparks, place + offset, 1, 12);
    }
    effects_.playVFX("Coin_FX", place);
    fight_.referee.setBimAnim(BimzoAnimationType::HeartGained);
    SoundManager::playSoundEffect(randomSource().below(2) == 0 ? Sound::PunchHit1 : Sound::PunchHit2);
    SoundManager::playSoundEffect(Sound::HealthBagBurst);
    // Raised before the text is made, which shows the new total.
    ++fight_.state.keys;
    fight_.referee.popText(fillText(LocalizedString("%d SPIN\nTOKEN"), {fight_.state.keys}), place, 0.8f,
                           {.stay = 0.7f, .fadeIn = 0.1f});
    fight_.events.tell(KeyTaken{});
}

// Does no harm when nothing is out, which the destructor relies on. Clearing the list is what
// makes isOut() false.
void PowerUpBag::takeDown() {
    for (const auto& picture : pictures_) picture->removeFromParent();
    pictures_.clear();
    taken_.reset();
    SoundManager::stopSoundEffect(launchSound_);
}

// This halts the pictures' own actions, such as turning and rocking; the way up and down comes
// from step().
void PowerUpBag::pauseAllActions(PauseReason reason) {
    for (const auto& picture : pictures_) picture->pause(reason);
}
void PowerUpBag::resumeAllActions(PauseReason reason) {
    for (const auto& picture : pictures_) picture->resume(reason);
}
