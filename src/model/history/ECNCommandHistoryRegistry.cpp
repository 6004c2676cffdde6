/*
 * Writes order events into the actions log. The public methods differ in where their values come
 * from and in the resource that names the record; they pack the values into a Terms and leave the
 * rest to addTerms, which looks up account and offer, lays out the parameters in one fixed order
 * and hands them to addRecord. The ids passed to addTerms and those accepted by appendsParameters
 * form the same set, so a new kind of record has to be entered in both places.
 */
#include "model/history/ECNCommandHistoryRegistry.h"

#include <utility>

#include "base/Convertor.h"
#include "model/commands/Parties.h"
#include "model/resources/HistoryResourceId.h"

namespace model {

bool ECNCommandHistoryRegistry::addCreateMarketOrderRecord(const Command& command, double rate,
                                                           std::string_view symbol, MarketSide side,
                                                           std::int32_t amount, std::string_view accountId,
                                                           double marketRange,
                                                           std::optional<ExecutionType> execution,
                                                           std::optional<TimeInForceType> timeInForce) {
    Terms terms{rate, symbol, side, amount, std::string(accountId), timeInForce};
    // An absent execution type compares unequal to LIMIT too, so it gives the plain market record
    // without a range.
    if (execution != ExecutionType::LIMIT) return addTerms(command, HistoryResourceId::HistMarketOrder, terms);
    // Filling this field is what makes addTerms add the range; the other records leave it empty
    // and it is skipped.
    terms.marketRange = base::Convertor::toPriceString(marketRange, 1);
    return addTerms(command, HistoryResourceId::HistLimitMarketOrder, terms);
}

bool ECNCommandHistoryRegistry::addCreateEntryOrderRecord(const Command& command, double rate,
                                                          std::string_view symbol, MarketSide side,
                                                          std::int32_t amount, std::string_view accountId,
                                                          std::optional<TimeInForceType> timeInForce) {
    return addTerms(command, HistoryResourceId::HistEntryOrder,
                    {rate, symbol, side, amount, std::string(accountId), timeInForce});
}

bool ECNCommandHistoryRegistry::addRemovedOrderRecord(const Command& command, double rate, std::string_view symbol,
                                                      MarketSide side, std::int32_t amount,
                                                      std::string_view accountId, std::string_view orderType,
                                                      const RowRef& order) {
    // Without the row there is no order id or time in force to report, so no record is added, yet
    // the result stays true.
    if (!order) return true;
    return addTerms(
        command, HistoryResourceId::HistOrderRemoved,
        {rate, symbol, side, amount, std::string(accountId), timeInForceFromString(order->getString("timeInForce")),
         std::string(orderType), order->getString("orderId")});
}

// The second argument is ignored: id, account, type, side and time in force are read from the
// order row, while rate, symbol and amount come from the caller.
bool ECNCommandHistoryRegistry::addEntryOrderChangedRecord(const Command& command, std::string_view, double rate,
                                                           std::string_view symbol, std::int32_t amount,
                                                           const RowRef& order) {
    if (!order) return true;
    const auto side = order->getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL;
    return addTerms(command, HistoryResourceId::HistEntryChanged,
                    {rate, symbol, side, amount, order->getString("accountId"),
                     timeInForceFromString(order->getString("timeInForce")), order->getString("type"),
                     order->getString("orderId")});
}

bool ECNCommandHistoryRegistry::appendsParameters(std::string_view id) const {
    using Ids = HistoryResourceId;
    return id == Ids::HistMarketOrder || id == Ids::HistLimitMarketOrder || id == Ids::HistEntryOrder ||
           id == Ids::HistOrderRemoved || id == Ids::HistEntryChanged;
}

// Type, order id and symbol go first, then side, amount, rate, time in force, account name, range
// and trading mode. Empty texts are dropped rather than kept as blanks, so later parameters move
// up: a market order starts with its symbol, a removed order with its type.
bool ECNCommandHistoryRegistry::addTerms(const Command& command, std::string_view nameResourceId,
                                         const Terms& terms) {
    using Type = CommandHistoryParamType;
    const auto account = findAccount(terms.accountId);
    if (!account) return true;
    // An unknown symbol does not stop the record; amount and fraction digits then become 0.
    const auto offer = findOffer(terms.symbol);

    Params parameters;
    const auto addText = [&parameters](std::string_view text) {
        if (!text.empty()) parameters.push_back({Type::STRING, text});
    };
    addText(terms.orderType);
    addText(terms.orderId);
    addText(terms.symbol);
    parameters.push_back({Type::RESOURCE_ID, terms.side == MarketSide::SELL ? HistoryResourceId::HistSell
                                                                            : HistoryResourceId::HistBuy});
    // An amount of 3 with a contract size of 1000 is logged as 3000.
    parameters.push_back({Type::AMOUNT, offer ? terms.amount * offer->getNumber("contractSize") : 0});
    parameters.push_back({Type::RATE, terms.rate, offer ? offer->getInt("fractionDigits") : 0});
    addText(timeInForceToString(terms.timeInForce));
    addText(account->getString("accountName"));
    addText(terms.marketRange);
    addText(Parties::instance().tradingMode);
    addRecord(command, nameResourceId, std::move(parameters));
    return true;
}

}  // namespace model
