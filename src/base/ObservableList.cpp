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

std::ptrdiff_t ObservableList::indexOf(const Item* item) const {
    auto found = std::ranges::find(mShown, item, &ItemRef::get);
    return found == mShown.end() ? -1 : found - mShown.begin();
}

void ObservableList::add(ItemRef item) { addAt(std::move(item), mShown.size()); }

void ObservableList::addAt(ItemRef item, std::size_t index) {
    index = std::min(index, mShown.size());
    // In the unfiltered list it is inserted before the item that it is displayed before.
    auto before = index < mShown.size() ? std::ranges::find(mAll, mShown[index]) : mAll.end();
    mAll.insert(before, item);
    if (mFilter && !mFilter(item)) return;
    auto place = mLess ? std::upper_bound(mShown.begin(), mShown.end(), item, mLess)
                       : mShown.begin() + static_cast<std::ptrdiff_t>(index);
    const auto position = place - mShown.begin();
    mShown.insert(place, item);
    notify(ListChange::add, position, {std::move(item)});
}

bool ObservableList::remove(const ItemRef& item) {
    const auto kept = item;  // the argument may be an element of the list
    auto found = std::ranges::find(mAll, kept);
    if (found == mAll.end()) return false;
    mAll.erase(found);
    if (const auto position = indexOf(kept); position >= 0) {
        mShown.erase(mShown.begin() + position);
        notify(ListChange::remove, position, {kept});
    }
    return true;
}

void ObservableList::replaceAt(std::size_t index, ItemRef item) {
    auto& shown = mShown.at(index);
    *std::ranges::find(mAll, shown) = item;
    shown = item;
    notify(ListChange::replace, static_cast<std::ptrdiff_t>(index), {std::move(item)});
}

void ObservableList::move(std::size_t from, std::size_t to) {
    auto item = mShown.at(from);
    if (from == to || to >= mShown.size()) return;
    const auto neighbour = std::ranges::find(mAll, mShown[to]);
    const auto own = std::ranges::find(mAll, item);
    if (own < neighbour)
        std::rotate(own, own + 1, neighbour + 1);
    else
        std::rotate(neighbour, own, own + 1);
    mShown.erase(mShown.begin() + static_cast<std::ptrdiff_t>(from));
    mShown.insert(mShown.begin() + static_cast<std::ptrdiff_t>(to), item);
    dispatch(ListEvent(ListChange::move, static_cast<std::ptrdiff_t>(to), {std::move(item)},
                       static_cast<std::ptrdiff_t>(from)));
}

void ObservableList::setItems(std::vector<ItemRef> items) {
    mAll = std::move(items);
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
    mShown.clear();
    std::ranges::copy_if(mAll, std::back_inserter(mShown),
                         [this](auto& item) { return !mFilter || mFilter(item); });
    if (mLess) std::ranges::stable_sort(mShown, mLess);
}

}  // namespace base
