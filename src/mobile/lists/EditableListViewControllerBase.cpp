/*
 * Connects the page's buttons with a list controller that lives from initialize() to finalize().
 * The state queries can be called outside that time and then report an empty list that is not
 * being edited. Changing the edit mode needs the controller.
 */
#include "mobile/lists/EditableListViewControllerBase.h"

#include <utility>

#include "stage/controls/Button.h"
#include "ui/lists/EditModeEvent.h"
#include "ui/lists/EditableListController.h"

namespace mobile {

void EditableListViewControllerBase::initialize() {
    ViewControllerBase::initialize();
    mListController = createListController();
    mListController->initialize();
    onClick("editButton", [this] { setEditModeActive(true); });
    onClick("doneButton", [this] { setEditModeActive(false); });
    onClick("selectAllButton", [this] { mListController->selectAll(); });
}

void EditableListViewControllerBase::onClick(std::string_view buttonId, std::function<void()> action) {
    // A view may leave out any of the buttons, and a missing one is skipped.
    if (auto* button = get<stage::Button>(buttonId))
        mButtons += button->subscribe(stage::click, [action = std::move(action)](base::Event&) { action(); });
}

void EditableListViewControllerBase::finalize() {
    // The buttons go first, since their actions use the controller without a null check.
    mButtons.clear();
    // The member is already null while the controller finalizes, so queries made meanwhile don't
    // reach it.
    if (const auto controller = std::exchange(mListController, nullptr)) controller->finalize();
    ViewControllerBase::finalize();
}

bool EditableListViewControllerBase::editModeActive() const {
    return mListController && mListController->isEditMode();
}
bool EditableListViewControllerBase::isEmpty() const { return !mListController || mListController->isEmpty(); }
bool EditableListViewControllerBase::hasCheckedItems() const {
    return mListController && mListController->hasCheckedItems();
}

void EditableListViewControllerBase::setEditModeActive(bool active) {
    if (active)
        mListController->startEditMode();
    else
        mListController->stopEditMode();
    // Sent after the switch, for both starting and stopping, so that a listener reads the new
    // state from editModeActive().
    view()->dispatch(ui::EditModeEvent(ui::EditModeEvent::EDIT_LIST, true));
}

}  // namespace mobile
