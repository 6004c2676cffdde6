/*
 * Turns the buttons of an instrument's page, and taps on its prices, into the trading pages for
 * that symbol. A tap goes through quickTrade and giveCommand with the same command ids as the Buy
 * and Sell buttons, so there is one set of commands for both. The phone variant reorders the
 * buttons, titles the page with the symbol, and links its table controller to the page's header.
 */
#include "mobile/details/rates/SymbolDetailsViewController.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/Analytics.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/rates/QuickSymbolEvent.h"
#include "mobile/tables/rates/SymbolDetailsController.h"
#include "mobile/trading/TradingPages.h"
#include "model/access/Feature.h"

namespace mobile {

using config::ViewResourceId;

namespace {
constexpr std::string_view buyCommand = "marketBuyCmd", sellCommand = "marketSellCmd", entryCommand = "entryCmd",
                           ocoCommand = "ocoCmd";

// The event carries the bar size of the default chart period, read at the moment of logging.
void logWithChartPeriod(std::string_view event) {
    Analytics::instance().logEvent(event, {{TrackedParameter::ChartTimeframe, defaultChartPeriod().barSize()}});
}
}  // namespace

SymbolDetailsViewController::SymbolDetailsViewController()
    : RowDetailsViewController(TradingViewId::DetailsSymbol) {}

void SymbolDetailsViewController::initialize() {
    RowDetailsViewController::initialize();
    auto& row = *detailsView().rowRenderer;
    // The local row is the renderer that sends the taps, and hides the method of that name; hence
    // this->row() below for the data. Both subscriptions capture this, and finalize ends them.
    mQuickBuy = row.subscribe(QuickSymbolEvent::TYPE_BUY, [this](QuickSymbolEvent&) { quickTrade(buyCommand); });
    mQuickSell = row.subscribe(QuickSymbolEvent::TYPE_SELL, [this](QuickSymbolEvent&) { quickTrade(sellCommand); });
    if (this->row()) base::CrashReport::log("Show details of " + this->row()->getString("currency"));
}

void SymbolDetailsViewController::finalize() {
    // The taps are cut off before the base is torn down, so none can give a command to a page half
    // finalized.
    mQuickBuy.end();
    mQuickSell.end();
    RowDetailsViewController::finalize();
}

void SymbolDetailsViewController::quickTrade(std::string_view commandId) {
    // A price has no disabled state like that of a button, so the right to open a position is
    // tested here, at each tap.
    if (isFeatureEnabled(model::Feature::OpenPosition)) giveCommand(commandId);
}

RowDetailsViewController::CommandButtons SymbolDetailsViewController::buildControlButtons() {
    // Buy and Sell depend on one feature, the entry order and the OCO on another. The row is not
    // consulted, so the list has four buttons even without one.
    const bool open = isFeatureEnabled(model::Feature::OpenPosition),
               entry = isFeatureEnabled(model::Feature::CreateEntryOrder);
    CommandButtons buttons;
    // Buy comes first and Sell next; SymbolDetailsView swaps the first two only if it finds Buy in
    // front.
    buttons.push_back({std::string(buyCommand), open, base::localizedText(ViewResourceId::BtnBuy)});
    buttons.push_back({std::string(sellCommand), open, base::localizedText(ViewResourceId::BtnSell)});
    buttons.push_back({std::string(entryCommand), entry, base::localizedText(ViewResourceId::BtnCreateEntryOrder)});
    buttons.push_back({std::string(ocoCommand), entry, base::localizedText(ViewResourceId::BtnCreateOCO)});
    return buttons;
}

void SymbolDetailsViewController::executeCommand(std::string_view commandId) {
    using enum model::MarketSide;
    // The symbol is read from the row without a test, so a command needs a row.
    const auto symbol = row()->getString("currency");
    if (commandId == buyCommand) {
        TradingPages::openMarketOrder(symbol, BUY, navigator());
        logWithChartPeriod(TrackedEvent::DetailsViewBuy);
    } else if (commandId == sellCommand) {
        TradingPages::openMarketOrder(symbol, SELL, navigator());
        logWithChartPeriod(TrackedEvent::DetailsViewSell);
    } else if (commandId == entryCommand) {
        // The entry page opens with BUY as its side, as this one button serves both sides.
        TradingPages::openEntryOrder(symbol, BUY, navigator());
        logWithChartPeriod(TrackedEvent::DetailsViewEntry);
    } else if (commandId == ocoCommand) {
        // Unlike the others, this command logs no event. An id that matches none of the four does
        // nothing.
        TradingPages::openSimpleOCO(symbol, navigator());
    }
}

// ---- the phone

std::shared_ptr<RowDetailsController> SymbolDetailsPhoneViewController::createController() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(detailsView());
    auto controller = std::make_shared<SymbolDetailsController>(dataModel(), page.header);
    // Taken when the controller is made, which is why it has to be set on the page beforehand.
    controller->setExternalFlashController(externalFlashController());
    controller->setView(page);
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> SymbolDetailsPhoneViewController::createLayoutController() {
    return std::make_shared<RowDetailsPhoneLayoutController>(*this, base::localizedText(ViewResourceId::TabRates),
                                                             symbolOf);
}

void SymbolDetailsPhoneViewController::setupRowContent() {
    if (row()) setTitle(row()->getString("currency"));
}

// Sell is left of Buy, like the prices.
RowDetailsViewController::CommandButtons SymbolDetailsPhoneViewController::buildControlButtons() {
    auto buttons = SymbolDetailsViewController::buildControlButtons();
    const auto sell = std::ranges::find(buttons, sellCommand, &CommandButton::id);
    // Moves Sell to the front and shifts what was before it by one: Buy, Sell, Entry, OCO become
    // Sell, Buy, Entry, OCO. Without a Sell button the order stays.
    if (sell != buttons.end()) std::rotate(buttons.begin(), sell, sell + 1);
    return buttons;
}

}  // namespace mobile
