// The numbers by which the server names what a user may do.
#pragma once

#include <cstdint>

namespace model {

struct PermissionId {
    static constexpr std::int32_t CreateEntryOrder = 86;
    static constexpr std::int32_t ChangeEntryOrder = 87;
    static constexpr std::int32_t DeleteOrder = 87;  // the server has one right for both
    static constexpr std::int32_t MarketOrder = 88;
    static constexpr std::int32_t ChangeSubscription = 89;
    static constexpr std::int32_t StopLimit = 94;
    static constexpr std::int32_t OpenPosition = 171;
    static constexpr std::int32_t ClosePosition = 172;
    static constexpr std::int32_t Deposits = 322;
};

}  // namespace model
