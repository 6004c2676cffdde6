// The logic of the chart menu. It hands each choice to the chart's command processor; after a single-step command
// it closes its page and raises "complete" on the navigator.
#pragma once

#include <memory>
#include <optional>

#include "base/Loop.h"
#include "base/Subscriptions.h"
#include "mobile/chart/commands/ChartMenuCommand.h"
#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class ChartMenuCommandProcessor;
class ChartMenuContainer;

class ChartMenuViewController final : public TitledChildViewController {
public:
    ChartMenuViewController() : TitledChildViewController("chartMenuView") {}

    // Before it is shown.
    void setProcessor(std::shared_ptr<ChartMenuCommandProcessor> processor) { mProcessor = std::move(processor); }

    void initialize() override;
    void saveSettings() override;
    void finalize() override;

private:
    ChartMenuContainer& menu() const;
    void apply() override;
    void updateMaximizable();
    void onCommand(ChartMenuCommand command);
    bool accept(ChartMenuCommand command);

    std::shared_ptr<ChartMenuCommandProcessor> mProcessor;
    std::optional<ChartMenuCommand> mLastCommand;
    std::chrono::milliseconds mLastCommandTime{};
    double mScrollPosition = 0;  // kept while another page covers the menu
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
