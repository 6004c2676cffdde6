/*
 * Fills the page's list, remembers each pick and passes the change on. The pick lives in the
 * controller, so a page bound later starts with it selected.
 */
#include "mobile/pages/SingleSelectionListViewController.h"

#include "stage/controls/List.h"

namespace mobile {

void SingleSelectionListViewController::initialize() {
    TitledChildViewController::initialize();
    setTitle(mViewTitle);
    // The bound page must have declared a stage::List under this id; the result is not tested.
    auto& list = *get<stage::List>("list");
    list.setDataProvider(mItems);
    list.setSelectedItem(mSelectedItem);
    // Subscribed after the selection is set, so that a change dispatched by the setters above is
    // not reported as a pick.
    mChange = list.subscribe(stage::change, [this, &list](base::Event&) {
        mSelectedItem = list.selectedItem();
        dispatch(base::Event(stage::change));
    });
}

void SingleSelectionListViewController::finalize() {
    // The handler refers to the list directly, so it must end before the base lets go of the view.
    mChange.end();
    TitledChildViewController::finalize();
}

}  // namespace mobile
