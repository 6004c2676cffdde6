// One command of the chart menu, ready to be run on a chart screen. The menu covers that screen, so the screen
// keeps the command until it has its chart again.
#pragma once

#include <functional>
#include <optional>
#include <string_view>

#include "chart/host/ChartState.h"
#include "mobile/chart/templates/ChartTemplate.h"

namespace mobile {

class ChartViewController;

class ChartMenuCommandProcessor {
public:
    // The id is a constant of ChartMenuCommand, or empty to do nothing but restore the tool. `state` is the tool
    // that is active afterwards, unless the command chooses another.
    ChartMenuCommandProcessor(std::string_view commandId, chart::ChartState state)
        : mCommandId(commandId), mState(state) {}
    // Applies the price side, size and auto scale of a template that has been loaded.
    ChartMenuCommandProcessor(ChartTemplate loaded, chart::ChartState state)
        : mState(state), mTemplate(std::move(loaded)) {}

    void execute(ChartViewController& controller, const std::function<void(bool)>& setMaximized) const;

private:
    std::string_view mCommandId;
    chart::ChartState mState;
    std::optional<ChartTemplate> mTemplate;
};

}  // namespace mobile
