// The one place that makes screens and dialogs. An operation gives the new screen's controller: the caller sets its
// inputs, then shows it. Pages are pushed at once and are filled before their view is made.
//
//     auto order = viewFactory().createMarketOrder();
//     order->setDefaultSymbol("EUR/USD");
//     viewFactory().showDialog(order);
//
// Ask `has` before offering a way to a screen that this application may lack: its operation answers null.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/screens/Screen.h"

namespace net {
class ITradingPlatform;
class ITradingSession;
}  // namespace net
namespace stage {
class ViewNavigator;
class ViewTransition;
}  // namespace stage
namespace ui {
class DialogControllerBase;
class DialogEnvironment;
class IFXDialogController;
class TradingConfig;
class WaitDealerAnswerDialogController;
}  // namespace ui

namespace mobile {

class AcceptOrderDialogController;
class ChangeEntryOrderDialogController;
class ChooseSessionDialogController;
class CloseByOpenDialogController;
class CloseTradeDialogController;
class CloseTradeSetDialogController;
class ConnectionDialogController;
class CrashReportDialogController;
class CreateEntryOrderDialogController;
class CreateMarketOrderDialogController;
class EditConnectionsDialogController;
class EnterPINDialogController;
class EntryStopLimitDialogController;
class HighLowHistoryDialogController;
class IdleLogoutWarningController;
class LoginDialogController;
class NetStopLimitDialogController;
class OptionalMessagePopupController;
class OrderConfirmationDialogController;
class RegisterDemoViewController;
class SimpleOCODialogController;
class SingleSelectionListViewController;
class TradeStopLimitDialogController;
class ViewControllerBase;
class WebPageViewController;

class IViewFactory {
public:
    using Transition = std::shared_ptr<stage::ViewTransition>;
    template <class T>
    using Made = std::shared_ptr<T>;

    virtual ~IViewFactory() = default;

    virtual bool has(Screen screen) const = 0;
    virtual const std::shared_ptr<ui::DialogEnvironment>& environment() const = 0;
    // For screens made from now on. Session and platform are null before login and after logout.
    virtual void setupEnvironment(std::shared_ptr<ui::TradingConfig> config,
                                  std::shared_ptr<net::ITradingSession> session,
                                  std::shared_ptr<net::ITradingPlatform> platform) = 0;
    virtual void finalizeViews() = 0;  // takes the main screen away

    // Shows a dialog that was made here. Without a navigator a dialog page goes to the application's own.
    virtual void showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                            stage::ViewNavigator* navigator = nullptr, Transition open = {},
                            Transition close = {}) = 0;

    // New objects at each call.
    virtual Transition openDialogTransition() const = 0;
    virtual Transition closeDialogTransition() const = 0;
    virtual Transition pushPageTransition() const = 0;  // the next page comes in from the right
    virtual Transition popPageTransition() const = 0;

    // ---- login and session start
    Made<LoginDialogController> login() { return make<LoginDialogController>(Screen::login); }
    virtual Made<ViewControllerBase> loginRates(bool forward = true) = 0;
    Made<ChooseSessionDialogController> selectSession() {
        return make<ChooseSessionDialogController>(Screen::selectSession);
    }
    Made<EnterPINDialogController> enterPIN() { return make<EnterPINDialogController>(Screen::enterPIN); }
    Made<ViewControllerBase> eula() { return page(Screen::eula); }
    Made<RegisterDemoViewController> demoRegistration() {
        return make<RegisterDemoViewController>(Screen::demoRegistration);
    }
    Made<EditConnectionsDialogController> editConnections() {
        return make<EditConnectionsDialogController>(Screen::editConnections);
    }
    Made<ConnectionDialogController> editConnection() {
        return make<ConnectionDialogController>(Screen::editConnection);
    }
    Made<ui::DialogControllerBase> reconnectingPopup() { return dialog(Screen::reconnectingPopup); }
    Made<IdleLogoutWarningController> idleLogoutWarning() {
        return make<IdleLogoutWarningController>(Screen::idleLogoutWarning);
    }
    Made<ui::DialogControllerBase> loadingTraderInfoPopup() { return dialog(Screen::loadingTraderInfoPopup); }
    Made<OptionalMessagePopupController> rateIntervalRVWarning() {
        return make<OptionalMessagePopupController>(Screen::rateIntervalRVWarning);
    }
    Made<OptionalMessagePopupController> confirmationExtra() {
        return make<OptionalMessagePopupController>(Screen::confirmationExtra);
    }

    // ---- the main screen
    Made<ViewControllerBase> mainPortraitView() { return page(Screen::mainPortraitView); }

