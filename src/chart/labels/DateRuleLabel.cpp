/*
 * Lays out a time axis label as one text or as a date and a time, and redraws its background only
 * when needed. The setters mark the background invalid and then reach `draw`, which places the
 * texts first and clears the mark as it draws. Whatever the drawing measures must therefore be set
 * before `draw` runs.
 */
#include "chart/labels/DateRuleLabel.h"

#include <algorithm>
#include <utility>

#include "chart/frames/MathUtils.h"

namespace chart {
namespace {
constexpr double dateToTimeGap = 2 * DateRuleLabel::LABEL_GAP - stage::TextField::inset;
}

DateRuleLabel::DateRuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
                             bool drawInVector)
    : RuleLabel(format, textColor, bgColor, drawInVector), mTimeTextField(addTextField()) {}

void DateRuleLabel::setDateString(TimeString text) {
    // The full text is compared because `setText` notices only a new width of the first field, not
    // a changed time.
    if (text.fullString != mDateString.fullString) mInvalidBackground = true;
    mDateString = std::move(text);
    // A date that is the whole text, as when the clock part is empty, is shown as one text.
    mComposed = !mDateString.dateString.empty() && mDateString.dateString.size() != mDateString.fullString.size();
    mTimeTextField->setVisible(mComposed);
    mTimeTextField->setText(mComposed ? mDateString.timeString : "");
    // Comes last because it draws, and the width depends on the time field too.
    setText(mComposed ? mDateString.dateString : mDateString.fullString);
}

void DateRuleLabel::setStrokeLocation(double location) {
    if (std::exchange(mStrokeLocation, location) != location) mInvalidBackground = true;
    draw();
}

void DateRuleLabel::setFirstLabel(bool first) {
    if (std::exchange(mFirst, first) != first) mInvalidBackground = true;
    draw();
}

void DateRuleLabel::setTextFormat(const base::TextFormat& format, base::Colour textColor) {
    auto coloured = format;
    coloured.colour = textColor;
    mTimeTextField->setDefaultFormat(coloured);
    mTimeTextField->applyFormat(coloured);
    RuleLabel::setTextFormat(format, textColor);
}

double DateRuleLabel::textWidth() const {
    const double date =
        mTextLabel->textWidth() + LABEL_LEFT_PADDING - stage::TextField::inset + LABEL_RIGHT_PADDING;
    return mComposed ? date + dateToTimeGap + mTimeTextField->textWidth() : date;
}

int DateRuleLabel::getWidth() const { return wholePart(std::max(backgroundMinWidth(), textWidth())); }

void DateRuleLabel::draw() {
    moveText();
    if (std::exchange(mInvalidBackground, false)) drawBackground();
}

void DateRuleLabel::moveText() {
    // Centres the texts in a wider background: 80 against a text width of 60 moves them by 10, to
    // x 15. The width is a whole number and can fall just below the text width, hence the lower
    // limit of 0.
    mTextLabel->setX(LABEL_LEFT_PADDING + roundHalfUp(std::max(getWidth() - textWidth(), 0.0) / 2));
    mTimeTextField->setX(roundHalfUp(mTextLabel->x() + mTextLabel->textWidth() + dateToTimeGap));
}

}  // namespace chart
