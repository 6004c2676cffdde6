#include "net/session/remote/KnownKeys.h"

#include "model/tables/Table.h"

namespace net {

bool KnownKeys::addIfNew(const model::Table& table, std::string_view keyField, const std::string& key) {
    if (table.type() == model::TableType::Offers) return false;  // they are few, and "07" is the same id as "7"

    constexpr std::size_t fewKeys = 64;
    if (mKeys.size() > 2 * table.rowCount() + fewKeys) {  // most are of removed rows
        mKeys.clear();
        for (const auto& row : table.rows().all()) mKeys.insert(row->get(keyField).toText());
    }
    return mKeys.insert(key).second;
}

}  // namespace net
