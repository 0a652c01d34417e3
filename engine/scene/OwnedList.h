// What runs on behalf of an object (its timers, its actions): a list whose entries stay in place while
// it is walked, so that callbacks may add and cancel freely. Cancelled entries leave at the next sweep.
#pragma once

#include <deque>
#include <vector>

#include "scene/Object.h"

struct OwnedEntry {
    Object* owner = nullptr;  // null: cancelled. An object cancels its entries before it dies.
    uint8_t pauseReasons = 0;
};

template <std::derived_from<OwnedEntry> Entry>
class OwnedList {
public:
    void add(Entry entry) {
        ++entry.owner->ownedEntries_;
        entries_.push_back(std::move(entry));
    }

    void cancel(Entry& entry) {
        if (!entry.owner) return;
        --entry.owner->ownedEntries_;
        entry.owner = nullptr;
        hasGaps_ = true;
    }

    bool runs(const Entry& entry) const {
        return entry.owner && entry.pauseReasons == 0 && !entry.owner->offStage_;
    }

    void setPaused(const Object& owner, PauseReason reason, bool paused) {
        forEach(owner, [&](Entry& entry) {
            auto bit = static_cast<uint8_t>(reason);
            entry.pauseReasons = paused ? entry.pauseReasons | bit : entry.pauseReasons & ~bit;
        });
    }

    template <class F>
    void forEach(const Object& owner, F visit) {
        if (owner.ownedEntries_ == 0) return;
        for (size_t i = 0, count = entries_.size(); i < count; ++i) {
            if (entries_[i].owner == &owner) visit(entries_[i]);
        }
    }

    template <class F>
    Entry* find(const Object& owner, F matches) {
        if (owner.ownedEntries_ == 0) return nullptr;
        for (Entry& entry : entries_) {
            if (entry.owner == &owner && matches(entry)) return &entry;
        }
        return nullptr;
    }

    // Drops the cancelled entries; never while the list is being walked.
    void sweep() {
        if (!hasGaps_) return;
        hasGaps_ = false;
        size_t kept = 0;
        for (size_t i = 0; i < entries_.size(); ++i) {
            if (!entries_[i].owner) {
                dropped_.push_back(std::move(entries_[i]));
            } else if (kept++ != i) {
                entries_[kept - 1] = std::move(entries_[i]);
            }
        }
        entries_.erase(entries_.begin() + kept, entries_.end());
        // Last, since what an entry captured may add and cancel others as it goes.
        dropped_.clear();
    }

    // Cancels and drops all entries.
    void clear() {
        for (Entry& entry : entries_) cancel(entry);
        sweep();
    }

    size_t size() const { return entries_.size(); }
    Entry& operator[](size_t index) { return entries_[index]; }
    const std::deque<Entry>& entries() const { return entries_; }

private:
    std::deque<Entry> entries_;
    std::vector<Entry> dropped_;  // kept for its memory
    bool hasGaps_ = false;
};
