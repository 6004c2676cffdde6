/*
 * Maps the numbered fields of the server's records to named row fields, and converts a field's
 * text into the value that the row is given. Each table has a constant array of fields and a
 * description that joins it with the update id, the answering commands, the model's table and its
 * key field. TableDasProcessor walks such an array alongside a record and never steps back, so the
 * indexes must ascend. The descriptions are compile-time constants, ready before any static
 * object's constructor runs, and they refer to arrays that live as long as the program.
 */
#include "net/quil/tables/ServerTable.h"

#include "base/Convertor.h"
#include "base/Value.h"
#include "model/enums/PegBaseType.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "net/quil/trading/CommandId.h"

namespace net::quil {

namespace {

// A number that is left out is not written to the row: after 7 comes 10, so fields 8 and 9 of a
// record are passed over.
constexpr ServerField accountFields[] = {
    {0, "accountId"},
    {4, "balance"},
    {5, "usdMr"},
    {6, "mc"},
    {7, "accountName"},
    {10, "traderName"},
    {13, "kind"},
    {15, "usdMr3"},
    {16, "m2mEquity"},
    {17, "nontradableEquity"},
    {31, "marginReqType"},
    {32, "marginReq"},
    {33, "marginReqEntry"},
    {34, "hedging"},
    {37, "amountLimit"},
    {39, "baseUnitSize"},
    {45, "leverageProfileId"},
    {47, "ownerLoginId"},
};

// An order may come without an expiry: an empty field 55 becomes null instead of a parsed date.
constexpr ServerField orderFields[] = {
    {0, "orderId"},
    {4, "time", FieldReading::Date},
    {5, "statusCode"},
    {6, "lifetime"},
    {7, "rate"},
    {9, "tradeId"},
    {10, "accountId"},
    {11, "accountName"},
    {12, "offerId"},
    {13, "sellBuy"},
    {14, "lot"},
    {15, "stage"},
    {16, "side"},
    {27, "trailingMinMove"},
    {28, "trailingRate"},
    {29, "timeInForce"},
    {32, "fixType"},
    {33, "fixStatus"},
    {43, "workingIndicator"},
    {45, "ocoBulkId"},
    {46, "pegOffset"},
    {51, "pegBaseType", FieldReading::PegBase},
    {52, "netQuantityFlag"},
    {53, "contingencyType"},
    {54, "primaryOrderId"},
    {55, "expireDate", FieldReading::Date},
};

constexpr ServerField offerFields[] = {
    {0, "offerId"},
    {1, "quoteId"},
    {4, "time", FieldReading::Date},
    {5, "sell"},
    {6, "buy"},
    {13, "sellTradable", FieldReading::Tradable},
    {14, "buyTradable", FieldReading::Tradable},
    {15, "high"},
    {16, "low"},
    {17, "volume"},
};

// Apart from the key, these fields don't overlap with those of the prices, so either record can
// come first without undoing the other. Field 9 fills the symbol that OfferDasProcessor needs
// before it reports a quote.
constexpr ServerField instrumentFields[] = {
    {0, "offerId"},
    {4, "rollB"},
    {5, "rollS"},
    {9, "currency"},
    {10, "contractCurrency"},
    {11, "contractSize"},
    {12, "fractionDigits"},
    {13, "pip"},
    {14, "defaultSortOrder"},
    {15, "sellAdj"},
    {16, "buyAdj"},
    {17, "mmr"},
    {18, "subscriptionType", FieldReading::Subscription},
    {21, "instrumentType"},
    {25, "contractMultiplier"},
    {26, "permissionsText"},
    {27, "condDistStop"},
    {28, "condDistLimit"},
    {29, "condDistStopEntry"},
    {30, "condDistLimitEntry"},
    {31, "maxQuantity"},
    {32, "minQuantity"},
    {33, "tradingStatusFlag"},
    {36, "instrBaseUnitSize"},
    {40, "valueDate"},
};

// Ends before field 4, where the depth entries begin; OfferWithDepthDasProcessor reads those
// itself. The time is field 2 here but field 4 in the plain prices.
constexpr ServerField depthFields[] = {
    {0, "offerId"},
    {1, "quoteId"},
    {2, "time", FieldReading::Date},
};

constexpr ServerField messageFields[] = {
    {0, "messageId"}, {3, "time", FieldReading::Date}, {4, "from"}, {5, "popupKind"}, {6, "type"}, {7, "text"},
    {8, "subject"},
};

// The numbers differ from those of the open trades although many names are the same: "open" is
// field 12 here and 10 there, "lot" is 17 here and 13 there.
constexpr ServerField closedTradeFields[] = {
    {0, "tradeId"},
    {4, "accountId"},
    {5, "accountName"},
    {6, "offerId"},
    {7, "roll"},
    {8, "com"},
    {9, "grossPL"},
    {10, "openTime", FieldReading::Date},
    {11, "closeTime", FieldReading::Date},
    {12, "open"},
    {14, "close"},
    {16, "sellBuy"},
    {17, "lot"},
    {34, "valueDate"},
};

// LeverageProfileDasProcessor also reads fields 0 and 1 by number, to find the row of a profile
// and offer, so a change of their places must be made there too.
constexpr ServerField leverageFields[] = {
    {0, "profileId"}, {1, "offerId"}, {2, "usedMargin"}, {3, "usedMarginAware"}, {4, "usedMarginEntry"},
};

constexpr ServerField tradeFields[] = {
    {0, "tradeId"},
    {4, "accountId"},
    {5, "accountName"},
    {6, "offerId"},
    {7, "roll"},
    {8, "com"},
    {9, "time", FieldReading::Date},
    {10, "open"},
    {12, "sellBuy"},
    {13, "lot"},
    {20, "usedMargin"},
    {29, "valueDate"},
};

constexpr std::int32_t accountAnswers[] = {CommandId::GetTraderAccounts};
// Either command's answer is read into the same table.
constexpr std::int32_t orderAnswers[] = {CommandId::GetOrders, CommandId::GetOrdersByAccount};
constexpr std::int32_t offerAnswers[] = {CommandId::GetOffers};
constexpr std::int32_t instrumentAnswers[] = {CommandId::GetInstruments};
constexpr std::int32_t closedTradeAnswers[] = {CommandId::GetClosedTrades};
constexpr std::int32_t leverageAnswers[] = {CommandId::GetLeverageProfiles};
constexpr std::int32_t tradeAnswers[] = {CommandId::GetTrades, CommandId::GetTradesByAccount};

}  // namespace

constexpr ServerTable ServerTable::accounts{"ACCT", accountAnswers, model::TableType::Accounts, "accountId",
                                            accountFields};
constexpr ServerTable ServerTable::orders{"ORDER", orderAnswers, model::TableType::Orders, "orderId", orderFields};
constexpr ServerTable ServerTable::offers{"OFFER", offerAnswers, model::TableType::Offers, "offerId", offerFields};
// Shares its table type and key with the prices and the depth: all three descriptions write to the
// same offers.
constexpr ServerTable ServerTable::instruments{"INSTRMT", instrumentAnswers, model::TableType::Offers, "offerId",
                                               instrumentFields};
constexpr ServerTable ServerTable::offersWithDepth{"DOFFER", {}, model::TableType::Offers, "offerId", depthFields};
// With no answering command canProcess refuses every id, so the rows come from updates alone.
constexpr ServerTable ServerTable::messages{"MAIL", {}, model::TableType::Messages, "messageId", messageFields};
constexpr ServerTable ServerTable::closedTrades{"CLSDTRADE", closedTradeAnswers, model::TableType::ClosedPositions,
                                                "tradeId", closedTradeFields};
constexpr ServerTable ServerTable::leverageProfiles{"LEVERAGE", leverageAnswers, model::TableType::LeverageProfiles,
                                                    "profileId", leverageFields};
constexpr ServerTable ServerTable::trades{"TRADE", tradeAnswers, model::TableType::OpenPositions, "tradeId",
                                          tradeFields};

// Sees only fields that the record holds. One that is absent is never converted, and an existing
// row keeps its value.
base::Value ServerField::read(std::string_view text) const {
    using model::SymbolSubscriptionType;
    switch (reading) {
        case FieldReading::Date:
            return text.empty() ? base::Value(nullptr) : base::Value(base::Convertor::parseDateTime(text));
        case FieldReading::Tradable:
            // All but these two codes count as tradable, an empty text too.
            return text != "I" && text != "N";
        case FieldReading::Subscription:
            // Any other text, even an empty one, means subscribed.
            return text == "V"   ? SymbolSubscriptionType::OnlyOffers
                   : text == "D" ? SymbolSubscriptionType::Unsubscribed
                                 : SymbolSubscriptionType::Subscribed;
        case FieldReading::PegBase:
            // Only the empty text is settled here; a code is passed on as text.
            return text.empty() ? base::Value(model::PegBaseType::Undefined) : base::Value(text);
        case FieldReading::Plain:
            break;
    }
    return text;
}

}  // namespace net::quil
