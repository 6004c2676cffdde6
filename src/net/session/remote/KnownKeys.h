// Remembers the keys that were inserted into one table, so that a new row needs no search for an older one and a
// snapshot is read in linear time.
#pragma once

#include <string>
#include <string_view>
#include <unordered_set>

namespace model {
class Table;
}

namespace net {

class KnownKeys {
public:
    // Call it for every insert. True means that the table has no row with this key; false means that it may have
    // one.
    bool addIfNew(const model::Table& table, std::string_view keyField, const std::string& key);

private:
    std::unordered_set<std::string> mKeys;  // of all rows of the table, and of some removed ones
};

}  // namespace net
