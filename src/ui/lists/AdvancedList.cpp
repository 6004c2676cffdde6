/*
 * Flattens groups into one list of rows, heads followed by the items of open groups, and keeps
 * that list, the selection and the layout's row heights in step. Setters for groups and heights
 * only store the value and raise a flag; commitProperties does the work with the next pass.
 * Opening or closing a group does not rebuild: expandGroup edits the flat list in place, hands on
 * the heights, validates, corrects the scroll position and then starts the slide, in that order. A
 * plain collection clears all group state, and the layout goes back to measuring by itself.
 */
#include "ui/lists/AdvancedList.h"

#include <algorithm>

#include "stage/Skin.h"
#include "stage/controls/DataGroup.h"
#include "ui/lists/AdvancedListGroupEvent.h"
#include "ui/lists/AdvancedListGroupItemRenderer.h"
#include "ui/lists/AdvancedListLayout.h"
#include "ui/lists/GroupSlide.h"

namespace ui {

namespace {

// Null for an ordinary item; this is how heads and items are told apart in the flat list.
std::shared_ptr<AdvancedListGroup> groupOf(const base::ItemRef& item) {
    return std::dynamic_pointer_cast<AdvancedListGroup>(item);
}

}  // namespace

AdvancedList::AdvancedList() {
    addStyleType("AdvancedList");
    mTap = subscribe(stage::click, this, &AdvancedList::tapped);
}

AdvancedList::~AdvancedList() = default;

// ---- rows

stage::Factory AdvancedList::rendererFor(const base::ItemRef& item) {
    return groupOf(item) ? stage::factory<AdvancedListGroupItemRenderer>() : List::rendererFor(item);
}

std::string AdvancedList::itemToLabel(const base::ItemRef& item) const {
    const auto group = groupOf(item);
    return group ? group->label : List::itemToLabel(item);
}

void AdvancedList::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    mGroups.clear();
    mShownExpanded.clear();
    mFlat = nullptr;
    // A rebuild still pending would run on the emptied groups and replace the new collection with
    // a list without rows.
    mRebuildGroups = mRebuildHeights = false;
    mSlide = nullptr;
    // With the old heights the layout would go on placing the new rows by the sizes of the
    // previous ones.
    if (mLayout) mLayout->clearRowHeights();
    List::setDataProvider(std::move(data));
}

void AdvancedList::setGroups(AdvancedListGroups groups) {
    mGroups = std::move(groups);
    mRebuildGroups = true;
    invalidateProperties();
}

void AdvancedList::setGroupHeight(double height) {
    mGroupHeight = height;
    mRebuildHeights = true;
    invalidateProperties();
}

void AdvancedList::setItemHeight(double height) {
    mItemHeight = height;
    mRebuildHeights = true;
    invalidateProperties();
}

void AdvancedList::commitProperties() {
    List::commitProperties();
    // Groups come first: rebuildRows raises mRebuildHeights itself, so the check after it hands on
    // matching heights in the same pass.
    if (std::exchange(mRebuildGroups, false)) rebuildRows();
    if (std::exchange(mRebuildHeights, false)) handHeights();
}

void AdvancedList::rebuildRows() {
    std::vector<base::ItemRef> rows;
    std::vector<int> checked;
    mShownExpanded.clear();
    for (const auto& group : mGroups) {
        rows.push_back(group);
        mShownExpanded.push_back(group->isExpanded);
        if (!group->isExpanded) continue;
        for (const auto& item : group->items) {
            // The index is taken before the row is added, so it is the row's own: with a head at 0
            // and two items behind it, a checked second item gives 2.
            if (checksAreSelection() && item->get("checked").toBoolean())
                checked.push_back(static_cast<int>(rows.size()));
            rows.push_back(item);
        }
    }
    // Dropping the slide also cancels a start that is still queued, since the queued call holds it
    // weakly.
    mSlide = nullptr;
    mFlat = std::make_shared<base::ObservableList>(std::move(rows));
    // The base version on purpose: the override of this class would clear mGroups and mFlat again.
    List::setDataProvider(mFlat);
    // Only now, as the indices count rows of the new flat list.
    setSelectedIndices(std::move(checked));
    mRebuildHeights = true;
}

void AdvancedList::handHeights() {
    // Nothing is lost if the layout is still missing: attachLayout calls this again once there is
    // one.
    if (!mFlat || !mLayout) return;
    std::vector<double> heights;
    for (const auto& row : mFlat->items()) heights.push_back(groupOf(row) ? mGroupHeight : mItemHeight);
    mLayout->setRowHeights(heights);
}

void AdvancedList::attachLayout(std::shared_ptr<AdvancedListLayout> layout) {
    mLayout = std::move(layout);
    handHeights();
}

// ---- opening and closing groups

void AdvancedList::tapped(stage::PointerEvent& event) {
    auto* row = mDataGroup ? mDataGroup->rendererOf(dynamic_cast<stage::DisplayObject*>(event.target())) : nullptr;
    const auto group = row ? groupOf(row->data()) : nullptr;
    // The new state is worked out when the call runs, not at the tap, so two taps queued one after
    // the other open and close the group again.
    if (group) callLater([this, group] { expandGroup(group, !group->isExpanded, mUseAnimation); });
}

