#include "model/offer/OffersTable.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/offer/ConversionChainSearch.h"
#include "model/offer/DefaultOffersFilter.h"
#include "model/offer/ISubscriptionStatusProvider.h"
#include "model/offer/OfferAccessColumnFilter.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

constexpr ColumnDesc offerColumns[] = {
    {"offerId", RowDataType::INTEGER},
    {"time", RowDataType::TIME},
    {"sell", RowDataType::RATE, {.isLive = true}},
    {"buy", RowDataType::RATE, {.isLive = true}},
    {"sellOriginal", RowDataType::RATE, {.isLive = true}},
    {"buyOriginal", RowDataType::RATE, {.isLive = true}},
    {"contractSize", RowDataType::INTEGER},
    {"high", RowDataType::RATE, {.isLive = true}},
    {"low", RowDataType::RATE, {.isLive = true}},
    {"spread", RowDataType::QUANTITY, {.isLive = true}},
    {"spreadDirection", RowDataType::INTEGER, {.isLive = true}},
    {"rollS", RowDataType::MONEY},
    {"rollB", RowDataType::MONEY},
    {"sellAdj", RowDataType::RATE},
    {"buyAdj", RowDataType::RATE},
    {"pipCost", RowDataType::MONEY, {.isLive = true}},
    {"mmr", RowDataType::MONEY},
    {"EMR", RowDataType::MONEY},
    {"LMR", RowDataType::MONEY},
    {"valueDate", RowDataType::STRING},
    {"defaultSortOrder", RowDataType::INTEGER},
    {"subscriptionType", RowDataType::INTEGER},
    {"instrumentType", RowDataType::INTEGER},
    {"contractMultiplier", RowDataType::RATE},
    {"permissionsText", RowDataType::STRING},
    {"condDistStop", RowDataType::INTEGER},
    {"condDistLimit", RowDataType::INTEGER},
    {"condDistStopEntry", RowDataType::INTEGER},
    {"condDistLimitEntry", RowDataType::INTEGER},
    {"maxQuantity", RowDataType::INTEGER},
    {"minQuantity", RowDataType::INTEGER},
    {"tradingStatusFlag", RowDataType::STRING},
    {"instrBaseUnitSize", RowDataType::INTEGER},
};

constexpr struct {
    std::string_view transportName, name;
} offerColumnNames[] = {{"intrs", "rollS"}, {"intrb", "rollB"}, {"bidadj", "sellAdj"}, {"askadj", "buyAdj"}};

bool isUnsubscribed(const Offer& offer, const ISubscriptionStatusProvider* provider) {
    if (provider) return !provider->getSubscriptionStatus(offer);
    return offer.subscriptionType() == SymbolSubscriptionType::Unsubscribed;
}

}  // namespace

OffersTable::OffersTable(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "OFFER", model) {
    setKeyField("currency");
    addColumns(offerColumns);
}

RowRef OffersTable::createRow() { return std::make_shared<Offer>(*this); }

bool OffersTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    const auto integer = [&](std::string_view name) { return base::lenientInt(element.attribute(name)); };
    const auto real = [&](std::string_view name) { return base::lenientNumber(element.attribute(name)); };
    auto& offer = static_cast<Offer&>(*row);
    offer.setCurrency(element.attribute("Symbol"));
    offer.setContractCurrency(element.attribute("ContractCurrency"));
    offer.setBuyTradable(element.attribute("Tradable") == "true");
    offer.setSellTradable(element.attribute("Tradable") == "true");
    offer.setOfferId(integer("BRIXASymId"));
    offer.setFractionDigits(integer("Precision"));
    offer.setPip(real("PointSize"));
    offer.setSell(real("BidPx"));
    offer.setSellUpDownCondition("Default");
    offer.setBuy(real("AskPx"));
    offer.setBuyUpDownCondition("Default");
    offer.setLow(real("LowValue"));
    offer.setHigh(real("HighValue"));
    offer.setContractSize(integer("ContractSize"));
    offer.setTime(dataModel().utcNow());
    offer.setSubscribed(true);
    offer.setRollS(real("SellIntr"));
    offer.setRollB(real("BuyIntr"));
    offer.setSellAdj(real("SellAdj"));
    offer.setBuyAdj(real("BuyAdj"));
    offer.setMmr(real("MMR"));
    offer.setInstrBaseUnitSize(integer("BaseUnitSize"));
    offer.setValueDate(element.attribute("ValueDate"));
    return true;
}

RowRef OffersTable::cloneRow(const RowRef& row, Table& target) const {
    const auto source = std::dynamic_pointer_cast<Offer>(row);
    if (!source) return nullptr;
    auto& offers = static_cast<OffersTable&>(target);
    auto copy = std::make_shared<Offer>(offers);
    copy->copyServerData(*source);
    return copy;
}

