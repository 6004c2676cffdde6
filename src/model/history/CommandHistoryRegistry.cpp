/*
 * Builds the records of the actions log, one operation per kind of user action. Each operation
 * picks a text id and lists the parameters in the order in which that text numbers its
 * placeholders, looking up the offer for rate digits and contract size and the account for its
 * name. Everything tied to a command ends in `addRecord`, which creates the row, starts following
 * the command and adds the row to the table. Margin calls, logins and logouts have no command and
 * go to the table directly.
 */
#include "model/history/CommandHistoryRegistry.h"

#include <array>

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/commands/ITradingCommand.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRecord.h"
#include "model/resources/HistoryResourceId.h"

namespace model {

namespace {

using Id = HistoryResourceId;

CommandHistoryParam textParam(std::string_view text) { return {CommandHistoryParamType::STRING, text}; }

// The digits are copied from the offer now, so the record can write its rate later without looking
// the offer up again.
CommandHistoryParam rateParam(double rate, const Row& offer) {
    return {CommandHistoryParamType::RATE, rate, offer.getInt("fractionDigits")};
}

// Lots become units here: 3 lots at a contract size of 10000 are stored as 30000, which the record
// shows in thousands.
CommandHistoryParam amountParam(std::int32_t lots, const Row& offer) {
    return {CommandHistoryParamType::AMOUNT, lots * offer.getNumber("contractSize")};
}

// Market orders and closed positions use this pair of words, while entry and removed orders use
// the pair below.
std::string_view dealSide(MarketSide side) { return side == MarketSide::SELL ? Id::HistSold : Id::HistBought; }
std::string_view orderSide(MarketSide side) { return side == MarketSide::SELL ? Id::HistSell : Id::HistBuy; }

}  // namespace

// A missing offers table gives the same null as an unknown symbol, so callers need just one check.
RowRef CommandHistoryRegistry::findOffer(std::string_view symbol) const {
    auto offers = dataModel().offers();
    return offers ? offers->findRow("currency", symbol) : nullptr;
}

RowRef CommandHistoryRegistry::findAccount(std::string_view accountId) const {
    auto accounts = dataModel().accounts();
    return accounts ? accounts->findRow("accountId", accountId) : nullptr;
}

// A null command must be refused here, since a record without one would count as completed at
// once. The parameters and the way of showing them are set before the row reaches the table, and
// `follow` comes after `make_shared` because finishing needs the shared owner.
bool CommandHistoryRegistry::addRecord(const Command& command, std::string_view nameResourceId, Params parameters) {
    if (!command) return false;
    auto record = std::make_shared<CommandHistoryRecord>(*this, command, nameResourceId);
    for (auto& parameter : parameters) record->addDescriptionParam(std::move(parameter));
    record->setShouldAppendParameters(appendsParameters(nameResourceId));
    record->follow();
    addRow(record);
    return true;
}

// Without leading parameters the text sees the rate as "{1}", symbol "{2}", side "{3}", amount
// "{4}" and account name "{5}". Each leading parameter moves these up by one. Both lookups come
// first, so a failed one leaves the log untouched.
bool CommandHistoryRegistry::addOrderRecord(const Command& command, std::string_view nameResourceId, double rate,
                                            std::string_view symbol, std::string_view sideId, std::int32_t amount,
                                            std::string_view accountId, Params first) {
    auto offer = findOffer(symbol);
    auto account = findAccount(accountId);
    if (!offer || !account) return false;
    for (auto& parameter : {rateParam(rate, *offer), textParam(symbol),
                            CommandHistoryParam{CommandHistoryParamType::RESOURCE_ID, sideId},
                            amountParam(amount, *offer), textParam(account->getString("accountName"))}) {
        first.push_back(parameter);
    }
    return addRecord(command, nameResourceId, std::move(first));
}

bool CommandHistoryRegistry::addCreateMarketOrderRecord(const Command& command, double rate,
                                                        std::string_view symbol, MarketSide side,
                                                        std::int32_t amount, std::string_view accountId, double,
                                                        std::optional<ExecutionType>,
                                                        std::optional<TimeInForceType>) {
    return addOrderRecord(command, Id::HistMarketOrder, rate, symbol, dealSide(side), amount, accountId);
}

bool CommandHistoryRegistry::addCreateEntryOrderRecord(const Command& command, double rate, std::string_view symbol,
                                                       MarketSide side, std::int32_t amount,
                                                       std::string_view accountId, std::optional<TimeInForceType>) {
    return addOrderRecord(command, Id::HistEntryOrder, rate, symbol, orderSide(side), amount, accountId);
}

bool CommandHistoryRegistry::addClosePositionRecord(const Command& command, double rate, std::string_view symbol,
                                                    MarketSide side, std::int32_t amount,
                                                    std::string_view accountId) {
    return addOrderRecord(command, Id::HistClosePosition, rate, symbol, dealSide(side), amount, accountId);
}

// The order type leads, so it is "{1}" in this text and the rate is "{2}", unlike in the other
// order records.
bool CommandHistoryRegistry::addRemovedOrderRecord(const Command& command, double rate, std::string_view symbol,
                                                   MarketSide side, std::int32_t amount, std::string_view accountId,
                                                   std::string_view orderType, const RowRef&) {
    return addOrderRecord(command, Id::HistOrderRemoved, rate, symbol, orderSide(side), amount, accountId,
                          {textParam(orderType)});
}

// The symbol is not among the parameters; it only finds the offer that gives the rate's digits and
// the contract size. An unknown symbol still means that no record is added.
bool CommandHistoryRegistry::addEntryOrderChangedRecord(const Command& command, std::string_view orderId,
                                                        double rate, std::string_view symbol, std::int32_t amount,
                                                        const RowRef&) {
    auto offer = findOffer(symbol);
    return offer && addRecord(command, Id::HistEntryChanged,
                              {textParam(orderId), rateParam(rate, *offer), amountParam(amount, *offer)});
}

// The two flags choose one of four texts: a position's stop, a position's limit, an order's stop
// or an order's limit. The offer is needed only for the digits of the rate.
bool CommandHistoryRegistry::addStopLimitChangedRecord(const Command& command, bool isPosition, bool isStop,
                                                       std::string_view id, double rate, std::string_view symbol) {
    auto name = isPosition ? (isStop ? Id::HistPositionStopChanged : Id::HistPositionLimitChanged)
                           : (isStop ? Id::HistOrderStopChanged : Id::HistOrderLimitChanged);
    auto offer = findOffer(symbol);
    return offer && addRecord(command, name, {textParam(id), rateParam(rate, *offer)});
}

// There is no rate to write, so this needs no offer and depends on the command alone.
bool CommandHistoryRegistry::addStopLimitDeletedRecord(const Command& command, bool isPosition, bool isStop,
                                                       std::string_view id) {
    auto name = isPosition ? (isStop ? Id::HistPositionStopDeleted : Id::HistPositionLimitDeleted)
                           : (isStop ? Id::HistOrderStopDeleted : Id::HistOrderLimitDeleted);
    return addRecord(command, name, {textParam(id)});
}

// The two texts number their parameters differently. For a new order the account name is "{3}",
// after the rate and the symbol; for a changed one the symbol is left out and the account name is
// "{2}".
bool CommandHistoryRegistry::addNetPositionOrderRecord(const Command& command, std::string_view accountId,
                                                       double rate, std::string_view symbol, bool isNew) {
    auto offer = findOffer(symbol);
    auto account = findAccount(accountId);
    if (!offer || !account) return false;
    Params parameters{rateParam(rate, *offer)};
    if (isNew) parameters.push_back(textParam(symbol));
    parameters.push_back(textParam(account->getString("accountName")));
    return addRecord(command, isNew ? Id::HistNetPositionAdded : Id::HistNetPositionChanged, std::move(parameters));
}

// Both lookups must succeed before `addRecord` runs, because the parameters dereference the offer
// and the account.
bool CommandHistoryRegistry::addCloseAllPositionsRecord(const Command& command, std::string_view accountId,
                                                        double rate, std::string_view symbol) {
    auto offer = findOffer(symbol);
    auto account = findAccount(accountId);
    return offer && account &&
           addRecord(command, Id::HistCloseAllPositions,
                     {rateParam(rate, *offer), textParam(symbol), textParam(account->getString("accountName"))});
}

// A group id of 0 has no number worth showing, so it gets a text of its own with just the order
// id. Group 12 gives the order id as "{1}" and "12" as "{2}".
bool CommandHistoryRegistry::addAddToOCORecord(const Command& command, std::string_view orderId,
                                               std::int32_t groupId) {
    if (groupId == 0) return addRecord(command, Id::HistAddToNewOCO, {textParam(orderId)});
    return addRecord(command, Id::HistAddToOCO, {textParam(orderId), textParam(base::toText(groupId))});
}

bool CommandHistoryRegistry::addRemoveFromOCORecord(const Command& command, std::string_view orderId) {
    return addRecord(command, Id::HistRemoveFromOCO, {textParam(orderId)});
}

bool CommandHistoryRegistry::addChangePasswordRecord(const Command& command) {
    return addRecord(command, Id::HistPasswordChanged, {});
}

// The new state is stored as a resource id and not as text, so it is looked up in the language in
// use when the description is read.
bool CommandHistoryRegistry::addSubscribeRecord(const Command& command, std::string_view symbol,
                                                std::int32_t subscriptionType) {
    static constexpr std::array names{Id::HistEnabled, Id::HistDisabled, Id::HistOnlyOffers};  // by type
    // The type serves as an array index below, so it must lie from 0 to 2: type 1 picks
    // `HistDisabled`, while -1 or 3 adds nothing.
    if (subscriptionType < SymbolSubscriptionType::Subscribed ||
        subscriptionType > SymbolSubscriptionType::OnlyOffers) {
        return false;
    }
    return addRecord(command, Id::HistSubscribe,
                     {textParam(symbol),
                      {CommandHistoryParamType::RESOURCE_ID, names[static_cast<std::size_t>(subscriptionType)]}});
}

// With no command the record is complete from the start and needs no `follow`. It also bypasses
// `appendsParameters`, so the text fills "{1}" even where a derived log appends its parameters.
bool CommandHistoryRegistry::addMarginCall(std::string_view text) {
    auto record = std::make_shared<CommandHistoryRecord>(*this, nullptr, Id::HistAccountMarginCall);
    record->addDescriptionParam(textParam(text));
    addRow(record);
    return true;
}

// The constructor sets the sent and the completion time to the same moment, as nothing is left to
// wait for.
void CommandHistoryRegistry::addLogin() {
    addRow(std::make_shared<CommandHistoryRecord>(*this, nullptr, Id::HistLogin));
}

void CommandHistoryRegistry::addLogout() {
    addRow(std::make_shared<CommandHistoryRecord>(*this, nullptr, Id::HistLogout));
}

}  // namespace model
