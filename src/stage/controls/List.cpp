/*
 * Holds the selection as indices and, in parallel, as items, and supplies the rows of its data
 * group. A press arms the item under it; a release on the same item builds the new selection,
 * passes it to commitSelection() and dispatches `change`. Selections set by code go through
 * setSelectedIndices() to the same commit, which dispatches `valueCommit`. When the data changes,
 * the indices are found again from the items.
 */
#include "stage/controls/List.h"

#include <algorithm>

#include "stage/controls/LabelItemRenderer.h"
#include "stage/layouts/VerticalLayout.h"

namespace stage {

List::List() : mItemRenderer(factory<LabelItemRenderer>()) {
    addStyleType("List");
    mPress = subscribe(mouseDown, this, &List::press);
    mRelease = subscribe(mouseUp, this, &List::release);
}

List::~List() {
    // The group keeps a plain pointer to its owner and may outlive the list.
    if (mDataGroup) mDataGroup->setOwner(nullptr);
}

// ---- data and rows

void List::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    if (mData == data) return;
    mData = std::move(data);
    // Cleared without an event. Indices and items always change together, as they describe the
    // same selection.
    mSelected.clear();
    mSelectedItems.clear();
    mArmed = nullptr;
    // The selection is updated before the rows are notified of a change, so that they can ask for it.
    mChange = mData ? mData->subscribe(base::collectionChange, this, &List::dataChanged, {.priority = 1})
                    : base::Subscription();
    if (mDataGroup) mDataGroup->setDataProvider(mData);
    // Comes last, so the waiting indices are checked against the new data and the rows already
    // have their list.
    if (mData && !mWaitingSelection.empty()) setSelectedIndices(std::exchange(mWaitingSelection, {}));
}

void List::setItemRenderer(Factory factory) {
    if (mItemRenderer == factory) return;
    mItemRenderer = factory;
    if (!mDataGroup) return;
    // setOwner() ignores an owner it already has, so it must be unset in between.
    mDataGroup->setOwner(nullptr);  // all rows anew
    mDataGroup->setOwner(this);
}

void List::setLabelField(std::string field) {
    mLabelField = std::move(field);
    refreshLabels();
}

void List::setLabelFunction(LabelFunction function) {
    mLabelFunction = std::move(function);
    refreshLabels();
}

void List::refreshLabels() {
    if (mDataGroup) mDataGroup->refreshRows();
}

void List::setUseVirtualLayout(bool use) {
    mVirtual = use;
    if (mDataGroup && mDataGroup->layout()) mDataGroup->layout()->setUseVirtualLayout(use);
    // Starts a match, which makes the missing rows when the layout is no longer virtual.
    refreshLabels();
}

Factory List::rendererFor(const base::ItemRef&) { return mItemRenderer; }

std::string List::itemToLabel(const base::ItemRef& item) const {
    if (mLabelFunction) return mLabelFunction(item);
    return item ? item->get(mLabelField).toText() : "";
}

bool List::isRowSelected(std::size_t index) const {
    return std::ranges::find(mSelected, static_cast<int>(index)) != mSelected.end();
}

ItemRenderer* List::rendererAt(std::size_t index) const {
    return mDataGroup ? mDataGroup->rendererAt(index) : nullptr;
}

void List::ensureIndexIsVisible(std::size_t index) {
    auto* rows = mDataGroup ? mDataGroup->layoutAs<VerticalLayout>() : nullptr;
    // Does nothing without a vertical layout or for an index beyond the data.
    if (!rows || !mData || index >= mData->length()) return;
    const Rect row = rows->elementBounds(index), view = mDataGroup->scrollRect();
    // In a view from 100 to 300, a row from 60 to 104 scrolls to 60, and one from 280 to 324 to
    // 324 - 200 = 124. A row fully in view moves nothing.
    if (row.y < view.y)
        mDataGroup->setVerticalScrollPosition(row.y);
    else if (row.bottom() > view.bottom())
        mDataGroup->setVerticalScrollPosition(std::max(0.0, row.bottom() - view.height));
}

void List::partAdded(const SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (!(part == mDataGroup)) return;
    // The skin may arrive after the properties were set, so the group receives them here.
    if (mDataGroup->layout()) mDataGroup->layout()->setUseVirtualLayout(mVirtual);
    mDataGroup->setOwner(this);
    mDataGroup->setDataProvider(mData);
}

