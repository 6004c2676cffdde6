/*
 * Turns server elements into trade rows and ties each row to the objects around it. A row is first
 * filled with plain values; adding it then uses its offer, account and trade ids to find the
 * offer, account and closing orders it belongs with, and reports it to the summaries. Removal
 * takes the same links apart. Both hooks update the trade id index before anything else, because
 * their last step looks a position up by id.
 */
#include "model/order/OpenPositionsTable.h"

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/account/AccountsTable.h"
#include "model/offer/OffersTable.h"
#include "model/order/Order.h"
#include "model/order/OrdersTable.h"
#include "model/order/SummariesTable.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

constexpr ColumnDesc openPositionColumns[] = {
    {"tradeId", RowDataType::STRING},
    {"accountName", RowDataType::STRING},
    {"currency", RowDataType::STRING},
    {"amountK", RowDataType::AMOUNTK, {.hasTotal = true}},
    {"sellBuy", RowDataType::STRING},
    {"open", RowDataType::RATE},
    {"close", RowDataType::RATE, {.isLive = true}},
    {"stop", RowDataType::RATE},
    {"stopMove", RowDataType::PL},
    {"limit", RowDataType::RATE},
    {"pl", RowDataType::PL, {.isLive = true, .hasTotal = true}},
    {"lotPL", RowDataType::PL, {.isLive = true, .hasTotal = true}},
    {"visiblePL", RowDataType::PL, {.isLive = true, .hasTotal = true}},
    {"grossPL", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"roll", RowDataType::MONEY, {.hasTotal = true}},
    {"com", RowDataType::MONEY, {.hasTotal = true}},
    {"time", RowDataType::DATETIME},
    {"valueDate", RowDataType::STRING},
    {"usedMargin", RowDataType::MONEY},
};

// The cast is unchecked, so the row must be an `OpenPosition` or null. Null comes out as null,
// which `findPosition` relies on when the index finds nothing.
std::shared_ptr<OpenPosition> asOpenPosition(const RowRef& row) {
    return std::static_pointer_cast<OpenPosition>(row);
}

}  // namespace

OpenPositionsTable::OpenPositionsTable(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "TRADE", model) {
    setKeyField("tradeId");
    addColumns(openPositionColumns);
}

RowRef OpenPositionsTable::createRow() { return std::make_shared<OpenPosition>(*this); }

bool OpenPositionsTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    auto text = [&](std::string_view name) -> const std::string& { return element.attribute(name); };
    auto real = [&](std::string_view name) { return base::lenientNumber(text(name)); };
    auto& position = static_cast<OpenPosition&>(*row);
    position.setTradeId(text("Ticket"));
    position.setOfferId(base::lenientInt(text("OfferId")));
    position.setAccountName(text("AccountName"));
    position.setAccountId(text("AccountId"));
    position.setRoll(real("Roll"));
    position.setTime(base::Convertor::parseDateTime(text("Time")));
    position.setOpen(real("Open"));
    position.setSellBuy(text("Side"));
    position.setLot(base::lenientInt(text("Lots")));
    position.setCom(real("Com"));
    position.setValueDate(text("ValueDate"));
    return true;
}

// Here the type is checked, and null or a row of another type gives null. The copy belongs to
// `target` and gets no links in this method.
RowRef OpenPositionsTable::cloneRow(const RowRef& row, Table& target) const {
    auto source = std::dynamic_pointer_cast<OpenPosition>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<OpenPosition>(target);
    copy->copyServerData(*source);
    return copy;
}

std::string OpenPositionsTable::mapTransportColumnName(std::string_view name) const {
    return std::string(name == "int" ? "roll" : name == "usedmr" ? "usedMargin" : name);
}

// The index serves only a non-empty text value for the key field; an empty or non-text key goes to
// the base search, as other fields do.
RowRef OpenPositionsTable::findRow(std::string_view field, const base::Value& value) const {
    const bool isKey = field == keyField() && value.isText() && !value.text()->empty();
    return isKey ? mByTradeId.findFirst(*value.text()) : Table::findRow(field, value);
}

std::shared_ptr<OpenPosition> OpenPositionsTable::findPosition(std::string_view tradeId) const {
    return asOpenPosition(mByTradeId.findFirst(tradeId));
}

void OpenPositionsTable::onRowAdded(const RowRef& row) {
    mByTradeId.update(row);
    auto position = asOpenPosition(row);
    // An offer id of 0 means none. A position whose offer or account isn't found stays in the
    // table without that link.
    if (auto offers = group().get<OffersTable>(); offers && position->offerId() != 0) {
        if (auto offer = offers->findOffer(position->offerId())) {
            offer->trades().add(position);
            position->setOffer(offer);
        }
    }
    if (auto accounts = group().get<AccountsTable>()) {
        if (auto account = accounts->findAccount(position->accountId())) {
            account->trades().add(position);
            position->setAccount(account);
        }
    }
    for (auto table : {group().summary(), group().summaryECN()}) {
        if (auto summaries = dynamic_cast<SummariesTable*>(table)) summaries->addTrade(position);
    }
    // If two rows share a trade id, the closing orders go only to the one that the index returns.
    if (findPosition(position->tradeId()) == position) bindClosingOrders(*position);
}

void OpenPositionsTable::bindClosingOrders(OpenPosition& position) {
    const auto* orders = dynamic_cast<const OrdersTable*>(group().orders());
    if (!orders) return;
    for (const auto& row : orders->findOrdersOfTrade(position.tradeId())) {
        if (!position.isInTable()) return;  // a listener may have closed it, or deleted the order, meanwhile
        const auto order = std::static_pointer_cast<Order>(row);
        // An entry order shares its trade id with its stop and limit, so the id alone doesn't
        // prove that an order closes this position.
        if (order->isInTable() && order->isClosingOrder()) position.addClosingOrder(order);
    }
}

void OpenPositionsTable::onRowRemoved(const RowRef& row) {
    mByTradeId.update(row);
    auto position = asOpenPosition(row);
    // The links are read before they are cleared, since they lead to the collections that hold
    // this position.
    if (auto offer = position->offer()) offer->trades().remove(position);
    position->setOffer(nullptr);
    if (auto account = position->account()) account->trades().remove(position);
    position->setAccount(nullptr);
    for (auto table : {group().summary(), group().summaryECN()}) {
        if (auto summaries = dynamic_cast<SummariesTable*>(table)) summaries->removeTrade(position);
    }
    // The orders are released before a remaining row with the same trade id is looked up, so that
    // it can take them over.
    position->releaseClosingOrders();
    if (auto twin = findPosition(position->tradeId())) bindClosingOrders(*twin);
}

}  // namespace model
