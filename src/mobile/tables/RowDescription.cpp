/*
 * Joins side, amount and symbol into one text, and works out the amount of net orders from the
 * open positions. The variants differ in how the amount is written and which side is named, and
 * share `describeWithAmount`. The formatters are fetched anew on each call, so the texts follow
 * the trader's current choice.
 */
#include "mobile/tables/RowDescription.h"

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/ListFormats.h"
#include "model/FXDataModel.h"
#include "model/order/Order.h"
#include "model/tables/Table.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

using config::ViewResourceId;

namespace {

std::string describeWithAmount(const model::Row& row, const std::string& amount, bool isBuy) {
    const auto side = isBuy ? ViewResourceId::LbListBuy : ViewResourceId::LbListSell;
    return base::localizedText(side) + ", " + std::string(base::StringUtils::trim(amount)) + ", " + symbolOf(row);
}

// Works on a copy, so the trader's own formatter keeps its mode.
std::shared_ptr<ui::AmountFormatter> counting(const ui::AmountFormatter& chosen) {
    auto formatter = std::make_shared<ui::AmountFormatter>(chosen);
    formatter->setAmountMode(ui::AmountMode::Lot);
    return formatter;
}

}  // namespace

std::string symbolOf(const model::Row& row) { return row.getString("currency"); }

double amountKOf(const model::Row& row) {
    const auto* order = dynamic_cast<const model::Order*>(&row);
    if (!order || !order->isNetQuantity()) return row.getNumber("amountK");
    double closed = 0;
    for (const auto& position : row.table().dataModel().openPositions()->rows().all()) {
        // Counts positions of the same account and offer on the opposite side: for a net sell
        // order, open buys of 10 and 20 give 30. With no match the result is 0.
        if (position->getString("accountId") == order->accountId() &&
            position->getInt("offerId") == order->offerId() && position->getBoolean("isBuy") != order->isBuy())
            closed += position->getNumber("amountK");
    }
    return closed;
}

std::string amountWithUnit(const model::Row& row) {
    const auto amounts = ListFormats::chosen().amounts;
    return amounts ? amounts->formatWithUnit(row, amountKOf(row)) : "";
}

std::string countAmount(const model::Row& row, double amountK) {
    const auto chosen = ListFormats::chosen().amounts;
    if (!chosen) return {};
    // A copy again: the two formatters are replaced in it, not in the one that the rest of the
    // application uses.
    auto amounts = *chosen;
    amounts.setForexFormatter(counting(*chosen->forexFormatter()));
    amounts.setCFDFormatter(counting(*chosen->CFDFormatter()));
    return amounts.formatAmountK(row, amountK);
}

std::string describeRow(const model::Row& row) {
    const auto amounts = ListFormats::chosen().amounts;
    return describeWithAmount(row, amounts ? amounts->formatAmountK(row, amountKOf(row)) : "",
                              row.getBoolean("isBuy"));
}

std::string describeWithId(const model::Row& row) {
    // Rows of any table but the orders are taken to have a "tradeId".
    const bool isOrder = row.table().type() == model::TableType::Orders;
    return describeRow(row) + ", " + row.getString(isOrder ? "orderId" : "tradeId");
}

std::string describeCounted(const model::Row& row) {
    // Two flags that differ give "buy": a closing sell order is named as a buy, a closing buy
    // order as a sell.
    const bool isBuy = row.getBoolean("isBuy") != row.getBoolean("isClosingOrder");
    return describeWithAmount(row, countAmount(row, amountKOf(row)), isBuy);
}

}  // namespace mobile
