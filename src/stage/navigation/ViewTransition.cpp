/*
 * Takes a change of views through its steps. `capture` stores the navigator and the outgoing view,
 * `begin` adds the incoming one, prepares an effect and plays it, and `complete` cleans up, tells
 * the listeners and hands control back through `finishChange`. `mInUse` is true from `capture`
 * until `complete` and decides at each step whether there is still something to do. The two
 * functions that create effects return null here, so without a subclass `play` goes straight to
 * `complete`.
 */
#include "stage/navigation/ViewTransition.h"

#include "stage/Animation.h"
#include "stage/Stage.h"
#include "stage/navigation/TabbedNavigator.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {

ViewTransition::ViewTransition() = default;
ViewTransition::~ViewTransition() = default;

// ---- for the navigator

void ViewTransition::capture(ViewNavigator& navigator, std::shared_ptr<View> startView) {
    // Ends the earlier run before its members are overwritten, so that its changes are undone and
    // its navigator gets its `finishChange`.
    if (mInUse) complete();  // by another navigator
    mInUse = true;
    mNavigator = std::static_pointer_cast<ViewNavigator>(navigator.shared_from_this());
    mStartView = std::move(startView);
    captureStartValues();
}

void ViewTransition::begin(std::shared_ptr<View> endView) {
    mEndView = std::move(endView);
    prepareForPlay();
    play();
}

void ViewTransition::drop() {
    // While in use, `complete` will dispatch the event; doing it here too would announce the end
    // twice.
    if (!mInUse) dispatch(base::Event(transitionEnd));
}

// ---- the steps

void ViewTransition::prepareForPlay() { mEffect = movesBars() ? createConsolidatedEffect() : createViewEffect(); }

void ViewTransition::play() {
    dispatch(base::Event(transitionStart));
    // The navigator is looked up after the first dispatch, because a listener may have completed
    // the transition and so cleared it.
    if (auto* above = navigator(); above && above->stage()) above->stage()->dispatch(base::Event(transitionStart));
    if (!mInUse) return;  // a listener has ended it
    if (!mEffect) return complete();
    mEffect->onEnd = [this] { complete(); };
    mEffect->play();
}

void ViewTransition::complete() {
    // Clearing the flag first makes a second call harmless, for example from a listener of the
    // event below.
    if (!std::exchange(mInUse, false)) return;
    // The clean-up, a listener or the navigator may let go of the last other reference. The
    // navigator is locked here because `cleanUp` resets the member.
    const auto keepAlive = shared_from_this();
    const auto above = mNavigator.lock();
    cleanUp();
    dispatch(base::Event(transitionEnd));
    // Comes last, when the members are empty, so the navigator may use this transition again at
    // once.
    if (above) above->finishChange();
}

void ViewTransition::cleanUp() {
    mEffect.reset();
    mChanges.undo();
    mStartView.reset();
    mEndView.reset();
    mNavigator.reset();
}

// ---- what moves

std::unique_ptr<Animation> ViewTransition::createViewEffect() { return nullptr; }
std::unique_ptr<Animation> ViewTransition::createConsolidatedEffect() { return nullptr; }

bool ViewTransition::movesBars() const {
    // With only one view there is nothing to compare, so the bars stay. The tab bar counts only
    // inside a tabbed navigator.
    const auto *from = startView(), *to = endView();
    return from && to &&
           (from->actionBarVisible() != to->actionBarVisible() ||
            from->overlayControls() != to->overlayControls() ||
            (tabbedNavigator() && from->tabBarVisible() != to->tabBarVisible()));
}

// Needs a navigator, so it may be called only between `capture` and the clean-up.
ActionBar* ViewTransition::actionBar() const { return navigator()->actionBar(); }
TabbedNavigator* ViewTransition::tabbedNavigator() const { return navigator()->ancestor<TabbedNavigator>(); }

SkinnableContainer& ViewTransition::targetNavigator() const {
    if (auto* tabbed = tabbedNavigator()) return *tabbed;
    return *navigator();
}

std::shared_ptr<DisplayObject> ViewTransition::addPicture(const Snapshot& snapshot, DisplayObject& layer) {
    auto picture = make<DisplayObject>();
    picture->graphics().image({snapshot.image, {0, 0, snapshot.bounds.width, snapshot.bounds.height}, {}});
    picture->setPosition(layer.globalToLocal(snapshot.position));
    layer.addChild(picture);
    return picture;
}

}  // namespace stage
