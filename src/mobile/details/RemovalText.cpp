/*
 * Picks the localized text for a row that is gone by the type of the table it belonged to.
 */
#include "mobile/details/RemovalText.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/tables/Table.h"
#include "ui/dialogs/ExecutionCheck.h"

namespace mobile {

std::string removalText(const model::Row& row) {
    using Text = config::CommonMessageResourceId;
    switch (row.table().type()) {
        case model::TableType::OpenPositions:
            return base::localizedText(Text::MsgTradeClosed);
        case model::TableType::Orders:
            // An order ends by execution or otherwise, and only the row can tell which, so its
            // values must still be readable after its removal.
            return base::localizedText(ui::isExecuted(row) ? "MsgOrderExecuted" : Text::MsgOrderClosed);
        case model::TableType::Summary:
            return base::localizedText(Text::MsgCloseByOpenZeroAmount);
        case model::TableType::Offers:
            return base::localizedText("MsgOrderSymbolGone", {row.getString("currency")});
        default:
            return {};
    }
}

}  // namespace mobile
