/*
 * Keeps one text field per output and chart period, so that an unchanged label costs no new field
 * in the next repaint. A repaint first marks all labels as unused, painting then claims the ones
 * it needs, and the end takes the unclaimed fields off the layer. Without the first step, labels
 * of periods that have left the view would stay. The layer must be set before painting, since new
 * fields and the final visibility go to it.
 */
#include "chart/paint/TextOutputPainter.h"

#include <cmath>

#include "chart/paint/PaintRange.h"
#include "indicators/outputs/IIndicatorTextOutput.h"

namespace chart {
namespace {

// From the anchor to the text field's corner along one axis: the text lies before, around or after the anchor.
template <class Align>
double textShift(Align align, Align before, double size) {
    // The caller subtracts the result from the anchor. With a size of 20 and the gap of 2, a text
    // before an anchor at 100 starts at 78 and ends at 98, and a centred one starts at 88.
    if (align == before) return size + TextOutputPainter::TextFieldGap;
    return align == Align::CENTER ? size / 2 + TextOutputPainter::TextFieldGap : 0;
}

}  // namespace

void TextOutputPainter::beginPaint() {
    for (auto& [key, label] : mLabels) label.inUse = false;
}

void TextOutputPainter::paint(const Output& output, const Instance& instance, const IConverter& converter,
                              const IPeriodConverter& periods, int from, int to, bool bold) {
    // On a crowded chart the texts would only cover each other.
    const double leastDistance = isCrowded(converter) ? output.getFontSize() / 2.0 : 0;
    // Lets the first text pass at whatever x it has.
    double nextFreeX = -HUGE_VAL;

    const PaintRange range(converter, from, to, periods.periodCount());
    // A text can reach into view from the bar before, but belongs to one call only.
    for (int i = range.first == from ? range.firstBar() : range.firstJoined(); i < range.end; ++i) {
        // Price, colour and text are read by the output's own index, but the label is kept under
        // the chart period `i`.
        const int period = periods.convertPeriod(i);
        if (period < 0 || !output.hasData(period)) continue;
        const auto anchor = converter.toScreen({static_cast<double>(i), output.getPeriodPrice(period)});
        // The negated comparison also rejects a NaN. A skipped text does not move `nextFreeX`; on
        // a crowded chart with font size 12, a text at 100 hides those before 106.
        if (anchor.x < nextFreeX || !(std::abs(anchor.y) < 1e6)) continue;
        nextFreeX = anchor.x + leastDistance;

        const auto colour = output.hasPeriodColor(period) ? output.getPeriodColor(period) : output.getColor();
        auto& field = labelFor(output, instance, i, colour, bold);
        field.setText(output.getPeriodLabel(period));
        // Text and font have to be set by now, because the shift depends on the measured width and
        // height.
        field.setPosition(
            anchor -
            base::Point{textShift(output.getHorzAlign(), indicators::IndiTextHorzAlign::LEFT, field.textWidth()),
                        textShift(output.getVertAlign(), indicators::IndiTextVertAlign::TOP, field.textHeight())});
        renderTextField(output, instance, converter, period, field);
    }
}

void TextOutputPainter::endPaint() {
    // The field leaves the layer while the entry still holds it; after the erase the map has no
    // pointer to it.
    std::erase_if(mLabels, [](const auto& entry) {
        if (!entry.second.inUse) entry.second.field->removeFromParent();
        return !entry.second.inUse;
    });
    mLayer->setVisible(!mLabels.empty());
}

stage::TextField& TextOutputPainter::labelFor(const Output& output, const Instance& instance, int chartPeriod,
                                              base::Colour colour, bool bold) {
    // A key seen for the first time gets an empty entry here, recognized by its null field.
    auto& label = mLabels[{&output, chartPeriod}];
    const bool isNew = !label.field;
    if (isNew) {
        label.field = stage::make<stage::TextField>();
        label.field->setAutoSize(stage::TextField::AutoSize::left);
        label.field->setPointerEnabled(false);
        mLayer->addChild(label.field);
    }
    // `isNew` is needed because a fresh entry already has colour 0 and no bold, so a plain label
    // of colour 0 would compare equal and never get its font.
    if (isNew || label.colour != colour || label.bold != bold)
        updateLabelFont(*label.field, instance, output, colour, bold);
    label.colour = colour;
    label.bold = bold;
    label.inUse = true;
    return *label.field;
}

void TextOutputPainter::updateLabelFont(stage::TextField& label, const Instance&, const Output& output,
                                        base::Colour colour, bool bold) {
    label.setDefaultFormat({.family = output.getFontName(),
                            .size = static_cast<double>(output.getFontSize()),
                            .colour = colour,
                            .weight = bold ? 700 : 400});
}

}  // namespace chart