void AdvancedList::expandGroup(const std::shared_ptr<AdvancedListGroup>& group, bool expand, bool animate,
                               bool keepScroll) {
    if (mFlat && std::exchange(mRebuildGroups, false)) {  // the rows still belong to the previous groups
        rebuildRows();
        handHeights();
    }
    // Set even if there are no rows yet; the next rebuildRows reads it.
    group->isExpanded = expand;
    if (!mFlat) return;
    // The head's icon depends on isExpanded, so its row is reported as changed even if no items
    // come or go.
    if (mFlat->indexOf(group) >= 0) mFlat->update({group});
    const auto known = std::ranges::find(mGroups, group) - mGroups.begin();
    // isExpanded is public and may have been changed elsewhere, so the comparison is with what the
    // rows show. Without it a repeated call would insert the same items twice.
    if (known == std::ssize(mGroups) || mShownExpanded[static_cast<std::size_t>(known)] == expand) return;
    mShownExpanded[static_cast<std::size_t>(known)] = expand;

    const auto head = mFlat->indexOf(group);
    if (head >= 0) {
        const auto first = static_cast<std::size_t>(head) + 1;
        mSlide = nullptr;
        if (animate && mLayout && mDataGroup && stage()) {
            const double top = globalToLocal(mDataGroup->localToGlobal({0, mLayout->getItemY(first)})).y;
            // The slide covers all items of the group: three items of height 40 make 120, starting
            // at the lower edge of the head.
            mSlide =
                std::make_shared<GroupSlide>(*this, top, mItemHeight * static_cast<double>(group->items.size()));
        }
        // Read before the rows change; without keepScroll and without a running slide the list
        // goes back to the top.
        const double scroll =
            mDataGroup && (keepScroll || (mSlide && *mSlide)) ? mDataGroup->verticalScrollPosition() : 0;
        if (expand)
            showItems(*group, first);
        else
            hideItems(*group, first);
        // Heights must match the new rows before validateNow, whose result the content height
        // below relies on.
        handHeights();
        validateNow();
        if (mDataGroup) {
            // The old position may now lie past the end: with content of 500 in a view of 300, a
            // position of 260 becomes 200. Content shorter than the view gives 0.
            const double end = std::max(0.0, mDataGroup->contentHeight() - mDataGroup->height());
            mDataGroup->setVerticalScrollPosition(std::min(scroll, end));
        }
        if (mSlide && *mSlide)
            callLater([expand, slide = std::weak_ptr(mSlide)] {  // another group may have been tapped meanwhile
                if (const auto current = slide.lock()) current->play(expand);
            });
    }
    dispatch(AdvancedListGroupEvent(group));
}

void AdvancedList::showItems(const AdvancedListGroup& group, std::size_t at) {
    for (std::size_t i = 0; i < group.items.size(); ++i) mFlat->addAt(group.items[i], at + i);
    if (!checksAreSelection()) return;
    auto selection = selectedIndices();
    for (std::size_t i = 0; i < group.items.size(); ++i) {
        // Items come back selected if their field says so: with `at` 4, a checked third item adds
        // index 6.
        if (group.items[i]->get("checked").toBoolean()) selection.push_back(static_cast<int>(at + i));
    }
    setSelectedIndices(std::move(selection));
}

// Hidden items keep what they were in their field "checked".
void AdvancedList::hideItems(const AdvancedListGroup& group, std::size_t from) {
    // Never reaches past the end of the list, even if the group holds more items than there are
    // rows behind its head.
    const auto count = std::min(group.items.size(), mFlat->length() - from);
    for (std::size_t i = 0; i < count; ++i) {
        const auto item = mFlat->at(from);
        // Asked while the item is still a row; showItems restores the selection from this field
        // later.
        if (checksAreSelection() && item->has("checked"))
            item->set("checked", std::ranges::find(selectedItems(), item) != selectedItems().end());
        // Always the same index, because each removal moves the next item up to it.
        mFlat->removeAt(from);
    }
}

void AdvancedList::commitSelection(const std::vector<int>& indices) {
    const auto data = dataProvider();
    if (data && checksAreSelection()) {
        // Heads have no field "checked" and are passed over. Items of closed groups are not among
        // these rows and keep their value.
        for (std::size_t i = 0; i < data->length(); ++i) {
            const auto& item = data->at(i);
            if (item->has("checked"))
                item->set("checked", std::ranges::find(indices, static_cast<int>(i)) != indices.end());
        }
    }
    List::commitSelection(indices);
}

void AdvancedList::moveToTop(std::size_t index) {
    if (!mLayout || !mDataGroup || !dataProvider() || index >= dataProvider()->length()) return;
    // Row bottom minus view height: a bottom edge at 400 in a view of 300 scrolls to 100. Rows
    // that end within the first 300 give 0.
    mDataGroup->setVerticalScrollPosition(
        std::max(0.0, mLayout->elementBounds(index).bottom() - mDataGroup->height()));
}

// ---- column heads

void AdvancedList::setHasHeader(bool has) {
    mHasHeader = has;
    if (skin()) skin()->invalidateProperties();
}

void AdvancedList::setHeaderLabels(std::vector<std::string> labels) {
    mHeaderLabels = std::move(labels);
    if (mHeader) mHeader->setLabels(mHeaderLabels);
}

void AdvancedList::setHeaderLayout(std::shared_ptr<IListHeaderLayout> layout) {
    mHeaderLayout = std::move(layout);
    if (mHeader) mHeader->setLayout(mHeaderLayout);
}

void AdvancedList::partAdded(const stage::SkinPartBase& part) {
    List::partAdded(part);
    if (!(part == mHeader)) return;
    // Labels and layout may have been set before the header part existed; the setters reach it
    // only from here on.
    mHeader->setStyleRegistry(&mStyleRegistry);
    mHeader->setLabels(mHeaderLabels);
    mHeader->setLayout(mHeaderLayout);
}

}  // namespace ui
