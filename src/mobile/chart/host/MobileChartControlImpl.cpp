/*
 * Sets up a chart control for the touch chart: its own label factories for both rules, fixed view
 * settings and a market price line that follows two application options. The constructor applies
 * the price line once and then listens for changes of those options, applying it anew each time.
 * The subscription lasts until finalize.
 */
#include "mobile/chart/host/MobileChartControlImpl.h"

#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "mobile/chart/tags/HorzRuleLabelFactory.h"
#include "mobile/chart/tags/RuleLabelFactory.h"

namespace mobile {

using chart::ChartOptionId;
using chart::ChartViewSettings;
using config::OptionId;
using config::Options;

MobileChartControlImpl::MobileChartControlImpl(chart::HScrollableRule::Formatter horzFormatter,
                                               chart::VScrollableRule::Formatter vertFormatter, bool hasLiveQuotes)
    : ChartControlImpl(std::move(horzFormatter), std::move(vertFormatter), false), mHasLiveQuotes(hasLiveQuotes) {
    control()->setHorzRuleLabelFactory(std::make_shared<HorzRuleLabelFactory>());
    control()->setVertRuleLabelFactory(std::make_shared<RuleLabelFactory>());

    auto& settings = control()->settings();
    // These are switched off in the control's own settings, whatever they were before.
    for (const auto id : {ChartViewSettings::SHOW_TRADING, ChartViewSettings::SHOW_CURSOR,
                          ChartViewSettings::SHOW_CURSOR_INFO, ChartViewSettings::SHOW_RULE_UNITS})
        settings.setBoolean(id, false);
    settings.setBoolean(ChartViewSettings::SHOW_GRID_BORDER, true);
    settings.showTooltip = settings.autoScaleIndicators = false;
    settings.isHistoryExtendable = settings.wrapLegendLabel = true;

    // The listener reports later changes, so the present values have to be applied here.
    applyMarketPrice();
    mOptions = Options::addOptionChangedListener([this](config::OptionChangeEvent& event) {
        if (event.optionId() == OptionId::ChartPriceLineColor || event.optionId() == OptionId::ChartShowPriceLine)
            applyMarketPrice();
    });
}

void MobileChartControlImpl::finalize() {
    // The listener uses the control, so it is ended before the base class finalizes.
    mOptions.end();
    ChartControlImpl::finalize();
}

// A tag keeps the colour it was created with, so the line is taken off the chart and created again.
void MobileChartControlImpl::applyMarketPrice() {
    const auto colour = Options::getValue(OptionId::ChartPriceLineColor);
    // Without live quotes the line stays hidden even if the option asks for it.
    const bool shown = mHasLiveQuotes && Options::getBoolean(OptionId::ChartShowPriceLine);
    // Hiding comes first and showing last, so that the line is created after the new tag factory
    // and colours are in place. With the old order reversed, the tag would keep its former colour.
    control()->settings().setShowMarketPrice(false);
    control()->setMarketPriceTagFactory(
        std::make_shared<HorzLineTagFactory>(Options::getUint(OptionId::ChartPriceLineColor), 1));
    Options::setValue(ChartOptionId::MarketPriceLineColor, colour);
    Options::setValue(ChartOptionId::AxisTagBgColor, colour);
    Options::setValue(ChartOptionId::ShowMarketPriceLine, shown);
    control()->settings().setShowMarketPrice(shown);
}

}  // namespace mobile
