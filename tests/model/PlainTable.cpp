/*
 * Supplies rows and tables simple enough to test the model's table code without trading rules. The
 * field list ties names to getters and setters, and the columns say which numbers have a text and
 * a total. add() fills a row before it enters the table, so hooks and listeners see it complete.
 */
#include "PlainTable.h"

namespace model {

// name and accountId share one member, so a row added as "A" also belongs to account "A".
// undescribed shows the rate but has neither setter nor column.
const RowFields& PlainRow::fields() const {
    static constexpr RowField table[] = {
        field<&PlainRow::name, &PlainRow::setName>("name"),
        field<&PlainRow::name, &PlainRow::setName>("accountId"),
        field<&PlainRow::number, &PlainRow::setNumber>("number"),
        field<&PlainRow::rate, &PlainRow::setRate>("rate"),
        field<&PlainRow::rate>("undescribed"),
        field<&PlainRow::subscribed, &PlainRow::setSubscribed>("subscribed"),
        field<&PlainRow::time, &PlainRow::setTime>("time"),
        field<&PlainRow::master, &PlainRow::setMaster>("master"),
        field<&PlainRow::dependents>("dependents"),
    };
    static const RowFields fields(table);
    return fields;
}

PlainTable::PlainTable(TableType type, TableGroup& group, FXDataModel& model) : Table(type, group, "PLAIN", model) {
    static constexpr ColumnDesc columns[] = {{"number", RowDataType::INTEGER},
                                             {"rate", RowDataType::RATE, {.hasTotal = true}},
                                             {"time", RowDataType::DATETIME}};
    addColumns(columns);
    setKeyField("name");
}

RowRef PlainTable::cloneRow(const RowRef& row, Table& target) const {
    auto copy = target.createRow();
    for (auto& field : row->fields().all()) {
        // The master is a row of the source's model tables, so the copy starts without one instead
        // of holding on to it.
        if (field.name != "master") copy->setObject(field.name, field.get(*row));
    }
    return copy;
}

std::shared_ptr<PlainRow> PlainTable::add(std::string_view name, std::int32_t number, double rate) {
    auto row = std::make_shared<PlainRow>(*this);
    row->setName(name);
    row->setNumber(number);
    row->setRate(rate);
    addRow(row);
    return row;
}

}  // namespace model
