#include "model/order/ClosedPositionsTable.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/account/AccountsTable.h"
#include "model/offer/OffersTable.h"
#include "model/order/SummariesTable.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

constexpr ColumnDesc closedPositionColumns[] = {
    {"tradeId", RowDataType::STRING},
    {"accountName", RowDataType::STRING},
    {"currency", RowDataType::STRING},
    {"amountK", RowDataType::AMOUNTK, {.hasTotal = true}},
    {"sellBuy", RowDataType::STRING},
    {"open", RowDataType::RATE},
    {"close", RowDataType::RATE},
    {"pl", RowDataType::PL, {.hasTotal = true}},
    {"lotPL", RowDataType::PL, {.hasTotal = true}},
    {"visiblePL", RowDataType::PL, {.hasTotal = true}},
    {"grossPL", RowDataType::MONEY, {.hasTotal = true}},
    {"com", RowDataType::MONEY, {.hasTotal = true}},
    {"roll", RowDataType::MONEY, {.hasTotal = true}},
    {"openTime", RowDataType::DATETIME},
    {"closeTime", RowDataType::DATETIME},
    {"valueDate", RowDataType::STRING},
};

std::shared_ptr<ClosedPosition> asClosedPosition(const RowRef& row) {
    return std::static_pointer_cast<ClosedPosition>(row);
}

}  // namespace

ClosedPositionsTable::ClosedPositionsTable(TableGroup& group, FXDataModel& model)
    : Table(TYPE, group, "CLSDTRADE", model) {
    setKeyField("tradeId");
    addColumns(closedPositionColumns);
}

bool ClosedPositionsTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    auto text = [&](std::string_view name) -> const std::string& { return element.attribute(name); };
    auto real = [&](std::string_view name) { return base::lenientNumber(text(name)); };
    auto& position = static_cast<ClosedPosition&>(*row);
    position.setAccountName(text("AccountName"));
    position.setAccountId(text("AccountId"));
    position.setTradeId(text("Ticket"));
    position.setOfferId(base::lenientInt(text("OfferId")));
    position.setOpen(real("OpenRate"));
    position.setClose(real("CloseRate"));
    position.setOpenTime(base::Convertor::parseDateTime(text("OpenTime")));
    position.setCloseTime(base::Convertor::parseDateTime(text("CloseTime")));
    position.setLot(base::lenientInt(text("Lots")));
    position.setSellBuy(text("Side"));
    position.setGrossPL(real("GrossPL"));
    position.setCom(real("Com"));
    position.setRoll(real("Roll"));
    position.setValueDate(text("ValueDate"));
    return true;
}

RowRef ClosedPositionsTable::cloneRow(const RowRef& row, Table& target) const {
    auto source = std::dynamic_pointer_cast<ClosedPosition>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<ClosedPosition>(target);
    copy->copyServerData(*source);
    return copy;
}

std::string ClosedPositionsTable::mapTransportColumnName(std::string_view name) const {
    return std::string(name == "int" ? "roll" : name);
}

void ClosedPositionsTable::addRowImpl(const RowRef& row) {
    Table::addRowImpl(row);
    resizeHistory();
}

void ClosedPositionsTable::onRowAdded(const RowRef& row) {
    auto position = asClosedPosition(row);
    if (auto offers = group().get<OffersTable>(); offers && position->offerId() != 0) {
        if (auto offer = offers->findOffer(position->offerId())) {
            offer->closedTrades().add(position);
            position->setOffer(offer);
        }
    }
    if (auto accounts = group().get<AccountsTable>()) {
        if (auto account = accounts->findAccount(position->accountId()))
            position->setBaseUnitSize(account->baseUnitSize());
    }
    for (auto table : {group().summary(), group().summaryECN()}) {
        if (auto summaries = dynamic_cast<SummariesTable*>(table)) summaries->addClosedTrade(position);
    }
}

void ClosedPositionsTable::onRowChanged(const RowRef& row) { static_cast<ClosedPosition&>(*row).recalc(); }

void ClosedPositionsTable::onRowRemoved(const RowRef& row) {
    auto position = asClosedPosition(row);
    for (auto table : {group().summary(), group().summaryECN()}) {
        if (auto summaries = dynamic_cast<SummariesTable*>(table)) summaries->removeClosedTrade(position);
    }
    if (auto offer = position->offer()) offer->closedTrades().remove(position);
}

void ClosedPositionsTable::resizeHistory() {
    auto limit = static_cast<std::size_t>(std::max(0, dataModel().calculationSettings().historySize()));
    if (limit == 0 || rowCount() <= limit) return;
    std::vector<RowRef> counted;
    for (auto& row : rows().all()) {
        auto& offer = static_cast<const ClosedPosition&>(*row).offer();
        if (offer && offer->subscribed()) counted.push_back(row);
    }
    if (counted.size() <= limit) return;
    // A trade without a close time counts as the oldest.
    std::ranges::stable_sort(counted, {},
                             [](auto& row) { return static_cast<const ClosedPosition&>(*row).closeTime(); });
    counted.resize(counted.size() - limit);
    for (auto& row : counted) removeRow(row);
}

}  // namespace model
