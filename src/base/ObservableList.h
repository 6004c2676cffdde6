// The list that list controls display: items in order, with an event for each change.
//
// Its owner may set a filter and a sort. Added items respect both; after an item's fields have changed, `refresh`
// applies them again. Items are always compared by identity.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>
#include <vector>

#include "base/DrainableVector.h"
#include "base/EventDispatcher.h"
#include "base/Item.h"

namespace base {

enum class ListChange {
    add,      // items were inserted at `position`
    remove,   // items were removed at `position`
    move,     // the item moved from `oldPosition` to `position`
    replace,  // the item at `position` was replaced
    update,   // fields of `items` changed; `position` is that of the first one, or -1
    refresh,  // the filter or sort was applied again
    reset     // all items were replaced
};

struct ListEvent : Event {
    ListEvent(ListChange change, std::ptrdiff_t position, std::vector<ItemRef> items = {},
              std::ptrdiff_t oldPosition = -1);

    ListChange change;
    std::ptrdiff_t position;
    std::vector<ItemRef> items;
    std::ptrdiff_t oldPosition;
};

inline constexpr EventType<ListEvent> collectionChange{"collectionChange"};

class ObservableList : public EventDispatcher {
public:
    using Filter = std::function<bool(const ItemRef&)>;
    using Less = std::function<bool(const ItemRef&, const ItemRef&)>;

    ObservableList() = default;
    explicit ObservableList(std::vector<ItemRef> items) : mAll(items), mShown(std::move(items)) {}

    std::size_t length() const { return mShown.size(); }
    bool empty() const { return mShown.empty(); }
    const ItemRef& at(std::size_t index) const { return mShown.at(index); }
    const std::vector<ItemRef>& items() const { return mShown.all(); }
    std::ptrdiff_t indexOf(const Item* item) const { return mShown.indexOf(item); }  // -1 where it isn't shown
    std::ptrdiff_t indexOf(const ItemRef& item) const { return indexOf(item.get()); }

    void add(ItemRef item);                       // at its place in the sort, else at the end
    void addAt(ItemRef item, std::size_t index);  // the index is ignored if there is a sort
    bool remove(const ItemRef& item);
    void removeAt(std::size_t index) { remove(ItemRef(mShown.at(index))); }
    void replaceAt(std::size_t index, ItemRef item);
    void move(std::size_t from, std::size_t to);  // only without a sort
    void clear() { setItems({}); }
    void setItems(std::vector<ItemRef> items);  // one "reset"

    // Fields of these items changed; order and filter stay as they are until `refresh`.
    void update(std::vector<ItemRef> items);

    void setFilter(Filter filter) { mFilter = std::move(filter); }  // takes effect at the next addition or refresh
    void setSort(Less less) { mLess = std::move(less); }
    void refresh();

    // Sends a change event about something that is not in the list (a hidden total row, a child row).
    void notify(ListChange change, std::ptrdiff_t position, std::vector<ItemRef> items);

private:
    void arrange();

    DrainableVector<Item> mAll;    // in the order of adding
    DrainableVector<Item> mShown;  // after filter and sort
    Filter mFilter;
    Less mLess;
};

}  // namespace base
