/*
 * Moves values over time by calling the setter of each track. `play` hands the stage a fresh
 * `Run`, `step` turns the stage's clock into elapsed time, and `apply` sets the values. The `Run`
 * is shared so that it can outlive the animation: a null `owner` tells `apply` that a callback has
 * stopped, restarted or destroyed it.
 */
#include "stage/Animation.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "stage/Stage.h"

namespace stage {

double Easing::at(double time) const {
    const double t = std::clamp(time, 0.0, 1.0), f = std::clamp(accelerating, 0.0, 1.0);
    if (kind == Kind::linear) {
        // Speeds up until f, then keeps its speed. With f = 0.5 both formulas give 1/3 at t = 0.5,
        // so there is no jump.
        if (t < f) return t * t / (f * (2 - f));
        return (t - f / 2) / (1 - f / 2);
    }
    constexpr double quarter = std::numbers::pi / 2;
    if (t < f) return f * (1 - std::cos(quarter * t / f));
    // At f = 1 the sine part would divide by zero.
    return f == 1 ? 1 : f + (1 - f) * std::sin(quarter * (t - f) / (1 - f));
}

Animation::Animation(Stage& stage, double milliseconds, Easing easing)
    : mStage(&stage), mDuration(milliseconds), mEasing(easing) {}

Animation::~Animation() { stop(); }

void Animation::animate(double from, double to, Set set) { mTracks->push_back({from, to, {}, std::move(set)}); }

void Animation::keyframes(std::vector<Keyframe> frames, Set set) {
    if (!frames.empty()) mTracks->push_back({0, 0, std::move(frames), std::move(set)});
}

void Animation::play() {
    stop();
    mRun = std::make_shared<Run>(Run{this, mStage->now()});
    mStage->addAnimation(mRun);
}

void Animation::stop() {
    if (mRun) mRun->owner = nullptr;
    mRun.reset();
}

void Animation::end() {
    if (!mRun || !apply(mDuration)) return;
    // Stopped before the listener runs, so a `play` in there starts a run that stays.
    stop();
    if (auto told = onEnd) told();  // a copy: the listener may destroy the animation
}

void Animation::step(std::chrono::milliseconds now) {
    const double elapsed = static_cast<double>((now - mRun->start).count());
    if (elapsed >= mDuration)
        end();
    else
        apply(elapsed);
}

bool Animation::apply(double elapsed) {
    const auto run = mRun;
    const double way = mDuration > 0 ? mEasing.at(elapsed / mDuration) : 1;
    const auto tracks = mTracks;  // a setter may destroy the animation
    for (auto& track : *tracks) {
        double value = track.from + (track.to - track.from) * way;
        if (!track.frames.empty()) {
            // Here before.time <= elapsed < next.time, so the division below is never by zero.
            // From 10 at 0 ms to 20 at 100 ms, 25 ms gives 12.5.
            auto next = std::ranges::find_if(track.frames, [&](auto& frame) { return frame.time > elapsed; });
            if (next == track.frames.begin())
                value = next->value;
            else if (next == track.frames.end())
                value = track.frames.back().value;
            else {
                auto& before = *(next - 1);
                value = before.value +
                        (next->value - before.value) * (elapsed - before.time) / (next->time - before.time);
            }
        }
        track.set(value);
        if (!run->owner) return false;
    }
    if (onStep) {
        auto told = onStep;
        told();
    }
    return run->owner != nullptr;
}

}  // namespace stage
