/*
 * Keeps the rows in `mRows` sorted by index and holds hidden renderers in `mFree` for reuse. A
 * change of data mostly marks the rows as unmatched; commitProperties() then compares the list
 * with them and keeps each renderer with its item. Under a virtual layout a missing row is made
 * when needElement() asks for it, and updateDisplayList() frees the rows that were not asked for.
 * The owner chooses the factory and fills the renderers, so without one no row is made.
 */
#include "stage/controls/DataGroup.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

#include "stage/controls/LabelItemRenderer.h"

namespace stage {

// ---- RowOwner

Factory RowOwner::rendererFor(const base::ItemRef&) { return factory<LabelItemRenderer>(); }

std::string RowOwner::itemToLabel(const base::ItemRef& item) const {
    return item ? item->get("label").toText() : "";
}

void RowOwner::updateRenderer(ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) {
    // The item goes in last, so an override of setData() already finds the new index, label and
    // selection.
    renderer.setItemIndex(static_cast<int>(index));
    renderer.setLabel(itemToLabel(item));
    renderer.setSelected(isRowSelected(index));
    renderer.setData(item);
}

// ---- DataGroup

DataGroup::~DataGroup() = default;

void DataGroup::setOwner(RowOwner* owner) {
    if (mOwner == owner) return;
    // Runs before `mOwner` changes, because free() reports each row to the owner that filled it.
    dropAll();
    mOwner = owner;
    mMatch = true;
    invalidateProperties();
    invalidateSize();
    invalidateDisplay();
}

void DataGroup::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    if (mData == data) return;
    // The spares go too, so even an item that is in both lists gets a new renderer.
    dropAll();
    mData = std::move(data);
    mChange =
        mData ? mData->subscribe(base::collectionChange, this, &DataGroup::dataChanged) : base::Subscription();
    mMatch = true;
    if (layout()) layout()->elementsChanged();
    invalidateProperties();
    invalidateSize();
    invalidateDisplay();
}

void DataGroup::dataChanged(base::ListEvent& event) {
    // An update changes only fields, so the rows need no matching; it is shown at once in the
    // renderers that exist.
    if (event.change == base::ListChange::update) return updateNow(event.items);
    if (event.change == base::ListChange::reset) dropAll();
    // Without this flag matchRows() would skip the rows whose index stays the same.
    if (event.change == base::ListChange::refresh) mRefresh = true;
    // One that left a moment ago still has its renderer, and comes back with other fields.
    if (event.change == base::ListChange::add) updateNow(event.items);
    mMatch = true;
    if (layout()) layout()->elementsChanged();
    invalidateProperties();
    invalidateSize();
    invalidateDisplay();
}

void DataGroup::updateNow(const std::vector<base::ItemRef>& items) {
    if (!mOwner) return;
    for (auto& item : items) {
        // An item without a renderer is passed over, as bind() reads its fields when it gets one.
        // The index may be that of the last match; matchRows() binds the row again if it has
        // moved.
        auto row = std::ranges::find(mRows, item, &Row::item);
        if (row != mRows.end()) mOwner->updateRenderer(*row->renderer, row->index, item);
    }
}

void DataGroup::refreshRows() {
    // One flag starts the match, the other makes it bind the rows that have not moved.
    mMatch = mRefresh = true;
    invalidateProperties();
}

void DataGroup::styleChanged(std::string_view name) {
    Group::styleChanged(name);
    if (layout()) layout()->elementsChanged();
}

// ---- rows

DataGroup::Rows::const_iterator DataGroup::find(std::size_t index) const {
    // Needs `mRows` in order of index. Gaps are normal under a virtual layout: with rows 3, 4 and
    // 8 a search for 6 stops at 8, hence the second comparison.
    auto place = std::ranges::lower_bound(mRows, index, {}, &Row::index);
    return place != mRows.end() && place->index == index ? place : mRows.end();
}

Component* DataGroup::elementAt(std::size_t index) const {
    auto row = find(index);
    return row == mRows.end() ? nullptr : row->view.get();
}

ItemRenderer* DataGroup::rendererAt(std::size_t index) const {
    auto row = find(index);
    return row == mRows.end() ? nullptr : row->renderer;
}

// Climbs from a nested object to the direct child of this group. An object outside ends at null
// and a spare is not in `mRows`, so both give none.
ItemRenderer* DataGroup::rendererOf(const DisplayObject* object) const {
    while (object && object->parent() != this) object = object->parent();
    auto row = std::ranges::find(mRows, object, [](auto& each) -> const DisplayObject* { return each.view.get(); });
    return object && row != mRows.end() ? row->renderer : nullptr;
}

