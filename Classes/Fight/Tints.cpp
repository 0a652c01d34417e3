/*
 * Turns the cause of a blow into colours: one or none for a survivor, a list for the dead.
 */
#include "Fight/Tints.h"

#include "PowerUps/PowerUpPlan.h"

using enum PowerUpType;

std::optional<Color> hurtTint(PowerUpType cause) {
    if (cause == FreezePunch) return Color{0, 175, 233};
    if (isHeadGear(cause) && !isBeamGear(cause)) return Color{175, 175, 175};
    return {};
}

std::span<const Color> deathTints(PowerUpType cause) {
    // These are static because the returned span only points at them.
    static constexpr Color burnt[] = {soot}, poisoned[] = {{77, 189, 71}};
    static constexpr Color dna[] = {{247, 56, 56}, {12, 60, 217}, {8, 178, 20}, {232, 240, 9}, {252, 99, 7}};
    if (cause == DnaGear) return dna;
    const Element* element = findElement(cause);
    // A cause without an element leaves soot too.
    return element && element->remains == Element::Remains::Poisoned ? poisoned : burnt;
}
