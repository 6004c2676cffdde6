#include "chart/elements/lines/HLine.h"

#include "base/Convertor.h"
#include "base/ResourceManager.h"
#include "chart/axis/VScrollableRule.h"
#include "chart/frames/YFrame.h"
#include "chart/labels/VTag.h"
#include "chart/paint/DrawUtils.h"

namespace chart {

std::string HLine::getDefaultName(double rate, const IElementArea& area) {
    const int digits = area.yframe() ? area.yframe()->digits() : 0;
    return base::ResourceManager::fill(getNamePrefix("NameHLine", "HLine {0}"),
                                       {base::Convertor::toPriceString(rate, digits)});
}

std::shared_ptr<IChartElementSettings> HLine::createSettings() const {
    return std::make_shared<HorzLineSettings>();
}

void HLine::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    TaggedLine::setSettings(requireSettings<HorzLineSettings>(settings));
}

void HLine::render(const IConverter& converter) {
    TaggedLine::render(converter);
    const auto* axis = area() ? area()->getVRule() : nullptr;
    if (!axis) return;
    const double y = convertToScreen(converter).start.y;
    auto& tag = dynamic_cast<VTag&>(*mTag);
    tag.setDisplayLevel(horzLineSettings().rate);
    tag.update(std::isfinite(y) ? y : -1, tagTextColor(), DEFAULT_COLOR, converter, *axis->tagLabelFormatter());
}

Line::Segment HLine::convertToScreen(const IConverter& converter) {
    const double y = roundHalfUp(converter.toScreenY(horzLineSettings().rate));
    return {{0, y}, {static_cast<double>(converter.width()), y}};
}

void HLine::drawBullets(stage::Graphics& graphics, const Segment& segment) {
    drawLineBullet(graphics, segment.start, false, true);
    drawLineBullet(graphics, segment.end - base::Point{DrawUtils::calcBulletWidth(width()), 0}, false, true);
}

IRule* HLine::tagRule(const IElementArea& area) const { return area.getVRule(); }

std::shared_ptr<Tag> HLine::createPlainTag() const { return std::make_shared<VTag>(TagType::LINE_DATA); }

}  // namespace chart
