#include "ui/dialogs/RemovalText.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/tables/Table.h"
#include "ui/dialogs/ExecutionCheck.h"
#include "ui/fields/selection/ReloadedRow.h"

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
    const bool isGone = row && row->table().status() == model::TableStatus::Ready && !reloadedRow(*row);
    return isGone ? removalText(*row) : "";
}

}  // namespace ui
