/*
 * Ties a controller to the shared list for one turn: selections go to onSelected, and a changed
 * search to applyFilter.
 */
#include "mobile/feeds/lists/FilteredListController.h"

#include "base/SearchText.h"
#include "stage/Events.h"

namespace mobile {

void FilteredListController::initialize() {
    BaseController::initialize();
    mList.setController(this);
    mSubscriptions += mList.subscribe(stage::change, [this](base::Event&) {
        if (const auto item = mList.selectedItem()) onSelected(item);
    });
}

void FilteredListController::finalize() {
    // Ended first, so that nothing the list reports while it is emptied reaches onSelected.
    mSubscriptions.clear();
    mList.setDataProvider(nullptr);
    mList.setController(nullptr);
    BaseController::finalize();
}

void FilteredListController::setFilterText(std::string_view text) {
    if (text == mFilterText) return;
    mFilterText = base::searchText(text);
    applyFilter();
}

}  // namespace mobile
