/*
 * Gives charts this application's look on two levels: setChartOptions writes options that are
 * shared by the whole process, dressChart sets factories and switches on one control. The font
 * size comes from the price tag's class, so axis text and tags agree.
 */
#include "gallery/chart/ChartLook.h"

#include "base/NumberText.h"
#include "config/options/Options.h"
#include "mobile/chart/tags/HorzRuleLabelFactory.h"
#include "mobile/chart/tags/RuleLabelFactory.h"
#include "mobile/chart/tags/VertLineTagFactory.h"

namespace gallery {

using chart::ChartOptionId;
using chart::ChartViewSettings;

double chartFontSize() { return mobile::HorzLineTagFactory::fontSize(); }

// The colour is read when the factory is made, so a factory in use keeps its colour if the option
// changes later.
std::shared_ptr<chart::ITagFactory> priceTagFactory() {
    return std::make_shared<mobile::HorzLineTagFactory>(
        config::Options::getUint(ChartOptionId::MarketPriceLineColor));
}

std::shared_ptr<chart::ITagFactory> timeTagFactory() {
    return std::make_shared<mobile::VertLineTagFactory>(
        config::Options::getUint(ChartOptionId::MarketPriceLineColor));
}

void setChartOptions() {
    using config::Options;
    // Font name, size and style go into one text, parted by semicolons, so the size has to be
    // turned into text first.
    Options::setValue(ChartOptionId::TextFont, "Roboto; " + base::toText(chartFontSize()) + "; Regular");
    Options::setValue(ChartOptionId::HorzCellSize, 80);
    Options::setValue(ChartOptionId::VertCellSize, 60);
    Options::setValue(ChartOptionId::ShowHighLine, false);
    Options::setValue(ChartOptionId::ShowLowLine, false);
}

void dressChart(chart::ChartControl& control) {
    control.setHorzRuleLabelFactory(std::make_shared<mobile::HorzRuleLabelFactory>());
    control.setVertRuleLabelFactory(std::make_shared<mobile::RuleLabelFactory>());
    // The market price gets its tag from the same function as the drawn horizontal lines, so the
    // two look alike.
    control.setMarketPriceTagFactory(priceTagFactory());

    auto& settings = control.settings();
    settings.setBoolean(ChartViewSettings::SHOW_CURSOR, false);
    settings.setBoolean(ChartViewSettings::SHOW_RULE_UNITS, false);
    settings.setBoolean(ChartViewSettings::SHOW_GRID_BORDER, true);
    settings.setShowMarketPrice(true);
    settings.showLabel = settings.wrapLegendLabel = settings.isHistoryExtendable = true;
    settings.showTooltip = settings.autoScaleIndicators = false;
}

}  // namespace gallery
