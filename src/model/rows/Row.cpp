/*
 * Reads and writes a row's fields when just their names are known. Each read looks the name up in
 * the kind's `fields()`, calls the field's getter for a `base::Value` and narrows that to the
 * wanted type, with a neutral value on a mismatch. Display text also depends on the column's type,
 * which the table supplies, and on the row's own digits. Change notices go through the table,
 * which the row keeps alive.
 */
#include "model/rows/Row.h"

#include <cmath>
#include <stdexcept>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "model/FastRateFormatter.h"
#include "model/rows/RowsCollection.h"
#include "model/tables/Table.h"

namespace model {

namespace {

double numberIn(const base::Value& value) { return value.isNumber() ? value.toNumber() : 0; }

std::optional<base::CivilTime> timeIn(const base::Value& value) {
    auto time = value.time();
    return time ? std::optional(*time) : std::nullopt;
}

// The column type picks the format, not what the value holds: a number in a STRING column gives an
// empty text, and a value that is no number is formatted as 0 in a MONEY column.
std::string displayText(const Row& row, const base::Value& value, RowDataType type) {
    using base::Convertor;
    switch (type) {
        case RowDataType::STRING:
            return value.isText() ? *value.text() : std::string();
        case RowDataType::AMOUNTK:
            return Convertor::formatAmountK(numberIn(value));
        case RowDataType::RATE:
            return FastRateFormatter::format(numberIn(value), row.ratePrecision());
        case RowDataType::MONEY:
            return Convertor::formatMoney(numberIn(value));
        case RowDataType::INTEGER:
            return base::toText(value.isNumber() ? value.toInt() : 0);
        case RowDataType::QUANTITY:
            return Convertor::toPriceString(numberIn(value), row.fractionPipDigits());
        case RowDataType::PL:
            return Convertor::toPriceString(numberIn(value), 1);
        case RowDataType::DATETIME:
            return Convertor::toDateTimeString(timeIn(value));
        case RowDataType::TIME:
            return Convertor::toDateTimeString(timeIn(value), "JJ:NN:SS");
    }
    return {};
}

// A misspelt name would read as 0 or false, which on the screen looks like a figure.
void reportUnknownField([[maybe_unused]] const Row& row, [[maybe_unused]] std::string_view name) {
#ifndef NDEBUG
    throw std::logic_error("the rows of " + std::string(typeName(row.table().type())) + " have no field \"" +
                           std::string(name) + "\"");
#endif
}

}  // namespace

// The aliasing `shared_ptr` points at the collection but shares ownership with the row, so a
// `shared_ptr` must already own the row.
base::Value detail::collectionValue(const Row& row, const RowsCollection& collection) {
    auto owner = std::const_pointer_cast<Row>(row.shared_from_this());
    return std::shared_ptr<RowsCollection>(std::move(owner), const_cast<RowsCollection*>(&collection));
}

Row::Row(Table& table) : mTable(table.shared_from_this()) {}

Row::~Row() = default;

std::string Row::getString(std::string_view name) const {
    auto field = fields().find(name);
    return field ? displayText(*this, field->get(*this), mTable->getFieldType(name)) : std::string();
}

bool Row::getBoolean(std::string_view name) const {
    auto value = getObject(name);
    auto held = value.boolean();
    return held && *held;
}

double Row::getNumber(std::string_view name) const { return numberIn(getObject(name)); }

std::int32_t Row::getInt(std::string_view name) const {
    double number = getNumber(name);
    // The range is lopsided like the type's: -2147483648 passes, 2147483648 gives 0. Infinity
    // fails the range test and NaN the first comparison, so the cast never meets a value it can't
    // hold.
    return number == std::trunc(number) && std::abs(number) <= 2147483648.0 && number != 2147483648.0
               ? static_cast<std::int32_t>(number)
               : 0;
}

std::optional<base::CivilTime> Row::getDate(std::string_view name) const { return timeIn(getObject(name)); }

base::Value Row::getObject(std::string_view name) const {
    auto field = fields().find(name);
    if (!field) reportUnknownField(*this, name);
    return field ? field->get(*this) : base::Value();
}

void Row::setObject(std::string_view name, const base::Value& value) {
    auto field = fields().find(name);
    if (field && field->set) field->set(*this, value);
}

void Row::recalcTotal(const Row&, std::int32_t) {}

bool Row::hasOldPrices() const { return mTable->hasOldPrices(); }

void Row::fireRowChanged() {
    // A setter that runs before the row is in its table, even in a constructor, stops here;
    // `shared_from_this` would throw there, as no `shared_ptr` owns the row yet.
    if (mIsInTable) mTable->fireRowChanged(shared_from_this());
}

}  // namespace model
