/*
 * Fills orders from the server's rows and keeps their links to offer, account, entry order and
 * position up to date. The row handlers refresh the three indexes first, because the searches
 * after them read these, and then bind or unbind. An arriving order looks for its entry, and also
 * for stops and limits that came before it and wait for it. Order groups and summaries hear of an
 * order after its links are set; for a change, fireRowChanged tells them. A table of another type
 * searches for entries, stops and limits in the group's plain table.
 */
#include "model/order/OrdersTable.h"

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/TradingProperties.h"
#include "model/account/AccountsTable.h"
#include "model/offer/OffersTable.h"
#include "model/order/DefaultOrdersFilter.h"
#include "model/order/OCOOrderTable.h"
#include "model/order/OpenPositionsTable.h"
#include "model/order/OrderAccessColumnFilter.h"
#include "model/order/SummariesTable.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

constexpr ColumnDesc orderColumns[] = {
    {"orderId", RowDataType::STRING},
    {"accountName", RowDataType::STRING},
    {"type", RowDataType::STRING},
    {"status", RowDataType::STRING},
    {"currency", RowDataType::STRING},
    {"lot", RowDataType::INTEGER},
    {"amountK", RowDataType::AMOUNTK},
    {"sell", RowDataType::RATE},
    {"buy", RowDataType::RATE},
    {"rate", RowDataType::RATE},
    {"stop", RowDataType::RATE},
    {"stopMove", RowDataType::PL},
    {"limit", RowDataType::RATE},
    {"time", RowDataType::DATETIME},
    {"ocoBulkId", RowDataType::INTEGER},
    {"netQuantityFlag", RowDataType::STRING},
    {"expireDate", RowDataType::DATETIME},
    {"stopOrderId", RowDataType::STRING},
    {"limitOrderId", RowDataType::STRING},
    {"stopPegOffset", RowDataType::PL},
    {"limitPegOffset", RowDataType::PL},
    {"stopPegBaseType", RowDataType::INTEGER},
    {"limitPegBaseType", RowDataType::INTEGER},
};

// The cast is unchecked. It holds because createRow and cloneRow make nothing but Order objects.
OrderRef asOrder(const RowRef& row) { return std::static_pointer_cast<Order>(row); }

// A stop or limit belongs to the entry order that it names, and if it names none, to the one that shares its trade
// id. Two orders without an id have nothing in common.
bool belongsTo(const Order& order, const Order& entry) {
    if (&order == &entry || !order.isInTable() || !entry.isInTable()) return false;
    if (!order.primaryOrderId().empty()) return order.primaryOrderId() == entry.orderId();
    return order.isClosingOrder() && order.isConditional() && !entry.isClosingOrder() && entry.isConditional() &&
           !order.tradeId().empty() && order.tradeId() == entry.tradeId();
}

}  // namespace

// findRow answers searches by the key field from mByOrderId, so the key set here and the field of
// that index must stay the same.
OrdersTable::OrdersTable(TableGroup& group, FXDataModel& model, TableType type)
    : Table(type, group, "ORDER", model) {
    setKeyField("orderId");
    addColumns(orderColumns);
}

RowRef OrdersTable::createRow() { return std::make_shared<Order>(*this); }