void List::partRemoved(const SkinPartBase& part) {
    SkinnableComponent::partRemoved(part);
    // Drops the group's rows while this list can still be told of each.
    if (part == mDataGroup) mDataGroup->setOwner(nullptr);
}

// ---- selection

void List::setSelectedIndices(std::vector<int> indices) {
    // Kept unchecked, as there is no length to compare with yet; a later call replaces it.
    if (!mData) {
        mWaitingSelection = std::move(indices);
        return;
    }
    const int count = static_cast<int>(mData->length());
    // Indices out of range are dropped, not refused: with 3 items, {5, 1, -1} becomes {1}.
    std::erase_if(indices, [&](int index) { return index < 0 || index >= count; });
    if (indices != mSelected) commitSelection(indices);
}

void List::setSelectedItem(const base::ItemRef& item) {
    // An item that is not in the list has a negative index and so clears the selection.
    setSelectedIndex(mData && item ? static_cast<int>(mData->indexOf(item)) : -1);
}

void List::commitSelection(const std::vector<int>& indices) {
    // Stored before any row is told, so isRowSelected() already answers with the new state. The
    // indices must be valid, since each is looked up in the data.
    const auto before = std::exchange(mSelected, indices);
    mSelectedItems.clear();
    for (const int index : indices) mSelectedItems.push_back(mData->at(static_cast<std::size_t>(index)));
    const auto holds = [](const std::vector<int>& all, int index) {
        return std::ranges::find(all, index) != all.end();
    };
    // Only differences reach the rows: from {2, 5} to {5, 7}, row 2 is deselected, 7 is selected
    // and 5 is left alone.
    for (const int index : before) {
        if (!holds(indices, index)) itemSelected(index, false);
    }
    for (const int index : std::vector<int>(indices)) {
        if (!holds(before, index)) itemSelected(index, true);
    }
    dispatch(base::Event(valueCommit));
}

void List::itemSelected(int index, bool selected) {
    // A row without a renderer needs no call, because it asks isRowSelected() when it is bound.
    if (auto* row = rendererAt(static_cast<std::size_t>(index))) row->setSelected(selected);
}

// Selected items stay selected wherever they are now; removed ones leave the selection silently.
void List::dataChanged(base::ListEvent& event) {
    // An update moves no item, so the indices remain right.
    if (event.change == base::ListChange::update || mSelectedItems.empty()) return;
    if (event.change == base::ListChange::reset) mSelectedItems.clear();
    mSelected.clear();
    // Rebuilds the indices in the order of the items, which keeps the newest first. If the first
    // item of the list is removed, {4, 1} becomes {3, 0}.
    std::erase_if(mSelectedItems, [&](auto& item) {
        const auto index = mData->indexOf(item);
        if (index >= 0) mSelected.push_back(static_cast<int>(index));
        return index < 0;
    });
}

void List::press(PointerEvent& event) {
    // A press beside the rows must not leave an earlier item armed.
    mArmed = nullptr;
    if (!mDataGroup) return;
    if (auto* row = mDataGroup->rendererOf(dynamic_cast<DisplayObject*>(event.target()))) rowPressed(*row, event);
}

void List::rowPressed(ItemRenderer& row, PointerEvent& press) {
    if (!press.defaultPrevented()) mArmed = row.data();
}

void List::release(PointerEvent& event) {
    // Taken out at once, so one press can select only once.
    const auto armed = std::exchange(mArmed, nullptr);
    if (!armed || !mDataGroup || !mData || event.defaultPrevented()) return;
    auto* row = mDataGroup->rendererOf(dynamic_cast<DisplayObject*>(event.target()));
    const int index = static_cast<int>(mData->indexOf(armed));
    // Compares items, not indices: between press and release the row may have moved, got another
    // item or lost its own from the list.
    if (!row || row->data() != armed || index < 0) return;

    std::vector<int> selected{index};
    if (mMultiple) {
        selected = mSelected;
        // Toggles the row: with {5, 2}, a tap on 7 gives {7, 5, 2} and a tap on 5 gives {2}.
        if (std::erase(selected, index) == 0) selected.insert(selected.begin(), index);
    }
    // A tap on the row that is already the single selection ends here without an event.
    if (selected == mSelected) return;
    // A listener of `valueCommit` may release the last reference, and `change` is dispatched after
    // it.
    const auto keepAlive = shared_from_this();
    commitSelection(selected);
    dispatch(base::Event(change));
}

}  // namespace stage
