/*
 * Fills a time axis tag with its text and places it around x. The text is set before the position
 * is worked out, because centring needs the tag's new size. Cursor tags are kept within the axis's
 * width, while other tags are only lowered beneath its top.
 */
#include "chart/labels/HTag.h"

#include <algorithm>
#include <cmath>

#include "chart/labels/RuleMetrics.h"
#include "stage/Component.h"

namespace chart {

HTag::HTag(TagType type) : Tag(type) {
    mGaps.left = 6;
    mGaps.right = 11;
}

void HTag::update(double x, base::Colour textColor, base::Colour backgroundColor, const IConverter& converter,
                  const IHorzRuleLabelFormatter& formatter, const std::optional<std::string>& text) {
    auto& object = *displayObject();
    // Written as a negation so that an x that is not a number hides the tag too.
    if (!isWanted() || !(x >= 0 && x < converter.width())) return setShown(false);

    const auto shown = text ? *text : formatter.format(converter, x, x, true).fullString;
    setShown(!shown.empty());
    updateDisplay(textColor, backgroundColor, shown);

    const double left = roundHalfUp(x - width() / 2);
    if (type() == TagType::CURSOR_DATA) return placeCursorTag(left);
    // Below the stripe; on an axis without one, as low as it fits.
    const auto* axis = object.ancestor<stage::Component>();
    // An axis 20 high and a tag 16 high leave 4, so the tag goes no lower than 4. A tag taller
    // than the axis starts at 0.
    const double room = axis && axis->height() > 0 ? std::max(axis->height() - height(), 0.0) : ruleStripeWidth;
    object.setPosition({left, std::min<double>(ruleStripeWidth, room)});
}

// It straddles the top edge of the axis and stays within its width.
void HTag::placeCursorTag(double left) {
    constexpr double leftmost = -2;
    auto& object = *displayObject();
    const auto* axis = object.ancestor<stage::Component>();
    const double room = axis ? axis->width() : left + width();
    const bool tooWide = width() > room;
    // A tag 80 wide on an axis of 70 is clipped to 72 and starts at -2, so it ends at the axis's
    // edge. Otherwise the clip is removed, as an earlier call may have set one.
    object.setClip(tooWide ? std::optional(base::Rect{0, 0, room - leftmost, height()}) : std::nullopt);
    object.setPosition(
        {tooWide ? leftmost : std::max(std::min(left, room - width()), leftmost), -std::floor(height() / 2)});
}

}  // namespace chart