bool OrdersTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    auto text = [&](std::string_view name) -> const std::string& { return element.attribute(name); };
    auto integer = [&](std::string_view name) { return base::lenientInt(text(name)); };
    auto real = [&](std::string_view name) { return base::lenientNumber(text(name)); };
    auto& order = static_cast<Order&>(*row);
    order.setOfferId(integer("OfferId"));
    order.setOrderId(text("OrderId"));
    order.setAccountName(text("AccountName"));
    order.setAccountId(text("AccountId"));
    order.setTradeId(text("TradeId"));
    order.setStatusCode(text("Status"));
    order.setTime(base::Convertor::parseDateTime(text("Time")));
    order.setSellBuy(text("Side"));
    order.setStage(text("Stage"));
    order.setSide(integer("MarketSide"));
    order.setLot(integer("Lots"));
    order.setRate(real("Rate"));
    order.setTrailingRate(real("TrailingRate"));
    order.setTrailingMinMove(integer("TrailingStep"));
    order.setOcoBulkId(integer("OCOBulkId"));
    // Rows of this form name no kind of group, because there is only one.
    order.setContingencyType(order.ocoBulkId() == 0 ? ContingencyType::NoContingency : ContingencyType::OCO);
    order.setNetQuantityFlag(text("NetQuantity"));
    // The offset's text decides, not its number: an offset of "0" is still pegged, while an empty
    // one gives Undefined whatever PegBaseType says.
    bool isPegged = !text("PegOffset").empty();
    order.setPegOffset(real("PegOffset"));
    order.setPegBaseType(isPegged ? integer("PegBaseType") : PegBaseType::Undefined);
    if (!text("ExpireDate").empty()) order.setExpireDate(base::Convertor::parseDateTime(text("ExpireDate")));
    return true;
}

// The copy is made for the target table, not for this one. A null row, or one that is no Order,
// gives null.
RowRef OrdersTable::cloneRow(const RowRef& row, Table& target) const {
    auto source = std::dynamic_pointer_cast<Order>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<Order>(target);
    copy->copyServerData(*source);
    return copy;
}

std::string OrdersTable::mapTransportColumnName(std::string_view name) const {
    return std::string(name == "unttrlmove" ? "stopMove" : name);
}

std::shared_ptr<IRowsFilter> OrdersTable::createDefaultFilter() const {
    return std::make_shared<DefaultOrdersFilter>();
}

// Tables of another type keep the base class's filter.
std::shared_ptr<AccessBasedColumnFilter> OrdersTable::createAccessFilter(TradingProperties& properties) const {
    if (type() != TYPE) return Table::createAccessFilter(properties);
    return std::make_shared<OrderAccessColumnFilter>(properties.featureAccess());
}

// The groups and summaries come after the base class has handled the change. A group of tables
// without either of them is fine.
void OrdersTable::fireRowChanged(const RowRef& row) {
    Table::fireRowChanged(row);
    if (auto groups = group().get<OCOOrderTable>()) groups->onOrderRowChanged(asOrder(row));
    tellSummaries(static_cast<Order&>(*row), false);
}

// A non-empty order id goes through the index. Other fields, an empty id and values that are not
// text take the base class's search.
RowRef OrdersTable::findRow(std::string_view field, const base::Value& value) const {
    const bool isKey = field == keyField() && value.isText() && !value.text()->empty();
    return isKey ? mByOrderId.findFirst(*value.text()) : Table::findRow(field, value);
}

// Links the new row in both directions, so that the order of arrival does not matter. If a stop
// with primary order id "7" comes first, bindToEntry finds nothing for it; when order "7" arrives,
// the loop finds the stop by that id and attaches it.
void OrdersTable::onRowAdded(const RowRef& row) {
    updateIndexes(row);
    auto order = asOrder(row);
    if (auto offers = group().get<OffersTable>(); offers && order->offerId() != 0) {
        if (auto offer = offers->findOffer(order->offerId())) {
            offer->orders().add(order);
            order->setOffer(offer);
        }
    }
    if (auto accounts = group().get<AccountsTable>()) {
        if (auto account = accounts->findAccount(order->accountId())) {
            account->orders().add(order);
            order->setAccount(account);
        }
    }
    bindToEntry(order);
    const auto& plain = plainOrders();
    for (const auto& candidates :
         {plain.mByPrimaryOrderId.find(order->orderId()), plain.mByTradeId.find(order->tradeId())}) {
        // The two lists may share a row. Once attached it has an opening order, so the second list
        // skips it, and an order that already has an entry is not taken from it.
        for (const auto& other : candidates) {
            if (belongsTo(static_cast<Order&>(*other), *order) && !asOrder(other)->openingOrder())
                attach(asOrder(other), order);
        }
    }
    bindToPosition(order);
    if (auto groups = group().get<OCOOrderTable>()) groups->onOrderRowAdded(order);
    tellSummaries(*order, false);
}

