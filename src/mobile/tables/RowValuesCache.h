// Caches the values by which a list is sorted. Each is read once, so that rows keep their places while values
// change.
#pragma once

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
    const std::string mIdField;
    std::unordered_map<std::string, std::unordered_map<std::string, base::Value>> mValues;  // by id, by field
};

}  // namespace mobile
