// The logic of the chart menu: it shows the chart's current settings, and closes at the first choice.
#pragma once

#include <functional>

#include "base/Subscriptions.h"
#include "mobile/chart/menu/ChartMenuCommandProcessor.h"
#include "mobile/chart/store/ChartViewElementsConfig.h"
#include "mobile/screens/TitledChildViewController.h"

namespace stage {
class ButtonBar;
}

namespace mobile {

class ChartMenuView;

class ChartMenuViewController final : public TitledChildViewController {
public:
    struct ChartSettings {
        ChartTemplate current;  // the chart as it is now, without a name
        chart::ChartState state = chart::ChartState::DEFAULT;
        std::shared_ptr<ChartViewElementsConfig> config;  // receives a loaded template
    };
    using CommandHandler = std::function<void(const ChartMenuCommandProcessor&)>;

    ChartMenuViewController() : TitledChildViewController("chartMenu") {}

    // Before it is shown. The handler is called once, when the trader leaves the menu by a choice or by Back.
    void setChart(const ChartSettings& settings, CommandHandler handler);

    void initialize() override;
    void finalize() override;

private:
    void apply() override;
    void choose(std::string_view commandId);
    void openSaveTemplate();
    void openLoadTemplate();
    void closeWith(ViewControllerBase& screen, std::function<ChartMenuCommandProcessor()> command);
    void storeAutoScale();
    void handOver(const ChartMenuCommandProcessor& command);
    ChartMenuView& menu() const;
    template <class Choices, class Value>
    void offer(stage::ButtonBar& bar, const Choices& choices, const Value& current);

    ChartSettings mChart;
    CommandHandler mHandler;
    std::string_view mChosen;
    base::Subscriptions mSubscriptions;
    base::Subscription mScreenComplete;  // also while that screen covers the menu
};

}  // namespace mobile
