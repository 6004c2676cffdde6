/*
 * Shares the height of the stack among its visible areas when areas are added, hidden, removed or
 * resized. Such a change builds a list with one number per visible area, in stack order, and
 * passes it to `setWeights`, which turns it into percentages. The numbers may be pixels or percent
 * heights, since only their ratio counts, but one list must not mix the two.
 */
#include "chart/control/ChartVDividerBox.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "chart/control/ChartArea.h"
#include "chart/control/ChartBoxDivider.h"

namespace chart {

namespace {
// An area without a percent height counts as 100, so a stack of such areas is shared equally.
double weightOf(const stage::Component& area) { return area.percentHeight().value_or(100); }
double sumOf(const std::vector<double>& values) { return std::reduce(values.begin(), values.end()); }
bool isUsableWeight(double weight) { return std::isfinite(weight) && weight >= 0; }  // stored ones may be anything
}  // namespace

ChartVDividerBox::ChartVDividerBox() {
    setDividerFactory(stage::factory<ChartBoxDivider>());
    setStyleName("chartsAreaDividerBox");
}

// A control that is being destroyed removes its areas, but their events can no longer pass through it.
stage::DisplayObject* ChartVDividerBox::eventParent() const {
    return parent() && !parent()->weak_from_this().expired() ? parent() : nullptr;
}

std::vector<ChartArea*> ChartVDividerBox::chartAreas() const {
    std::vector<ChartArea*> result;
    for (auto* area : areas()) result.push_back(static_cast<ChartArea*>(area));
    return result;
}

void ChartVDividerBox::append(std::shared_ptr<ChartArea> area, double weight) {
    std::vector<double> weights;
    for (const auto* each : visibleAreas()) weights.push_back(weightOf(*each));
    // The sum does not yet include the new area. Beside a single area of 100, an indicator area
    // gets 25, and the shares become 80 and 20.
    if (weight == 0 || !isUsableWeight(weight)) weight = area->isPriceArea() ? sumOf(weights) : sumOf(weights) / 4;
    weights.push_back(weight);
    addArea(std::move(area));
    setWeights(weights);
}

void ChartVDividerBox::remove(ChartArea& area) {
    // Hiding it first passes its height to the price area; the price area itself has no one to
    // pass it to.
    if (area.visible() && &area != areas().front()) setHidden(area, true);
    removeArea(area);
    for (auto* each : areas()) each->invalidateDisplay();  // their insets depend on their places
}

void ChartVDividerBox::setHidden(ChartArea& area, bool hidden) {
    // Read before the flag changes, because a hidden area has no entry in the list of sizes.
    const double before = area.visible() ? sizeOf(area) : 0;
    area.setHiddenByUser(hidden);
    std::vector<double> sizes = currentSizes();
    if (sizes.empty()) return;
    double& priceSize = sizes.front();
    priceSize += before;
    if (area.visible()) {
        double wanted = isLaidOut() ? area.defaultHeight().value_or(0) : weightOf(area);
        // With a price area of 300, a default height of 80 leaves it 220. A default of 400, or
        // none, splits the 300 into halves.
        if (!(wanted > 0 && wanted < priceSize)) wanted = priceSize / 2;
        priceSize -= wanted;
        const auto shown = visibleAreas();
        sizes[std::ranges::find(shown, &area) - shown.begin()] = wanted;
    }
    setWeights(sizes);
}

void ChartVDividerBox::setWeights(const std::vector<double>& weights) {
    const auto shown = visibleAreas();
    const bool usable = weights.size() == shown.size() && std::ranges::all_of(weights, isUsableWeight);
    const double total = sumOf(weights);
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // Weights 3 and 1 become 75 and 25. A list of the wrong length, an unusable entry or an
        // overflowing sum gives equal shares; if all are zero, the percent heights are cleared.
        if (!usable || !std::isfinite(total))
            shown[i]->setPercentHeight(100 / static_cast<double>(shown.size()));
        else
            shown[i]->setPercentHeight(total > 0 ? std::optional(weights[i] / total * 100) : std::nullopt);
    }
    // The next change may come before the next frame, and must start from these heights. Nothing is painted here.
    if (isLaidOut()) updateDisplayList(width(), height());
    invalidateDisplay();
}

void ChartVDividerBox::setNewestHeights(const std::vector<double>& percents) {
    auto weights = currentSizes();
    // The empty list leads to equal shares. Beyond this line at least one area is left to take the
    // rest.
    if (percents.size() >= weights.size()) return setWeights({});
    const auto newest = weights.end() - static_cast<std::ptrdiff_t>(percents.size());
    // Heights of 300, 100 and 100 with a new list of just 20 give 60, 20 and 20. If the list
    // exceeds 100, the others get 0.
    const double others = std::reduce(weights.begin(), newest), rest = std::max(0.0, 100 - sumOf(percents));
    std::transform(weights.begin(), newest, weights.begin(),
                   [&](double weight) { return others > 0 ? weight / others * rest : 0; });
    std::ranges::copy(percents, newest);
    setWeights(weights);
}

double ChartVDividerBox::percentHeightOf(const ChartArea& area) const {
    const double total = sumOf(currentSizes());
    // The share is measured against the summed heights of the visible areas, not the height of the
    // box.
    const bool hasHeight = isLaidOut() && total > 0 && area.height() > 0;
    return hasHeight ? 100 * area.height() / total : weightOf(area);
}

std::vector<double> ChartVDividerBox::currentSizes() const {
    std::vector<double> sizes;
    for (const auto* area : visibleAreas()) sizes.push_back(sizeOf(*area));
    return sizes;
}

// In pixels; the weight while the stack is not laid out.
double ChartVDividerBox::sizeOf(const stage::Component& area) const {
    return isLaidOut() ? area.height() : weightOf(area);
}

}  // namespace chart
