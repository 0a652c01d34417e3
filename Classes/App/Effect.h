// A short effect of the fight, told as data: where it shows and what is special about it. Its frames are the
// animation of the same name. VisualEffects plays it.
#pragma once

#include <optional>
#include <string_view>

#include "base/Geometry.h"

// Sprites with this tag play on while the fight is frozen.
inline constexpr int playsOnTag = 106;
inline constexpr int freezesTag = 0;

struct Effect {
    struct Sheet {
        std::string_view name;  // none: the scene itself
        int z;
        int tag;
    };
    // Effects that take each other's places.
    enum class Pool { Own, MonsterHits, Euro4Bursts, PunchHits, GearDeaths, GearHits };
    enum class Flip { None, X, Y, XUpsideDown, XOrElseY };
    struct Place {
        Point offset;
        Degrees rotation;
    };
    enum class Cue { Never, EveryCall, WhenShown, AfterDelay };
    struct Sounds {
        Cue cue = Cue::Never;
        int first = 0;
        std::optional<int> second = {};
    };
    struct Style {
        Pool pool = Pool::Own;
        float scale = 1;
        float squash = 1;  // of the height alone
        Point anchor{0.5f, 0.5f};
        Point offset{0, 0};
        bool turns = true;
        Flip flip = Flip::None;
        std::optional<Place> flippedPlace = {};  // in place of the offset and the caller's rotation
        float delay = 0;                         // the first frame stands still meanwhile
        bool hiddenAtFirst = false;
        bool needsGoldenPunch = false;  // else it plays unseen
        Sounds sounds = {};
        std::string_view animation = {};   // where it has another name
        std::string_view firstFrame = {};  // where it is not the animation's
    };

    std::string_view name;  // "*" at its start stands for any theatre
    int places;             // how many a player shows at once
    Sheet sheet;
    Style style = {};

    bool sharesPlacesWith(const Effect& other) const {
        return this == &other || (style.pool != Pool::Own && style.pool == other.style.pool);
    }
};
