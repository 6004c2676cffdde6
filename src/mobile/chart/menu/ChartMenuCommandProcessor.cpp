/*
 * Turns the stored command id into changes of the chart by looking it up in the tables of choices.
 * A display mode goes to the options, a price side to the controller and a size to the callback; a
 * loaded template sets price side, size and auto scale together. The tool and the change notice
 * come last and are run for every command.
 */
#include "mobile/chart/menu/ChartMenuCommandProcessor.h"

#include <algorithm>
#include <optional>

#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/menu/ChartMenuChoices.h"
#include "mobile/chart/screen/ChartViewController.h"

namespace mobile {
namespace {

// An id outside the table gives nullopt, so `execute` can try the next one: "priceAsk" misses the
// display modes and then yields ASK.
template <class Value, std::size_t count>
std::optional<Value> valueChosenBy(std::string_view command, const ChartMenuChoice<Value> (&choices)[count]) {
    const auto* found = std::ranges::find(choices, command, &ChartMenuChoice<Value>::command);
    return found == std::end(choices) ? std::nullopt : std::optional(found->value);
}

}  // namespace

void ChartMenuCommandProcessor::execute(ChartViewController& controller,
                                        const std::function<void(bool)>& setMaximized) const {
    if (const auto kind = valueChosenBy(mCommandId, displayModeChoices))
        config::Options::setValue(config::OptionId::ChartMode, code(*kind));
    else if (const auto type = valueChosenBy(mCommandId, priceTypeChoices))
        controller.setPriceType(*type);
    else if (mCommandId == ChartMenuCommand::ViewMaximize || mCommandId == ChartMenuCommand::ViewRestore)
        setMaximized(mCommandId == ChartMenuCommand::ViewMaximize);

    if (mTemplate) {
        controller.setPriceType(mTemplate->priceMode);
        setMaximized(mTemplate->maximized);
        config::Options::setValue(config::OptionId::ChartAutoScale, mTemplate->autoScaleEnabled);
    }
    // "toolRuler" gives RULER here, while "priceBid" is in no tool table and gives mState.
    controller.control().setState(valueChosenBy(mCommandId, chartToolChoices).value_or(mState));
    controller.dispatchChartChanged();
}

}  // namespace mobile
