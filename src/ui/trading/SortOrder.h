// The trader's own order of some items. Only what differs from the items' default order is remembered.
//
//     "EUR/USD=3,XAU/USD=1,"
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <unordered_map>

#include "base/Item.h"

namespace ui {

class SortOrder {
public:
    virtual ~SortOrder() = default;

    int compare(const base::ItemRef& a, const base::ItemRef& b);  // -1, 0 or 1; items without a place come last
    std::int32_t getSortIndex(const base::ItemRef& item);
    void setSortIndex(const base::ItemRef& item, std::int32_t index);
    void reset();

    std::string saveToString() const;
    void loadFromString(std::string_view text);  // call it on a new object; invalid entries are skipped

protected:
    virtual std::string getKey(const base::ItemRef& item) const = 0;
    virtual std::int32_t getDefaultSortIndex(const base::ItemRef&) const { return -1; }
    virtual std::int32_t getAlternativeSortOrder(const base::ItemRef& item) {
        return getSortIndex(item);
    }  // breaks ties

private:
    std::int32_t findSortIndex(const base::ItemRef& item);

    std::map<std::string, std::int32_t, std::less<>> mStored;
    std::unordered_map<base::ItemRef, std::int32_t> mKnown;
};

}  // namespace ui
