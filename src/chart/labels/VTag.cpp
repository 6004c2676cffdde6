/*
 * Places a price tag on its axis: it decides whether the tag shows, picks and formats the price,
 * lets the base class measure and paint, and only then positions it, since the text sets the size.
 */
#include "chart/labels/VTag.h"

#include <algorithm>
#include <cmath>

#include "chart/labels/RuleMetrics.h"
#include "stage/Component.h"

namespace chart {

VTag::VTag(TagType type, bool leftAligned) : Tag(type), mLeftAlignedRule(leftAligned) {
    mGaps.left = 10;
    mGaps.right = 14;
}

double VTag::roundRate(double value, const IConverter& converter) const {
    return MathUtils::round(value, converter.rateDigits());
}

void VTag::update(double y, base::Colour textColor, base::Colour backgroundColor, const IConverter& converter,
                  const IVertRuleLabelFormatter& formatter) {
    // A lambda, because `updateDisplay` may change the height between its two uses.
    const auto top = [&] { return roundHalfUp(y) - std::floor(height() / 2); };
    auto& object = *displayObject();
    setShown(isWanted() && y >= 0 && top() < converter.height());
    if (!object.visible()) return;

    const double price = std::isnan(mDisplayLevel) ? roundRate(converter.fromScreenY(y), converter) : mDisplayLevel;
    updateDisplay(textColor, backgroundColor, formatter.format(price));

    // An axis without its stripe is too narrow for the whole inset, which would cut off the price.
    const auto* axis = object.ancestor<stage::Component>();
    const double room = axis && axis->width() > 0 ? std::max(axis->width() - width(), 0.0) : ruleStripeWidth;
    // With an axis of 60 and a tag of 50 the room is 10, so the inset drops from 14 to 10.
    const double inset = std::min<double>(ruleStrokeLength + ruleLabelGap, room);
    object.setPosition({mLeftAlignedRule ? room - inset : inset, top()});
}

}  // namespace chart
