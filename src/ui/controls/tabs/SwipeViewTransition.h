// Slides pages side by side with the finger. On release the slide finishes, or returns if less than a third was
// done; a quick flick always finishes.
//
// A slide that returned has changed the page too: "transitionCancelled" asks the owner to show the earlier one
// again.
#pragma once

#include <chrono>
#include <optional>

#include "stage/Events.h"
#include "stage/navigation/SlideViewTransition.h"

namespace ui {

class SwipeViewTransition final : public stage::SlideViewTransition {
public:
    // A release within this time always finishes the slide.
    static constexpr std::chrono::milliseconds SWIPE_DELAY{200};
    static constexpr base::EventType<base::Event> TRANSITION_CANCELLED{"transitionCancelled"};

    SwipeViewTransition() = default;
    explicit SwipeViewTransition(stage::SlideDirection direction)
        : SlideViewTransition(stage::SlideMode::push, direction) {}
    ~SwipeViewTransition() override;

    bool isPlaying() const { return mPlaying; }
    bool completeOnPlay() const { return mCompleteOnPlay; }  // the finger was lifted before it could begin
    void setCompleteOnPlay(bool complete) { mCompleteOnPlay = complete; }

    void play() override;
    void complete() override;

protected:
    bool movesBars() const override { return true; }
    double distance(const stage::Component& room, double less = 0) const override;
    std::unique_ptr<stage::Animation> slide(const Targets& targets, double distance) override;
    void cleanUp() override;

private:
    struct Target {
        std::shared_ptr<stage::DisplayObject> object;
        double start;
    };
    void follow(stage::PointerEvent& event);
    void release(double x);
    void moveTo(double way);
    double wayOf(double x) const;  // the distance from the start, limited to how far the pages can move
    void finish(double from, double to);

    std::vector<Target> mTargets;
    double mDistance = 0;
    std::optional<double> mDragStart;
    std::chrono::milliseconds mPlayStart{0};
    bool mPlaying = false, mCompleteOnPlay = false, mCancelled = false;
    std::unique_ptr<stage::Animation> mFinish;
    base::Subscription mMove, mUp, mOut;
};

}  // namespace ui
