// One login of a quil client, from its answer to the log-off.
#pragma once

#include <chrono>
#include <cstdint>
#include <string>

namespace broker {
struct TradingSession;
struct User;
}  // namespace broker

namespace broker::quil {

struct Session {
    std::string id;
    User* user = nullptr;
    const TradingSession* tradingSession = nullptr;
    std::uint64_t begin = 0;            // what had changed when it logged in
    std::chrono::milliseconds heard{};  // the last request
};

}  // namespace broker::quil
