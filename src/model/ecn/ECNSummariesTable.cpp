/*
 * Sends executions and closed positions to the net summary of their instrument. addMember creates
 * that summary on demand and removeMember drops it once it is empty; both take the ECNNetSummary
 * method to call as a parameter, so the two kinds of member share one path. Outside day netting
 * neither changes anything.
 */
#include "model/ecn/ECNSummariesTable.h"

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/ecn/ECNNetSummary.h"
#include "model/ecn/ECNOrder.h"
#include "model/ecn/ECNSummaryRowsFilter.h"
#include "model/offer/OffersTable.h"
#include "model/order/ClosedPosition.h"

namespace model {

namespace {

constexpr ColumnDesc ecnSummaryColumns[] = {
    {"plRealized", RowDataType::MONEY}, {"plUnrealized", RowDataType::MONEY, {.isLive = true}},
    {"averageRate", RowDataType::RATE}, {"marketRate", RowDataType::RATE, {.isLive = true}},
    {"com", RowDataType::MONEY},        {"roll", RowDataType::MONEY},
};

}  // namespace

ECNSummariesTable::ECNSummariesTable(TableGroup& group, FXDataModel& model) : SummariesTable(group, model, TYPE) {
    addColumns(ecnSummaryColumns);
}

// addMember and removeMember cast the summaries they find to this type without a check, so the
// table must create no other.
RowRef ECNSummariesTable::createRow() { return std::make_shared<ECNNetSummary>(*this); }

std::shared_ptr<IRowsFilter> ECNSummariesTable::createDefaultFilter() const {
    return std::make_shared<ECNSummaryRowsFilter>();
}

// Updates are suspended so that a new summary and its first member are handled as one change. The
// early return stands before the suspension, which keeps suspend and resume paired.
template <class Member>
void ECNSummariesTable::addMember(const std::shared_ptr<Member>& member, Change<Member> add) {
    if (!dataModel().properties().isDayNettingTrading()) return;
    tableRows().suspendUpdates();
    auto summary = findSummary(member->offerId());
    if (!summary) summary = addSummary(member->offerId(), member->offer());
    (static_cast<ECNNetSummary&>(*summary).*add)(member);
    tableRows().resumeUpdates();
}

// Unlike addMember, this creates no summary when none is found. The emptiness check has to follow
// the removal, and the local reference keeps the summary valid after it has left the table.
template <class Member>
void ECNSummariesTable::removeMember(const std::shared_ptr<Member>& member, Change<Member> remove) {
    const auto summary = findSummary(member->offerId());
    if (!summary || !dataModel().properties().isDayNettingTrading()) return;
    tableRows().suspendUpdates();
    (static_cast<ECNNetSummary&>(*summary).*remove)(member);
    removeIfEmpty(summary);
    tableRows().resumeUpdates();
}

void ECNSummariesTable::addExecution(const std::shared_ptr<ECNOrder>& order) {
    addMember(order, &ECNNetSummary::addExecution);
}

void ECNSummariesTable::removeExecution(const std::shared_ptr<ECNOrder>& order) {
    removeMember(order, &ECNNetSummary::removeExecution);
}

void ECNSummariesTable::addClosedTrade(const std::shared_ptr<ClosedPosition>& position) {
    addMember(position, &ECNNetSummary::addClosedPosition);
}

void ECNSummariesTable::removeClosedTrade(const std::shared_ptr<ClosedPosition>& position) {
    removeMember(position, &ECNNetSummary::removeClosedPosition);
}

// A summary that already exists is left as it is. A symbol without an offer gets a summary with
// offer id 0 and no offer. The group must contain an offers table, as the result is used
// unchecked.
void ECNSummariesTable::zeroOutPosition(std::string_view symbol) {
    if (findRow("currency", symbol)) return;
    const auto offer = group().get<OffersTable>()->findOffer(symbol);
    addSummary(offer ? offer->offerId() : 0, offer);
}

}  // namespace model
