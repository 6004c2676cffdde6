// The list of settings and choices: rows with a check mark or an icon, an optional second line, flag and arrow.
//
// Items are read by name: "label", "description", "checked", "isSelectable", "icon" (a style of the list),
// "isFlagged", "showSelection"; each may be missing.
#pragma once

#include <optional>

#include "ui/lists/AdvancedList.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace ui {

class CheckedList : public AdvancedList {
public:
    CheckedList();  // with multiple selection

    bool showCheckMark() const { return mShowCheckMark; }  // else the item's icon
    void setShowCheckMark(bool show) { setShown(mShowCheckMark, show); }
    bool showNavigation() const { return mShowNavigation; }
    void setShowNavigation(bool show) { setShown(mShowNavigation, show); }
    bool showFlag() const { return mShowFlag; }
    void setShowFlag(bool show) { setShown(mShowFlag, show); }

    // The mark shows the selection. Else it shows the item's "checked", and a tap on it changes that; an item
    // without this field has no mark.
    bool checkBySelection() const { return mCheckBySelection; }
    void setCheckBySelection(bool bySelection) { mCheckBySelection = bySelection; }
    bool hasCheckedItems() const;  // among the rows

    void rendererAdded(stage::ItemRenderer& renderer, std::size_t index) override;

protected:
    bool syncCheckWithSelection() const override { return mCheckBySelection; }
    void createChildren() override;
    void itemSelected(int index, bool selected) override;
    void rowPressed(stage::ItemRenderer& row, stage::PointerEvent& press) override;

private:
    struct IconPress {
        base::ItemRef item;
        base::EventType<CheckedListItemEvent> type;  // of the event that a tap there raises
    };
    void iconTapped(const stage::PointerEvent& tap);
    void setShown(bool& flag, bool show);
    stage::StyleValue leftIcon(const base::ItemRef& item) const;
    stage::StyleValue flagIcon(const base::ItemRef& item) const;

    bool mShowCheckMark = true, mShowNavigation = false, mShowFlag = false, mCheckBySelection = true;
    std::optional<IconPress> mIconPress;
    stage::StyleValue mChecked, mUnchecked, mExpand, mFlagNormal, mFlagSelected;
};

}  // namespace ui