// The ids may have changed, so the indexes are refreshed first. The order's own figures are
// recalculated before its entry or position derives stop and limit rates from them.
void OrdersTable::onRowChanged(const RowRef& row) {
    updateIndexes(row);
    auto order = asOrder(row);
    order->recalc();
    if (auto entry = order->openingOrder()) entry->updateStopLimitRates();
    if (auto trade = order->trade()) {
        // With the same trade id the position only needs new rates. With another one the old link
        // must go first, because bindToPosition skips an order that still has a trade.
        if (trade->tradeId() == order->tradeId())
            trade->updateStopLimitRates();
        else
            trade->removeClosingOrder(order);
    }
    bindToPosition(order);
}

// Undoes the links made in onRowAdded, then tells the groups and summaries.
void OrdersTable::onRowRemoved(const RowRef& row) {
    updateIndexes(row);
    auto order = asOrder(row);
    if (auto offer = order->offer()) offer->orders().remove(order);
    if (auto account = order->account()) account->orders().remove(order);
    detach(order);
    // Iterates over a copy, because detach takes the order out of the list. Each stop or limit
    // then looks for another entry, for example one with the same trade id; belongsTo turns down
    // rows that are not in the table.
    for (auto& closing : std::vector(order->closingOrders().all())) {
        detach(asOrder(closing));
        bindToEntry(asOrder(closing));
    }
    if (auto trade = order->trade()) trade->removeClosingOrder(order);
    if (auto groups = group().get<OCOOrderTable>()) groups->onOrderRowRemoved(order);
    tellSummaries(*order, true);
}

// A table of another type relies on its group having the plain one.
const OrdersTable& OrdersTable::plainOrders() const { return type() == TYPE ? *this : *group().get<OrdersTable>(); }

void OrdersTable::updateIndexes(const RowRef& row) {
    for (auto* index : {&mByOrderId, &mByTradeId, &mByPrimaryOrderId}) index->update(row);
}

// Sets both ends of the link before the entry works out its stop and limit rates, which depend on
// its closing orders.
void OrdersTable::attach(const OrderRef& order, const OrderRef& entry) {
    entry->closingOrders().add(order);
    order->setOpeningOrder(entry);
    entry->updateStopLimitRates();
}

// The local entry pointer is still needed after the order's own link is cleared. An order without
// an entry is left as it is.
void OrdersTable::detach(const OrderRef& order) {
    auto entry = order->openingOrder();
    if (!entry) return;
    entry->closingOrders().remove(order);
    order->setOpeningOrder(nullptr);
    entry->updateStopLimitRates();
}

// A named entry is searched by order id, otherwise candidates come from the shared trade id. The
// first one that belongsTo accepts wins, and an existing link is kept. With no match the order
// stays unbound until onRowAdded sees its entry.
void OrdersTable::bindToEntry(const OrderRef& order) {
    if (order->openingOrder()) return;
    const auto& primaryId = order->primaryOrderId();
    const auto& plain = plainOrders();
    for (const auto& row :
         primaryId.empty() ? plain.mByTradeId.find(order->tradeId()) : plain.mByOrderId.find(primaryId)) {
        if (belongsTo(*order, static_cast<Order&>(*row))) return attach(order, asOrder(row));
    }
}

// Does nothing for an order that is already bound or whose position has not arrived.
void OrdersTable::bindToPosition(const OrderRef& order) {
    auto positions = group().get<OpenPositionsTable>();
    if (!positions || !order->isInTable() || !order->isClosingOrder() || order->trade()) return;
    if (auto position = positions->findPosition(order->tradeId())) position->addClosingOrder(order);
}

// Orders without the net quantity flag cannot be a summary's stop or limit, so they are dropped
// here, before the search for a summary.
void OrdersTable::tellSummaries(const Order& order, bool isRemoved) {
    if (!order.isNetQuantity()) return;
    if (auto summaries = group().get<SummariesTable>()) summaries->onNetOrderChanged(order, isRemoved);
}

}  // namespace model
