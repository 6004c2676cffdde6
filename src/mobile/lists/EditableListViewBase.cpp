/*
 * Creates the page's list along with its other children and lays it out over the whole page.
 * Derived pages can replace both steps through createList() and layoutListControl().
 */
#include "mobile/lists/EditableListViewBase.h"

namespace mobile {

EditableListViewBase::EditableListViewBase() {
    setActionBarVisible(true);
    setLogoVisible(false);
}

void EditableListViewBase::createChildren() {
    TradingViewBase::createChildren();
    // Done here and not in the constructor, where a derived class's createList() would not be
    // called yet.
    mList = createList();
    declareMember("list", mList.get());
}

std::shared_ptr<ui::CheckedList> EditableListViewBase::createList() {
    auto list = stage::make<ui::CheckedList>();
    list->setId("list");
    list->setStyleName("listIndicatorInstance");
    addChild(list);
    return list;
}

void EditableListViewBase::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    layoutListControl(width, height);
}

void EditableListViewBase::layoutListControl(double width, double height) {
    mList->setLayoutBounds({0, 0, width, height});
}

}  // namespace mobile
