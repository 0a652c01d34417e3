/*
 * Holds the stage entered last, unowned; a stage that leaves late can't clear its successor.
 */
#include "Effects/FightStage.h"

static FightStage* currentStage = nullptr;

FightStage* FightStage::current() { return currentStage; }
void FightStage::enter(FightStage& stage) { currentStage = &stage; }

void FightStage::leave(FightStage& stage) {
    if (currentStage == &stage) currentStage = nullptr;
}
