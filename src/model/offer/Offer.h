// An instrument with its live rates: the row of the offers table, and the source of everything that a price moves.
//
// The server sets raw rates; the offer derives the displayed rates (with markups), their directions, the spread,
// the pip value in account money and the margin. After a change it calls `onRateChanged` of its positions, its
// summaries, the crosses that convert through it and its orders, in this order.
#pragma once

#include <array>
#include <chrono>

#include "model/calc/MarginRequirements.h"
#include "model/enums/InstrumentType.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/enums/TradingStatus.h"
#include "model/rows/RowsCollection.h"

namespace model {

class OfferMarketDepth;
class Offer;
class OffersTable;
class PermissionSet;

using OfferRef = std::shared_ptr<Offer>;

// How money in one currency becomes money in another at the rate of an offer.
enum class ConversionType : std::int32_t {
    CONV_TYPE_UNDEFINED = -1,
    CONV_TYPE_PROFIT = 0,    // multiply with the mid rate
    CONV_TYPE_POSITION = 1,  // divide by it
};

// The position of the account currency in a symbol.
enum class CrossType : std::int32_t {
    CROSS_TYPE_CROSS = 0,    // nowhere: pip costs need other offers
    CROSS_TYPE_DIRECT = 1,   // after the slash, or it is the contract currency of a non-forex instrument
    CROSS_TYPE_REVERSE = 2,  // before the slash
};

// The way from a cross's profit to account money, through one other offer or two.
struct ConversionChain {
    ConversionType convType = ConversionType::CONV_TYPE_UNDEFINED;
    OfferRef accountingOffer;
    ConversionType accountingConvType = ConversionType::CONV_TYPE_UNDEFINED;
    OfferRef majorOffer;
    ConversionType majorConvType = ConversionType::CONV_TYPE_UNDEFINED;
};

class Offer final : public Row {
public:
    explicit Offer(OffersTable& table);
    ~Offer() override;

    // After so many milliseconds without a quote an offer can't be traded; 0 switches this off.
    static std::chrono::milliseconds expirationTimeout();
    static void setExpirationTimeout(std::chrono::milliseconds timeout);

    const RowFields& fields() const override;
    void init() override;
    void unlink() override;
    bool hasOldPrices() const override;  // also if the server was not asked for them

    // Copies what the server sent. Whether the copy can be traded follows from that, not from the other's state.
    void copyServerData(const Offer& source);

    void onRowChanged();  // recalculates everything that depends on the rates
    void recalcPipCost();
    void recalcTrades();
    void recalcCrosses();
    void checkIfExpired();
    void setMarginReq(double percent, double money);
    void setRateConversionChain(ConversionChain chain);
    const ConversionChain& conversionChain() const { return mChain; }
    const OfferRef& accountingOffer() const { return mChain.accountingOffer; }
    const OfferRef& majorOffer() const { return mChain.majorOffer; }

    // The value of one pip of one trading unit in account money, at this rate of the instrument.
    double calcPipCost(double rate, std::int32_t baseUnitSize) const;
    // The pips that a trade gains between two rates, not rounded; 0 while the pip size is unknown. If the contract
    // is in the second currency, a buy gains when the rate falls.
    double calcPips(double open, double close, bool isBuy) const;
    // Pips of a whole amount are pips times lots divided by this; 0 where the instrument has no unit.
    std::int32_t getQuantityDivisor(std::int32_t baseUnitSize) const;
    std::int32_t tradingUnitSize() const;
    double midRate() const { return (mBuy.shown + mSell.shown) / 2; }

    // The instrument
    const std::string& currency() const { return mCurrency; }
    void setCurrency(std::string_view symbol);
    std::int32_t offerId() const { return mOfferId; }
    void setOfferId(std::int32_t id);
    std::int32_t fractionDigits() const { return mFractionDigits; }  // decimals of the rates, -1 until known
    void setFractionDigits(std::int32_t digits);
    double pip() const { return mPip; }
    void setPip(double pip);
    double pipFraction() const { return mPipFraction; }  // the smallest step of a rate, in pips
    std::int32_t contractSize() const { return mContractSize; }
    void setContractSize(std::int32_t size) { mContractSize = size; }
    double contractMultiplier() const { return mContractMultiplier; }
    void setContractMultiplier(double multiplier) { mContractMultiplier = multiplier; }
    std::int32_t instrumentType() const { return mInstrumentType; }
    void setInstrumentType(std::int32_t type) { mInstrumentType = type; }
    bool isForex() const { return mInstrumentType == InstrumentType::Forex; }
    std::int32_t instrBaseUnitSize() const { return mInstrBaseUnitSize; }
    void setInstrBaseUnitSize(std::int32_t size) { mInstrBaseUnitSize = size; }
    std::int32_t baseUnitSize() const { return mBaseUnitSize; }
    void setBaseUnitSize(std::int32_t size);
    const std::string& contractCurrency() const { return mContractCurrency; }
    void setContractCurrency(std::string_view currency) { mContractCurrency = currency; }
    const std::string& profitCurrency() const { return mProfitCurrency; }
    bool isFirstCurrencyContract() const { return mFirstCurrencyContract; }
    const std::string& ccy1() const { return mFirstCurrencyContract ? mContractCurrency : mProfitCurrency; }
    const std::string& ccy2() const { return mFirstCurrencyContract ? mProfitCurrency : mContractCurrency; }
    CrossType crossType() const { return mCrossType; }
    bool isCross() const { return mCrossType == CrossType::CROSS_TYPE_CROSS; }
    const std::string& valueDate() const { return mValueDate; }
    void setValueDate(std::string_view date) { mValueDate = date; }
    std::int32_t defaultSortOrder() const;
    void setDefaultSortOrder(std::int32_t order) { mDefaultSortOrder = order; }
    const std::string& priceStreamName() const { return mPriceStreamName; }
    void setPriceStreamName(std::string_view name) { mPriceStreamName = name; }

