// A number that changes over time. It passes smoothly through its keys and never swings beyond them,
// so that a limb stops where its last key says.
#pragma once

#include <algorithm>
#include <cmath>
#include <map>

namespace kit {

class Curve {
public:
    void set(double time, double value) { keys_[time] = value; }
    bool has(double time) const { return keys_.contains(time); }

    // With a period the curve goes round.
    void close(double period) {
        std::map<double, double> once = keys_;
        for (auto [time, value] : once) {
            keys_[time - period] = value;
            keys_[time + period] = value;
        }
    }

    double at(double time) const {
        auto next = keys_.upper_bound(time);
        if (next == keys_.begin()) return next->second;
        auto last = std::prev(next);
        if (next == keys_.end()) return last->second;
        double length = next->first - last->first, t = (time - last->first) / length;
        double from = last->second, to = next->second;
        double leave = slope(last) * length, arrive = slope(next) * length;
        double rest = 1 - t;
        return from * rest * rest * (1 + 2 * t) + to * t * t * (3 - 2 * t) + leave * t * rest * rest -
               arrive * t * t * rest;
    }

private:
    using Place = std::map<double, double>::const_iterator;

    double slope(Place key) const {
        if (key == keys_.begin() || std::next(key) == keys_.end()) return 0;
        auto last = std::prev(key), next = std::next(key);
        double before = (key->second - last->second) / (key->first - last->first);
        double after = (next->second - key->second) / (next->first - key->first);
        if (before * after <= 0) return 0;
        double mean = (next->second - last->second) / (next->first - last->first);
        double steepest = 3 * std::min(std::abs(before), std::abs(after));
        return std::clamp(mean, -steepest, steepest);
    }

    std::map<double, double> keys_;
};

}  // namespace kit
