#include "ui/lists/CheckedList.h"

#include <algorithm>

#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace ui {

CheckedList::CheckedList() {
    addStyleType("CheckedList");
    setItemRenderer(stage::factory<CheckedListItemRenderer>());
    setAllowMultipleSelection(true);
}

void CheckedList::createChildren() {
    mChecked = getStyle("iconChecked");
    mUnchecked = getStyle("iconUnchecked");
    mExpand = getStyle("iconExpand");
    mFlagNormal = getStyle("iconFlagNormal");
    mFlagSelected = getStyle("iconFlagSelected");
    AdvancedList::createChildren();
}

void CheckedList::setShown(bool& flag, bool show) {
    if (std::exchange(flag, show) != show && dataProvider()) dataProvider()->refresh();
}

bool CheckedList::hasCheckedItems() const {
    return dataProvider() && std::ranges::any_of(dataProvider()->items(),
                                                 [](const auto& item) { return item->get("checked").toBoolean(); });
}

// ---- icons

stage::StyleValue CheckedList::leftIcon(const base::ItemRef& item) const {
    if (!mShowCheckMark) {
        const auto icon = item->get("icon");
        return icon.hasValue() ? getStyle(icon.toText()) : stage::StyleValue();
    }
    if (item->has("isSelectable") && !item->get("isSelectable").toBoolean()) return {};
    if (!mCheckBySelection && !item->has("checked")) return {};
    const bool checked = mCheckBySelection ? std::ranges::find(selectedItems(), item) != selectedItems().end()
                                           : item->get("checked").toBoolean();
    return checked ? mChecked : mUnchecked;
}

stage::StyleValue CheckedList::flagIcon(const base::ItemRef& item) const {
    return !mShowFlag ? stage::StyleValue() : item->get("isFlagged").toBoolean() ? mFlagSelected : mFlagNormal;
}

void CheckedList::rendererAdded(stage::ItemRenderer& renderer, std::size_t index) {
    AdvancedList::rendererAdded(renderer, index);
    auto* row = dynamic_cast<CheckedListItemRenderer*>(&renderer);
    if (!row) return;
    row->setIconFunction([this](const base::ItemRef& item) { return leftIcon(item); });
    row->setFlagIconFunction([this](const base::ItemRef& item) { return flagIcon(item); });
    row->setNavigationIconFunction(
        [this](const base::ItemRef&) { return mShowNavigation ? mExpand : stage::StyleValue(); });
}

// ---- touches

void CheckedList::itemSelected(int index, bool selected) {
    AdvancedList::itemSelected(index, selected);
    auto* row = dynamic_cast<CheckedListItemRenderer*>(rendererAt(static_cast<std::size_t>(index)));
    if (!row) return;
    row->invalidateProperties();  // another check mark
    if (selected) dispatch(CheckedListItemEvent(CheckedListItemEvent::EVENT_ITEM_CLICK, row->data()));
}

void CheckedList::rowPressed(stage::ItemRenderer& row, stage::PointerEvent& press) {
    auto* checked = dynamic_cast<CheckedListItemRenderer*>(&row);
    if (!checked || press.defaultPrevented()) return AdvancedList::rowPressed(row, press);
    const auto point = checked->globalToLocal(press.point);
    const auto item = checked->data();
    if (checked->isInsideFlagIcon(point)) {
        press.stop();
        dispatch(CheckedListItemEvent(CheckedListItemEvent::EVENT_FLAG_CLICK, item));
    } else if (!mCheckBySelection && checked->isInsideCheckIcon(point)) {
        press.stop();
        item->set("checked", !item->get("checked").toBoolean());
        dataProvider()->update({item});
        dispatch(CheckedListItemEvent(CheckedListItemEvent::EVENT_CHECK_CLICK, item, true));
    } else if (!checked->canChangeSelection()) {
        press.stop();
    } else {
        AdvancedList::rowPressed(row, press);
    }
}

}  // namespace ui
