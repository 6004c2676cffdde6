/*
 * Maintains two lists: mAll with all items, and mShown with those left after filter and sort, to
 * which indexes and events refer. Single edits patch both, while setItems and refresh rebuild
 * mShown through arrange. Events go out after both lists are complete, so listeners can read the
 * new state.
 */
#include "base/ObservableList.h"

#include <algorithm>

namespace base {

ListEvent::ListEvent(ListChange change, std::ptrdiff_t position, std::vector<ItemRef> items,
                     std::ptrdiff_t oldPosition)
    : Event(collectionChange),
      change(change),
      position(position),
      items(std::move(items)),
      oldPosition(oldPosition) {}

void ObservableList::add(ItemRef item) { addAt(std::move(item), mShown.size()); }

void ObservableList::addAt(ItemRef item, std::size_t index) {
    auto& all = mAll.all();
    auto& shown = mShown.all();
    index = std::min(index, shown.size());
    // In the unfiltered list it is inserted before the item that it is displayed before.
    auto before = index < shown.size() ? std::ranges::find(all, shown[index]) : all.end();
    all.insert(before, item);
    // A filtered item stays in mAll without an event, and a later refresh can show it.
    if (mFilter && !mFilter(item)) return;
    // The search needs mShown to be in the order of mLess already, so refresh after setting a sort
    // on a filled list. An equal item goes behind its equals.
    auto place = mLess ? std::upper_bound(shown.begin(), shown.end(), item, mLess)
                       : shown.begin() + static_cast<std::ptrdiff_t>(index);
    // Computed before the insertion, which may invalidate the iterator.
    const auto position = place - shown.begin();
    shown.insert(place, item);
    notify(ListChange::add, position, {std::move(item)});
}

bool ObservableList::remove(const ItemRef& item) {
    const auto place = mAll.indexOf(item.get());
    if (place < 0) return false;
    const auto kept = mAll.take(static_cast<std::size_t>(place));  // the argument may be an element of the list
    // Removing a hidden item sends no event, as no shown position changes.
    if (const auto position = indexOf(kept); position >= 0) {
        mShown.take(static_cast<std::size_t>(position));
        notify(ListChange::remove, position, {kept});
    }
    return true;
}

void ObservableList::replaceAt(std::size_t index, ItemRef item) {
    // A bad index throws before anything changes. The old item must be found in mAll before this
    // reference is overwritten; the new one skips filter and sort until refresh.
    auto& shown = mShown.all().at(index);
    *std::ranges::find(mAll.all(), shown) = item;
    shown = item;
    notify(ListChange::replace, static_cast<std::ptrdiff_t>(index), {std::move(item)});
}

void ObservableList::move(std::size_t from, std::size_t to) {
    auto& all = mAll.all();
    auto& shown = mShown.all();
    auto item = shown.at(from);
    if (from == to || to >= shown.size()) return;
    const auto neighbour = std::ranges::find(all, shown[to]);
    const auto own = std::ranges::find(all, item);
    // With A, x, B, C and x hidden, moving A from 0 to 2 gives x, B, C, A: the item lands just
    // behind the neighbour going forward, just before it going back.
    if (own < neighbour)
        std::rotate(own, own + 1, neighbour + 1);
    else
        std::rotate(neighbour, own, own + 1);
    shown.erase(shown.begin() + static_cast<std::ptrdiff_t>(from));
    shown.insert(shown.begin() + static_cast<std::ptrdiff_t>(to), item);
    dispatch(ListEvent(ListChange::move, static_cast<std::ptrdiff_t>(to), {std::move(item)},
                       static_cast<std::ptrdiff_t>(from)));
}

void ObservableList::setItems(std::vector<ItemRef> items) {
    mAll.all() = std::move(items);
    arrange();
    notify(ListChange::reset, 0, {});
}

void ObservableList::update(std::vector<ItemRef> items) {
    if (items.empty()) return;
    const auto position = indexOf(items.front());
    notify(ListChange::update, position, std::move(items));
}

void ObservableList::refresh() {
    arrange();
    notify(ListChange::refresh, 0, {});
}

void ObservableList::notify(ListChange change, std::ptrdiff_t position, std::vector<ItemRef> items) {
    dispatch(ListEvent(change, position, std::move(items)));
}

void ObservableList::arrange() {
    auto& shown = mShown.all();
    shown.clear();
    std::ranges::copy_if(mAll.all(), std::back_inserter(shown),
                         [this](auto& item) { return !mFilter || mFilter(item); });
    // Stable, so equal items keep their order from mAll at each refresh.
    if (mLess) std::ranges::stable_sort(shown, mLess);
}

}  // namespace base
