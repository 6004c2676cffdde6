// A request of the price history layer. Periods and amounts have no message: they are answered locally.
#pragma once

#include <string_view>
#include <utility>

#include "net/vorn2/commands/CommandFactory.h"
#include "net/vorn2/commands/TransportRequest.h"

namespace net::vorn2 {

class ChartRequest final : public TransportRequest {
public:
    static constexpr std::string_view CMD_PROPERTIES = "PROPERTIES";
    static constexpr std::string_view CMD_PERIODS = "PERIODS";
    static constexpr std::string_view CMD_AMOUNTS = "AMOUNTS";
    static constexpr std::string_view CMD_HISTORY = "HISTORY";

    // The dates of requests and answers count from 1 January 1990, 00:00.
    static constexpr base::CivilTime DATE_BASE{631'152'000'000};

    explicit ChartRequest(std::string_view commandId, MessageRef message = nullptr)
        : TransportRequest(std::move(message), CommandFactory::METHOD), mCommandId(commandId) {}

    std::string_view commandId() const { return mCommandId; }

private:
    const std::string_view mCommandId;  // one of the constants
};

}  // namespace net::vorn2
