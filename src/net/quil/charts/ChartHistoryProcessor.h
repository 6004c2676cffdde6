// Reads the bars of a price history from the server's text: one line each, its date first.
#pragma once

#include <memory>
#include <string_view>

#include "net/session/ChartResponseData.h"

namespace net::quil {

class ChartHistoryProcessor {
public:
    // Lines without a date are skipped.
    static std::shared_ptr<ChartHistoryResponseData> processHistory(std::string_view text);
};

}  // namespace net::quil
