/*
 * Keeps one summary row per offer id in step with the open positions. addTrade finds or creates
 * the row and links it with the position; removeTrade undoes this and drops the row once it is
 * empty. Changes of net orders arrive through onNetOrderChanged and update the stop and limit of
 * an existing summary, while a new summary looks for its own when it gets its offer id.
 */
#include "model/order/SummariesTable.h"

#include "model/offer/Offer.h"
#include "model/order/OpenPosition.h"
#include "model/order/Order.h"

namespace model {

namespace {

// The columns with hasTotal are those that Summary::recalcTotal adds up; a new one needs a line
// there too. Average and closing rates have no total.
constexpr ColumnDesc summaryColumns[] = {
    {"offerId", RowDataType::INTEGER},
    {"currency", RowDataType::STRING},
    {"plSell", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"amountKSell", RowDataType::AMOUNTK, {.hasTotal = true}},
    {"avgSell", RowDataType::RATE},
    {"closeBuy", RowDataType::RATE, {.isLive = true}},
    {"closeSell", RowDataType::RATE, {.isLive = true}},
    {"avgBuy", RowDataType::RATE},
    {"amountKBuy", RowDataType::AMOUNTK, {.hasTotal = true}},
    {"plBuy", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"amountK", RowDataType::AMOUNTK, {.hasTotal = true}},
    {"grossPL", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"netPL", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"netStop", RowDataType::RATE},
    {"netLimit", RowDataType::RATE},
    {"netStopMove", RowDataType::PL},
    // Nobody shows these as texts.
    {"plSellPips", RowDataType::STRING, {.isLive = true}},
    {"plBuyPips", RowDataType::STRING, {.isLive = true}},
};

}  // namespace

SummariesTable::SummariesTable(TableGroup& group, FXDataModel& model, TableType type)
    : Table(type, group, "SUMM", model) {
    setKeyField("currency");
    addColumns(summaryColumns);
}

std::shared_ptr<Summary> SummariesTable::findSummary(std::int32_t offerId) const {
    for (auto& row : rows().all()) {
        auto summary = std::static_pointer_cast<Summary>(row);
        if (summary->offerId() == offerId) return summary;
    }
    return nullptr;
}

// The search comes before the suspension, and each suspendUpdates needs its resumeUpdates;
// addSummary nests a pair of its own inside this one.
std::shared_ptr<Summary> SummariesTable::addTrade(const std::shared_ptr<OpenPosition>& position) {
    auto summary = findSummary(position->offerId());
    tableRows().suspendUpdates();
    if (!summary) summary = addSummary(position->offerId(), position->offer());
    position->attachSummary(summary);
    summary->addTrade(position);
    tableRows().resumeUpdates();
    return summary;
}

// Works on a copy of the position's list, because detachSummary changes it. The list may hold
// summaries of other tables, which are left to those tables.
void SummariesTable::removeTrade(const std::shared_ptr<OpenPosition>& position) {
    for (auto& summary : std::vector(position->summaries())) {
        if (&summary->table() != this) continue;
        tableRows().suspendUpdates();
        summary->removeTrade(position);
        position->detachSummary(summary);
        removeIfEmpty(summary);
        tableRows().resumeUpdates();
    }
}

// isEmpty is virtual, so a derived summary can stay without open positions. The offer lets go of
// the row before the table does.
void SummariesTable::removeIfEmpty(const std::shared_ptr<Summary>& summary) {
    if (!summary->isEmpty()) return;
    if (auto offer = summary->offer()) offer->summaries().remove(summary);
    removeRow(summary);
}

// Setting the id makes the summary look for its net stop and limit, and setting the offer
// calculates and announces its figures. Without an offer only the id is set.
std::shared_ptr<Summary> SummariesTable::addSummary(std::int32_t offerId, const std::shared_ptr<Offer>& offer) {
    tableRows().suspendUpdates();
    auto summary = std::static_pointer_cast<Summary>(createRow());
    addRow(summary);
    summary->setOfferId(offerId);
    if (offer) {
        offer->summaries().add(summary);
        summary->setOffer(offer);
    }
    tableRows().resumeUpdates();
    return summary;
}

void SummariesTable::onNetOrderChanged(const Order& order, bool isRemoved) {
    auto summary = findSummary(order.offerId());
    if (!summary) return;
    // The order may have been a net stop or limit and be none any more, as when it executes.
    bool wasStop = summary->netStopOrderId() == order.orderId();
    // Compares ids because the summary keeps copies of an order's figures, not the order itself.
    bool wasLimit = summary->netLimitOrderId() == order.orderId();
    bool isStop = !isRemoved && summary->isNetStopOrder(order);
    bool isLimit = !isRemoved && summary->isNetLimitOrder(order);
    if (!wasStop && !wasLimit && !isStop && !isLimit) return;
    // Clearing comes before the new search, because discoverNetStopLimit only sets what it finds.
    // If stop "5" executes, wasStop is true and isStop false: its rate is cleared, then another
    // net stop may take its place.
    if (wasStop && !isStop) summary->setNetStopOrder(nullptr);
    if (wasLimit && !isLimit) summary->setNetLimitOrder(nullptr);
    if (isStop)
        summary->setNetStopOrder(&order);
    else if (isLimit)
        summary->setNetLimitOrder(&order);
    else
        summary->discoverNetStopLimit();  // another account may have one too
    summary->fireRowChanged();
}

}  // namespace model
