// Why a rate is refused.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace model {
class Row;
}

namespace ui {

struct RateValidationError {
    enum Code {
        CODE_INTERVAL = 1,        // between the bounds no entry order may be placed
        CODE_AWAYFROMMARKET = 2,  // farther from the market than the server takes
        CODE_NONPOSITIVE = 3
    };
    struct Bound {
        double value;
        bool enclosed;  // whether the bound itself is allowed
    };

    Code code;
    std::optional<Bound> minimum, maximum;  // of an interval: a rate must be above the one or below the other
    int precision = 5;

    std::string formatRate(double value) const;
    // The text of that id with an operator and a rate for each bound that there is: "> 1.10050", "< 1.09950".
    std::string formatError(std::string_view id, bool maximumFirst = false) const;
    static std::string formatRateError(double rate, const model::Row& offer);  // too far from the market
};

}  // namespace ui
