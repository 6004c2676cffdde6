#include "chart/control/CanvasMenu.h"

#include "chart/commands/CommandUIManager.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartComponent.h"
#include "chart/control/ChartControl.h"
#include "chart/control/DefaultController.h"
#include "chart/host/ChartCommands.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsMenuResourceId.h"
#include "chart/host/IDialogsManager.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"

namespace chart {

using model::Feature;
using model::FeatureStatus;

namespace {

ITradingApplication* hostOf(const ChartControl& control) {
    if (control.hostApplication()) return control.hostApplication().get();
    return control.component() ? control.component()->hostApplication().get() : nullptr;
}

}  // namespace

void CanvasMenu::finalize() {
    if (const auto menu = std::exchange(mDefaultContextMenu, nullptr))
        ContextMenuFactory::destroyContextMenu(*menu);
}

bool CanvasMenu::isAvailable() const {
    return mCanvas.control() && mCanvas.history() && mCanvas.viewSettings().isContextMenuEnabled;
}

std::shared_ptr<ContextMenu> CanvasMenu::contextMenuAt(base::Point onStage) {
    if (!isAvailable()) return nullptr;
    const auto element = DefaultController::getHitElement(onStage, false, mCanvas);
    const auto menu = element ? element->chartContextMenu() : nullptr;
    return menu ? menu : rebuildContextMenu();
}

std::shared_ptr<ContextMenu> CanvasMenu::rebuildContextMenu() {
    finalize();
    if (!isAvailable()) return nullptr;
    const auto items = describeItems();
    mDefaultContextMenu = ContextMenuFactory::createContextMenu(items);
    updateCommandStates();
    for (std::size_t i = 0; i < items.size(); ++i) {
        auto& item = *mDefaultContextMenu->customItems[i];
        const int command = *items[i].command;
        updateItem(item, command);
        item.keep(item.subscribe(ContextMenuEvent::MENU_ITEM_SELECT,
                                 base::guarded(&mCanvas, [this, command](auto&) { execute(command); })));
    }
    return mDefaultContextMenu;
}

ContextMenuFactory::Items CanvasMenu::describeItems() const {
    using Text = ChartsMenuResourceId;
    const auto& control = *mCanvas.control();
    const auto& commands = CommandUIManager::instance();
    const bool prices = mCanvas.area().isPriceArea();
    const bool offersVolume = prices && control.isVolumeSupported();
    const bool showsVolume = control.isInstrVolumeVisible(mCanvas.history()->getInstrument()->getName());
    constexpr bool always = true, separator = true;
    const struct {
        bool shown;
        std::string_view caption;
        int command;
        bool separatorBefore = false, enabled = true;
    } rows[]{
        {prices, Text::CMLbCreateEntryOrderEllipsis, CMD_CREATE_ENTRY},
        {prices, Text::ChartsStopLimitNet, CMD_NET_STOPLIMIT},
        {prices, Text::CMLbSimpleOCO, CMD_SIMPLE_OCO},
        {prices, Text::CMLbComplexOCO, CMD_COMPLEX_OCO},
        {mCanvas.area().isVolume(), Text::ChartsHideVolume, CMD_HIDE_VOLUME},
        {always, Text::ChartsShowElements, CMD_ELEMENTS, separator},
        {always, Text::ChartsAddIndicatorTitle, CMD_ADD_INDICATOR, false,
         commands.isCommandEnabled(ChartCommands::CMD_ADD_INDICATOR)},
        {offersVolume && showsVolume, Text::ChartsHideVolume, CMD_HIDE_VOLUME},
        {offersVolume && !showsVolume, Text::ChartsShowVolume, CMD_SHOW_VOLUME},
        {always, Text::ChartsAddFibonacciRetracement, ChartCommands::CMD_ADD_FIBONACCI_RETRACEMENT, separator,
         false},
        {always, Text::ChartsAddLabel, ChartCommands::CMD_ADD_LABEL},
        {always, Text::ChartsAddPriceOverlay, ChartCommands::CMD_PRICE_OVERLAY},
        {prices, Text::ChartsUpdate, ChartCommands::CMD_UPDATE, separator},
        {always, Text::ChartsGetImage, ChartCommands::CMD_GETIMAGE, separator},
        {always, Text::ChartsManageTemplates, ChartCommands::CMD_MANAGETEMPLATES},
        {always, Text::ChartsOptions, ChartCommands::CMD_OPTIONS},
    };

    ContextMenuFactory::Items items;
    if (prices)
        ContextMenuFactory::addMenuItemData(items, base::localizedText(Text::HostCreateMarketOrder),
                                            CMD_CREATE_MARKET, false);
    for (const auto& row : rows) {
        if (!row.shown) continue;
        ContextMenuFactory::addMenuItemData(items, ChartsBundle::text(row.caption), row.command,
                                            row.separatorBefore, row.enabled);
    }
    return items;
}

void CanvasMenu::updateCommandStates() const {
    const auto& control = *mCanvas.control();
    const auto* dataModel = hostOf(control) ? hostOf(control)->dataModel() : nullptr;
    const bool canTrade =
        mCanvas.isTradingEnabled() && dataModel && dataModel->accounts() && dataModel->accounts()->rowCount() > 0;
    const auto allows = [&](Feature feature) {
        return canTrade && control.checkFeature(feature) == FeatureStatus::Enabled;
    };
    auto& commands = CommandUIManager::instance();
    commands.enableCommand(CMD_CREATE_MARKET, allows(Feature::OpenPosition));
    commands.enableCommand(CMD_CREATE_ENTRY, allows(Feature::CreateEntryOrder));
    commands.showCommand(CMD_CREATE_ENTRY,
                         control.checkFeature(Feature::CreateEntryOrder) != FeatureStatus::Hidden);
    commands.enableCommand(CMD_SIMPLE_OCO, allows(Feature::OCO));
    commands.enableCommand(CMD_COMPLEX_OCO, allows(Feature::OCO));
    commands.enableCommand(CMD_ADD_INDICATOR, true);
}

void CanvasMenu::updateItem(ContextMenuItem& item, int command) const {
    const auto& manager = mCanvas.elementsManager();
    if (command == CMD_ELEMENTS) item.enabled = manager.containsElements();
    if (command == CMD_NET_STOPLIMIT) {
        const auto status = mCanvas.control()->checkFeature(Feature::NetStopLimitOrders);
        item.enabled = status == FeatureStatus::Enabled;
        item.visible = status != FeatureStatus::Hidden && manager.hasElement(mCanvas.area(), ElementType::TRADE);
    }
}

void CanvasMenu::execute(int command) const {
    if (!isAvailable()) return;
    auto& control = *mCanvas.control();
    const auto instrument = mCanvas.history()->getInstrument()->getName();
    if (command == CMD_CREATE_MARKET) return mCanvas.area().openMarketOrderDialog();
    if (command == CMD_CREATE_ENTRY) return mCanvas.area().openEntryOrderDialog();
    if (command == CMD_ELEMENTS) return control.onShowChartElements();
    if (command == CMD_SHOW_VOLUME || command == CMD_HIDE_VOLUME) return showAreaVolume(command == CMD_SHOW_VOLUME);

    auto* dialogs = hostOf(control) ? hostOf(control)->dialogsManager() : nullptr;
    if (!dialogs) return;
    if (command == CMD_SIMPLE_OCO) dialogs->showSimpleOCO(instrument);
    if (command == CMD_COMPLEX_OCO) dialogs->showComplexOCO(instrument);
    if (command == CMD_NET_STOPLIMIT) dialogs->showStopLimitNet("", control.instrument()->getName());
    if (command == ChartCommands::CMD_OPTIONS) dialogs->showOptions({"charts"});
}

// The volume of the chart's own instrument is the host's to switch.
void CanvasMenu::showAreaVolume(bool show) const {
    const auto type = mCanvas.area().areaType();
    if (type == ChartAreaType::Price || type == ChartAreaType::VolumeMain) {
        CommandUIManager::instance().executeCommand(show ? ChartCommands::CMD_SHOW_VOLUME
                                                         : ChartCommands::CMD_HIDE_VOLUME);
    } else {
        mCanvas.control()->showVolume(mCanvas.history()->getInstrument()->getName(), show);
    }
}

}  // namespace chart
