/*
 * Finds out whether a row has left the main tables and picks the message for it by the kind of its
 * table. `removalTextIfGone` does the lookup and leaves the wording to `removalText`, which can
 * also be called directly for a row already known to be gone.
 */
#include "ui/dialogs/RemovalText.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "ui/dialogs/ExecutionCheck.h"

namespace ui {

std::string removalText(const model::Row& row) {
    using Text = config::CommonMessageResourceId;
    switch (row.table().type()) {
        case model::TableType::OpenPositions:
            return base::localizedText(Text::MsgTradeClosed);
        case model::TableType::Orders:
            return base::localizedText(isExecuted(row) ? "MsgOrderExecuted" : Text::MsgOrderClosed);
        case model::TableType::Summary:
            return base::localizedText(Text::MsgCloseByOpenZeroAmount);
        case model::TableType::Offers:
            return base::localizedText("MsgOrderSymbolGone", {row.getString("currency")});
        default:
            return {};
    }
}

std::string removalTextIfGone(const model::RowRef& row) {
    if (!row) return {};
    // The tables of a single account end when another one is selected. The main group has the rows of all accounts.
    const auto type = row->table().type();
    const auto& table = *row->table().dataModel().mainGroup().getTable(type);
    const auto& key = table.keyField();
    // Absence counts only in a ready table. In any other status a missing row proves nothing, so
    // the text stays empty.
    const bool isGone = table.status() == model::TableStatus::Ready && !table.findRow(key, row->getObject(key));
    return isGone ? removalText(*row) : "";
}

}  // namespace ui
