// The actions log: a record for each command that the user gave since the login.
//
// Command factories add a record right after creating a command. Each operation returns whether it added one: it
// adds none without a command, or if the symbol or the account is unknown. Amounts are in lots.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string_view>

#include "model/IAmountFormatter.h"
#include "model/enums/ExecutionType.h"
#include "model/enums/MarketSide.h"
#include "model/enums/TimeInForceType.h"
#include "model/history/CommandHistoryParam.h"
#include "model/tables/Table.h"

namespace model {

class ITradingCommand;

class CommandHistoryRegistry : public Table {
public:
    static constexpr TableType TYPE = TableType::Actions;
    using Command = std::shared_ptr<ITradingCommand>;

    CommandHistoryRegistry(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "ACTION", model) {}

    // Writes the amounts of all records; without one they read "100K".
    const std::shared_ptr<IAmountFormatter>& amountFormatter() const { return mAmountFormatter; }
    void setAmountFormatter(std::shared_ptr<IAmountFormatter> formatter) {
        mAmountFormatter = std::move(formatter);
    }

    // The last arguments of some operations are unused here; the ECN log records them.
    virtual bool addCreateMarketOrderRecord(const Command& command, double rate, std::string_view symbol,
                                            MarketSide side, std::int32_t amount, std::string_view accountId,
                                            double marketRange = 0, std::optional<ExecutionType> execution = {},
                                            std::optional<TimeInForceType> timeInForce = {});
    virtual bool addCreateEntryOrderRecord(const Command& command, double rate, std::string_view symbol,
                                           MarketSide side, std::int32_t amount, std::string_view accountId,
                                           std::optional<TimeInForceType> timeInForce = {});
    virtual bool addClosePositionRecord(const Command& command, double rate, std::string_view symbol,
                                        MarketSide side, std::int32_t amount, std::string_view accountId);
    virtual bool addRemovedOrderRecord(const Command& command, double rate, std::string_view symbol,
                                       MarketSide side, std::int32_t amount, std::string_view accountId,
                                       std::string_view orderType, const RowRef& order = nullptr);
    virtual bool addEntryOrderChangedRecord(const Command& command, std::string_view orderId, double rate,
                                            std::string_view symbol, std::int32_t amount,
                                            const RowRef& order = nullptr);
    bool addStopLimitChangedRecord(const Command& command, bool isPosition, bool isStop, std::string_view id,
                                   double rate, std::string_view symbol);
    bool addStopLimitDeletedRecord(const Command& command, bool isPosition, bool isStop, std::string_view id);
    bool addNetPositionOrderRecord(const Command& command, std::string_view accountId, double rate,
                                   std::string_view symbol, bool isNew);
    bool addCloseAllPositionsRecord(const Command& command, std::string_view accountId, double rate,
                                    std::string_view symbol);
    bool addAddToOCORecord(const Command& command, std::string_view orderId,
                           std::int32_t groupId);  // 0: a new group
    bool addRemoveFromOCORecord(const Command& command, std::string_view orderId);
    bool addChangePasswordRecord(const Command& command);
    bool addSubscribeRecord(const Command& command, std::string_view symbol, std::int32_t subscriptionType);
    bool addMarginCall(std::string_view text);
    void addLogin();
    void addLogout();

protected:
    using Params = std::vector<CommandHistoryParam>;

    bool addRecord(const Command& command, std::string_view nameResourceId, Params parameters);
    // Appends rate, symbol, side, amount and account name to the record's leading parameters.
    bool addOrderRecord(const Command& command, std::string_view nameResourceId, double rate,
                        std::string_view symbol, std::string_view sideId, std::int32_t amount,
                        std::string_view accountId, Params first = {});

    virtual bool appendsParameters(std::string_view /*nameResourceId*/) const { return false; }
    RowRef findOffer(std::string_view symbol) const;
    RowRef findAccount(std::string_view accountId) const;

private:
    std::shared_ptr<IAmountFormatter> mAmountFormatter;
};

}  // namespace model
