// Shows the topmost page of a stack and the action bar that belongs to it.
//
// `push`, `replace` and `pop` only request a change. It is carried out in the next frame, so that the caller can
// still fill the page's data; all requests until then are combined, and intermediate pages are never created. The
// order in that frame: "lengthChanged"; "removing" on the old page; the new view is created, gets its data, becomes
// `activeView` and dispatches "initialize"; when it is laid out, the transition plays; at its end the old view is
// removed, then come "viewActivate" on the new one and "viewChangeComplete". Requests made meanwhile wait until
// then.
//
// The application's outermost navigator also handles the back key: it pops the page, unless a listener prevents
// that or it is the only page.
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

    // For an empty navigator only; if it is called several times, the last call wins. There is no transition.
    void setFirstView(ViewClass viewClass, ViewData data = {});

    // Without a transition the default one plays, if transitions are enabled now.
    void push(ViewClass viewClass, ViewData data = {}, Transition transition = {});
    void replace(ViewClass viewClass, ViewData data = {}, Transition transition = {});  // the topmost page
    void pop(Transition transition = {});
    void popToFirst(Transition transition = {});
    void popAll(Transition transition = {});

    // These describe what is shown, without the pending requests.
    View* activeView() const;
    std::size_t length() const { return mPages.size(); }
    bool isAskedToChange() const { return !mChanges.empty(); }  // a change of page is pending

    const Transition& defaultPushTransition() const { return mPushTransition; }  // also for `replace`
    void setDefaultPushTransition(Transition transition) { mPushTransition = std::move(transition); }
    const Transition& defaultPopTransition() const { return mPopTransition; }
    void setDefaultPopTransition(Transition transition) { mPopTransition = std::move(transition); }
    bool transitionsEnabled() const { return mTransitionsEnabled; }
    void setTransitionsEnabled(bool enabled) { mTransitionsEnabled = enabled; }

    ActionBar* actionBar() const { return mActionBar.get(); }  // null where the skin has none

    // Carries out the pending requests. Without a transition the change is complete afterwards; otherwise the
    // transition is playing. An earlier transition ends at once if requests are waiting for it.
    void validateNow() override;

protected:
    // Fills the bars from the page, which is null if there is none. Called for each new page, and whenever its bar
    // properties change.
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
        bool isAnimated, isByTrader;
    };
    enum class Phase {
        still,
        made,  // the new view exists; after layout the old one is removed or the transition starts
        playing
    };

    void ask(Change::Kind kind, std::shared_ptr<Page> page, Transition given, const Transition& usual = {});
    static std::shared_ptr<Page> pageOf(ViewClass viewClass, ViewData data);
    static bool apply(const Change& change, Pages& pages);  // false when it changes nothing
    void applyChanges(FirstError& errors);
    void show(std::shared_ptr<Page> page, Transition transition, FirstError& errors);
    void leave(FirstError& errors);
    void beginTransition();
    void finishChange();
    void controlsChanged();
    void backPressed(base::Event& event);

    Pages mPages;
    std::vector<Change> mChanges;  // the pending requests
    std::shared_ptr<Page> mShown, mLeaving;
    Phase mPhase = Phase::still;
    Transition mTransition;  // of the change that is going on
    Transition mPushTransition, mPopTransition;
    bool mTransitionsEnabled = true, mValidating = false, mControlsChanged = true;
    bool mIsByTrader = true;  // the change that is going on
    base::Subscription mBack, mResize;
};

// On the navigator, not bubbling.
inline constexpr base::EventType<base::Event> lengthChanged{"lengthChanged"},
    viewChangeComplete{"viewChangeComplete"};

}  // namespace stage
