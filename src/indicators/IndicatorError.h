// Thrown by an indicator or a strategy that cannot run. The message is the text to show to the trader.
//
// It never leaves this folder: `createInstance` returns it as the error of its result.
#pragma once

#include <stdexcept>

namespace indicators {

class IndicatorError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace indicators
