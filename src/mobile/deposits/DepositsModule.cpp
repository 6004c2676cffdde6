#include "mobile/deposits/DepositsModule.h"

#include "base/ObservableList.h"
#include "config/RuntimeConfig.h"
#include "mobile/deposits/DepositMenu.h"
#include "mobile/deposits/DepositsWizardDialogController.h"
#include "mobile/deposits/SessionDeposits.h"
#include "mobile/deposits/forms/DepositsBaseDialogView.h"
#include "mobile/deposits/forms/DepositsBasePageView.h"
#include "mobile/deposits/pages/ACHDepositsPaymentDialogController.h"
#include "mobile/deposits/pages/ACHDepositsReceiptDialogController.h"
#include "mobile/deposits/pages/DepositsBillingAddressDialogController.h"
#include "mobile/deposits/pages/DepositsPaymentDialogController.h"
#include "mobile/deposits/pages/DepositsReceitDialogController.h"
#include "mobile/deposits/pages/DisclaimerDialogControllers.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/links/TradingPlatformLinks.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/styles/Look.h"

namespace mobile {
namespace {

constexpr stage::StyleRow depositRows[] = {
    {".depositHeading", "fontSize", 15, 22, 30},
    {".depositHeading", "fontWeight", "medium"},
    {".depositText", "color", stage::look::text2},
    {".depositText", "fontSize", 12, 18, 24},
    {".depositHint", "color", stage::look::text3},
    {".depositHint", "fontSize", 11, 16, 22},
    {".depositSideHint", "color", stage::look::text3},
    {".depositSideHint", "fontSize", 11, 16, 22},
    {".depositSideHint", "textAlign", "right"},
    {".valueLabel", "fontSize", 13, 20, 26},
    {".cardholder", "color", stage::look::text1},               // it cannot be changed
    {".depositNumber", "textInputStyle", "depositNumberText"},  // at the left, like the texts of the other fields
    {".depositNumberText", stage::anyDensity, stage::anyLayout, "focusColor", stage::look::edge},
    {".depositNumberText", stage::anyDensity, stage::anyLayout, "disabledAlpha", 1},

    {".statusApproved", "fontSize", 15, 22, 30},
    {".statusApproved", "fontWeight", "medium"},
    {".statusFailed", "color", stage::look::warning},
    {".statusFailed", "fontSize", 15, 22, 30},
    {".statusFailed", "fontWeight", "medium"},
    {".depositAmount", "fontSize", 24, 36, 48},
    {".depositAmount", "fontWeight", "medium"},
    {".receiptValue", "fontSize", 12, 18, 24},
    {".receiptValue", "textAlign", "right"},
};

template <class Controller, const DepositPage& page, class Declared>
void addDepositPage(ScreenRegistry& screens, ScreenKey<Declared> screen, std::string_view logName,
                    std::string_view viewId) {
    screens.addPerLayout<Controller, DepositViewOf<phone::DepositsBaseDialogView, page>,
                         DepositViewOf<tablet::DepositsBasePageView, page>>(screen, logName, {.viewId = viewId});
}

void addDepositPages(ScreenRegistry& screens) {
    using namespace depositPages;
    addDepositPage<DepositsDisclaimerDialogController, disclaimer>(screens, Screen::depositDisclaimer,
                                                                   "Deposit Disclaimer", "depositDisclaimer");
    addDepositPage<DepositsBillingAddressDialogController, address>(screens, Screen::depositBillingAddress,
                                                                    "Deposit Billing Address", "depositAddress");
    addDepositPage<DepositsPaymentDialogController, payment>(screens, Screen::depositPayment,
                                                             "Deposit Payment Info", "depositPayment");
    addDepositPage<DepositsReceitDialogController, receipt>(screens, Screen::depositReceit, "Deposit Receit",
                                                            "depositReceit");
    addDepositPage<ACHDepositsDisclaimerDialogController, achDisclaimer>(
        screens, Screen::achDepositDisclaimer, "ACH Deposit Disclaimer", "achDepositDisclaimer");
    addDepositPage<ACHDepositsPaymentDialogController, achPayment>(screens, Screen::achDepositPayment,
                                                                   "ACH Deposit Payment", "achDepositPayment");
    addDepositPage<ACHDepositsReceiptDialogController, achReceipt>(screens, Screen::achDepositReceipt,
                                                                   "ACH Deposit Receipt", "achDepositReceipt");
    screens.addForTablet<DepositsWizardDialogController, PopupDepositWizardView>(Screen::fundsDeposit, "Add Funds");
    screens.addForTablet<ACHDepositsWizardDialogController, PopupDepositWizardView>(Screen::fundsACHDeposit,
                                                                                    "Add Funds ACH");
}

void chooseDepositService(TradingApplication& application) {
    const auto& connections = LoginConnections::instance();
    const auto id = connections.usualId();
    base::ItemRef connection;
    for (const auto all = connections.list(); const auto& each : all->items()) {
        if (each->get("id").toText() == id) connection = each;
    }
    const auto services = application.appRuntimeConfig().getConnectionsConfig();
    const auto byConnection = services ? services->get("deposit").object<base::Item>() : nullptr;
    const auto configured = byConnection ? byConnection->get(id).object<base::Item>() : nullptr;
    const auto link = TradingPlatformLinks::find(TradingPlatformLinks::depositLinkId);
    SessionDeposits::instance().depositConnectionConfig =
        DepositConnectionConfig::choose({.connection = connection.get(),
                                         .configured = configured.get(),
                                         .alternateHosts = application.lastLogin().alternateHosts,
                                         .link = link ? link->url() : std::string_view()});
}

}  // namespace

void registerDeposits(const Registries& registries) {
    registries.styles.add(depositRows);
    addDepositPages(registries.screens);
    addDepositMenuEntries();
    registries.moments.at(Moment::bindingSession, chooseDepositService);
    registries.moments.at(Moment::leavingSession, [](TradingApplication&) {
        SessionDeposits::instance().dispatch(base::Event(SessionDeposits::SESSION_END));
        MobileAlertFactory::withdraw(WizardDialogController::messageTopic);  // the next login may be another person
    });
    registries.moments.at(Moment::sessionBound, [](TradingApplication& application) {
        application.view().callLater(UnseenPayment::tell);
    });
}

}  // namespace mobile
