// Asks for the price history of one instrument.
#pragma once

#include <cstdint>
#include <optional>

#include "base/CivilTime.h"
#include "net/quil/trading/IOutputTradingObject.h"

namespace net::quil {

class ChartHistoryRequest final : public IOutputTradingObject {
public:
    std::string instrument;  // its symbol
    std::string periodId;    // as the server named it
    std::optional<base::CivilTime> fromDate, toDate;
    std::int32_t depth = 0;  // the largest number of bars; 0 for no limit

    const std::string& requestId() const override { return mRequestId; }
    MessageRef toMessage(IMessageTransport& transport) override;

private:
    std::string mRequestId;
};

}  // namespace net::quil
