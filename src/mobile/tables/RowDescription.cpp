#include "mobile/tables/RowDescription.h"

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/ListFormats.h"
#include "model/tables/Table.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

using config::ViewResourceId;

std::string symbolOf(const model::Row& row) { return row.getString("currency"); }

std::string describeRow(const model::Row& row) {
    const auto amounts = ListFormats::chosen().amounts;
    const auto side = row.getBoolean("isBuy") ? ViewResourceId::LbListBuy : ViewResourceId::LbListSell;
    const auto amount = amounts ? amounts->formatAmountK(row, row.getNumber("amountK")) : "";
    return base::localizedText(side) + ", " + std::string(base::StringUtils::trim(amount)) + ", " + symbolOf(row);
}

std::string describeWithId(const model::Row& row) {
    const bool isOrder = row.table().type() == model::TableType::Orders;
    return describeRow(row) + ", " + row.getString(isOrder ? "orderId" : "tradeId");
}

}  // namespace mobile
