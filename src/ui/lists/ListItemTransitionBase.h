// The transition between a row of a detailed list and its editor. This base class has no effect and completes at
// once; subclasses animate.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "stage/Animation.h"
#include "stage/Component.h"

namespace ui {

class ListItemTransitionBase : public base::EventDispatcher,
                               public std::enable_shared_from_this<ListItemTransitionBase> {
public:
    static constexpr base::EventType<base::Event> START{"transitionStart"}, END{"transitionEnd"};

    ~ListItemTransitionBase() override;

    double duration() const { return mDuration; }  // milliseconds
    void setDuration(double duration) { mDuration = duration; }

    // Sets, for one play, the components shown before and after, and the one in whose next frame the transition
    // completes.
    void setUp(std::shared_ptr<stage::Component> start, std::shared_ptr<stage::Component> end,
               std::shared_ptr<stage::Component> owner);
    const std::shared_ptr<stage::Component>& startRenderer() const { return mStart; }
    const std::shared_ptr<stage::Component>& endRenderer() const { return mEnd; }
    std::shared_ptr<stage::Component> owner() const { return mOwner.lock(); }

    void prepareForPlay();  // takes the pictures
    void play();
    void stop();  // stops at the current position; it completes as usual

protected:
    virtual std::unique_ptr<stage::Animation> createEffect() { return nullptr; }
    virtual void cleanup() {}

private:
    void completeLater();
    void complete();

    double mDuration = 250;
    std::unique_ptr<stage::Animation> mEffect;
    std::shared_ptr<stage::Component> mStart, mEnd;
    std::weak_ptr<stage::Component> mOwner;  // it holds this transition
};

}  // namespace ui
