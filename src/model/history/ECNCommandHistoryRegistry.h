// A variant of the actions log that describes an order by its text followed by all its parameters in parentheses,
// among them the time in force. No table group holds one.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "model/history/CommandHistoryRegistry.h"

namespace model {

class ECNCommandHistoryRegistry final : public CommandHistoryRegistry {
public:
    using CommandHistoryRegistry::CommandHistoryRegistry;

    // Each returns true, whether or not the account is known and a record was added.
    bool addCreateMarketOrderRecord(const Command& command, double rate, std::string_view symbol, MarketSide side,
                                    std::int32_t amount, std::string_view accountId, double marketRange,
                                    std::optional<ExecutionType> execution,
                                    std::optional<TimeInForceType> timeInForce) override;
    bool addCreateEntryOrderRecord(const Command& command, double rate, std::string_view symbol, MarketSide side,
                                   std::int32_t amount, std::string_view accountId,
                                   std::optional<TimeInForceType> timeInForce) override;
    bool addRemovedOrderRecord(const Command& command, double rate, std::string_view symbol, MarketSide side,
                               std::int32_t amount, std::string_view accountId, std::string_view orderType,
                               const RowRef& order) override;
    bool addEntryOrderChangedRecord(const Command& command, std::string_view orderId, double rate,
                                    std::string_view symbol, std::int32_t amount, const RowRef& order) override;

private:
    struct Terms {
        double rate;
        std::string_view symbol;
        MarketSide side;
        std::int32_t amount;
        std::string accountId;
        std::optional<TimeInForceType> timeInForce;
        std::string orderType, orderId, marketRange;  // empty where the record has none
    };

    bool appendsParameters(std::string_view nameResourceId) const override;
    bool addTerms(const Command& command, std::string_view nameResourceId, const Terms& terms);
};

}  // namespace model
