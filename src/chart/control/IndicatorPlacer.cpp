#include "chart/control/IndicatorPlacer.h"

#include <algorithm>

#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/PriceUtils.h"
#include "indicators/contracts/IndicatorHistoryInfo.h"

namespace chart {

void IndicatorPlacer::add(ElementRef element, ChartArea* area, bool newArea, bool useArea, double weight) {
    const std::string indicatorId = element->instance()->getIndicator()->getName();
    if (newArea) {
        area = &mControl.addArea(ChartAreaType::Indicator, false, weight);
        area->setMainIndicatorName(indicatorId);
    }
    if (!area || !area->chartCtrl()) return;

    auto& manager = mControl.elementsManager();
    const bool takesArea = newArea || useArea;
    if (takesArea && area->areaType() == ChartAreaType::Indicator && area->mainIndicatorName() == indicatorId)
        area->setAreaName(element->getName());
    const bool isFirst = takesArea && area->areaType() == ChartAreaType::Indicator &&
                         !manager.hasElement(*area, ElementType::INDICATOR) &&
                         !manager.hasElement(*area, ElementType::PRICE_OVERLAY);
    if (isFirst) mControl.attachSeries(*area, pricesBehind(*element), false);
    manager.addIndicator(*area, std::move(element));
    if (isFirst) area->fitVertically();
}

IndicatorPlacer::ElementRef IndicatorPlacer::recreate(const IndicatorElement& element, ChartArea* area,
                                                      prices::HistoryRef source,
                                                      const prices::Instrument* instrument, bool useArea) {
    const InstanceRef before = element.instance();
    if (!source)
        source = findSource(*before->source(), instrument ? *instrument : *before->source()->getInstrument());
    if (!source) return nullptr;
    const auto after =
        before->getIndicator()->createInstance(source, mControl.brelixHost(), before->getParameters());
    if (!after.ok()) return nullptr;

    auto created = std::make_shared<IndicatorElement>(after.value());
    created->setShowLegend(element.showLegend());
    created->setShowInBackground(element.showInBackground());
    created->setLevelTagFactory(element.levelTagFactory());
    created->setConfig(element.config());
    mReplacements.push_back({before, after.value()});
    add(created, area, area == nullptr, useArea, 0);
    return created;
}

prices::HistoryRef IndicatorPlacer::pricesBehind(const IndicatorElement& element) const {
    const auto prices =
        mControl.overlayAreas().alignedPrices(element.instance()->source()->getInstrument()->getName());
    return prices ? prices : mControl.getHistory();
}

void IndicatorPlacer::recreateAll() {
    recreateEach([this](const prices::Instrument& current) {
        return mControl.overlayRegistry().getOverlay(current.getName())
                   ? &current
                   : mControl.getHistory()->getInstrument().get();
    });
}

void IndicatorPlacer::recreateOn(const prices::Instrument& from, const prices::Instrument& to) {
    recreateEach(
        [&](const prices::Instrument& current) { return current.getName() == from.getName() ? &to : nullptr; });
}

// Oldest first, so that each finds the new instance of the indicator that it is computed on, in whatever area.
void IndicatorPlacer::recreateEach(
    const std::function<const prices::Instrument*(const prices::Instrument&)>& targetOf) {
    mReplacements.clear();
    auto& manager = mControl.elementsManager();
    std::vector<ChartArea*> reduced;
    for (const auto& element : manager.getIndicatorElements()) {
        auto* area = static_cast<ChartArea*>(element->getArea());
        const auto* target = targetOf(*element->instance()->source()->getInstrument());
        if (area && target && !recreateInPlace(element, *area, *target)) reduced.push_back(area);
    }
    for (auto* area : reduced) {
        if (area->areaType() == ChartAreaType::Indicator && area->indicatorElements().empty())
            mControl.removeArea(*area);
    }
    if (mControl.getHistory()->getType() != prices::HistoryType::BAR) removePivotsLater();
    mControl.updateLabel();
}

bool IndicatorPlacer::recreateInPlace(const ElementRef& element, ChartArea& area,
                                      const prices::Instrument& target) {
    const auto history = mControl.getHistory();
    const bool needsBars =
        element->instance()->getIndicator()->getRequiredSource() == indicators::RequiredSource::BAR;
    const bool canRun = !needsBars || history->getType() == prices::HistoryType::BAR;
    mControl.elementsManager().removeIndicator(element, canRun);
    return canRun && recreate(*element, &area, nullptr, &target, true);
}

void IndicatorPlacer::removePivotsLater() {
    for (const auto& element : mControl.elementsManager().getAllElements()) {
        if (element->type() != ElementType::PIVOT) continue;
        mControl.callLater([this, element] {
            auto& manager = mControl.elementsManager();
            auto* area = element->area();
            if (area && manager.containsElement(*element, *area)) manager.removeElement(*area, element);
        });
    }
}

prices::HistoryRef IndicatorPlacer::findSource(const prices::IHistory& oldSource,
                                               const prices::Instrument& instrument) const {
    const auto& info = oldSource.info();
    if (info.sourceType() == prices::HistorySourceType::PRICE) {
        const auto history = mControl.overlayAreas().sourcePrices(instrument.getName());
        return history ? PriceUtils::convertHistory(history, info) : nullptr;
    }
    for (const auto& owner : possibleOwners(oldSource)) {
        if (auto found = PriceUtils::lookupOutputHistory(*owner, info.sourceType(), info.sourceSubId()))
            return found;
    }
    return nullptr;
}

// The instance that produced the source or its replacement, if that is on the chart. Where the producer is no
// longer known, every instance of the same indicator.
std::vector<IndicatorPlacer::InstanceRef> IndicatorPlacer::possibleOwners(const prices::IHistory& oldSource) const {
    InstanceRef owner = indicators::IndicatorHistoryInfo::instanceOf(oldSource);
    for (const auto& replacement : mReplacements) {
        if (owner && replacement.before.lock() == owner) owner = replacement.after.lock();
    }
    std::vector<InstanceRef> owners;
    for (const auto& element : mControl.elementsManager().getIndicatorElements()) {
        const auto& instance = element->instance();
        if (owner ? instance == owner : instance->getIndicator()->getName() == oldSource.info().sourceId())
            owners.push_back(instance);
    }
    return owners;
}

}  // namespace chart
