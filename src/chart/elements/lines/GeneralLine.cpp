#include "chart/elements/lines/GeneralLine.h"

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/settings/StoredDate.h"

namespace chart {

namespace {

// The end of the line that a point of a part stands for.
ElementPart lineEndOf(ElementPart part, int index) {
    if (part != LinePart::WHOLE) return part;
    return index == 0 ? LinePart::START : index == 1 ? LinePart::END : noPart;
}

}  // namespace

void GeneralLine::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    Line::setSettings(requireSettings<GeneralLineSettings>(settings));
}

Cursor GeneralLine::getCursorClass(ElementPart part) const {
    return part == LinePart::START || part == LinePart::END ? resizeCursorClass() : moveCursorClass();
}

std::vector<base::Point> GeneralLine::getPartPoints(ElementPart part) const {
    std::vector<base::Point> points;
    if (part == LinePart::START || part == LinePart::WHOLE)
        points.push_back({millisecondsOf(start().date), start().rate});
    if (part == LinePart::END || part == LinePart::WHOLE)
        points.push_back({millisecondsOf(end().date), end().rate});
    return points;
}

Snapping GeneralLine::getPartSnapping(ElementPart part, int index) const {
    const auto lineEnd = lineEndOf(part, index);
    if (lineEnd == LinePart::START) return lineSettings().startSnappingType;
    return lineEnd == LinePart::END ? lineSettings().endSnappingType : std::nullopt;
}

void GeneralLine::calculatePartPoint(int bars, double price, ElementPart, base::Point& point, int, Snapping) {
    if (const auto* converter = readyConverter())
        point = {millisecondsOf(moveDate(dateOfMilliseconds(point.x), bars, *converter)), point.y + price};
}

void GeneralLine::movePartPoint(ElementPart part, int index, base::Point point, Snapping) {
    auto& settings = lineSettings();
    if (const auto lineEnd = lineEndOf(part, index); lineEnd == LinePart::START) {
        settings.startDate = dateOfMilliseconds(point.x);
        settings.startRate = point.y;
    } else if (lineEnd == LinePart::END) {
        settings.endDate = dateOfMilliseconds(point.x);
        settings.endRate = point.y;
    }
}

}  // namespace chart
