#include "stage/navigation/View.h"

#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {

View::View() {
    addStyleType("View");
    // After all others, so that its call comes behind theirs.
    constexpr int last = -1000;
    keep(subscribe(removedFromStage, this, &View::keepNavigator, {.priority = last}));
}

void View::keepNavigator(base::Event&) {
    if (stage()) callLater([navigator = mNavigator.lock()] {});
}

DisplayObject* View::eventParent() const { return parent() ? parent() : navigator(); }

void View::controlsChanged() {
    if (auto* above = navigator(); above && above->activeView() == this) above->controlsChanged();
}

}  // namespace stage