void DataGroup::bind(Row& row, std::size_t index) {
    row.index = index;
    row.item = mData->at(index);
    mOwner->updateRenderer(*row.renderer, index, row.item);
}

// Needs an owner and a valid index. The caller has to put the returned row into `mRows` at its
// place.
DataGroup::Row DataGroup::makeRow(std::size_t index) {
    const Factory factory = mOwner->rendererFor(mData->at(index));
    Row row;
    // Only a spare of the same factory fits, since the owner may choose a different one for each
    // item.
    auto spare = std::ranges::find(mFree, factory, &Row::factory);
    if (spare != mFree.end()) {
        row = std::move(*spare);
        mFree.erase(spare);
        row.view->setVisible(true);
        row.view->setIncludeInLayout(true);
    } else {
        row.view = factory.make();
        row.renderer = dynamic_cast<ItemRenderer*>(row.view.get());
        row.factory = factory;
        // Thrown before addChild(), so an unfit component never becomes a child.
        if (!row.renderer) throw std::logic_error(row.view->description() + " is no item renderer");
        addChild(row.view);
    }
    row.used = true;
    bind(row, index);
    mOwner->rendererAdded(*row.renderer, index);
    return row;
}

void DataGroup::free(Row row) {
    // The owner is told first, while the row still has its index and the renderer its item.
    if (mOwner) mOwner->rendererRemoved(*row.renderer, row.index);
    row.view->setIncludeInLayout(false);
    row.view->setVisible(false);
    row.item = nullptr;
    mFree.push_back(std::move(row));
}

void DataGroup::dropAll() {
    // Rows pass through free() so that the owner hears of each; after the second loop there is
    // nothing left to reuse.
    for (auto& row : std::exchange(mRows, {})) free(std::move(row));
    for (auto& row : std::exchange(mFree, {})) removeChild(*row.view);
}

Component* DataGroup::needElement(std::size_t index) {
    if (auto known = find(index); known != mRows.end()) {
        mRows[static_cast<std::size_t>(known - mRows.cbegin())].used = true;
        return known->view.get();
    }
    if (!mOwner || index >= elementCount() || !stage()) return nullptr;
    Row row = makeRow(index);
    auto view = row.view;
    // Sized before the layout gets it. `view` is a copy because `row` is moved from in the next
    // step.
    view->validateSize();
    mRows.insert(std::ranges::lower_bound(mRows, index, {}, &Row::index), std::move(row));
    return view.get();
}

void DataGroup::commitProperties() {
    // Without an owner the flag is left set, so the match stays due.
    if (!mOwner || !std::exchange(mMatch, false)) return;
    matchRows();
}

// Each renderer stays with its item, wherever that is now. Without a virtual layout the missing ones are made here.
void DataGroup::matchRows() {
    const bool refresh = std::exchange(mRefresh, false);
    // A multimap, because the same item may be in the list more than once.
    std::unordered_multimap<const base::Item*, Row> known;
    for (auto& row : std::exchange(mRows, {})) known.emplace(row.item.get(), std::move(row));
    const std::size_t count = elementCount();
    Rows rows;
    // A virtual layout needs only the known rows placed, so the loop ends with the last of them.
    // If X is inserted before A and B, X is skipped, A is bound to 1, B to 2, and the rest is not
    // visited.
    for (std::size_t i = 0; i < count && (!isVirtual() || !known.empty()); ++i) {
        auto found = known.find(mData->at(i).get());
        if (found == known.end()) {
            if (!isVirtual()) rows.push_back(makeRow(i));
            continue;
        }
        Row row = std::move(found->second);
        known.erase(found);
        if (row.index != i || refresh) bind(row, i);
        rows.push_back(std::move(row));
    }
    mRows = std::move(rows);
    // What is left belongs to items that are gone; the renderers become spares.
    for (auto& [item, row] : known) free(std::move(row));
}

void DataGroup::updateDisplayList(double width, double height) {
    if (!isVirtual() || !autoLayout()) return Group::updateDisplayList(width, height);
    // needElement() sets the mark again for each row requested during the layout; the loop below
    // frees the others.
    for (auto& row : mRows) row.used = false;
    Group::updateDisplayList(width, height);
    for (std::size_t i = 0; i < mRows.size();) {
        if (mRows[i].used) {
            ++i;
            continue;
        }
        // Taken out of `mRows` before free() calls the owner. `i` stays, as the next row has moved
        // to this place.
        Row row = std::move(mRows[i]);
        mRows.erase(mRows.begin() + static_cast<std::ptrdiff_t>(i));
        free(std::move(row));
    }
}

}  // namespace stage
