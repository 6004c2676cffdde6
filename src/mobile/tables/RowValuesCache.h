// Caches the values by which a list is sorted. Each is read once, so that rows keep their places while values
// change. Closed positions can share an id, so the values belong to the row and not to its id.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "base/Value.h"

namespace model {
class Row;
}

namespace mobile {

class RowValuesCache {
public:
    explicit RowValuesCache(std::string idField) : mIdField(std::move(idField)) {}

    const base::Value& getValue(const model::Row& row, std::string_view field);
    std::string getString(const model::Row& row, std::string_view field) { return getValue(row, field).toText(); }
    double getNumber(const model::Row& row, std::string_view field);  // for a date, its milliseconds
    std::string getRowId(const model::Row& row) const;

private:
    struct RowValues {
        std::weak_ptr<const model::Row> row;
        std::unordered_map<std::string, base::Value> byField;
    };

    const std::string mIdField;
    std::unordered_map<const model::Row*, RowValues> mValues;
};

}  // namespace mobile
