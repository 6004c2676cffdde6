// The logic of a page with an editable list. It creates a new list controller each time the page is shown, and
// wires those of "editButton", "doneButton" and "selectAllButton" that the view declares.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "base/Subscriptions.h"
#include "mobile/pages/ViewControllerBase.h"

namespace ui {
class EditableListController;
}

namespace mobile {

class EditableListViewControllerBase : public ViewControllerBase {
public:
    using ViewControllerBase::ViewControllerBase;

    void initialize() override;
    void finalize() override;

    bool editModeActive() const;
    void setEditModeActive(
        bool active);  // only while the page is shown; raises EditModeEvent::EDIT_LIST on the view
    bool isEmpty() const;
    bool hasCheckedItems() const;

protected:
    virtual std::shared_ptr<ui::EditableListController> createListController() = 0;

private:
    void onClick(std::string_view buttonId, std::function<void()> action);

    std::shared_ptr<ui::EditableListController> mListController;
    base::Subscriptions mButtons;
};

}  // namespace mobile
