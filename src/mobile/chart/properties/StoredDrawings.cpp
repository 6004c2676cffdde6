/*
 * Edits the stored drawings of a symbol by taking the whole list, changing this copy and putting
 * it back, which also schedules a save. Both changes look their record up again in the current
 * list, so callers keep no index or iterator.
 */
#include "mobile/chart/properties/StoredDrawings.h"

#include <algorithm>

#include "chart/elements/IElementChart.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "mobile/chart/host/MobileChartModule.h"

namespace mobile {

namespace {

// The settings are shared pointers, so the search compares addresses, not values. A null element
// ends it early, as it would otherwise match any record that has no live element.
ChartElementRecords::iterator findDrawing(ChartElementRecords& records, const StoredDrawings::SettingsRef& settings,
                                          const chart::ElementRef& element) {
    const auto found = std::ranges::find(records, settings, &ChartElementMetaData::settings);
    if (found != records.end() || !element) return found;
    return std::ranges::find(records, element, &ChartElementMetaData::element);
}

}  // namespace

ChartElementRecords StoredDrawings::records() const {
    return mConfig ? mConfig->getElementsForSymbol(mSymbol) : ChartElementRecords();
}

// If the record is gone by now, nothing is written or saved.
void StoredDrawings::replace(const SettingsRef& settings, const chart::ElementRef& element, SettingsRef newSettings,
                             std::string newName) const {
    auto all = records();
    const auto record = findDrawing(all, settings, element);
    if (record == all.end()) return;
    record->settings = std::move(newSettings);
    record->name = std::move(newName);
    store(std::move(all));
}

void StoredDrawings::remove(const SettingsRef& settings, const chart::ElementRef& element) const {
    auto all = records();
    auto drawn = element;
    // The element is copied out before `erase`, which invalidates the iterator.
    if (const auto record = findDrawing(all, settings, element); record != all.end()) {
        drawn = record->element;  // another one if the chart was reloaded meanwhile
        all.erase(record);
        store(std::move(all));
    }
    // Runs even if no record was found, so a given element still leaves its chart. One without an
    // area is on no chart.
    if (auto* area = drawn ? drawn->area() : nullptr)
        area->elementChart().elementsManager().removeElement(*area, drawn);
}

// Needs a configuration. Both callers have found a record first, and without a configuration
// `records` is empty.
void StoredDrawings::store(ChartElementRecords records) const {
    mConfig->setElementsForSymbol(mSymbol, std::move(records));
    MobileChartModule::instance().store().saveSoon();
}

}  // namespace mobile
