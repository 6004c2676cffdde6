// The animation from one page to another. The navigator calls `captureStartValues`, `prepareForPlay`, `play` and
// `complete`, in this order; afterwards it can be played again. A transition that the navigator drops without
// playing it, because another page was asked for meanwhile, still dispatches "transitionEnd".
//
// A subclass overrides the two functions that create effects. If a finger moves the pages it overrides `play`
// instead, and calls `complete` at the end. Everything changed through `changes()` is restored by the clean-up.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "stage/Easing.h"
#include "stage/TemporaryChanges.h"

namespace stage {

class ActionBar;
class Animation;
class DisplayObject;
class SkinnableContainer;
class TabbedNavigator;
class View;
class ViewNavigator;
struct Snapshot;

class ViewTransition : public base::EventDispatcher, public std::enable_shared_from_this<ViewTransition> {
public:
    ViewTransition();  // 300 ms, slow at both ends
    ~ViewTransition() override;

    double duration() const { return mDuration; }
    void setDuration(double milliseconds) { mDuration = milliseconds; }
    const Easing& easing() const { return mEasing; }
    void setEasing(Easing easing) { mEasing = easing; }

    ViewNavigator* navigator() const { return mNavigator.lock().get(); }  // null while it isn't in use
    View* startView() const { return mStartView.get(); }  // the outgoing view; null if there was none
    View* endView() const { return mEndView.get(); }      // the incoming view; null until it exists

    virtual void captureStartValues() {}  // the new view does not exist yet
    virtual void prepareForPlay();        // it is laid out now; makes one of the two effects
    virtual void play();                  // dispatches "transitionStart"
    // Cleans up, dispatches "transitionEnd" and lets the navigator continue. While playing, it jumps to the end.
    virtual void complete();

protected:
    // Whether views and bars move as one; else only the views move, beneath the bar.
    virtual bool movesBars() const;
    virtual std::unique_ptr<Animation> createViewEffect();
    virtual std::unique_ptr<Animation> createConsolidatedEffect();
    virtual void cleanUp();

    TemporaryChanges& changes() { return mChanges; }
    ActionBar* actionBar() const;
    TabbedNavigator* tabbedNavigator() const;     // the one around the navigator, or null
    SkinnableContainer& targetNavigator() const;  // that one, else the navigator: what a consolidated effect moves

    // Adds a snapshot to the layer, at the stage position where it was taken.
    static std::shared_ptr<DisplayObject> addPicture(const Snapshot& snapshot, DisplayObject& layer);

private:
    friend class ViewNavigator;

    void capture(ViewNavigator& navigator, std::shared_ptr<View> startView);
    void begin(std::shared_ptr<View> endView);
    void drop();

    double mDuration = 300;
    Easing mEasing = sineEasing(0.5);
    std::weak_ptr<ViewNavigator> mNavigator;
    std::shared_ptr<View> mStartView, mEndView;
    std::unique_ptr<Animation> mEffect;
    TemporaryChanges mChanges;
    bool mInUse = false;
};

// On the transition; the first also on the stage.
inline constexpr base::EventType<base::Event> transitionStart{"transitionStart"}, transitionEnd{"transitionEnd"};

}  // namespace stage
