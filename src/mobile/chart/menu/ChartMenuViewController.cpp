#include "mobile/chart/menu/ChartMenuViewController.h"

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ports/Ports.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/menu/ChartMenuChoices.h"
#include "mobile/chart/menu/ChartMenuView.h"
#include "mobile/chart/templates/LoadChartTemplateViewController.h"
#include "mobile/chart/templates/SaveChartTemplateViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/controls/ButtonBar.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

using config::OptionId;
using config::Options;

void ChartMenuViewController::setChart(const ChartSettings& settings, CommandHandler handler) {
    mChart = settings;
    mHandler = std::move(handler);
}

ChartMenuView& ChartMenuViewController::menu() const { return dynamic_cast<ChartMenuView&>(*view()); }

template <class Choices, class Value>
void ChartMenuViewController::offer(stage::ButtonBar& bar, const Choices& choices, const Value& current) {
    std::vector<base::ItemRef> items;
    base::ItemRef selected;
    for (const auto& choice : choices) {
        items.push_back(
            std::make_shared<base::Record>(base::Record{{"label", base::localizedText(choice.labelId)}}));
        if (choice.value == current) selected = items.back();
    }
    bar.setDataProvider(std::make_shared<base::ObservableList>(std::move(items)));
    if (selected) bar.setSelectedItem(selected);
    mSubscriptions += bar.subscribe(
        stage::change, [this, &bar, &choices](base::Event&) { choose(choices[bar.selectedIndex()].command); });
}

void ChartMenuViewController::initialize() {
    TitledChildViewController::initialize();
    auto& page = menu();
    offer(*page.displayModeBar, displayModeChoices,
          chart::displayKindFromCode(Options::getInt(OptionId::ChartMode)));
    offer(*page.priceBar, priceTypeChoices, mChart.current.priceMode);
    offer(*page.toolsBar, chartToolChoices, mChart.state);
    page.autoScaleCheck->setChecked(Options::getBoolean(OptionId::ChartAutoScale));

    using Text = config::ViewResourceId;
    page.maximizeButton->setLabel(
        base::localizedText(mChart.current.maximized ? Text::LbMinimize : Text::LbMaximize));
    page.maximizeButton->setEnabled(TradingApplication::instance().isPortraitOrientation());
    mSubscriptions += page.maximizeButton->subscribe(stage::click, [this](base::Event&) {
        choose(mChart.current.maximized ? ChartMenuCommand::ViewRestore : ChartMenuCommand::ViewMaximize);
    });

    const ChartTemplateSerializer templates(TradingApplication::instance().ports().files);
    page.loadTemplateButton->setVisible(!templates.getTemplateFiles().empty());
    mSubscriptions +=
        page.saveTemplateButton->subscribe(stage::click, [this](base::Event&) { openSaveTemplate(); });
    mSubscriptions +=
        page.loadTemplateButton->subscribe(stage::click, [this](base::Event&) { openLoadTemplate(); });
}

void ChartMenuViewController::finalize() {
    mSubscriptions.clear();
    TitledChildViewController::finalize();
}

void ChartMenuViewController::choose(std::string_view commandId) {
    mChosen = commandId;
    back();
}

void ChartMenuViewController::apply() {
    storeAutoScale();
    handOver({mChosen, mChart.state});
}

void ChartMenuViewController::storeAutoScale() {
    mChart.current.autoScaleEnabled = menu().autoScaleCheck->checked();
    Options::setValue(OptionId::ChartAutoScale, mChart.current.autoScaleEnabled);
}

void ChartMenuViewController::handOver(const ChartMenuCommandProcessor& command) {
    if (const auto handler = std::exchange(mHandler, nullptr)) handler(command);
}

// ---- templates

void ChartMenuViewController::openSaveTemplate() {
    if (!mHandler || !isActive()) return;
    storeAutoScale();
    const auto made = viewFactory().make(Screen::saveChartTemplate);
    auto& screen = dynamic_cast<SaveChartTemplateViewController&>(*made);
    screen.setTemplate(mChart.current);
    closeWith(screen, [this] { return ChartMenuCommandProcessor(mChosen, mChart.state); });
}

void ChartMenuViewController::openLoadTemplate() {
    if (!mHandler || !isActive()) return;
    storeAutoScale();
    const auto made = viewFactory().make(Screen::loadChartTemplate);
    auto& screen = dynamic_cast<LoadChartTemplateViewController&>(*made);
    screen.setTargetConfig(mChart.config);
    closeWith(screen, [this, &screen] {
        const auto& loaded = screen.pendingTemplate();
        return loaded ? ChartMenuCommandProcessor(*loaded, mChart.state)
                      : ChartMenuCommandProcessor(mChosen, mChart.state);
    });
}

// When the screen has done its work and closes, the menu below it closes too.
void ChartMenuViewController::closeWith(ViewControllerBase& screen,
                                        std::function<ChartMenuCommandProcessor()> command) {
    mScreenComplete =
        screen.subscribe(ui::complete, [this, pages = navigator(), command = std::move(command)](base::Event&) {
            handOver(command());
            pages->pop();
        });
}

}  // namespace mobile
