// Paints the texts of indicators in the font of the chart's tags, and those of the economic calendar on an icon.
#pragma once

#include "chart/host/StylableElement.h"
#include "chart/paint/TextOutputPainter.h"

namespace mobile {

class MobileTextOutputPainter final : public chart::TextOutputPainter {
public:
    MobileTextOutputPainter() { mCalendarStyle.setStyleName(".chartNewsTextOutput"); }

    void beginPaint() override;

protected:
    void renderTextField(const Output& output, const Instance& instance, const chart::IConverter& converter,
                         int period, stage::TextField& label) override;
    void updateLabelFont(stage::TextField& label, const Instance& instance, const Output& output,
                         base::Colour colour, bool bold) override;

private:
    chart::StylableElement mCalendarStyle;
};

}  // namespace mobile
