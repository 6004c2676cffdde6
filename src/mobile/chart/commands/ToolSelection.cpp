/*
 * Fills a list page with the drawing tools of one group and reads the trader's choice back from
 * it. Two fixed tables supply the titles and the rows. The "command" field of a row links the two
 * steps: fill stores the enum value as an int, and chosenTool casts it back.
 */
#include "mobile/chart/commands/ToolSelection.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/SingleSelectionListViewController.h"

namespace mobile {
namespace {

using enum ChartMenuCommand;
using Text = config::ViewResourceId;

struct DrawingTool {
    ChartMenuCommand group, command;
    std::string_view labelId;
};

// A group used in drawingTools needs a title here too; otherwise its page gets the rows but no new
// title.
constexpr std::pair<ChartMenuCommand, std::string_view> toolGroupTitles[] = {
    {ElementsTrendLines, Text::LbTrendLine},
    {ElementsFibonacci, Text::LbFibonacci},
    {ElementsShapes, Text::LbShapes},
};

// The order within a group is the order on its page: ElementsFibonacci lists retracement, then
// expansion.
constexpr DrawingTool drawingTools[] = {
    {ElementsTrendLines, ElementsLine, Text::LbLine},
    {ElementsTrendLines, ElementsHLine, Text::LbHorizontalLine},
    {ElementsTrendLines, ElementsVLine, Text::LbVerticalLine},
    {ElementsFibonacci, ElementsFibonacciRetracement, Text::LbFibonacciRetracement},
    {ElementsFibonacci, ElementsFibonacciExpansion, Text::LbFibonacciExpansion},
    {ElementsShapes, ElementsRectangle, Text::LbChartRectangle},
    {ElementsShapes, ElementsEllipse, Text::LbChartEllipse},
    {ElementsShapes, ElementsArrow, Text::LbChartArrow},
};

}  // namespace

// Groups are found through their tools: ElementsShapes is one, but ElementsArrow is not, since it
// occurs only as a command.
bool ToolSelection::isGroup(ChartMenuCommand command) {
    return std::ranges::count(drawingTools, command, &DrawingTool::group) > 0;
}

void ToolSelection::fill(SingleSelectionListViewController& page, ChartMenuCommand group) {
    for (const auto& [each, titleId] : toolGroupTitles) {
        if (each == group) page.setViewTitle(base::localizedText(titleId));
    }
    auto items = std::make_shared<base::ObservableList>();
    for (const auto& tool : drawingTools) {
        if (tool.group != group) continue;
        items->add(std::make_shared<base::Record>(base::Record{{"label", base::localizedText(tool.labelId)},
                                                               {"command", static_cast<int>(tool.command)}}));
    }
    page.setDataProvider(std::move(items));
}

ChartMenuCommand ToolSelection::chosenTool(const SingleSelectionListViewController& page) {
    // Needs a selected row that fill has made; the selection is dereferenced without a test.
    return static_cast<ChartMenuCommand>(page.selectedItem()->get("command").toInt());
}

}  // namespace mobile
