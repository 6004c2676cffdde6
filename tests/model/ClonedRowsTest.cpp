/*
 * Clones a row of each listed table into another group and compares the two field by field. Each
 * field with a setter first gets a value that differs from that of a fresh row, so a field
 * forgotten in the copy shows up. Fields that are meant to differ are named for each table and
 * left out.
 */
#include <algorithm>
#include <string_view>
#include <vector>

#include "ModelFixture.h"
#include "model/enums/PegBaseType.h"
#include "model/enums/SymbolSubscriptionType.h"

namespace model {

namespace {

using ClonedRowsTest = ModelFixture;

struct Kind {
    TableType table;
    std::vector<std::string_view> notCopied;  // the next quote, the copy's table or another field sets them
};

// A value that the field doesn't have yet. Dates and references are null at first.
base::Value another(const RowField& field, const Row& untouched, int position) {
    // The two enum fields come first because they need a value of their own type. The position
    // makes the values differ between fields too: a 0 at position 3 becomes 4 as an integer and
    // 3.5 as another number.
    const auto before = field.get(untouched);
    if (field.name == "subscriptionType") return SymbolSubscriptionType::OnlyOffers;
    if (field.name == "pegBaseType") return PegBaseType::Close;
    if (before.isText()) return "text" + std::to_string(position);
    if (before.boolean()) return !*before.boolean();
    if (before.kind() == base::Value::Kind::integer) return before.toInt() + position + 1;
    if (before.isNumber()) return before.toNumber() + position + 0.5;
    return base::CivilTime::of(2026, 3, 9, 7, position);
}

}  // namespace

TEST_F(ClonedRowsTest, aCopyForAnotherGroupHasAllThatTheServerSent) {
    const Kind kinds[] = {
        {TableType::Offers,
         {"baseUnitSize", "sellCondition", "buyCondition", "sellUpDownCondition", "buyUpDownCondition", "EMR",
          "LMR", "defaultSortOrder", "subscribed"}},
        {TableType::Orders, {}},
        {TableType::OpenPositions, {"currency"}},
        {TableType::ClosedPositions, {"baseUnitSize"}},
        {TableType::Accounts, {}},
        {TableType::LeverageProfiles, {}},
    };
    const TableGroup other(TableGroup::TYPE_ACCOUNT, model);
    for (const auto& kind : kinds) {
        auto &table = *model.mainGroup().getTable(kind.table), &target = *other.getTable(kind.table);
        const auto untouched = table.createRow(), row = table.createRow();
        std::vector<RowField> fields;
        // A field without a setter can't be given a value here.
        for (const auto& field : row->fields().all())
            if (field.set && !std::ranges::count(kind.notCopied, field.name)) fields.push_back(field);
        int position = 0;
        for (const auto& field : fields) field.set(*row, another(field, *untouched, ++position));

        // Cloned before either row is in a table, but compared after both were added, so what
        // adding does to the fields is part of the comparison.
        const auto copy = table.cloneRow(row, target);
        table.addRow(row);
        target.addRow(copy);
        for (const auto& field : fields) {
            const auto name = std::string(typeName(kind.table)) + "." + std::string(field.name);
            // Read back from the row, since a setter may store something else than it was given.
            const auto value = field.get(*row), before = field.get(*untouched);
            const bool isReference = value.isNull() || value.object();
            // Tests the test itself: a value equal to the fresh row's would match even if the
            // field were never copied. Nulls and objects are exempt, as another() has only a date
            // for fields that start out null.
            EXPECT_TRUE(isReference || value != before) << name << " needs another value here";
            EXPECT_EQ(field.get(*copy).toText(), value.toText()) << name;
        }
    }
}

}  // namespace model
