// The items of one level of the option tree, in the order of the descriptor.
#pragma once

#include <cstddef>
#include <memory>
#include <string_view>
#include <vector>

namespace config {

template <class Item>
class OptionTreeChildren {
public:
    std::size_t count() const { return mItems.size(); }
    Item* at(std::size_t index) const { return index < mItems.size() ? mItems[index].get() : nullptr; }
    Item* byName(std::string_view name) const {  // the first of that name
        for (const auto& item : mItems) {
            if (item->name() == name) return item.get();
        }
        return nullptr;
    }
    void add(std::shared_ptr<Item> item) { mItems.push_back(std::move(item)); }

private:
    std::vector<std::shared_ptr<Item>> mItems;
};

}  // namespace config
