/*
 * Adds a left icon, a flag and a navigation icon to the rows and turns touches on the first two
 * into events. Rows ask for their icons through functions set in rendererAdded, so they see the
 * list's current state. Whether an item is checked comes from the selection or from its field
 * "checked", depending on mCheckBySelection. A touch on an icon takes two steps: rowPressed
 * remembers item and icon, and iconTapped acts on them once the tap is complete.
 */
#include "ui/lists/CheckedList.h"

#include <algorithm>

#include "ui/lists/CheckedListItemRenderer.h"

namespace ui {

CheckedList::CheckedList() {
    addStyleType("CheckedList");
    setItemRenderer(stage::factory<CheckedListItemRenderer>());
    setAllowMultipleSelection(true);
    keep(subscribe(stage::click, [this](stage::PointerEvent& event) { iconTapped(event); }));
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
    // Rows are refreshed only if the flag really changes.
    if (std::exchange(flag, show) != show && dataProvider()) dataProvider()->refresh();
}

bool CheckedList::hasCheckedItems() const {
    return dataProvider() && std::ranges::any_of(dataProvider()->items(),
                                                 [](const auto& item) { return item->get("checked").toBoolean(); });
}

// ---- icons

stage::StyleValue CheckedList::leftIcon(const base::ItemRef& item) const {
    // Without check marks the item's field "icon" holds the name of a style, and that style is the
    // icon.
    if (!mShowCheckMark) {
        const auto icon = item->get("icon");
        return icon.hasValue() ? getStyle(icon.toText()) : stage::StyleValue();
    }
    // An item without this field counts as selectable; only an explicit false hides the mark.
    if (item->has("isSelectable") && !item->get("isSelectable").toBoolean()) return {};
    // If the field decides, an item that lacks it has no state to show and gets no mark.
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
    // Other renderers, such as the heads of groups, have no such icons.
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
    // Without a matching renderer at this index there is nothing to redraw, and no event goes out
    // either.
    if (!row) return;
    row->invalidateProperties();  // another check mark
    // Deselecting a row redraws its mark but reports no click.
    if (selected) dispatch(CheckedListItemEvent(CheckedListItemEvent::EVENT_ITEM_CLICK, row->data()));
}

void CheckedList::rowPressed(stage::ItemRenderer& row, stage::PointerEvent& press) {
    // A press that ended in a scroll leaves its icon behind; it must not count for the next tap.
    mIconPress.reset();
    auto* checked = dynamic_cast<CheckedListItemRenderer*>(&row);
    if (!checked || press.defaultPrevented()) return AdvancedList::rowPressed(row, press);
    const auto point = checked->globalToLocal(press.point);
    if (checked->isInsideFlagIcon(point))
        mIconPress = {checked->data(), CheckedListItemEvent::EVENT_FLAG_CLICK};
    else if (!mCheckBySelection && checked->isInsideCheckIcon(point))
        mIconPress = {checked->data(), CheckedListItemEvent::EVENT_CHECK_CLICK};
    // The base class is not told of a press on an icon, so that does not select the row as well.
    if (mIconPress || !checked->canChangeSelection())
        press.stop();
    else
        AdvancedList::rowPressed(row, press);
}

// Not at the press, or a scroll that begins on a mark would change it.
void CheckedList::iconTapped(const stage::PointerEvent& tap) {
    // Taken out at once, so one press leads to one event at most.
    const auto press = std::exchange(mIconPress, std::nullopt);
    const auto* row =
        mDataGroup ? mDataGroup->rendererOf(dynamic_cast<const stage::DisplayObject*>(tap.target())) : nullptr;
    // The tap counts only on the row where the press began; a row that has been given another item
    // since then does not match.
    if (!press || !row || row->data() != press->item) return;
    const bool isCheck = press->type == CheckedListItemEvent::EVENT_CHECK_CLICK;
    if (isCheck) {
        press->item->set("checked", !press->item->get("checked").toBoolean());
        // The field changes and the row is told before the event, so listeners already read the
        // new value.
        dataProvider()->update({press->item});
    }
    dispatch(CheckedListItemEvent(press->type, press->item, isCheck));
}

}  // namespace ui
