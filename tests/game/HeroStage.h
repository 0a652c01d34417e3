// The hero alone on the stage, with his own pictures. Gears find theirs when the test has loaded them.
#pragma once

#include "Fight/FightAnimations.h"
#include "Gameplay/GameSheets.h"
#include "Hero/Bimzo.h"
#include "TrialFight.h"

class HeroStage : public TrialFight {
public:
    explicit HeroStage(Bimzo::GearMaker makeGear) {
        // The first entry names the pair type, which the plain braces after it take over. The left
        // name is the one getBatchNode() later looks up.
        for (auto [part, sheet] : {std::pair{"BimzoBody", "BimzoBody1-hd"},
                                   {"BimzoGlove", "Default_Punch-hd"},
                                   {"BimzoHead1", "BimzoHead1-hd"},
                                   {"BimzoHead2", "BimzoHead2-hd"},
                                   {"BimzoHeadHG", "BimHG-hd"},
                                   {"CommonA", "CommonA-hd"},
                                   {"CommonB", "CommonB-hd"},
                                   {"CommonC", "CommonC-hd"},
                                   {"CommonD", "CommonD-hd"},
                                   {"CommonHQD", "CommonHQD-hd"},
                                   {"Rocket_Blast", "RB-hd"},
                                   {"PupSheet1", "PupSheet_Indian1-hd"},
                                   {"PupSheet2", "WHPSheet_I-hd"},
                                   {"Punch", "Punch_FireAndBee-hd"},
                                   {"Aura", "Aura_FireAndMagnet-hd"}}) {
            sheetsOfGame.load(part, sheet);
        }
        for (auto group : {AnimationGroup::Common, AnimationGroup::Revive, AnimationGroup::Puppets,
                           animationsOf(DecorId::FireAura), animationsOf(PowerUpType::FirePunch)}) {
            loadAnimations(group, TheaterId::Indian);
        }
        // Sheets and animations are in place by now, since the hero gets his pictures through
        // getBatchNode().
        hero = Bimzo::create(fight, std::move(makeGear));
        // The fight gets a plain pointer; the reference below owns the hero.
        fight.setHero(hero.get());
        hero->scheduleUpdate();
    }
    // The body runs before the members go, so hero and sheets still exist while the animations are
    // unloaded.
    ~HeroStage() override { unloadFightAnimations(); }
    Ref<Node> getBatchNode(std::string_view part) override { return sheetsOfGame.find(part); }

    // Declared before the hero and therefore destroyed after him, so his sheets outlast him.
    GameSheets sheetsOfGame{scene()};
    Ref<Bimzo> hero;
};
