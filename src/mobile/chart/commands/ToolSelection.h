// The pages on which the trader picks one of the lines, the Fibonacci tools or the shapes.
#pragma once

#include "mobile/chart/commands/ChartMenuCommand.h"

namespace mobile {

class SingleSelectionListViewController;

struct ToolSelection {
    static bool isGroup(ChartMenuCommand command);  // whether it opens such a page
    static void fill(SingleSelectionListViewController& page, ChartMenuCommand group);
    static ChartMenuCommand chosenTool(const SingleSelectionListViewController& page);  // after its "change"
};

}  // namespace mobile