    // ---- trading
    Made<CreateMarketOrderDialogController> createMarketOrder() {
        return make<CreateMarketOrderDialogController>(Screen::createMarketOrder);
    }
    Made<CreateEntryOrderDialogController> createEntryOrder() {
        return make<CreateEntryOrderDialogController>(Screen::createEntryOrder);
    }
    Made<SimpleOCODialogController> simpleOCO() { return make<SimpleOCODialogController>(Screen::simpleOCO); }
    Made<CloseTradeDialogController> closeTrade() { return make<CloseTradeDialogController>(Screen::closeTrade); }
    Made<CloseByOpenDialogController> closeTradeByOpen() {
        return make<CloseByOpenDialogController>(Screen::closeTradeByOpen);
    }
    Made<CloseTradeSetDialogController> closeTradesSet() {
        return make<CloseTradeSetDialogController>(Screen::closeTradesSet);
    }
    Made<ChangeEntryOrderDialogController> changeEntryOrder() {
        return make<ChangeEntryOrderDialogController>(Screen::changeEntryOrder);
    }
    // A quick one floats over the chart; all others are dialog pages.
    Made<TradeStopLimitDialogController> tradeStop() { return tradeStopLimit(Screen::tradeStop); }
    Made<TradeStopLimitDialogController> tradeLimit() { return tradeStopLimit(Screen::tradeLimit); }
    Made<TradeStopLimitDialogController> quickTradeStop() { return tradeStopLimit(Screen::quickTradeStop); }
    Made<TradeStopLimitDialogController> quickTradeLimit() { return tradeStopLimit(Screen::quickTradeLimit); }
    Made<EntryStopLimitDialogController> entryStop() { return entryStopLimit(Screen::entryStop); }
    Made<EntryStopLimitDialogController> entryLimit() { return entryStopLimit(Screen::entryLimit); }
    Made<EntryStopLimitDialogController> quickEntryStop() { return entryStopLimit(Screen::quickEntryStop); }
    Made<EntryStopLimitDialogController> quickEntryLimit() { return entryStopLimit(Screen::quickEntryLimit); }
    Made<NetStopLimitDialogController> netStop() { return netStopLimit(Screen::netStop); }
    Made<NetStopLimitDialogController> netLimit() { return netStopLimit(Screen::netLimit); }
    Made<NetStopLimitDialogController> quickNetStop() { return netStopLimit(Screen::quickNetStop); }
    Made<NetStopLimitDialogController> quickNetLimit() { return netStopLimit(Screen::quickNetLimit); }
    Made<ui::WaitDealerAnswerDialogController> waitDealerAnswer() {
        return make<ui::WaitDealerAnswerDialogController>(Screen::waitDealerAnswer);
    }
    Made<AcceptOrderDialogController> acceptOrder() {
        return make<AcceptOrderDialogController>(Screen::acceptOrder);
    }
    Made<OrderConfirmationDialogController> orderConfirmation() {
        return make<OrderConfirmationDialogController>(Screen::orderConfirmation);
    }

    // ---- charts, settings, information
    Made<HighLowHistoryDialogController> highLowHistory() {
        return make<HighLowHistoryDialogController>(Screen::highLowHistory);
    }
    virtual Made<ViewControllerBase> settings() = 0;
    Made<CrashReportDialogController> crashReport() {
        return make<CrashReportDialogController>(Screen::crashReport);
    }
    virtual Made<WebPageViewController> webView(bool replace = false) = 0;
    virtual Made<SingleSelectionListViewController> listSelection(stage::ViewNavigator* navigator = nullptr) = 0;

    // Pages that need no inputs, and those of folders that know their own controllers.
    virtual Made<ViewControllerBase> page(Screen screen) = 0;
    virtual Made<ui::DialogControllerBase> dialog(Screen screen) = 0;

protected:
    // Under the controller's own type.
    virtual std::shared_ptr<void> makeScreen(Screen screen) = 0;

private:
    template <class T>
    Made<T> make(Screen screen) {
        return std::static_pointer_cast<T>(makeScreen(screen));
    }
    Made<TradeStopLimitDialogController> tradeStopLimit(Screen screen) {
        return make<TradeStopLimitDialogController>(screen);
    }
    Made<EntryStopLimitDialogController> entryStopLimit(Screen screen) {
        return make<EntryStopLimitDialogController>(screen);
    }
    Made<NetStopLimitDialogController> netStopLimit(Screen screen) {
        return make<NetStopLimitDialogController>(screen);
    }
};

}  // namespace mobile
