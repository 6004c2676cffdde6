// A dash pattern: lengths that are drawn and skipped in turn, beginning with a drawn one.
//
// Only their ratios matter: a line scales one repetition to the length that its caller gives.
#pragma once

#include <array>
#include <initializer_list>
#include <optional>
#include <span>
#include <string_view>

namespace chart {

class LinePattern {
public:
    static constexpr std::size_t maxParts = 6;
    static const LinePattern SOLID, DASHED, DOTTED, DASH_DOT, DASH_DOUBLE_DOT;

    constexpr LinePattern() = default;  // solid
    constexpr LinePattern(int lineType, std::initializer_list<double> parts) : mLineType(lineType) {
        for (const double part : parts) mParts.at(mCount++) = part;
    }

    constexpr int lineType() const { return mLineType; }
    constexpr std::span<const double> pattern() const { return {mParts.data(), mCount}; }
    constexpr bool isSolid() const { return mCount == 0; }
    std::string_view toString() const;

    friend constexpr bool operator==(const LinePattern&, const LinePattern&) = default;

private:
    int mLineType = 0;
    std::array<double, maxParts> mParts{};
    std::size_t mCount = 0;
};

inline constexpr LinePattern LinePattern::SOLID{}, LinePattern::DASHED{1, {3, 1}}, LinePattern::DOTTED{2, {1, 1}},
    LinePattern::DASH_DOT{3, {3, 1, 1, 1}}, LinePattern::DASH_DOUBLE_DOT{4, {4, 1, 1, 1, 1, 1}};

// A pattern with the pixels to which one repetition is scaled.
struct PatternDescription {
    LinePattern pattern;
    int patternLength = 1;
};

// Where a dashed segment ended, so that the next segment of a polyline continues the rhythm.
struct PatternState {
    std::size_t partIdx = 0;
    double partLen = 0;  // pixels of that part still to go
};

struct LinePatternUtils {
    static std::optional<LinePattern> GetLinePatternByType(int type);  // none outside 0 to 4
};

}  // namespace chart
