// The player's progress as the game speaks of it: its entries by their keys, and the questions that many ask.
#pragma once

#include <algorithm>

#include "App/GameTypes.h"
#include "App/MissionSets.h"
#include "App/ProgressKeys.h"
#include "App/StatisticsManager.h"

// The store, which itself takes any text, by keys only.
class Progress {
public:
    Progress(StatisticsManager& store) : store_(store) {}

    int getInt(Key key) const { return store_.getInt(key); }
    bool has(Key key) const { return store_.has(key); }
    void setValue(Key key, int value) const { store_.setValue(key, value); }
    void addToValue(Key key, int amount) const { store_.addToValue(key, amount); }
    bool SaveData() const { return store_.SaveData(); }

private:
    StatisticsManager& store_;
};

// How all of the game reaches the progress: store().addToValue(keys::coins, 5).
inline Progress store() { return StatisticsManager::sharedStatisticsManager(); }
inline int stored(Key key) { return store().getInt(key); }

// The hero's rank, held to what the ladder knows whatever a file or the cloud brought.
inline int getPlayerLevel() { return std::clamp(stored(keys::rank), 1, lastRank); }

constexpr Key balanceKey(CurrencyKind kind) {
    return kind == CurrencyKind::Coins ? keys::coins : keys::zonts;
}
inline int balance(CurrencyKind kind) { return stored(balanceKey(kind)); }

// Of whatever has a state key. What the hero wears is told by App/Designs.h.
inline ItemState stateOf(Key stateKey) { return ItemState{stored(stateKey)}; }
inline void setState(Key stateKey, ItemState state) { store().setValue(stateKey, codeOf(state)); }
