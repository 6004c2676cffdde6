/*
 * Translates line type codes into names and into the predefined patterns.
 */
#include "chart/paint/LinePattern.h"

namespace chart {

std::string_view LinePattern::toString() const {
    // Indexed by line type, so the order must follow the codes given to the constants in the
    // header.
    constexpr std::string_view names[] = {"Solid", "Dashed", "Dotted", "Dashes and dots", "Dashes and double dots"};
    return mLineType >= 0 && mLineType < std::ssize(names) ? names[mLineType] : "unkonwn";
}

std::optional<LinePattern> LinePatternUtils::GetLinePatternByType(int type) {
    for (const auto& pattern : {LinePattern::SOLID, LinePattern::DASHED, LinePattern::DOTTED, LinePattern::DASH_DOT,
                                LinePattern::DASH_DOUBLE_DOT}) {
        if (pattern.lineType() == type) return pattern;
    }
    // Callers must handle an unknown code themselves, as no default pattern is substituted.
    return std::nullopt;
}

}  // namespace chart
