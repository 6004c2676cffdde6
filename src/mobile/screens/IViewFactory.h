// The one place that makes screens and dialogs. An operation gives the new screen's controller: the caller sets its
// inputs, then shows it. Pages are pushed at once and are filled before their view is made.
//
//     auto order = viewFactory().createMarketOrder();
//     order->setDefaultSymbol("EUR/USD");
//     viewFactory().showDialog(order);
//
// A few screens exist in one layout only; `has` tells. The operation of an unregistered screen returns null.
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
class DialogEnvironment;
class IFXDialogController;
class TradingConfig;
}  // namespace ui

namespace mobile {

class IViewFactory {
public:
    using Transition = std::shared_ptr<stage::ViewTransition>;
    template <class T>
    using Made = std::shared_ptr<T>;

    virtual ~IViewFactory() = default;

    virtual bool has(ScreenId screen) const = 0;
    virtual const std::shared_ptr<ui::DialogEnvironment>& environment() const = 0;
    // For screens made from now on. Session and platform are null before login and after logout.
    virtual void setupEnvironment(std::shared_ptr<ui::TradingConfig> config,
                                  std::shared_ptr<net::ITradingSession> session,
                                  std::shared_ptr<net::ITradingPlatform> platform) = 0;
    virtual void finalizeViews() = 0;  // removes the main screen

    // Shows a dialog that was made here. Without a navigator, a dialog page opens in the application's root
    // navigator.
    virtual void showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                            stage::ViewNavigator* navigator = nullptr, Transition open = {},
                            Transition close = {}) = 0;

    // Makes a dialog that needs no inputs and shows it. Does nothing if it is not registered.
    void openDialog(ScreenId screen, Transition open = {}) { showMade(makeScreen(screen), std::move(open)); }

    // New objects at each call.
    virtual Transition openDialogTransition() const = 0;
    virtual Transition closeDialogTransition() const = 0;
    virtual Transition pushPageTransition() const = 0;  // the next page comes in from the right
    virtual Transition popPageTransition() const = 0;

    // Makes any screen; null if it is not registered. The operations below are short forms of this.
    template <class Controller>
    Made<Controller> make(ScreenKey<Controller> screen) {
        return makeScreen(screen).as(screen);
    }
    // Makes a page and pushes it on that navigator.
    template <class Controller>
    Made<Controller> make(ScreenKey<Controller> screen, stage::ViewNavigator& navigator) {
        return makeScreenOn(screen, navigator).as(screen);
    }

    // ---- login and session start
    Made<LoginDialogController> login() { return make(Screen::login); }
    virtual Made<ViewControllerBase> loginRates(bool forward = true) = 0;
    Made<ChooseSessionDialogController> selectSession() { return make(Screen::selectSession); }
    Made<EnterPINDialogController> enterPIN() { return make(Screen::enterPIN); }
    Made<ViewControllerBase> eula() { return make(Screen::eula); }
    Made<RegisterDemoViewController> demoRegistration() { return make(Screen::demoRegistration); }
    Made<EditConnectionsDialogController> editConnections() { return make(Screen::editConnections); }
    Made<ConnectionDialogController> editConnection() { return make(Screen::editConnection); }
    Made<ui::DialogControllerBase> reconnectingPopup() { return make(Screen::reconnectingPopup); }
    Made<IdleLogoutWarningController> idleLogoutWarning() { return make(Screen::idleLogoutWarning); }
    Made<ui::DialogControllerBase> loadingTraderInfoPopup() { return make(Screen::loadingTraderInfoPopup); }
    Made<OptionalMessagePopupController> rateIntervalRVWarning() { return make(Screen::rateIntervalRVWarning); }
    Made<OptionalMessagePopupController> confirmationExtra() { return make(Screen::confirmationExtra); }

    // ---- the main screen
    Made<ViewControllerBase> mainPortraitView() { return make(Screen::mainPortraitView); }

    // ---- trading
    Made<CreateMarketOrderDialogController> createMarketOrder() { return make(Screen::createMarketOrder); }
    Made<CreateEntryOrderDialogController> createEntryOrder() { return make(Screen::createEntryOrder); }
    Made<SimpleOCODialogController> simpleOCO() { return make(Screen::simpleOCO); }
    Made<CloseTradeDialogController> closeTrade() { return make(Screen::closeTrade); }
    Made<CloseByOpenDialogController> closeTradeByOpen() { return make(Screen::closeTradeByOpen); }
    Made<CloseTradeSetDialogController> closeTradesSet() { return make(Screen::closeTradesSet); }
    Made<ChangeEntryOrderDialogController> changeEntryOrder() { return make(Screen::changeEntryOrder); }
    // A quick one floats over the chart; all others are dialog pages.
    Made<TradeStopLimitDialogController> tradeStop() { return make(Screen::tradeStop); }
    Made<TradeStopLimitDialogController> tradeLimit() { return make(Screen::tradeLimit); }
    Made<TradeStopLimitDialogController> quickTradeStop() { return make(Screen::quickTradeStop); }
    Made<TradeStopLimitDialogController> quickTradeLimit() { return make(Screen::quickTradeLimit); }
    Made<EntryStopLimitDialogController> entryStop() { return make(Screen::entryStop); }
    Made<EntryStopLimitDialogController> entryLimit() { return make(Screen::entryLimit); }
    Made<EntryStopLimitDialogController> quickEntryStop() { return make(Screen::quickEntryStop); }
    Made<EntryStopLimitDialogController> quickEntryLimit() { return make(Screen::quickEntryLimit); }
    Made<NetStopLimitDialogController> netStop() { return make(Screen::netStop); }
    Made<NetStopLimitDialogController> netLimit() { return make(Screen::netLimit); }
    Made<NetStopLimitDialogController> quickNetStop() { return make(Screen::quickNetStop); }
    Made<NetStopLimitDialogController> quickNetLimit() { return make(Screen::quickNetLimit); }
    Made<ui::WaitDealerAnswerDialogController> waitDealerAnswer() { return make(Screen::waitDealerAnswer); }
    Made<AcceptOrderDialogController> acceptOrder() { return make(Screen::acceptOrder); }
    Made<OrderConfirmationDialogController> orderConfirmation() { return make(Screen::orderConfirmation); }

    // ---- charts, settings, information
    Made<HighLowHistoryDialogController> highLowHistory() { return make(Screen::highLowHistory); }
    virtual Made<ViewControllerBase> settings() = 0;
    Made<CrashReportDialogController> crashReport() { return make(Screen::crashReport); }
    virtual Made<WebPageViewController> webView(bool replace = false) = 0;
    virtual Made<SingleSelectionListViewController> listSelection(stage::ViewNavigator* navigator = nullptr) = 0;

protected:
    virtual MadeController makeScreen(ScreenId screen) = 0;
    virtual MadeController makeScreenOn(ScreenId screen, stage::ViewNavigator& navigator) = 0;
    virtual void showMade(const MadeController& made, Transition open) = 0;
};

}  // namespace mobile
