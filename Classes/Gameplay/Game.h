// One running game, part by part: the stage and the rules of its fight. What is presented of it (GameShow)
// and what the missions count are built on top and reach all they need from here. It also answers the
// fighters, who know it as their stage and their referee.
#pragma once

#include "Fight/Fight.h"
#include "Gameplay/Arena.h"
#include "Gameplay/Backdrop.h"
#include "Gameplay/BagPacing.h"
#include "Gameplay/FightFreeze.h"
#include "Gameplay/GameRecord.h"
#include "Gameplay/GameSheets.h"
#include "Gameplay/HeroDamage.h"
#include "Gameplay/Rounds.h"
#include "Gameplay/ScoreBoard.h"
#include "Gameplay/StageCompany.h"
#include "Hero/Bimzo.h"

class UILayer;

class Game final : public FightStage, public Referee, public Targets {
public:
    explicit Game(UILayer& layer);
    ~Game() override;

    // One tick of the fight, in the order that its parts rely on. Nothing moves while a show holds it.
    void update(float dt);

    // The whole screen, for popups and what covers all. Its timers and actions end with the game.
    UILayer& layer;
    // The stage, in its own units (StageView). All that plays is its children, and the display.
    const Ref<Node> stageNode;
    GameSheets sheets;
    Fight fight;
    Arena arena;
    ScoreBoard score;
    Ref<Bimzo> hero;
    FightFreeze freeze;
    HeroDamage damage;
    Backdrop backdrop;
    StageCompany company;
    SessionMachine sessions;
    PowerUpOffers offers;
    BagPacing bags;
    GameRecord record;
    Rounds rounds;

    Ref<Node> getBatchNode(std::string_view part) override { return sheets.find(part); }
    Node& scene() override { return *stageNode; }
    MonsterType getMonsterType() const override { return fight.state.monster; }
    PowerUpType getActiveSpecialPW() const override { return fight.state.worn.special; }

    int checkPuppetCollision(const PhysicsShapeObject& shape) override {
        return arena.checkPuppetCollision(shape);
    }
    Ref<BeamTarget> beamTarget() const override { return arena.beamTarget(); }
    void forgetBeamTarget() override { arena.forgetBeamTarget(); }

    void addScore(int points) override { score.addScore(points); }
    void addCoinCount(int coins) override { score.addCoinCount(coins); }
    void showScorePop(int points, Point place, PopTimes times) override {
        score.showScorePop(points, place, times);
    }
    void popCoinCount(Point place, int coins) override { score.popCoinCount(place, coins); }
    void popText(const std::string& text, Point place, float scale, PopTimes times) override {
        score.popText(text, place, scale, times);
    }
    void bimShowHurt(BimzoAnimationType hurt, bool fallsMirrored) override {
        damage.bimShowHurt(hurt, fallsMirrored);
    }
    void bimzoHitByFrontPuppet(int place, bool weaponLeft) override {
        damage.bimzoHitByFrontPuppet(place, weaponLeft);
    }
    bool hearsTouches() const { return !fight.holds.touches.any() && fight.state.playing(); }
    void setBimAnim(BimzoAnimationType type) override;

private:
    void listen();
    // Those that stay from the first round to the last, the hero's among them.
    void loadCommonSheets();
    Ref<Bimzo> makeHero();
};
