// The wire format of the broker's market-summary service: the address of one request, and the reading of its reply.
#pragma once

#include <chrono>
#include <string>
#include <string_view>

#include "indicators/contracts/IBrelixHost.h"

namespace chart {

class MarketVolumeLoader {
public:
    explicit MarketVolumeLoader(indicators::MarketVolumeRequest request) : mRequest(std::move(request)) {}

    // The address is "host", "host,port" or either with a scheme. The result holds the session's id.
    std::string url(std::string_view address, std::string_view sessionId, int offerId,
                    std::chrono::milliseconds uptime) const;

    // Adds up the rows of each bar and stores them in place of what earlier replies said of that bar. Rows that are
    // malformed or older than the history are skipped.
    void read(std::string_view reply) const;

private:
    indicators::MarketVolumeRequest mRequest;
};

}  // namespace chart