    // Rates as shown. Writing one stores the raw rate; what is shown follows at the next recalculation.
    double sell() const { return mSell.shown; }
    void setSell(double rate) { mSell.raw = rate; }
    double buy() const { return mBuy.shown; }
    void setBuy(double rate) { mBuy.raw = rate; }
    double sellOriginal() const { return mSell.raw; }
    double buyOriginal() const { return mBuy.raw; }
    double sellAdj() const { return mSell.markup; }
    void setSellAdj(double markup) { mSell.markup = markup; }
    double buyAdj() const { return mBuy.markup; }
    void setBuyAdj(double markup) { mBuy.markup = markup; }
    const std::string& sellCondition() const { return mSell.condition; }
    void setSellCondition(std::string_view condition) { mSell.condition = condition; }
    const std::string& buyCondition() const { return mBuy.condition; }
    void setBuyCondition(std::string_view condition) { mBuy.condition = condition; }
    std::string_view sellUpDownCondition() const { return mSell.direction; }  // "Up", "Down" or "Default"
    void setSellUpDownCondition(std::string_view direction) { mSell.direction = knownDirection(direction); }
    std::string_view buyUpDownCondition() const { return mBuy.direction; }
    void setBuyUpDownCondition(std::string_view direction) { mBuy.direction = knownDirection(direction); }
    double high() const { return mHigh; }
    void setHigh(double rate) { mHigh = mRawHigh = rate; }
    double low() const { return mLow; }
    void setLow(double rate) { mLow = mRawLow = rate; }
    double spread() const { return mSpread; }                          // in pips
    std::int32_t spreadDirection() const { return mSpreadDirection; }  // 1 when it widened, -1 when it narrowed
    std::optional<base::CivilTime> time() const { return mTime; }
    void setTime(std::optional<base::CivilTime> time);
    std::int32_t volume() const { return mVolume; }
    void setVolume(std::int32_t volume) { mVolume = volume; }
    const std::string& quoteId() const { return mQuoteId; }
    void setQuoteId(std::string_view id) { mQuoteId = id; }
    OfferMarketDepth& marketDepth() const { return *mMarketDepth; }
    const std::shared_ptr<OfferMarketDepth>& sharedMarketDepth() const { return mMarketDepth; }
    void setMarketDepth(std::shared_ptr<OfferMarketDepth> depth);  // null sets an empty depth

    // Money
    double rollS() const { return mRollS; }
    void setRollS(double roll) { mRollS = roll; }
    double rollB() const { return mRollB; }
    void setRollB(double roll) { mRollB = roll; }
    double pipCost() const { return mPipCost; }
    double mmr() const { return mMmr; }
    void setMmr(double requirement);  // as the server sends it; what is in effect depends on the account
    double baseMMR() const { return mBaseMmr; }
    // What the account's leverage profile requires, in place of the server's requirement; nullopt if it says
    // nothing about this offer.
    void setProfileMargins(const std::optional<MarginRequirements>& margins);
    bool hasProfileMargins() const { return mProfileMmr.has_value(); }
    double EMR() const { return mEmr; }
    void setEMR(double requirement) { mEmr = requirement; }
    double LMR() const { return mLmr; }
    void setLMR(double requirement) { mLmr = requirement; }

