// Sizes in pixels that the axes, their tags and the corners between them share.
#pragma once

namespace chart {

inline constexpr int ruleStripeWidth = 14;                    // the stripe with the strokes
inline constexpr int ruleStrokeLength = ruleStripeWidth - 2;  // a stroke across it
inline constexpr int ruleLabelGap = 2;                        // between stripe, label and the edge of a price axis

}  // namespace chart
