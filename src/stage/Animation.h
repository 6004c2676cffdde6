// Animates values from frame to frame. Destroying it stops it, also from inside its own callbacks.
#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <vector>

#include "stage/Easing.h"

namespace stage {

class Stage;

class Animation {
public:
    struct Keyframe {
        double time;  // milliseconds since the start
        double value;
    };
    using Set = std::function<void(double)>;

    Animation(Stage& stage, double milliseconds, Easing easing = sineEasing(0.5));
    ~Animation();
    Animation(const Animation&) = delete;
    Animation& operator=(const Animation&) = delete;

    void animate(double from, double to, Set set);
    void keyframes(std::vector<Keyframe> frames, Set set);  // linear between the keyframes; the easing is not used

    std::function<void()> onStep;  // after all values of a frame are set
    std::function<void()> onEnd;   // once, at the end values

    void play();  // again from the start
    void stop();  // leaves the values as they are and does not call `onEnd`
    void end();   // jumps to the end values and calls `onEnd`
    bool playing() const { return mRun != nullptr; }
    double duration() const { return mDuration; }
    void setDuration(double milliseconds) { mDuration = milliseconds; }

private:
    friend class Stage;
    struct Run {  // what the stage holds; it has ended when `owner` is null
        Animation* owner;
        std::chrono::milliseconds start;
    };
    struct Track {
        double from = 0, to = 0;
        std::vector<Keyframe> frames;
        Set set;
    };
    void step(std::chrono::milliseconds now);
    bool apply(double elapsed);  // false when a setter ended it

    Stage* mStage;
    double mDuration;
    Easing mEasing;
    std::shared_ptr<std::vector<Track>> mTracks = std::make_shared<std::vector<Track>>();
    std::shared_ptr<Run> mRun;
};

}  // namespace stage
