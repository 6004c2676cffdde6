/*
 * Translates margin display modes to text codes and back by a member's position in one array.
 */
#include "model/enums/MMRDisplayMode.h"

#include <algorithm>
#include <array>

namespace model {

namespace {
// In the order of the members.
constexpr std::array<std::string_view, 5> displayModeCodes{"Undefined", "EMR", "MMR", "LMR", "ALL"};
}  // namespace

std::string_view code(MMRDisplayMode mode) { return displayModeCodes[static_cast<std::size_t>(mode)]; }

// Case counts: "ALL" is found at index 4 and gives All, while "All" ends up as Undefined.
MMRDisplayMode displayModeFromCode(std::string_view text) {
    auto found = std::ranges::find(displayModeCodes, text);
    return found == displayModeCodes.end() ? MMRDisplayMode::Undefined
                                           : static_cast<MMRDisplayMode>(found - displayModeCodes.begin());
}

}  // namespace model
