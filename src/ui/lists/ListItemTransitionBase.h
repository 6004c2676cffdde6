// Replaces a row of a detailed list by its editor, or the editor by the row, before the trader's eyes. This one has
// no effect and is over at once; subclasses make an animation.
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

    // What shows before and after, and on whose next frame the transition completes; for one play.
    void setUp(std::shared_ptr<stage::Component> start, std::shared_ptr<stage::Component> end,
               std::shared_ptr<stage::Component> owner);
    const std::shared_ptr<stage::Component>& startRenderer() const { return mStart; }
    const std::shared_ptr<stage::Component>& endRenderer() const { return mEnd; }
    const std::shared_ptr<stage::Component>& owner() const { return mOwner; }

    void prepareForPlay();  // takes the pictures
    void play();
    void stop();  // where it is; it completes as usual

protected:
    virtual std::unique_ptr<stage::Animation> createEffect() { return nullptr; }
    virtual void cleanup() {}

private:
    void completeLater();
    void complete();

    double mDuration = 250;
    std::unique_ptr<stage::Animation> mEffect;
    std::shared_ptr<stage::Component> mStart, mEnd, mOwner;
};

}  // namespace ui
