/*
 * Answers what a fight asks about a power-up by its type. The queries by type rest on findPlan and
 * supply a null, an empty value or a default where a plan or part is lacking. List and switch are
 * both generated from App/PowerUpTable.inc, so an entry there needs a planOf with its name.
 */
#include "PowerUps/PowerUpPlan.h"

static constexpr const PowerUpPlan* plans[] = {
#define POWER_UP(code, name, ...) &planOf##name,
#include "App/PowerUpTable.inc"
#undef POWER_UP
};

std::span<const PowerUpPlan* const> powerUpPlans() { return plans; }

const PowerUpPlan* findPlan(PowerUpType type) {
    switch (type) {
#define POWER_UP(code, name, ...) \
    case PowerUpType::name:       \
        return &planOf##name;
#include "App/PowerUpTable.inc"
#undef POWER_UP
        default:
            return nullptr;
    }
}

template <class Part>
static const Part* findPart(PowerUpType type, std::optional<Part> PowerUpPlan::*part) {
    const PowerUpPlan* plan = findPlan(type);
    return plan && plan->*part ? &*(plan->*part) : nullptr;
}

const GloveLook* findGloveLook(PowerUpType punch) { return findPart(punch, &PowerUpPlan::glove); }

const Element* findElement(PowerUpType punch) { return findPart(punch, &PowerUpPlan::element); }

// The fallback is static, so the reference stays valid after the return.
const Trimming& trimmingOf(PowerUpType special) {
    static constexpr Trimming plain;
    const Trimming* trimming = findPart(special, &PowerUpPlan::trimming);
    return trimming ? *trimming : plain;
}

std::optional<Color> hurtTint(PowerUpType cause) {
    const PowerUpPlan* plan = findPlan(cause);
    return plan ? plan->hurtTint : std::nullopt;
}

std::span<const Color> deathTints(PowerUpType cause) {
    const PowerUpPlan* plan = findPlan(cause);
    return plan ? plan->deathTints : burnt;
}

// Without a plan only NoHeadGear gives 0; the bare fist gets 3, like a plan's default.
int blowsToKill(PowerUpType cause) {
    if (const PowerUpPlan* plan = findPlan(cause)) return plan->blows;
    return cause == PowerUpType::NoHeadGear ? 0 : 3;
}
