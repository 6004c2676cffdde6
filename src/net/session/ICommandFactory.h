// Makes the trading commands of a protocol family. Nothing is sent here: hand the command to the session.
//
// Amounts count trading units (a row's "lot"), symbols are an offer's "currency", trailing steps are whole pips (0:
// none). A rate beside a peg type of PegBaseType::Undefined is absolute, else a distance in pips from that base.
// The market range is in pips by which the execution may differ, 0 for none. An operation answers null where its
// row, symbol or order isn't there, or the family doesn't offer it: then there is nothing to send. User commands
// are recorded in the actions log when they are made. A field of a record that has no default must be given.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>
#include <variant>

#include "base/CivilTime.h"
#include "model/commands/ITradingCommand.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/enums/CloseOrderType.h"
#include "model/enums/ExecutionType.h"
#include "model/enums/MarketSide.h"
#include "model/enums/PegBaseType.h"
#include "model/enums/TableType.h"
#include "model/enums/TimeInForceType.h"
#include "model/rows/Row.h"

namespace net {

// A stop or limit that comes with a new order; a value of 0 is none.
struct CloseOrderTerms {
    double value = 0;
    std::int32_t pegType = model::PegBaseType::Undefined;
    std::int32_t trailingStep = 0;
};

struct MarketOrderTerms {
    std::string_view accountId;
    std::string_view symbol;
    model::MarketSide side;
    double rate;  // the present one of that side
    std::int32_t amount;
    CloseOrderTerms stop = {};
    CloseOrderTerms limit = {};
    double marketRange = 0;
    model::ExecutionType execution;
    model::TimeInForceType timeInForce;
};

struct CloseTradeTerms {
    std::string_view tradeId;
    double rate;  // the present one
    std::int32_t amount;
    double marketRange = 0;
    model::ExecutionType execution;
    model::TimeInForceType timeInForce;
};

struct EntryOrderTerms {
    std::string_view accountId;
    std::string_view symbol;
    model::MarketSide side;
    double rate;
    std::int32_t amount;
    std::int32_t trailingStep = 0;  // of the entry order itself
    CloseOrderTerms stop = {};
    CloseOrderTerms limit = {};
    model::TimeInForceType timeInForce;
    std::optional<base::CivilTime> expiry;  // with GTD; UTC
};

struct StopLimitTerms {
    model::RowRef row;  // an open position or an entry order
    bool isStop;
    double rate;
    std::int32_t pegType = model::PegBaseType::Undefined;
    std::int32_t trailingStep;  // 0 ends that of an existing order, here and below
};

struct OrderRateTerms {
    model::RowRef order;
    double rate;
    std::int32_t pegType = model::PegBaseType::Undefined;
    std::int32_t amount = 0;  // 0: unchanged
    std::int32_t trailingStep;
};

// The next two are about the whole net position of an account in a symbol.
struct NetCloseOrderTerms {
    std::string_view accountId;
    std::string_view symbol;
    model::MarketSide side;  // the closing one
    double rate;             // the present one of that side
    double marketRange = 0;
    model::ExecutionType execution;
    model::TimeInForceType timeInForce;
};

struct NetEntryOrderTerms {
    std::string_view accountId;
    std::string_view symbol;
    model::MarketSide side;  // the closing one
    double rate;
    model::CloseOrderType kind;
    std::int32_t trailingStep = 0;
};

class ICommandFactory {
public:
    using Command = std::shared_ptr<model::ITradingCommand>;
    using Bunch = std::shared_ptr<model::TradingCommandBunch>;

    virtual ~ICommandFactory() = default;

    virtual Command openTrade(const MarketOrderTerms& terms) = 0;
    virtual Command closeTrade(const CloseTradeTerms& terms) = 0;
    virtual Command createEntryOrder(const EntryOrderTerms& terms) = 0;

    // A new order where the row has none yet, else a change of that one.
    virtual Command changeStopLimit(const StopLimitTerms& terms) = 0;
    virtual Command deleteStopLimit(const model::RowRef& row, bool isStop) = 0;
    virtual Command changeOrderRate(const OrderRateTerms& terms) = 0;
    virtual Command deleteOrder(const model::RowRef& order) = 0;
    virtual Command acceptOrder(std::string_view orderId) = 0;

    virtual Command createNetCloseOrder(const NetCloseOrderTerms& terms) = 0;
    virtual Command createNetEntryOrder(const NetEntryOrderTerms& terms) = 0;

    virtual Bunch createOCOBulk() = 0;  // for two new entry orders
    virtual Bunch modifyOCOBulk(std::int32_t ocoId) = 0;
    virtual Command addOrderToOCO(std::string_view orderId, std::int32_t ocoId) = 0;  // 0: a new group
    virtual Command removeOrderFromOCO(std::string_view orderId, std::int32_t ocoId) = 0;

    // An entry order whose stop and limit are entry orders attached to it.
    virtual Bunch createELSBunch() = 0;
    virtual void initELSRequest(const Command& primary, const Command& stop, const Command& limit,
                                std::int32_t stopPegType, std::int32_t limitPegType,
                                std::int32_t contingencyType) = 0;
    virtual void initSecondaryELSOrder(const Command& command, std::string_view primaryOrderId,
                                       std::int32_t pegType) = 0;
    virtual void setContingencyType(const Command& command, std::int32_t contingencyType) = 0;

    virtual Command changePassword(std::string_view oldPassword, std::string_view newPassword) = 0;
    virtual Command changeSubscription(std::string_view symbol, std::int32_t subscriptionType) = 0;
    virtual Command sendMessage(std::string_view to, std::string_view text, std::int32_t type, std::int32_t feature,
                                std::string_view subject) = 0;

    virtual Command getLeverageProfiles() = 0;
    virtual Command getECNOrders(std::string_view accountId, std::optional<base::CivilTime> from,
                                 std::optional<base::CivilTime> to) = 0;
    // Whether a table that is incomplete can be loaded again with hope of more rows.
    virtual bool canRefreshTable(model::TableType type) const = 0;
    // Reloads a table whose loading failed.
    virtual std::variant<std::monostate, Command, Bunch> refreshTable(model::TableType type) = 0;
};

}  // namespace net
