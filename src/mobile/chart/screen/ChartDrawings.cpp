#include "mobile/chart/screen/ChartDrawings.h"

#include <algorithm>

#include "chart/control/ChartControl.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "chart/elements/lines/TaggedLine.h"
#include "chart/elements/settings/LineSettings.h"

namespace mobile {

namespace {

using ElementRegistry = chart::ChartElementTypeRegistry;

std::shared_ptr<chart::IChartElementSettings> settingsOfElement(const chart::ChartElement& element) {
    const auto* customizable = dynamic_cast<const chart::ICustomizableChartElement*>(&element);
    return customizable ? customizable->settings() : nullptr;
}

ChartElementMetaData recordOfDrawing(const chart::ElementRef& element, const std::string& symbol) {
    const auto* area = static_cast<const chart::ChartArea*>(element->area());
    const bool onIndicator = area && area->areaType() == chart::ChartAreaType::Indicator;
    return {.className = ElementRegistry::instance().getClassName(element->type()),
            .settings = settingsOfElement(*element),
            .areaName = onIndicator ? area->areaName() : symbol,
            .name = element->getName(),
            .element = element,
            .isIndicatorBased = onIndicator};
}

}  // namespace

bool ChartDrawings::isDrawing(const chart::ChartElement& element) {
    const auto& registry = ElementRegistry::instance();
    const auto settings = settingsOfElement(element);
    const auto* line = dynamic_cast<const chart::LineSettingsBase*>(settings.get());
    return settings && !(line && line->readOnly) && registry.getClassByName(registry.getClassName(element.type()));
}

// A record with other settings was just edited, and is newer than its element.
void ChartDrawings::updateNames(ChartElementRecords& records) {
    for (auto& record : records) {
        if (record.element && settingsOfElement(*record.element) == record.settings)
            record.name = record.element->getName();
    }
}

void ChartDrawings::removeAll() {
    auto& elements = mControl.elementsManager();
    for (const auto& element : elements.getAllElements()) {
        if (isDrawing(*element) && element->area()) elements.removeElement(*element->area(), element);
    }
}

void ChartDrawings::restore(ChartElementRecords& records) {
    for (auto& record : records) {
        if (auto* area = findArea(record); area && !hasBeenDrawn(record)) draw(record, *area);
    }
}

// On an area that is still there. If the drawing itself is not, the trader has deleted it.
bool ChartDrawings::hasBeenDrawn(const ChartElementMetaData& record) const {
    const auto* area = record.element ? static_cast<const chart::ChartArea*>(record.element->area()) : nullptr;
    return area && area->chartCtrl() == &mControl;
}

void ChartDrawings::draw(ChartElementMetaData& record, chart::ChartArea& area) {
    const auto create = ElementRegistry::instance().getClassByName(record.className);
    if (!create) return;
    record.element = create();
    dynamic_cast<chart::ICustomizableChartElement&>(*record.element).setSettings(record.settings);
    record.element->setName(record.name);
    mControl.elementsManager().addElement(area, record.element);
    // A vertical line is named after its time, and the trader may have changed the clock.
    if (auto* line = dynamic_cast<chart::TaggedLine*>(record.element.get()); line && line->isNameDefault()) {
        line->resetName();
        record.name = line->getName();
    }
}

// A vertical line crosses all areas and belongs to the price area, whatever its record says.
chart::ChartArea* ChartDrawings::findArea(const ChartElementMetaData& record) const {
    const bool isVertical = record.className == ElementRegistry::instance().getClassName(chart::ElementType::VLINE);
    if (record.areaName.empty() || isVertical) return mControl.getPriceArea();
    for (auto* area : mControl.getAreas()) {
        if (area->areaName() == record.areaName) return area;
    }
    return record.isIndicatorBased ? nullptr : mControl.getPriceArea();
}

ChartElementRecords ChartDrawings::collect(const ChartElementRecords& stored, const std::string& symbol) const {
    ChartElementRecords records;
    const auto add = [&records](ChartElementMetaData record) {
        if (std::ranges::count(records, record.settings, &ChartElementMetaData::settings) == 0)
            records.push_back(std::move(record));
    };
    for (const auto& element : mControl.elementsManager().getAllElements()) {
        if (isDrawing(*element)) add(recordOfDrawing(element, symbol));
    }
    // The drawings of an indicator that is hidden, or could not be created, return with its area.
    for (auto record : stored) {
        if (hasBeenDrawn(record)) continue;
        record.element.reset();
        add(std::move(record));
    }
    return records;
}

}  // namespace mobile
