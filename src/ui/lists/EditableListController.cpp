#include "ui/lists/EditableListController.h"

#include <numeric>

#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace ui {

EditableListController::EditableListController(CheckedList& list)
    : mList(std::static_pointer_cast<CheckedList>(list.shared_from_this())) {
    mList->setLabelField("displayName");
}

void EditableListController::initialize() {
    BaseController::initialize();
    setupListControl();
    mItemClick = mList->subscribe(CheckedListItemEvent::EVENT_ITEM_CLICK, [this](CheckedListItemEvent&) {
        if (!mEditMode) mList->dispatch(EditModeEvent(EditModeEvent::EDIT_ITEM, true));
    });
}

void EditableListController::finalize() {
    mItemClick.end();
    BaseController::finalize();
}

void EditableListController::setupListControl() {
    mList->setShowCheckMark(false);
    mList->setShowFlag(true);
    mList->setShowNavigation(true);
    mList->setAllowMultipleSelection(false);
}

void EditableListController::setEditMode(bool editing) {
    mEditMode = editing;
    mList->setShowCheckMark(editing);
    mList->setShowNavigation(!editing);
    // Cleared in multiple selection, where the ticks follow the selection.
    mList->setAllowMultipleSelection(true);
    mList->setSelectedIndex(-1);
    mList->setAllowMultipleSelection(editing);
    mList->validateNow();
}

bool EditableListController::isEmpty() const { return !mList->dataProvider() || mList->dataProvider()->empty(); }
bool EditableListController::isSelectionEmpty() const { return mList->selectedItems().empty(); }
bool EditableListController::hasCheckedItems() const { return mList->hasCheckedItems(); }

void EditableListController::selectAll() {
    if (isEmpty()) return;
    std::vector<int> all(mList->dataProvider()->length());
    std::iota(all.begin(), all.end(), 0);
    mList->setSelectedIndices(std::move(all));
}

std::vector<base::ItemRef> EditableListController::removeCheckedItems() {
    if (isEmpty()) return {};
    const auto rows = mList->dataProvider();
    auto checked = rows->items();
    std::erase_if(checked, [](const base::ItemRef& row) { return !row->get("checked").toBoolean(); });
    for (const auto& row : checked) rows->removeAt(static_cast<std::size_t>(rows->indexOf(row)));
    mList->setSelectedIndex(-1);
    return checked;
}

}  // namespace ui