std::string OffersTable::mapTransportColumnName(std::string_view name) const {
    const auto* found =
        std::ranges::find(offerColumnNames, name, [](auto& column) { return column.transportName; });
    return std::string(found == std::end(offerColumnNames) ? name : found->name);
}

std::shared_ptr<IRowsFilter> OffersTable::createDefaultFilter() const {
    return std::make_shared<DefaultOffersFilter>();
}

std::shared_ptr<AccessBasedColumnFilter> OffersTable::createAccessFilter(TradingProperties& properties) const {
    return std::make_shared<OfferAccessColumnFilter>(properties);
}

RowRef OffersTable::findRow(std::string_view field, const base::Value& value) const {
    if (field == "currency" && value.isText()) return findOffer(*value.text());
    const double id = field == "offerId" && value.hasValue() ? value.toNumber() : 0;
    if (base::toInt32(id) == id && id != 0) return findOffer(base::toInt32(id));
    return Table::findRow(field, value);
}

OfferRef OffersTable::findOffer(std::int32_t offerId) const {
    return asOffer(mByOfferId.findFirst(base::toText(offerId)));
}

OfferRef OffersTable::findOffer(std::string_view currency) const {
    if (currency.empty()) return asOffer(Table::findRow("currency", ""));
    return asOffer(mByCurrency.findFirst(currency));
}

void OffersTable::updateIndexes(const RowRef& offer) {
    mByOfferId.update(offer);
    mByCurrency.update(offer);
}

void OffersTable::onRowAdded(const RowRef& row) {
    updateIndexes(row);
    initOffer(asOffer(row));
}

void OffersTable::onRowChanged(const RowRef& row) { static_cast<Offer&>(*row).onRowChanged(); }

void OffersTable::onRowRemoved(const RowRef& row) {
    updateIndexes(row);
    for (const auto* collection : {"trades", "closedTrades", "summaries", "orders"}) {
        unbindMasterFromDependent(row, collection, "offer");
    }
    // The offers that it converted through must stop notifying it.
    auto& offer = static_cast<Offer&>(*row);
    offer.setRateConversionChain({});
    if (const auto twin = offer.offerId() == 0 ? nullptr : findOffer(offer.offerId())) initOffer(twin);
}

void OffersTable::initOffer(const OfferRef& offer) {
    if (offer->currency().empty()) return;
    offer->init();
    if (mIsInUpdate)
        mSubscriptionChanged = true;
    else
        updateConversionChain(offer.get());
    // Of two rows with one id the first one gets the server's prices, so everything stays with it.
    const auto first = findOffer(offer->offerId());
    if (offer->offerId() == 0 || (first && first != offer && !first->currency().empty())) return;
    const struct {
        const Table* table;
        const char* collection;
    } dependents[] = {{group().openPositions(), "trades"},
                      {group().closedPositions(), "closedTrades"},
                      {group().summary(), "summaries"},
                      {group().orders(), "orders"}};
    for (const auto& [table, collection] : dependents) {
        unbindMasterFromDependent(offer, collection, "offer");  // a second call must not bind them twice
        if (table) bindMasterToDependent(*table, offer, "offerId", collection, "offer");
    }
}

ConversionChainSearch OffersTable::searchChains(bool subscribedOnly,
                                                const ISubscriptionStatusProvider* provider) const {
    return {rows().all(), dataModel().properties().accountCurrency(),
            [&](const Offer& offer) { return !subscribedOnly || !isUnsubscribed(offer, provider); }};
}

// An added offer isn't announced again.
void OffersTable::updateConversionChain(const Offer* added) {
    mSubscriptionChanged = false;
    const auto search = searchChains(true);
    for (const auto& row : std::vector(rows().all())) {
        auto& offer = static_cast<Offer&>(*row);
        if (!offer.isCross()) continue;
        auto chain = search.find(offer);
        const auto& installed = offer.conversionChain();
        if (!chain) continue;
        if (chain->accountingOffer == installed.accountingOffer && chain->majorOffer == installed.majorOffer)
            continue;
        offer.setRateConversionChain(std::move(*chain));
        if (&offer != added) fireRowChanged(row);
    }
}

void OffersTable::onAfterServerUpdate() {
    mIsInUpdate = false;
    recalcExpired();
    if (mSubscriptionChanged) updateConversionChain();
}

void OffersTable::recalcExpired() {
    for (const auto& row : std::vector(rows().all())) static_cast<Offer&>(*row).checkIfExpired();
}

void OffersTable::setBaseUnitSize(std::int32_t size) {
    for (const auto& row : std::vector(rows().all())) static_cast<Offer&>(*row).setBaseUnitSize(size);
}

void OffersTable::setMarginReq(double percent, double money) {
    for (const auto& row : std::vector(rows().all())) static_cast<Offer&>(*row).setMarginReq(percent, money);
}

}  // namespace model
