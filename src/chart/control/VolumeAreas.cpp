/*
 * Volume areas are recognised by the instrument name of their history, not kept in a list. `show`
 * and `setUp` both end in `attach`, which wraps a price history so that it supplies volume and
 * fits the area to it. The prices come from the control's history or, for overlays, from the
 * histories aligned with it.
 */
#include "chart/control/VolumeAreas.h"

#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/fields/HistoryVolumeTickWrapper.h"

namespace chart {

ChartArea* VolumeAreas::find(std::string_view instrument) const {
    for (auto* area : mControl.getAreas()) {
        if (area->isVolume() && area->history() && area->history()->getInstrument()->getName() == instrument)
            return area;
    }
    return nullptr;
}

ChartArea* VolumeAreas::show(std::string_view instrument, bool shown) {
    auto* area = find(instrument);
    // Hiding never creates an area. Without aligned prices none is created either, but an existing
    // one is still shown or hidden.
    if (const auto history = mControl.overlayAreas().alignedPrices(instrument); history && shown && !area) {
        area = &mControl.addArea(history == mControl.getHistory() ? ChartAreaType::VolumeMain
                                                                  : ChartAreaType::VolumeOverlay);
        attach(*area, history);
    }
    if (area) mControl.setAreaHidden(*area, !shown);
    mControl.pruneAreas();
    return area;
}

void VolumeAreas::destroy(std::string_view instrument) {
    auto* area = find(instrument);
    if (!area) return;
    auto& manager = mControl.elementsManager();
    for (const auto& element : manager.getIndicatorElements()) {
        const auto& source = *element->instance()->source();
        // Both conditions are needed: indicators on the prices of this instrument carry the same
        // name and have to stay.
        if (source.info() == prices::HistoryInfo::VOLUME && source.getInstrument()->getName() == instrument)
            manager.removeIndicatorTree(element);
    }
    mControl.removeArea(*area);
}

void VolumeAreas::setUp(ChartArea& area) {
    const bool isMain = area.areaType() == ChartAreaType::VolumeMain;
    // An overlay area must still have its old history here, because that supplies the instrument
    // name. The main area needs none and takes whatever instrument the control now shows.
    attach(area, isMain ? mControl.getHistory()
                        : mControl.overlayAreas().alignedPrices(area.history()->getInstrument()->getName()));
}

void VolumeAreas::attach(ChartArea& area, const prices::HistoryRef& history) {
    mControl.attachSeries(area, std::make_shared<indicators::HistoryVolumeTickWrapper>(history), true);
    // A height set earlier is kept. A new area in a control 500 high gets 100.
    if (!area.defaultHeight()) area.setDefaultHeight(mControl.height() / 5);
    area.setAreaName(
        ChartsBundle::text(ChartsCommonResourceId::StrVolumeAreaName, {history->getInstrument()->getName()}));
    area.fitVertically();
}

}  // namespace chart
