// Drives a list of things that the trader owns: a tap opens a row, ticked rows can be deleted.
//
// Rows are records with "displayName", "checked", optionally "isFlagged" and "isSelectable", and a payload field of
// the subclass, which gives the list its data in `initialize`. Outside edit mode a tap on a row makes the list
// raise a bubbling EditModeEvent::EDIT_ITEM.
#pragma once

#include <memory>
#include <vector>

#include "base/Item.h"
#include "ui/contracts/BaseController.h"

namespace ui {

class CheckedList;

class EditableListController : public BaseController {
public:
    explicit EditableListController(CheckedList& list);

    void initialize() override;
    void finalize() override;

    // In edit mode taps select and deselect rows. Both calls clear the selection.
    void startEditMode() { setEditMode(true); }
    void stopEditMode() { setEditMode(false); }
    bool isEditMode() const { return mEditMode; }

    bool isEmpty() const;
    bool isSelectionEmpty() const;
    bool hasCheckedItems() const;
    virtual void selectAll();

protected:
    virtual void setupListControl();
    CheckedList& list() const { return *mList; }
    // Removes the ticked rows from the list, clears the selection and returns them in list order.
    std::vector<base::ItemRef> removeCheckedItems();

private:
    void setEditMode(bool editing);

    const std::shared_ptr<CheckedList> mList;
    bool mEditMode = false;
    base::Subscription mItemClick;
};

}  // namespace ui
