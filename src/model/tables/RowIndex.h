// Finds the rows of a table by the text of one field without searching the whole table. The table reports each
// added, changed and removed row.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "model/rows/Row.h"

namespace model {

class RowIndex {
public:
    explicit RowIndex(std::string_view field) : mField(field) {}

    void update(const RowRef& row);  // after any of the three
    // In the order of the table; none for an empty key.
    std::vector<RowRef> find(std::string_view key) const;
    RowRef findFirst(std::string_view key) const;

private:
    struct Place {
        std::string key;
        std::uint64_t sequence;
    };

    void unlist(const Place& place);

    const std::string mField;
    std::unordered_map<const Row*, Place> mPlaces;
    std::unordered_map<std::string, std::map<std::uint64_t, std::weak_ptr<Row>>> mRowsByKey;
    std::uint64_t mNextSequence = 0;
};

}  // namespace model
