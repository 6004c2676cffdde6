// Maps the elapsed fraction of an animation's time to the fraction of its distance, both from 0 to 1.
#pragma once

namespace stage {

struct Easing {
    enum class Kind { sine, linear };

    double at(double time) const;

    Kind kind;
    double accelerating;  // the share of the time in which it gains speed
};

// Slow at both ends; 0.5 is even.
constexpr Easing sineEasing(double accelerating) { return {Easing::Kind::sine, accelerating}; }
// Even acceleration, then constant speed to the end, without slowing down.
constexpr Easing linearEasing(double accelerating) { return {Easing::Kind::linear, accelerating}; }

}  // namespace stage