    // Trading state
    std::int32_t subscriptionType() const { return mSubscriptionType; }
    void setSubscriptionType(std::int32_t type);
    bool subscribed() const;
    void setSubscribed(bool subscribed);
    // The server's tradable flag of a side applies only while the offer is subscribed, its prices are fresh and the
    // market is open.
    bool buyTradable() const { return mBuy.tradable && canBeTradable(); }
    void setBuyTradable(bool tradable) { mBuy.tradable = tradable; }
    bool sellTradable() const { return mSell.tradable && canBeTradable(); }
    void setSellTradable(bool tradable) { mSell.tradable = tradable; }
    const std::string& permissionsText() const { return mPermissionsText; }
    void setPermissionsText(std::string_view text);
    const std::shared_ptr<PermissionSet>& permissions() const { return mPermissions; }
    const std::string& tradingStatusFlag() const { return mTradingStatusFlag; }
    void setTradingStatusFlag(std::string_view flag);
    std::int32_t tradingStatus() const { return mTradingStatus; }
    std::int32_t condDistStop() const { return mCondDistStop; }
    void setCondDistStop(std::int32_t pips) { mCondDistStop = pips; }
    std::int32_t condDistLimit() const { return mCondDistLimit; }
    void setCondDistLimit(std::int32_t pips) { mCondDistLimit = pips; }
    std::int32_t condDistStopEntry() const { return mCondDistStopEntry; }
    void setCondDistStopEntry(std::int32_t pips) { mCondDistStopEntry = pips; }
    std::int32_t condDistLimitEntry() const { return mCondDistLimitEntry; }
    void setCondDistLimitEntry(std::int32_t pips) { mCondDistLimitEntry = pips; }
    std::int32_t maxQuantity() const { return mMaxQuantity; }
    void setMaxQuantity(std::int32_t lots) { mMaxQuantity = lots; }
    std::int32_t minQuantity() const { return mMinQuantity; }
    void setMinQuantity(std::int32_t lots) { mMinQuantity = lots; }

    // The rows that depend on this offer; their own tables maintain these lists. The last list holds the crosses
    // that convert through it.
    RowsCollection& trades() const { return mTrades; }
    RowsCollection& orders() const { return mOrders; }
    RowsCollection& closedTrades() const { return mClosedTrades; }
    RowsCollection& summaries() const { return mSummaries; }
    RowsCollection& offers() const { return mOffers; }

private:
    struct Side {
        double raw = 0;
        double markup = 0;
        double shown = 0;
        std::string_view direction = "Default";
        std::string condition;
        bool tradable = true;  // the server's flag
    };

    static std::string_view knownDirection(std::string_view direction);

    OffersTable& offersTable() const;
    double roundRate(double rate) const;
    void recalcCurrencies();
    void recalcPipDigits();
    void recalcRates();
    void recalcRate(Side& side);
    void recalcSpread();
    void recalcMargin();
    bool canBeTradable() const { return !mExpired && mSubscriptionType != SymbolSubscriptionType::Unsubscribed; }
    bool isExpiredNow() const;

    Side mSell;
    Side mBuy;
    double mRawHigh = 0;
    double mRawLow = 0;
    double mHigh = 0;
    double mLow = 0;
    double mSpread = 0;
    std::int32_t mSpreadDirection = 0;
    std::int32_t mFractionDigits = -1;
    double mPip = 0;
    double mPipFraction = 1;
    double mPipCost = 0;
    CrossType mCrossType = CrossType::CROSS_TYPE_CROSS;
    bool mFirstCurrencyContract = true;
    bool mExpired = false;
    std::int32_t mOfferId = 0;
    std::int32_t mContractSize = 0;
    std::int32_t mInstrumentType = InstrumentType::Forex;
    std::int32_t mInstrBaseUnitSize = 0;
    std::int32_t mBaseUnitSize;
    double mContractMultiplier = 1;
    std::chrono::milliseconds mLastUpdate{0};
    std::optional<base::CivilTime> mTime;
    ConversionChain mChain;
    mutable RowsCollection mTrades;
    mutable RowsCollection mOrders;
    mutable RowsCollection mClosedTrades;
    mutable RowsCollection mSummaries;
    mutable RowsCollection mOffers;
    std::shared_ptr<OfferMarketDepth> mMarketDepth;

    double mRollS = 0;
    double mRollB = 0;
    double mMmr = 0;
    double mBaseMmr = 0;
    std::optional<double> mProfileMmr;
    double mEmr = 0;
    double mLmr = 0;
    double mMarginReqPercent = 1;
    double mMarginReqMoney = 0;
    std::int32_t mSubscriptionType = SymbolSubscriptionType::Subscribed;
    std::int32_t mTradingStatus = TradingStatus::Undefined;
    std::int32_t mDefaultSortOrder = -1;
    std::int32_t mCondDistStop = 0;
    std::int32_t mCondDistLimit = 0;
    std::int32_t mCondDistStopEntry = 0;
    std::int32_t mCondDistLimitEntry = 0;
    std::int32_t mMaxQuantity = 0;
    std::int32_t mMinQuantity = 0;
    std::int32_t mVolume = 0;
    std::string mCurrency;
    std::string mContractCurrency;
    std::string mProfitCurrency;
    std::string mValueDate;
    std::string mQuoteId;
    std::string mPriceStreamName;
    std::string mPermissionsText;
    std::string mTradingStatusFlag;
    std::shared_ptr<PermissionSet> mPermissions;
};

// For the rows of offers tables, which are all offers.
inline OfferRef asOffer(const RowRef& row) { return std::static_pointer_cast<Offer>(row); }

}  // namespace model
