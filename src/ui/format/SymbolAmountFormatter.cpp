/*
 * Formats the amounts of table rows with one of two shared formatters, one for Forex and one for
 * the other instrument types. `formatterFor` picks it by the row's instrument and loads it with
 * that row's pip cost and unit size before each text is made. These values stay in the formatter
 * until the next setup, so a result must be used before another row is handled. Titles and the
 * main format need no row and come from `mainFormatter`.
 */
#include "ui/format/SymbolAmountFormatter.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/enums/InstrumentType.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace ui {

using model::InstrumentType;
using model::TableType;

namespace {
// Their rows know their instrument, or that they sum up several kinds.
bool knowsInstrumentType(TableType type) {
    return type == TableType::OpenPositions || type == TableType::ClosedPositions || type == TableType::Summary ||
           type == TableType::SummaryECN;
}

void setupFormatter(AmountFormatter* formatter, double pipCost, std::int32_t baseUnitSize) {
    if (!formatter) return;
    formatter->setPipCost(pipCost);
    formatter->setBaseUnitSize(baseUnitSize);
}
}  // namespace

void SymbolAmountFormatter::set(std::shared_ptr<AmountFormatter>& member,
                                std::shared_ptr<AmountFormatter> formatter) {
    member = std::move(formatter);
    // The currency is copied at this moment, from the account's properties; the setups per row
    // don't touch it.
    if (member) member->setBaseCurrency(mModel.properties().accountCurrency());
}

const std::shared_ptr<AmountFormatter>& SymbolAmountFormatter::getFormatter(std::int32_t instrumentType) const {
    return instrumentType == InstrumentType::Forex ? mForex : mCFD;
}

void SymbolAmountFormatter::setup(const model::Row& row) {
    setupDirect(row.getNumber("pipCost"), baseUnitSizeOf(row));
}

void SymbolAmountFormatter::setupDirect(double pipCost, std::int32_t baseUnitSize) {
    setupFormatter(mForex.get(), pipCost, baseUnitSize);
    setupFormatter(mCFD.get(), pipCost, baseUnitSize);
}

std::int32_t SymbolAmountFormatter::baseUnitSizeOf(const model::Row& row) const {
    auto* offers = mModel.mainGroup().get<model::OffersTable>();
    const auto offer = offers ? offers->findOffer(row.getInt("offerId")) : nullptr;
    // A trading unit size of 1 with a contract size of 10 gives a base unit of 10. An unknown
    // offer or a contract size below 1 counts as 1, so the product can't drop to zero because of
    // it.
    return row.getInt("tradingUnitSize") * (offer ? std::max(1, offer->contractSize()) : 1);
}

std::int32_t SymbolAmountFormatter::instrumentTypeOf(const model::Row& row) {
    if (knowsInstrumentType(row.table().type())) return row.getInt("instrumentType");
    const auto offerId = row.getInt("offerId");
    // Rows of other tables name only their offer, so its type is remembered by offer id and the
    // offers table is searched only until it is found.
    if (auto known = mInstrumentTypes.find(offerId); known != mInstrumentTypes.end()) return known->second;
    auto* offers = mModel.mainGroup().get<model::OffersTable>();
    const auto offer = offers ? offers->findOffer(offerId) : nullptr;
    // The Forex fallback isn't remembered, so an offer that arrives later still gets its own type.
    return offer ? mInstrumentTypes[offerId] = offer->getInt("instrumentType") : InstrumentType::Forex;
}

const AmountFormatter* SymbolAmountFormatter::formatterFor(const model::Row& row) {
    // A row that sums up several kinds has no single formatter, and its text stays empty. The
    // table is tested first so that the field is asked only of tables that `knowsInstrumentType`
    // accepts.
    if (knowsInstrumentType(row.table().type()) && row.getBoolean("mixedInstrumentType")) return nullptr;
    auto* formatter = getFormatter(instrumentTypeOf(row)).get();
    // Without a formatter for other instruments the Forex one serves them too. It may also be
    // null, which `setupFormatter` and the callers allow for.
    if (!formatter) formatter = mForex.get();
    setupFormatter(formatter, row.getNumber("pipCost"), baseUnitSizeOf(row));
    return formatter;
}

std::string SymbolAmountFormatter::formatAmountK(const model::Row& row, double amountK) {
    const auto* formatter = formatterFor(row);
    return formatter ? formatter->formatAmountK(amountK) : "";
}

std::string SymbolAmountFormatter::formatWithUnit(const model::Row& row, double amountK) {
    const auto* formatter = formatterFor(row);
    return formatter ? formatter->formatWithUnit(amountK) : "";
}

const AmountFormatter* SymbolAmountFormatter::mainFormatter() const {
    // The short form of the Forex formatter decides before account or database are looked at.
    if (mForex && mForex->amountFormat() == AmountFormat::ShortAmount) return mForex.get();
    const auto& properties = mModel.properties();
    const auto access = properties.featureAccess();
    // True only when creating stops and limits is hidden globally; without feature access it is
    // false.
    const bool isFIFO = access && access->check(model::Feature::CreateStopLimit, model::FeatureContext::Global()) ==
                                      model::FeatureStatus::Hidden;
    const bool useCFD = mCFD && !isFIFO && properties.databaseType() == model::DatabaseType::Main;
    return useCFD ? mCFD.get() : mForex.get();
}

std::string SymbolAmountFormatter::amountColumnTitle() const {
    // No row is set up here: the title depends on mode, format and currency, not on the pip cost
    // or unit size.
    const auto* formatter = mainFormatter();
    return formatter ? formatter->amountColumnTitle() : std::string();
}

AmountFormat SymbolAmountFormatter::mainFormat() const {
    const auto* formatter = mainFormatter();
    return formatter ? formatter->amountFormat() : AmountFormat::AmountK;
}

}  // namespace ui
