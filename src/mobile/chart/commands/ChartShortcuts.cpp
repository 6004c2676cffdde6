/*
 * Turns the trader's stored choice of toolbar buttons into rows that a toolbar can show, and
 * writes a new choice back. Both directions use one option, a string of ids joined by commas.
 * Reading filters a fixed table by those ids, so the table and not the string decides the icon,
 * the command and the order.
 */
#include "mobile/chart/commands/ChartShortcuts.h"

#include <algorithm>

#include "base/StringUtils.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/controls/ChartIcon.h"

namespace mobile {
namespace {

using enum ChartMenuCommand;

// The ids are what is stored, so after a change of an id here, choices saved under the old one no
// longer find their row.
constexpr ChartShortcut allShortcuts[] = {
    {ChartShortcuts::MaximizeMinimize, ChartIcon::Maximize, ViewMaximize},
    {ChartShortcuts::Autoscale, ChartIcon::AutoScale, std::nullopt},
    {ChartShortcuts::ViewCandlestick, ChartIcon::Candles, ModeCandlestick},
    {ChartShortcuts::ViewBar, ChartIcon::Bars, ModeBar},
    {ChartShortcuts::ViewLine, ChartIcon::Line, ModeLine},
    {ChartShortcuts::Crosshair, ChartIcon::Crosshair, ToolCrosshair},
    {ChartShortcuts::Ruler, ChartIcon::Ruler, ToolRuler},
    {ChartShortcuts::Line, ChartIcon::TrendLine, ElementsLine},
    {ChartShortcuts::VLine, ChartIcon::VertLine, ElementsVLine},
    {ChartShortcuts::HLine, ChartIcon::HorzLine, ElementsHLine},
    {ChartShortcuts::FibRetracement, ChartIcon::Retracement, ElementsFibonacciRetracement},
    {ChartShortcuts::FibExpansion, ChartIcon::Expansion, ElementsFibonacciExpansion},
    {ChartShortcuts::Rectangle, ChartIcon::Rectangle, ElementsRectangle},
    {ChartShortcuts::Ellipse, ChartIcon::Ellipse, ElementsEllipse},
    {ChartShortcuts::Arrow, ChartIcon::Arrow, ElementsArrow},
    {ChartShortcuts::Indicators, ChartIcon::Indicators, ElementsIndicators},
    {ChartShortcuts::Elements, ChartIcon::Elements, ElementsList},
    {ChartShortcuts::HighLowHistory, ChartIcon::HighLow, InfoHighLowHistory},
    {ChartShortcuts::SaveTemplate, ChartIcon::SaveTemplate, TemplatesSave},
    {ChartShortcuts::LoadTemplate, ChartIcon::LoadTemplate, TemplatesLoad},
};

}  // namespace

std::vector<ChartShortcut> ChartShortcuts::loadVisible() {
    const auto stored = config::Options::getString(config::OptionId::ChartShortcuts);
    const auto ids = base::StringUtils::split(stored, ',');
    std::vector<ChartShortcut> visible;
    // Walks the table instead of the ids, so repeats and stored order do not matter:
    // "line,ruler,line" gives the ruler and then the line, once each.
    std::ranges::copy_if(allShortcuts, std::back_inserter(visible),
                         [&ids](const ChartShortcut& each) { return std::ranges::count(ids, each.id) > 0; });
    return visible;
}

void ChartShortcuts::saveVisible(const std::vector<std::string_view>& ids) {
    std::string stored;
    // The comma is put before an id once there is text: "ruler" and "line" become "ruler,line".
    // Ids are not escaped, so none may contain a comma.
    for (const auto id : ids) stored.append(stored.empty() ? "" : ",").append(id);
    config::Options::setValue(config::OptionId::ChartShortcuts, stored);
}

}  // namespace mobile
