// One running fight, as its fighters see it: hero, puppets, masks, bosses, gears and bags get a reference and
// never outlive it. The gameplay scene owns it and stands behind its interfaces.
#pragma once

#include <cassert>

#include "Effects/FightStage.h"
#include "Fight/FightEvents.h"
#include "Fight/FightHolds.h"
#include "Fight/FightState.h"
#include "Fight/Lanes.h"
#include "Fight/Referee.h"
#include "Fight/StageView.h"
#include "Fight/ThrownWeapons.h"
#include "Fight/Troupe.h"

class Fight {
public:
    Fight(Size window, FightStage& stage, Referee& referee, Targets& targets)
        : view(window), stage(stage), referee(referee), targets(targets) {}
    Fight(const Fight&) = delete;

    HeroFigure& hero() const {
        assert(hero_);
        return *hero_;
    }
    void setHero(HeroFigure* hero) { hero_ = hero; }

    const StageView view;
    FightStage& stage;
    Referee& referee;
    Targets& targets;

    FightState state;
    FightHolds holds{state};
    FightEvents events;
    Lanes lanes;
    ThrownWeapons weapons{*this};

private:
    HeroFigure* hero_ = nullptr;
};
