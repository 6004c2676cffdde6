/*
 * Puts a box of text into a chart area as its top left display and takes it out again on
 * destruction. The area is held weakly, so a label that outlives it does nothing. After a change
 * the canvas is told to align its own label, because the box may have grown, shrunk or gone.
 */
#include "mobile/chart/elements/ToolLabel.h"

#include "base/StringUtils.h"
#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/host/StylableElement.h"
#include "mobile/chart/elements/ChartLabelPaddings.h"

namespace mobile {

ToolLabel::ToolLabel(chart::ChartArea& area, base::Colour colour)
    : mArea(std::static_pointer_cast<chart::ChartArea>(area.shared_from_this())) {
    const auto& legend = area.getCanvas().legendLabel();
    chart::StylableElement style;
    style.setStyleName(".crosshairToolText");
    auto format = chart::ChartLegend::getStyleObject(style);
    format.colour = colour;
    mLines->setLook({format, legend.look().background, {}});
    mLines->setPosition({style.getStyle("paddingLeft").number(), style.getStyle("paddingTop").number()});

    auto position = ChartLabelPaddings::getTopLeft(area.areaType());
    // Outside the price area a legend with text moves the box down by its height: a top of 4 and a
    // legend 18 high give 22.
    if (area.areaType() != chart::ChartAreaType::Price && !legend.text().empty()) position.y += legend.textHeight();
    mBox->setPosition(position);
    mBox->setPointerEnabled(false);
    mBox->addChild(mLines);
    area.setTopLeftToolDisplay(mBox);
    area.addChild(mBox);
    area.getCanvas().alignLabel();
}

ToolLabel::~ToolLabel() {
    const auto area = mArea.lock();
    if (!area) return;
    area->removeChild(*mBox);
    if (area->topLeftToolDisplay() != mBox) return;  // the next tool has started already
    area->setTopLeftToolDisplay(nullptr);
    area->getCanvas().alignLabel();
}

void ToolLabel::setText(std::string_view text) {
    const auto area = mArea.lock();
    if (!area) return;
    auto look = mLines->look();
    // Lines wrap at the right edge of the area: width 320, box at 10 and lines at 6 inside it
    // leave 304.
    look.wrapWidth = area->width() - mBox->x() - mLines->x();
    std::vector<chart::ChartLegend::Entry> lines;
    // An empty text gives no lines at all, which clears the label.
    if (!text.empty()) {
        for (const auto line : base::StringUtils::split(text, '\n'))
            lines.push_back({{std::string(line), look.format.colour}});
    }
    mLines->setLook(std::move(look));
    mLines->setEntries(std::move(lines));
    area->getCanvas().alignLabel();
}

}  // namespace mobile
