// Receives what strategies send. Whoever runs strategies implements it.
#pragma once

#include <string_view>

#include "base/CivilTime.h"

namespace indicators {

class IStrategyInstance;

class IStrategyTerminal {
public:
    virtual ~IStrategyTerminal() = default;

    // The date is on the server's clock.
    virtual void alertMessage(IStrategyInstance& instance, std::string_view instrument, double price,
                              std::string_view message, base::CivilTime date) = 0;
    virtual void alertSound(IStrategyInstance& instance, std::string_view soundFile, bool repeat) = 0;
    virtual void log(IStrategyInstance& instance, std::string_view text) = 0;
};

}  // namespace indicators
