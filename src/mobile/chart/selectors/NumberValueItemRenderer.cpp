/*
 * Shows a number as the row's label and swaps in an edit field while the item is in edit mode. A
 * double tap switches that mode on and announces it; from then on each change of the field goes
 * back into the item as number and text. The row is also the field's formatter, so label and field
 * write a number alike.
 */
#include "mobile/chart/selectors/NumberValueItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "chart/frames/MathUtils.h"

namespace mobile {

namespace {
constexpr int mostDecimals = 6;
}

NumberValueItemRenderer::NumberValueItemRenderer() {
    addStyleType("NumberValueItemRenderer");
    mEdit->setId("valueEdit");
    mSubscriptions += subscribe(stage::doubleClick, this, &NumberValueItemRenderer::onDoubleTap);
    mSubscriptions += mEdit->subscribe(stage::change, [this](base::Event&) { onEditChange(); });
    mEdit->setPrecision(mostDecimals);
    mEdit->setValueFormatter(this);
}

std::string NumberValueItemRenderer::textOf(double value, int precision) {
    auto text = base::toFixed(value, mostDecimals);
    // The shortest length that keeps `precision` decimals. For 0.5 with precision 2 the text is
    // "0.500000" and `least` is 8 - 4 = 4, which gives "0.50"; 0.618 needs 5 characters and stays
    // "0.618".
    const auto least = text.size() - static_cast<std::size_t>(mostDecimals - precision);
    return text.substr(0, std::max(least, text.find_last_not_of('0') + 1));
}

double NumberValueItemRenderer::parseNumber(std::string_view text) { return base::Convertor::parseNumber(text); }

void NumberValueItemRenderer::setData(base::ItemRef data) {
    mDataChanged = true;
    CheckedListItemRenderer::setData(std::move(data));
}

void NumberValueItemRenderer::createChildren() {
    CheckedListItemRenderer::createChildren();
    addChild(mEdit);
}

void NumberValueItemRenderer::commitProperties() {
    CheckedListItemRenderer::commitProperties();
    mEdit->setVisible(isEditing());
    labelDisplay()->setVisible(!isEditing());
    // The flag is cleared as it is read, so the field is loaded once per `setData` and later
    // commits do not overwrite what is being typed.
    if (!std::exchange(mDataChanged, false) || !data()) return;
    mEdit->setStep(std::pow(10, -leastDecimals()));
    mEdit->setValue(data()->get("value").toNumber());
}

void NumberValueItemRenderer::updateDisplayList(double width, double height) {
    CheckedListItemRenderer::updateDisplayList(width, height);
    const double left = labelDisplay()->x(), own = mEdit->preferredHeight();
    mEdit->setLayoutBounds(
        {left, chart::roundHalfUp((height - own) / 2), width - left - getStyle("paddingRight").number(), own});
}

void NumberValueItemRenderer::onDoubleTap(stage::PointerEvent& tap) {
    // The check icon is left out, as quick taps there are meant for the tick.
    if (!data() || isEditing() || isInsideCheckIcon(globalToLocal(tap.point))) return;
    data()->set("editMode", true);
    dispatch(base::Event(EDIT, true));
}

void NumberValueItemRenderer::onEditChange() {
    // Changes of the field outside edit mode must not reach the item. This also covers a row
    // without data, which never counts as editing.
    if (!isEditing()) return;
    data()->set("value", mEdit->value());
    data()->set("label", textOf(mEdit->value(), leastDecimals()));
}

}  // namespace mobile
