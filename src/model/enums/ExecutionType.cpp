/*
 * Turns execution types into display texts and back through one array, where a member's number is
 * its index in the texts.
 */
#include "model/enums/ExecutionType.h"

#include <algorithm>
#include <array>

namespace model {

namespace {
// In the order of the members.
constexpr std::array executionTexts{ATBEST_STRING, MARKETRANGE_STRING, SWEEP_STRING, LIMIT_STRING};
}  // namespace

std::string_view executionTypeToString(std::optional<ExecutionType> type) {
    return type ? executionTexts[static_cast<std::size_t>(*type)] : std::string_view();
}

// The match is exact, case included: "LIMIT" is found at index 3, while "Limit" gives none.
std::optional<ExecutionType> executionTypeFromString(std::string_view text) {
    auto found = std::ranges::find(executionTexts, text);
    if (found == executionTexts.end()) return std::nullopt;
    return static_cast<ExecutionType>(found - executionTexts.begin());
}

}  // namespace model
