/*
 * Converts time-in-force values to server codes and back; both directions use the same codes, so
 * they agree.
 */
#include "model/enums/TimeInForceType.h"

namespace model {

// The codes must follow the enum's order: DAY is 3 and picks the fourth.
std::string_view code(TimeInForceType type) {
    static constexpr std::array codes{IOC_STRING, GTC_STRING, FOK_STRING, DAY_STRING, GTD_STRING};
    return codes[static_cast<std::size_t>(type)];
}

std::string_view timeInForceToString(std::optional<TimeInForceType> type) {
    return type ? code(*type) : std::string_view();
}

std::optional<TimeInForceType> timeInForceFromString(std::string_view text) {
    for (auto type : timeInForceTypes) {
        if (code(type) == text) return type;
    }
    return std::nullopt;
}

}  // namespace model
