#include "net/vorn2/processors/TableMap.h"

#include <cmath>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "model/enums/PegBaseType.h"
#include "model/enums/SymbolSubscriptionType.h"

namespace net::vorn2 {

namespace {

using Data = const TransportMessage&;
using Name = std::string_view;

base::Value asText(Data data, Name name) { return data.getString(name); }
base::Value asInteger(Data data, Name name) { return data.getInt(name); }
base::Value asMagnitude(Data data, Name name) { return std::abs(static_cast<double>(data.getInt(name))); }
base::Value asReal(Data data, Name name) { return data.getNumber(name); }
base::Value asFlag(Data data, Name name) { return data.getInt(name) != 0; }
base::Value asDateTime(Data data, Name name) { return base::Convertor::parseDateTime(data.getString(name)); }
base::Value asDateOrNone(Data data, Name name) {
    return data.getString(name).empty() ? nullptr : asDateTime(data, name);
}
base::Value asDefaultCondition(Data, Name) { return "Default"; }

base::Value asPegBaseType(Data data, Name offset) {
    return data.getString(offset).empty() ? model::PegBaseType::Undefined : data.getInt("PegBaseType");
}

base::Value asSubscriptionType(Data data, Name name) {
    using Type = model::SymbolSubscriptionType;
    const auto status = data.getString(name);
    return status == "V" ? Type::OnlyOffers : status == "D" ? Type::Unsubscribed : Type::Subscribed;
}

bool ifPresent(Data data, Name name) { return data.isFieldSet(name); }
bool ifMarginType(Data data, Name) { return !data.getString("MarginType").empty(); }

constexpr FieldMap accountMap[] = {
    {"AccountID", "accountId", asText},
    {"AccountName", "accountName", asText},
    {"Balance", "balance", asReal},
    {"TraderName", "traderName", asText},
    {"BaseUnitSize", "baseUnitSize", asInteger},
    {"UsedMargin", "usdMr", asReal},
    {"UsedMargin3", "usdMr3", asReal},
    {"MarginCallFlag", "mc", asText},
    {"M2MEquity", "m2mEquity", asReal},
    {"NonTradableEquity", "nontradableEquity", asReal},
    {"AmountLimit", "amountLimit", asInteger},
    {"Hedging", "hedging", asText},
    {"Kind", "kind", asText},
    {"LeverageProfileID", "leverageProfileId", asText},
    {"MarginType", "marginReqType", asText, ifMarginType},
    {"MarginReq", "marginReq", asReal, ifMarginType},
    {"MarginReqEntry", "marginReqEntry", asReal, ifMarginType},
};

constexpr FieldMap offerMap[] = {
    {"AskTradable", "buyTradable", asFlag},
    {"BidTradable", "sellTradable", asFlag},
    {"OfferID", "offerId", asInteger},
    {"Bid", "sell", asReal},
    {"", "sellUpDownCondition", asDefaultCondition},
    {"Ask", "buy", asReal},
    {"", "buyUpDownCondition", asDefaultCondition},
    {"Low", "low", asReal},
    {"High", "high", asReal},
    {"Volume", "volume", asInteger},
    {"QuoteID", "quoteId", asText, ifPresent},
    {"Time", "time", asDateTime},
};

constexpr FieldMap instrumentMap[] = {
    {"OfferID", "offerId", asInteger},
    {"Instr", "currency", asText, ifPresent},
    {"ContractCurrency", "contractCurrency", asText, ifPresent},
    {"Digits", "fractionDigits", asInteger, ifPresent},
    {"PipCost", "pip", asReal, ifPresent},
    {"ContractSize", "contractSize", asInteger, ifPresent},
    {"Status", "subscriptionType", asSubscriptionType, ifPresent},
    {"IntrS", "rollS", asReal, ifPresent},
    {"IntrB", "rollB", asReal, ifPresent},
    {"BidAdj", "sellAdj", asReal, ifPresent},
    {"AskAdj", "buyAdj", asReal, ifPresent},
    {"MMR", "mmr", asReal, ifPresent},
    {"BaseUnitSize", "instrBaseUnitSize", asInteger, ifPresent},
    {"ValueDate", "valueDate", asText, ifPresent},
    {"DefaultSortOrder", "defaultSortOrder", asInteger, ifPresent},
    {"InstrumentType", "instrumentType", asInteger, ifPresent},
    {"ContractMultiplier", "contractMultiplier", asReal, ifPresent},
    {"Permissions", "permissionsText", asText, ifPresent},
    {"CondDistStop", "condDistStop", asReal, ifPresent},
    {"CondDistLimit", "condDistLimit", asReal, ifPresent},
    {"CondDistStopEntry", "condDistStopEntry", asReal, ifPresent},
    {"CondDistLimitEntry", "condDistLimitEntry", asReal, ifPresent},
    {"MaxQuantity", "maxQuantity", asInteger, ifPresent},
    {"MinQuantity", "minQuantity", asInteger, ifPresent},
    {"TradingStatusFlag", "tradingStatusFlag", asText, ifPresent},
    {"PriceStreamName", "priceStreamName", asText, ifPresent},
};

constexpr FieldMap tradeMap[] = {
    {"TradeID", "tradeId", asText},
    {"OfferID", "offerId", asInteger},
    {"AccountName", "accountName", asText},
    {"AccountID", "accountId", asText},
    {"Int", "roll", asReal},
    {"Time", "time", asDateTime},
    {"Open", "open", asReal},
    {"BS", "sellBuy", asText},
    {"Lot", "lot", asInteger},
    {"Com", "com", asReal},
    {"ValueDate", "valueDate", asText},
    {"UsedMr", "usedMargin", asReal},
    {"OpenOrderID", "openOrderId", asText},
};

constexpr FieldMap closedTradeMap[] = {
    {"AccountName", "accountName", asText},
    {"AccountID", "accountId", asText},
    {"TradeID", "tradeId", asText},
    {"OfferID", "offerId", asInteger},
    {"Open", "open", asReal},
    {"Close", "close", asReal},
    {"OpenTime", "openTime", asDateTime},
    {"CloseTime", "closeTime", asDateTime},
    {"Lot", "lot", asInteger},
    {"BS", "sellBuy", asText},
    {"GrossPL", "grossPL", asReal},
    {"Com", "com", asReal},
    {"Int", "roll", asReal},
    {"ValueDate", "valueDate", asText},
};

constexpr FieldMap mailMap[] = {
    {"MailMsgID", "messageId", asText}, {"Time", "time", asDateTime},   {"From", "from", asText},
    {"Type", "popupKind", asInteger},   {"Feature", "type", asInteger}, {"Text", "text", asText},
    {"Subject", "subject", asText},
};

constexpr FieldMap leverageProfileMap[] = {
    {"AlpID", "profileId", asInteger},
    {"OfferID", "offerId", asInteger},
    {"UsedMargin", "usedMargin", asReal},
    {"UsedMarginAware", "usedMarginAware", asReal},
    {"MarginReqEntry", "usedMarginEntry", asReal},
};

// The status comes before the amount: an ECN order takes its original amount by its status.
constexpr FieldMap orderMap[] = {
    {"OfferID", "offerId", asInteger, ifPresent},
    {"OrderID", "orderId", asText, ifPresent},
    {"AccountName", "accountName", asText, ifPresent},
    {"AccountID", "accountId", asText, ifPresent},
    {"TradeID", "tradeId", asText, ifPresent},
    {"Status", "statusCode", asText, ifPresent},
    {"Time", "time", asDateTime, ifPresent},
    {"BS", "sellBuy", asText, ifPresent},
    {"Stage", "stage", asText, ifPresent},
    {"Side", "side", asInteger, ifPresent},
    {"Lot", "lot", asInteger, ifPresent},
    {"Rate", "rate", asReal, ifPresent},
    {"TrlRate", "trailingRate", asReal, ifPresent},
    {"TrlMinMove", "trailingMinMove", asInteger, ifPresent},
    {"OCOBulkID", "ocoBulkId", asInteger, ifPresent},
    {"NetQuantityServer", "netQuantityFlag", asText, ifPresent},
    {"PegOffset", "pegOffset", asText, ifPresent},
    {"PegOffset", "pegBaseType", asPegBaseType, ifPresent},
    {"Lifetime", "lifetime", asInteger, ifPresent},
    {"FixType", "fixType", asText, ifPresent},
    {"FixStatus", "fixStatus", asText, ifPresent},
    {"WorkingIndicator", "workingIndicator", asText, ifPresent},
    {"ContingencyType", "contingencyType", asInteger, ifPresent},
    {"PrimaryOrderID", "primaryOrderId", asText, ifPresent},
    {"ExpireDate", "expireDate", asDateOrNone, ifPresent},
    {"GTC", "timeInForce", asText, ifPresent},
};

constexpr FieldMap ecnOrderMap[] = {
    {"ECNOrderID", "ecnOrderId", asText},
    {"Roll", "roll", asReal, ifPresent},
    {"Com", "com", asReal, ifPresent},
    {"QuoteID", "quoteID", asText, ifPresent},
    {"UsedMr", "usedMargin", asReal, ifPresent},
    {"OpenTime", "openTime", asDateTime, ifPresent},
    {"GrossPL", "grossPL", asReal, ifPresent},
    {"Close", "close", asReal, ifPresent},
    {"TraderName", "traderName", asText, ifPresent},
    {"OriginalOpen", "originalRate", asReal, ifPresent},
    {"OriginQTY", "originalAmount", asMagnitude, ifPresent},
    {"ValueDate", "valueDate", asText, ifPresent},
};

}  // namespace

using model::TableType;

constexpr TableMap TableMap::accounts{"Accounts,AccountInst,AccountMsg", TableType::Accounts, "AccountID",
                                      "accountId", accountMap};
constexpr TableMap TableMap::offers{"Offers", TableType::Offers, "OfferID", "offerId", offerMap};
constexpr TableMap TableMap::instruments{"Instruments,InstrumentMsg,InstrumentInst", TableType::Offers, "OfferID",
                                         "offerId", instrumentMap};
constexpr TableMap TableMap::trades{"Trades,TradeInst,TradeMsg", TableType::OpenPositions, "TradeID", "tradeId",
                                    tradeMap};
constexpr TableMap TableMap::closedTrades{"ClosedTrades,ClosedTradeMsg", TableType::ClosedPositions, "TradeID",
                                          "tradeId", closedTradeMap};
constexpr TableMap TableMap::mails{"DasMailMsg,MsgInst", TableType::Messages, "MailMsgID", "messageId", mailMap};
constexpr TableMap TableMap::leverageProfiles{"LeverageProfiles", TableType::LeverageProfiles, "AlpID",
                                              "profileId",        leverageProfileMap,          true};
constexpr TableMap TableMap::orders{"Orders,OrderInst,OrderMsg", TableType::Orders, "OrderID", "orderId", orderMap};
constexpr TableMap TableMap::ecnOrders{"ECNOrders,ECNOrderInst,ECNOrderMsg", TableType::ECNOrders, "ECNOrderID",
                                       "ecnOrderId", ecnOrderMap};

void TableMap::write(const TransportMessage& data, model::Row& row) const {
    for (const auto& [wireName, rowName, read, isWritten] : fields) {
        if (!isWritten || isWritten(data, wireName)) row.setObject(rowName, read(data, wireName));
    }
}

}  // namespace net::vorn2
