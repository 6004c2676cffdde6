// Reports to the maker of the application how it is used, unless the edition or the trader has switched that off.
// No balance, order, name, card or bank detail ever goes in; of a deposit only its amount and currency do.
//
//     Analytics::instance().logEvent(TrackedEvent::Login, {{TrackedParameter::Connection, "Demo"}});
#pragma once

#include "mobile/shell/ToolsExtension.h"

namespace mobile {

class TradingApplication;

struct TrackedEvent {
    using Name = std::string_view;
    static constexpr Name ChangeLanguage = "ChangeLanguage", Login = "Login", DemoRegSubmit = "DemoRegSubmit",
                          DemoRegCancel = "DemoRegCancel", PostDemoRegLogin = "PostDemoRegLogin",
                          PostDemoRegCancel = "PostDemoRegCancel",
                          SelectSymbolQuickBuySell = "SelectSymbolQuickBuySell",
                          SelectSymbolDetailsView = "SelectSymbolDetailsView",
                          CreateMarketOrder = "CreateMarketOrder", CreateEntryOrder = "CreateEntryOrder",
                          DetailsViewBuy = "DetailsViewBuy", DetailsViewSell = "DetailsViewSell",
                          DetailsViewEntry = "DetailsViewEntry", TidewireComboBox = "TidewireComboBox",
                          TWRArticles = "TWRArticles", TabSelection = "TabSelection",
                          AccountMenuSelection = "AccountMenuSelection", SettingsSelection = "SettingsSelection",
                          CCDepositDisclaimerAccept = "CCDepositDisclaimerAccept",
                          CCACHDepositDisclaimerAccept = "CCACHDepositDisclaimerAccept",
                          CCACHDepositSubmit = "CCACHDepositSubmit", CCDeposit1 = "CCDeposit1",
                          CCDeposit2 = "CCDeposit2", Crash = "crash";
};

struct TrackedParameter {
    using Name = std::string_view;
    static constexpr Name Locale = "Locale", Connection = "Connection", Fields = "Fields", Country = "Country",
                          EmailMe = "EmailMe", ConsentSMS = "ConsentSMS", SavePassword = "SavePassword",
                          SymbolName = "SymbolName", SymbolLocation = "SymbolLocation", Top4 = "Top4",
                          Bottom4 = "Bottom4", Side = "Side", Stop = "Stop", Limit = "Limit",
                          ChartTimeframe = "ChartTimeframe", Feed = "Feed", TabName = "TabName", Item = "Item",
                          Amount = "Amount", Currency = "Currency", Report = "report";
};

class Analytics {
public:
    static Analytics& instance();

    void start(TradingApplication& application);  // once, when the options are loaded
    void activate();                              // the application has returned to the foreground
    void deactivate();

    void logEvent(std::string_view event, const ToolsExtension::Parameters& parameters = {});
    void updateOptOut();  // after the trader has changed the opt-out

private:
    void startSession();
    void reportActivation();

    TradingApplication* mApplication = nullptr;  // null while analytics are switched off
    ToolsExtension* mTools = nullptr;            // the application's
    bool mUseGoogleTracking = false;
};

}  // namespace mobile
