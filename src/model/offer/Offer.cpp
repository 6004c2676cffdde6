/*
 * Turns the server's raw rates and settings into what an offer shows: rates with markups, spread,
 * pip value in account money and margin. The setters mostly store their input, init() derives
 * everything once, and onRowChanged() repeats the part that depends on rates and passes the change
 * on to positions, summaries, crosses and orders. A cross gets its pip value through a conversion
 * chain, and the offers of that chain list the cross among their own rows, so that their quotes
 * reach it too. Whether the offer can be traded depends on its subscription and on a clock check
 * of the last quote.
 */
#include "model/offer/Offer.h"

#include <algorithm>
#include <cmath>

#include "base/Context.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/access/PermissionSet.h"
#include "model/calc/MarginCalculator.h"
#include "model/offer/ConversionChainSearch.h"
#include "model/offer/OfferMarketDepth.h"
#include "model/offer/OffersTable.h"

namespace model {

namespace {

// Kept in the current context, not in the offers, so one timeout holds for all offers that run in
// that context.
struct OfferExpiration {
    std::chrono::milliseconds timeout{0};
};

// An entry with a single accessor can only be read by name. Some pairs aren't symmetrical: "sell"
// and "buy" read the shown rate but write the raw one, and "mmr" reads the requirement in effect
// but writes the server's.
constexpr RowField offerFields[] = {
    field<&Offer::currency, &Offer::setCurrency>("currency"),
    field<&Offer::fractionDigits, &Offer::setFractionDigits>("fractionDigits"),
    field<&Offer::pip, &Offer::setPip>("pip"),
    field<&Offer::offerId, &Offer::setOfferId>("offerId"),
    field<&Offer::contractSize, &Offer::setContractSize>("contractSize"),
    field<&Offer::contractMultiplier, &Offer::setContractMultiplier>("contractMultiplier"),
    field<&Offer::instrumentType, &Offer::setInstrumentType>("instrumentType"),
    field<&Offer::instrBaseUnitSize, &Offer::setInstrBaseUnitSize>("instrBaseUnitSize"),
    field<&Offer::baseUnitSize, &Offer::setBaseUnitSize>("baseUnitSize"),
    field<&Offer::tradingUnitSize>("tradingUnitSize"),
    field<&Offer::contractCurrency, &Offer::setContractCurrency>("contractCurrency"),
    field<&Offer::profitCurrency>("profitCurrency"),
    field<&Offer::isFirstCurrencyContract>("isFirstCurrencyContract"),
    field<&Offer::ccy1>("ccy1"),
    field<&Offer::ccy2>("ccy2"),
    field<&Offer::isCross>("isCross"),
    field<&Offer::sell, &Offer::setSell>("sell"),
    field<&Offer::buy, &Offer::setBuy>("buy"),
    field<&Offer::sellOriginal>("sellOriginal"),
    field<&Offer::buyOriginal>("buyOriginal"),
    field<&Offer::sellAdj, &Offer::setSellAdj>("sellAdj"),
    field<&Offer::buyAdj, &Offer::setBuyAdj>("buyAdj"),
    field<&Offer::sellCondition, &Offer::setSellCondition>("sellCondition"),
    field<&Offer::buyCondition, &Offer::setBuyCondition>("buyCondition"),
    field<&Offer::sellUpDownCondition, &Offer::setSellUpDownCondition>("sellUpDownCondition"),
    field<&Offer::buyUpDownCondition, &Offer::setBuyUpDownCondition>("buyUpDownCondition"),
    field<&Offer::high, &Offer::setHigh>("high"),
    field<&Offer::low, &Offer::setLow>("low"),
    field<&Offer::spread>("spread"),
    field<&Offer::spreadDirection>("spreadDirection"),
    field<&Offer::rollS, &Offer::setRollS>("rollS"),
    field<&Offer::rollB, &Offer::setRollB>("rollB"),
    field<&Offer::pipCost>("pipCost"),
    field<&Offer::mmr, &Offer::setMmr>("mmr"),
    field<&Offer::baseMMR>("baseMMR"),
    field<&Offer::EMR, &Offer::setEMR>("EMR"),
    field<&Offer::LMR, &Offer::setLMR>("LMR"),
    field<&Offer::time, &Offer::setTime>("time"),
    field<&Offer::valueDate, &Offer::setValueDate>("valueDate"),
    field<&Offer::defaultSortOrder, &Offer::setDefaultSortOrder>("defaultSortOrder"),
    field<&Offer::subscriptionType, &Offer::setSubscriptionType>("subscriptionType"),
    field<&Offer::subscribed, &Offer::setSubscribed>("subscribed"),
    field<&Offer::buyTradable, &Offer::setBuyTradable>("buyTradable"),
    field<&Offer::sellTradable, &Offer::setSellTradable>("sellTradable"),
    field<&Offer::permissionsText, &Offer::setPermissionsText>("permissionsText"),
    field<&Offer::permissions>("permissions"),
    field<&Offer::tradingStatusFlag, &Offer::setTradingStatusFlag>("tradingStatusFlag"),
    field<&Offer::tradingStatus>("tradingStatus"),
    field<&Offer::condDistStop, &Offer::setCondDistStop>("condDistStop"),
    field<&Offer::condDistLimit, &Offer::setCondDistLimit>("condDistLimit"),
    field<&Offer::condDistStopEntry, &Offer::setCondDistStopEntry>("condDistStopEntry"),
    field<&Offer::condDistLimitEntry, &Offer::setCondDistLimitEntry>("condDistLimitEntry"),
    field<&Offer::maxQuantity, &Offer::setMaxQuantity>("maxQuantity"),
    field<&Offer::minQuantity, &Offer::setMinQuantity>("minQuantity"),
    field<&Offer::volume, &Offer::setVolume>("volume"),
    field<&Offer::quoteId, &Offer::setQuoteId>("quoteId"),
    field<&Offer::priceStreamName, &Offer::setPriceStreamName>("priceStreamName"),
    field<&Offer::pipFraction>("pipFraction"),
    field<&Offer::sharedMarketDepth>("marketDepth"),
    field<&Offer::accountingOffer>("accountingOffer"),
    field<&Offer::majorOffer>("majorOffer"),
    field<&Offer::trades>("trades"),
    field<&Offer::orders>("orders"),
    field<&Offer::closedTrades>("closedTrades"),
    field<&Offer::summaries>("summaries"),
    field<&Offer::offers>("offers"),
};

// The first name is also the fallback of knownDirection(), so "Default" has to stay in front.
constexpr std::string_view directionNames[] = {"Default", "Up", "Down"};

// A rate that was 0 had no quote yet, so its first quote isn't a rise.
std::string_view directionOf(double before, double now) {
    if (before == 0 || before == now) return "Default";
    return before < now ? "Up" : "Down";
}

// The decimals with which a pip is written: 4 for 0.0001, none for 1 and more.
std::int32_t decimalsOfPip(double pip) {
    // Multiplies by ten until the value is a whole number: 0.25 becomes 2.5, then 25, so it has 2
    // decimals. The tolerance absorbs the binary error of the products, the check against 0.5
    // keeps tiny values from passing as a whole 0, and 12 steps are the limit.
    std::int32_t decimals = 0;
    for (double scaled = pip; pip > 0 && pip < 1 && decimals < 12; ++decimals, scaled *= 10) {
        if (scaled > 0.5 && std::abs(scaled - std::round(scaled)) < 1e-6) break;
    }
    return decimals;
}

// For positions, summaries and orders alike; the crosses have recalcCrosses(), because they also
// need a new pip cost.
void callOnRateChanged(const RowsCollection& rows) {
    if (rows.empty()) return;
    for (auto& row : std::vector(rows.all())) row->onRateChanged();  // a copy: a listener may close a position
}

// The factor that turns money of one currency into the other at the offer's mid rate. At a mid
// rate of 1.25 it is 1.25 for PROFIT and 0.8 for POSITION. It is 0 without an offer, without a
// type or while either side has no real rate, which also prevents a division by zero; the pip cost
// then becomes 0 instead of a wrong amount.
double conversionRate(const OfferRef& offer, ConversionType type) {
    constexpr double least = 0.000001;
    if (!offer || offer->sell() <= least || offer->buy() <= least) return 0;
    switch (type) {
        case ConversionType::CONV_TYPE_PROFIT:
            return offer->midRate();
        case ConversionType::CONV_TYPE_POSITION:
            return 1 / offer->midRate();
        case ConversionType::CONV_TYPE_UNDEFINED:
            break;
    }
    return 0;
}

}  // namespace

// The depth and the permissions exist from the start and are never null: marketDepth() and the
// setters dereference them unchecked.
Offer::Offer(OffersTable& table)
    : Row(table),
      mBaseUnitSize(table.dataModel().properties().baseUnitSize()),
      mMarketDepth(std::make_shared<OfferMarketDepth>()),
      mPermissions(std::make_shared<PermissionSet>()) {}

Offer::~Offer() = default;

// Nothing is in the context before the first setExpirationTimeout(); that counts as 0, so quotes
// don't expire by age.
std::chrono::milliseconds Offer::expirationTimeout() {
    const auto* expiration = base::Context::current().find<OfferExpiration>();
    return expiration ? expiration->timeout : std::chrono::milliseconds{0};
}

void Offer::setExpirationTimeout(std::chrono::milliseconds timeout) {
    base::Context::current().get<OfferExpiration>().timeout = timeout;
}

// Built at the first call and shared by all offers, as the fields are the same for each of them.
const RowFields& Offer::fields() const {
    static const RowFields fields(offerFields);
    return fields;
}

// The cast is valid because the constructor accepts no other kind of table.
OffersTable& Offer::offersTable() const { return static_cast<OffersTable&>(table()); }

// Sets the type directly, as setSubscriptionType() could ask the table for a new search of chains.
// From here on the offer counts as unsubscribed: neither side is tradable and its prices are old.
// Clearing the chain releases the offers that it held.
void Offer::unlink() {
    mSubscriptionType = SymbolSubscriptionType::Unsubscribed;  // with the session it ends
    mChain = {};
    for (auto* rows : {&mTrades, &mOrders, &mClosedTrades, &mSummaries, &mOffers}) rows->abandon();
}

bool Offer::hasOldPrices() const {
    return Row::hasOldPrices() || mSubscriptionType == SymbolSubscriptionType::Unsubscribed;
}

// The order matters: the spread is rounded to the pip digits, the pip cost needs the cross type
// and the shown rates, and the margin needs the settings read here.
void Offer::init() {
    recalcPipDigits();
    recalcCurrencies();
    const auto& settings = table().dataModel().calculationSettings();
    mBaseUnitSize = settings.baseUnitSize();
    mMarginReqPercent = settings.marginReqPercent();
    mMarginReqMoney = settings.marginReqMoney();
    mPermissions->setTradingStatus(mTradingStatus);
    recalcRates();
    recalcPipCost();
    recalcSpread();
    recalcMargin();
    // The first spread was compared with the initial 0 and would look like a widening.
    mSpreadDirection = 0;
}

// Splits the symbol into contract and profit currency and finds where the account currency stands.
// EUR/USD without a given contract currency has the contract in EUR and the profit in USD; for an
// account in USD it is DIRECT, for one in EUR REVERSE, for one in JPY a CROSS. Only init() calls
// this, so a symbol or contract currency set later has no effect on the results before the next
// init().
void Offer::recalcCurrencies() {
    const std::string_view symbol = mCurrency;
    const std::size_t slash = symbol.find('/');
    const bool hasSlash = slash != symbol.npos;
    const std::string_view first = hasSlash ? symbol.substr(0, slash) : std::string_view{};

    // A contract currency that is already set wins over the symbol. If it is USD for the forex
    // pair EUR/USD, the contract is in the second currency and the profit in EUR.
    if (mContractCurrency.empty()) mContractCurrency = first;
    mFirstCurrencyContract = !isForex() || mContractCurrency == first;
    if (!hasSlash)
        mProfitCurrency = mContractCurrency;
    else
        mProfitCurrency = mFirstCurrencyContract ? symbol.substr(slash + 1) : first;

    const std::string account = table().dataModel().properties().accountCurrency();
    const std::size_t place = symbol.find(account);
    if (place == symbol.npos)
        mCrossType = CrossType::CROSS_TYPE_CROSS;
    else
        mCrossType = place == 0 ? CrossType::CROSS_TYPE_REVERSE : CrossType::CROSS_TYPE_DIRECT;
    // Some servers call every instrument Forex; an index is known by its name, which is no pair.
    if ((!isForex() || !hasSlash) && mContractCurrency == account) mCrossType = CrossType::CROSS_TYPE_DIRECT;
}

void Offer::recalcPipDigits() {
    setFractionPipDigits(std::max(0, mFractionDigits - decimalsOfPip(mPip)));
    mPipFraction = mPip > 0 && mFractionDigits >= 0 ? std::pow(10, -mFractionDigits) / mPip : 1;
}

// The shown rates come first, since the spread, the pip cost and the rows called afterwards read
// them.
void Offer::onRowChanged() {
    recalcRates();
    recalcSpread();
    recalcTrades();
    recalcPipCost();
    recalcCrosses();
    callOnRateChanged(mOrders);
}

double Offer::roundRate(double rate) const { return TradingCalculator::round(rate, mFractionDigits); }

// Buy's markup goes to the high and sell's to the low. A raw 0 means that there is no high or low
// yet, and a markup must not make one.
void Offer::recalcRates() {
    recalcRate(mSell);
    recalcRate(mBuy);
    mHigh = mRawHigh == 0 ? 0 : roundRate(mRawHigh + mBuy.markup);
    mLow = mRawLow == 0 ? 0 : roundRate(mRawLow + mSell.markup);
    mMarketDepth->applyMarkup(mSell.markup, mBuy.markup, mFractionDigits);
}

// The direction changes only together with the shown rate: a repeated quote, or a move that
// rounding hides, keeps the last "Up" or "Down".
void Offer::recalcRate(Side& side) {
    if (mFractionDigits >= 0) side.raw = roundRate(side.raw);
    // A markup alone is no price: until the first quote the rate stays 0.
    const double shown = side.raw == 0 ? 0 : roundRate(side.raw + side.markup);
    if (shown != side.shown) side.direction = directionOf(side.shown, shown);
    side.shown = shown;
}

// In pips: 1.10012 against 1.10000 with a pip of 0.0001 gives 1.2. The direction compares the
// rounded values and is 0 when the spread stayed the same. Without a pip size the old spread
// stays, as there is nothing to divide by.
void Offer::recalcSpread() {
    if (mPip == 0) return;
    const double before = mSpread;
    mSpread = TradingCalculator::round((mBuy.shown - mSell.shown) / mPip, fractionPipDigits());
    mSpreadDirection = (before < mSpread) - (before > mSpread);
}

// Three sources by rank: the account's own requirements replace everything, including EMR and LMR;
// otherwise the profile's MMR counts, and without one the server's.
void Offer::recalcMargin() {
    mMmr = mProfileMmr.value_or(mBaseMmr);
    if (!MarginCalculator::isAccountBasedMR(table().dataModel().properties())) return;
    const auto requirements = MarginCalculator::accountMR(*this, mBaseUnitSize, mMarginReqMoney, mMarginReqPercent);
    mMmr = requirements.MMR;
    mEmr = requirements.EMR;
    mLmr = requirements.LMR;
}

void Offer::recalcPipCost() { mPipCost = calcPipCost(midRate(), mBaseUnitSize); }

// Takes the value of a pip in the profit currency and converts it as the cross type demands.
// USD/JPY for an account in USD: a pip of 0.01, contract size 1 and a unit of 10000 make 100 JPY,
// which at a rate of 125 is 0.80 USD. Without a rate, or for a cross without a usable chain, the
// result is 0.
double Offer::calcPipCost(double rate, std::int32_t baseUnitSize) const {
    if (rate == 0) return 0;
    const double unit =
        isForex() ? std::max(baseUnitSize, mInstrBaseUnitSize) : mContractMultiplier * mInstrBaseUnitSize;
    const double cost = mPip * mContractSize * unit;  // in the profit currency
    if (mCrossType == CrossType::CROSS_TYPE_DIRECT) return cost;
    // If the contract is in the second currency, the profit is in the first, which is the
    // account's already.
    if (mCrossType == CrossType::CROSS_TYPE_REVERSE) return mFirstCurrencyContract ? cost / rate : cost;
    // For a cross, the factors of one or two other offers are multiplied. With EUR/GBP and an
    // account in USD, a cost of 1 GBP becomes 1.25 USD through GBP/USD at 1.25. Where the chain
    // starts from the contract currency, the cost is first divided by the cross's own rate.
    double conversion = conversionRate(mChain.accountingOffer, mChain.accountingConvType);
    if (mChain.majorOffer) conversion *= conversionRate(mChain.majorOffer, mChain.majorConvType);
    return mChain.convType == ConversionType::CONV_TYPE_POSITION ? cost * conversion / rate : cost * conversion;
}

// One comparison covers four cases: a buy with the contract in the first currency and a sell with
// it in the second gain when the rate rises, the other two when it falls. A sell of the first kind
// from 1.1010 to 1.1000 gains 10 pips of 0.0001.
double Offer::calcPips(double open, double close, bool isBuy) const {
    if (mPip == 0) return 0;
    return (isBuy == mFirstCurrencyContract ? close - open : open - close) / mPip;
}

// For forex the larger of both sizes counts, so an instrument without its own unit uses the given
// one. For other instruments the given size is ignored.
std::int32_t Offer::getQuantityDivisor(std::int32_t baseUnitSize) const {
    return isForex() ? std::max(baseUnitSize, mInstrBaseUnitSize) : mInstrBaseUnitSize;
}

std::int32_t Offer::tradingUnitSize() const {
    return TradingCalculator::getOfferBaseUnitSize(*this, mBaseUnitSize);
}

void Offer::recalcTrades() {
    callOnRateChanged(mTrades);
    callOnRateChanged(mSummaries);
}

// The crosses had no quote of their own, but their money values moved with this one, so their
// listeners are told here. It goes one level deep: a cross's own rates are unchanged, so offers
// that convert through it need nothing. The list is copied because the calls may change it.
void Offer::recalcCrosses() {
    if (mOffers.empty()) return;
    for (auto& row : std::vector(mOffers.all())) {
        auto& cross = static_cast<Offer&>(*row);
        cross.recalcTrades();
        cross.recalcPipCost();
        cross.fireRowChanged();
    }
}

// Keeps both directions in step: an offer's list of crosses names those whose chain contains it.
// So the cross leaves the lists of the old chain before the new one is stored, and then enters the
// new lists. An empty chain just takes it out. The major offer is null in a chain of one pair.
void Offer::setRateConversionChain(ConversionChain chain) {
    const RowRef self = shared_from_this();
    for (const auto& offer : {mChain.accountingOffer, mChain.majorOffer}) {
        if (offer) offer->mOffers.remove(self);
    }
    mChain = std::move(chain);
    for (const auto& offer : {mChain.accountingOffer, mChain.majorOffer}) {
        if (offer) offer->mOffers.add(self);
    }
    recalcPipCost();
    recalcTrades();
}

// The depth is replaced even if the symbol stays the same, so old levels don't survive. A table
// finds its rows through indexes, which have to follow a new symbol; an offer outside a table has
// none to update.
void Offer::setCurrency(std::string_view symbol) {
    setMarketDepth(nullptr);
    if (symbol == mCurrency) return;
    mCurrency = symbol;
    if (isInTable()) offersTable().updateIndexes(shared_from_this());
}

void Offer::setOfferId(std::int32_t id) {
    if (id == mOfferId) return;
    mOfferId = id;
    if (isInTable()) offersTable().updateIndexes(shared_from_this());
}

void Offer::setMarketDepth(std::shared_ptr<OfferMarketDepth> depth) {
    mMarketDepth = depth ? std::move(depth) : std::make_shared<OfferMarketDepth>();
}

// Values out of range are cut: 20 becomes 15, and everything below -1 becomes -1, which means
// unknown.
void Offer::setFractionDigits(std::int32_t digits) {
    constexpr std::int32_t unknown = -1, most = 15;  // a double has no more
    mFractionDigits = std::clamp(digits, unknown, most);
    setRatePrecision(mFractionDigits);
    recalcPipDigits();
}

void Offer::setPip(double pip) {
    mPip = pip;
    recalcPipDigits();
}

// Unlike setMmr(), this and setMarginReq() tell the listeners themselves.
void Offer::setBaseUnitSize(std::int32_t size) {
    mBaseUnitSize = size;
    recalcMargin();
    recalcPipCost();
    fireRowChanged();
}

void Offer::setMarginReq(double percent, double money) {
    mMarginReqPercent = percent;
    mMarginReqMoney = money;
    recalcMargin();
    fireRowChanged();
}

void Offer::setMmr(double requirement) {
    mBaseMmr = requirement;
    recalcMargin();
}

// The profile's MMR is stored apart from the server's, so the server's value is in effect again
// once the profile says nothing.
void Offer::setProfileMargins(const std::optional<MarginRequirements>& margins) {
    mProfileMmr = margins ? std::optional(margins->MMR) : std::nullopt;
    mEmr = margins ? margins->EMR : 0;
    mLmr = margins ? margins->LMR : 0;
    recalcMargin();
}

// An order of its own goes first, then the offer id, and the result is at least 1: with order -1,
// offer 7 sorts as 7 and offer 0 as 1.
std::int32_t Offer::defaultSortOrder() const {
    return std::max(1, mDefaultSortOrder > 0 ? mDefaultSortOrder : mOfferId);
}

// Returns the constant's own view, not the argument's: a side stores only a view, and the caller's
// text may be gone later. An unknown text becomes "Default".
std::string_view Offer::knownDirection(std::string_view direction) {
    const auto* found = std::ranges::find(directionNames, direction);
    return found == std::end(directionNames) ? directionNames[0] : *found;
}

// Only marks the table as changed, and only for an offer that could be part of a chain, so many
// changes in a row can share one search.
void Offer::setSubscriptionType(std::int32_t type) {
    if (type == mSubscriptionType) return;
    mSubscriptionType = type;
    // Some servers answer thousands of changes one by one, and each new search visits all offers.
    if (ConversionChainSearch::isUsable(*this, table().dataModel().properties().accountCurrency()))
        offersTable().setSubscriptionChanged(true);
}

bool Offer::subscribed() const {
    if (mCurrency.empty() || mSubscriptionType == SymbolSubscriptionType::Unsubscribed) return false;
    // Only a trader doesn't see an instrument that is there for conversions.
    const bool isTrader = table().dataModel().userKind() == UserKind::Trader;
    return mSubscriptionType == SymbolSubscriptionType::Subscribed || !isTrader;
}

void Offer::setSubscribed(bool subscribed) {
    setSubscriptionType(subscribed ? SymbolSubscriptionType::Subscribed : SymbolSubscriptionType::Unsubscribed);
}

// Age is measured from the arrival on the loop's clock, not from the quote's time, so a server
// clock that differs does no harm. A quote can end the expired state but not begin it; while the
// market is closed the offer stays expired.
void Offer::setTime(std::optional<base::CivilTime> time) {
    mTime = time;
    mLastUpdate = table().dataModel().loop().now();
    if (mExpired) mExpired = isExpiredNow();
}

// A closed market or disabled trading counts as expired at any age. Otherwise, with a timeout of
// 5000 ms, a quote that came at 10000 expires at 15000. The check for 0 is needed because every
// age would reach a timeout of 0.
bool Offer::isExpiredNow() const {
    const auto& model = table().dataModel();
    if (!model.properties().isMarketOpen() || model.properties().isTradingDisabled()) return true;
    const auto timeout = expirationTimeout();
    return timeout.count() != 0 && model.loop().now() - mLastUpdate >= timeout;
}

// Listeners are called only when the state flips, so this can be called as often as needed.
void Offer::checkIfExpired() {
    const bool expired = isExpiredNow();
    if (expired == mExpired) return;
    mExpired = expired;
    fireRowChanged();
}

// A flag that starts with C closes trading, and any other opens it. The stored flag is empty at
// first, so setting an empty one then changes nothing and the status remains Undefined.
void Offer::setTradingStatusFlag(std::string_view flag) {
    if (flag == mTradingStatusFlag) return;
    mTradingStatusFlag = flag;
    mTradingStatus = flag.starts_with('C') ? TradingStatus::Closed : TradingStatus::Opened;
    mPermissions->setTradingStatus(mTradingStatus);
}

// Pairs of a permission id and a flag, as "86,Y,88,N"; a text with half a pair says nothing.
void Offer::setPermissionsText(std::string_view text) {
    if (text == mPermissionsText) return;
    mPermissionsText = text;
    // Before parsing, so that nothing of the previous text stays in effect, even if the new one is
    // refused.
    mPermissions->reset();
    std::vector<std::string_view> parts;
    // The last part has no comma behind it: the search gives npos, substr() takes the rest of the
    // text, and the loop ends. An empty text gives one empty part, which the check for pairs
    // refuses.
    for (std::size_t start = 0, comma = 0; comma != text.npos; start = comma + 1) {
        comma = text.find(',', start);
        parts.push_back(text.substr(start, comma - start));
    }
    if (parts.size() % 2 != 0) return;
    for (std::size_t i = 0; i < parts.size(); i += 2) {
        // Only N refuses, in either case; any other flag, even an empty one, grants the
        // permission.
        const bool refused = parts[i + 1] == "N" || parts[i + 1] == "n";
        mPermissions->setPermission(base::lenientInt(parts[i]), !refused);
    }
}

// Goes through setters where something else hangs on the value, such as pip digits, permissions or
// the table's indexes. Chain, row lists, unit size of the account and currency roles aren't
// copied; the roles and the unit size follow in init().
void Offer::copyServerData(const Offer& source) {
    setCurrency(source.mCurrency);
    mContractCurrency = source.mContractCurrency;
    mOfferId = source.mOfferId;
    setFractionDigits(source.mFractionDigits);
    setPip(source.mPip);
    mSell = source.mSell;
    mBuy = source.mBuy;
    // Each side is copied whole, with markup, shown rate and tradable flag; only the conditions
    // don't carry over.
    mSell.condition.clear();
    mBuy.condition.clear();
    mRawHigh = source.mRawHigh;
    mRawLow = source.mRawLow;
    mContractSize = source.mContractSize;
    mTime = source.mTime;
    setSubscriptionType(source.mSubscriptionType);
    mRollS = source.mRollS;
    mRollB = source.mRollB;
    mBaseMmr = source.mBaseMmr;
    mProfileMmr = source.mProfileMmr;
    mEmr = source.mEmr;
    mLmr = source.mLmr;
    mInstrBaseUnitSize = source.mInstrBaseUnitSize;
    mValueDate = source.mValueDate;
    mPriceStreamName = source.mPriceStreamName;
    mQuoteId = source.mQuoteId;
    mVolume = source.mVolume;
    mInstrumentType = source.mInstrumentType;
    mContractMultiplier = source.mContractMultiplier;
    setPermissionsText(source.mPermissionsText);
    mCondDistStop = source.mCondDistStop;
    mCondDistLimit = source.mCondDistLimit;
    mCondDistStopEntry = source.mCondDistStopEntry;
    mCondDistLimitEntry = source.mCondDistLimitEntry;
    mMaxQuantity = source.mMaxQuantity;
    mMinQuantity = source.mMinQuantity;
    setTradingStatusFlag(source.mTradingStatusFlag);
    // As old as the original: else stale prices could be traded in the copy for another while.
    mLastUpdate = source.mLastUpdate;
    // Must come after the time of the last update is copied, because the age is computed from it.
    mExpired = isExpiredNow();
}

}  // namespace model
