// Writes rates: the texts that change with every price. It works on one scaled whole number, which is several
// times faster than formatting a real one.
#pragma once

#include <cstdint>
#include <string>

namespace model {

class FastRateFormatter {
public:
    // "1,234.56": halves round up, and not-a-number is written as 0.
    static std::string format(double value, std::int32_t precision);
};

}  // namespace model
