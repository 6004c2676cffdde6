// Shows the topmost page of a stack and the action bar that belongs to it.
//
// `push`, `replace` and `pop` only ask: the change is carried out in the next frame, so that the caller can still
// fill the page's data, and all changes asked for until then count as one. Pages in between are never made. In that
// frame, in order: "lengthChanged"; "removing" on the old page; the new view is made, gets its data, becomes
// `activeView` and sends "initialize"; when it is laid out, the transition plays; at its end the old view leaves
// the display, and "viewActivate" on the new one and "viewChangeComplete" follow. What is asked for meanwhile waits
// for that end.
//
// The outermost navigator of the application also answers the back key: it pops the page if nobody prevents it and
// another one lies beneath.
#pragma once

#include <memory>
#include <vector>

#include "stage/SkinnableContainer.h"
#include "stage/controls/ActionBar.h"
#include "stage/navigation/ViewClass.h"

namespace stage {

class FirstError;
class View;
class ViewTransition;

class ViewNavigator : public SkinnableContainer {
public:
    using Transition = std::shared_ptr<ViewTransition>;

    ViewNavigator();
    ~ViewNavigator() override;

    // For an empty navigator only; of several the last one counts. It comes without a transition.
    void setFirstView(ViewClass viewClass, ViewData data = {});

    // Without a transition the default one plays, if transitions are enabled now.
    void push(ViewClass viewClass, ViewData data = {}, Transition transition = {});
    void replace(ViewClass viewClass, ViewData data = {}, Transition transition = {});  // the topmost page
    void pop(Transition transition = {});
    void popToFirst(Transition transition = {});
    void popAll(Transition transition = {});

    // As shown: what is still asked for doesn't count.
    View* activeView() const;
    std::size_t length() const { return mPages.size(); }
    bool isAskedToChange() const { return !mChanges.empty(); }  // the page that is shown is going

    const Transition& defaultPushTransition() const { return mPushTransition; }  // also for `replace`
    void setDefaultPushTransition(Transition transition) { mPushTransition = std::move(transition); }
    const Transition& defaultPopTransition() const { return mPopTransition; }
    void setDefaultPopTransition(Transition transition) { mPopTransition = std::move(transition); }
    bool transitionsEnabled() const { return mTransitionsEnabled; }
    void setTransitionsEnabled(bool enabled) { mTransitionsEnabled = enabled; }

    ActionBar* actionBar() const { return mActionBar.get(); }  // null where the skin has none

    // Carries out what was asked for: without a transition the change is complete afterwards, else it is playing.
    // A transition from before ends at once if changes wait behind it.
    void validateNow() override;

protected:
    // Writes into the bars what the page wants there; null when there is none. Called for each new page, and
    // whenever its wishes change.
    virtual void updateControlsForView(View* view);

    std::string skinState() const override;  // "portrait" or "landscape"; "...AndOverlay"
    void commitProperties() override;
    void enteredStage() override;
    void leftStage() override;

    SkinPart<ActionBar> mActionBar{*this, "actionBar", Optional};

private:
    friend class View;
    friend class ViewTransition;

    struct Page {
        ViewClass viewClass;
        ViewData data;
        std::shared_ptr<View> view;  // while it is shown, or kept
    };
    using Pages = std::vector<std::shared_ptr<Page>>;
    struct Change {
        enum class Kind { first, push, replace, pop, popToFirst, popAll };
        Kind kind;
        std::shared_ptr<Page> page;
        Transition transition;
    };
    enum class Phase {
        still,
        made,  // the new view is there; the old one goes, or the transition begins, when all is laid out
        playing
    };

    void ask(Change change);
    Transition chosen(Transition given, const Transition& usual) const;
    static bool apply(const Change& change, Pages& pages);  // false when it changes nothing
    void applyChanges(FirstError& errors);
    void show(std::shared_ptr<Page> page, Transition transition, FirstError& errors);
    void leave(FirstError& errors);
    void beginTransition();
    void finishChange();
    void controlsChanged();
    void backPressed(base::Event& event);

    Pages mPages;
    std::vector<Change> mChanges;  // asked for
    std::shared_ptr<Page> mShown, mLeaving;
    Phase mPhase = Phase::still;
    Transition mTransition;  // of the change that is going on
    Transition mPushTransition, mPopTransition;
    bool mTransitionsEnabled = true, mValidating = false, mControlsChanged = true;
    base::Subscription mBack, mResize;
};

// On the navigator, not bubbling.
inline constexpr base::EventType<base::Event> lengthChanged{"lengthChanged"},
    viewChangeComplete{"viewChangeComplete"};

}  // namespace stage
