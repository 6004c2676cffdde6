/*
 * Finds the row by its address, then the field by its name, and asks the model where the second
 * step finds nothing.
 */
#include "mobile/tables/RowValuesCache.h"

#include "model/rows/Row.h"

namespace mobile {

std::string RowValuesCache::getRowId(const model::Row& row) const { return row.getObject(mIdField).toText(); }

const base::Value& RowValuesCache::getValue(const model::Row& row, std::string_view field) {
    auto& values = mValues[&row];
    // A fresh entry has an empty weak pointer, which counts as expired too, so this also sets up
    // rows seen for the first time.
    if (values.row.expired()) values = {row.weak_from_this(), {}};  // a new row, perhaps where a removed one was
    const auto [value, isNew] = values.byField.try_emplace(std::string(field));
    if (isNew) value->second = row.getObject(field);
    return value->second;
}

double RowValuesCache::getNumber(const model::Row& row, std::string_view field) {
    const auto& value = getValue(row, field);
    const auto* time = value.time();
    return time ? static_cast<double>(time->milliseconds()) : value.toNumber();
}

}  // namespace mobile
