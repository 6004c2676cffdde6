// How the application follows its device: the system, the network, the key ring and the native tools.
#include <gmock/gmock.h>

#include "base/CrashReport.h"
#include "base/Log.h"
#include "base/ResourceManager.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/login/connections/SavedPasswords.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

class DeviceServices : public TraderOnPhone {
protected:
    static TradingApplication& application() { return TradingApplication::instance(); }
};

TEST_F(DeviceServices, OnIOSThereIsASplashLargerTypeAndAReportedActivation) {
    EXPECT_FALSE(phone.find<stage::Component>("splash"));
    device.systemText = "iPhone OS 7.0.4 iPhone5,1";
    restart();
    settle();
    const auto& splash = control("splash");
    EXPECT_EQ(splash.x() + splash.width() / 2, 320);
    start();
    EXPECT_FALSE(phone.find<stage::Component>("splash"));
    EXPECT_EQ(application().osVersion(), 7);
    EXPECT_THAT(webViews.pages.at(0)->html, testing::HasSubstr("font-size: 28pt"));

    tools.calls.clear();
    phone->activate(false);
    phone->activate(true);
    EXPECT_THAT(tools.calls, testing::Contains(testing::StartsWith("facebookActivate")));
}

TEST_F(DeviceServices, OnlyTheFirstCrashIsReported) {
    std::string printed;
    base::Log::setErrorSink([&](std::string_view line) { printed.append(line).append(";"); });
    start();
    tools.calls.clear();
    for (const auto* text : {"one", "two"}) client().reportError(std::make_exception_ptr(std::runtime_error(text)));
    EXPECT_EQ(printed, "Crash: one;");
    EXPECT_EQ(std::ranges::count(tools.calls, "flurryLogEvent crash [report] [thrown here]"), 1);
    EXPECT_THAT(base::CrashReport::build(),
                testing::ContainsRegex("private memory: 1000\n.*used memory: 2000\nthrown here\n"));
}

TEST_F(DeviceServices, StatusesOfTheToolsAndNewSizesAreLogged) {
    start();
    tools.dispatch(base::ToolsStatusEvent("KOUNT_COLLECTION_FAILED", "no network"));
    phone->resize({2050, 640});
    EXPECT_THAT(base::CrashReport::build(),
                testing::ContainsRegex("Collection failed: no network\n.*New size of the application: 2050x640"));
    EXPECT_TRUE(application().isHighResolutionDisplay());
}

TEST_F(DeviceServices, TheRefreshRateFollowsTheNetworkWhereTheClientAsksForPrices) {
    device.reportsNetworkChanges = true;
    device.interfaces = {{"wifi", true}};
    start();
    acceptAgreement();
    for (const auto& [session, polls] :
         {std::pair("Polled", true), std::pair("Practice", false), std::pair("Extended stream", false)}) {
        SCOPED_TRACE(session);
        if (session == std::string_view("Extended stream"))  // its price server cannot be reached
            sockets.server = [](auto peer) { peer->close(base::Error{}); };
        logIn("several");
        advance(1000);
        tapAt(visibleText(session));
        tapText("BtnOk"_text);
        advance(3000);
        const auto rate = [] { return application().session()->priceRefreshRate(); };
        const auto& alerts = *application().notificationsCenter().notifications();
        config::Options::setValue(config::OptionId::RefreshRateCell, 5000);
        EXPECT_NE(rate(), 5000);
        device.changeNetwork({{"mobile", true}});
        EXPECT_EQ(rate(), polls ? 5000 : 0);
        EXPECT_EQ(alerts.empty(), !polls);
        if (polls) EXPECT_EQ(alerts.at(0)->get("text").toText(), "Prices now update every 5 s.");
        EXPECT_EQ(config::Options::getOptionDescriptor(config::OptionId::RefreshRateCell)->isVisible(), polls);
        logOut();
        config::Options::setValue(config::OptionId::RefreshRateCell, 0);
    }
}

TEST_F(DeviceServices, OnlyADamagedKeyRingIsResetToSaveAPassword) {
    for (const bool damaged : {false, true}) {
        secrets.secrets = {{"other", "password"}};
        secrets.writes = 0;
        secrets.damaged = damaged;
        secrets.full = !damaged;
        SavedPasswords(secrets).save("Demo", "me", "secret");
        advance(100);
        EXPECT_EQ(secrets.writes, damaged ? 2 : 1);
        EXPECT_THAT(secrets.secrets, testing::ElementsAre(testing::Key(damaged ? "Demo.me.password" : "other")));
    }
}

TEST_F(DeviceServices, TheMenuStartsBelowTheStatusBar) {
    device.screenInsets.top = 40;
    startWithSession();
    const auto menu = stage::make<stage::Component>();
    application().view().setLeftMenuFactory([menu] { return menu; });
    application().view().openLeftMenu();
    advance(1000);
    EXPECT_EQ(menu->y(), 40);
    EXPECT_EQ(menu->height(), 1096);
}

TEST_F(DeviceServices, ASessionBringsDayNamesAndTheEndOfTheTradingDay) {
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "DayNamesShort",
                                              "So,Mo,Di,Mi,Do,Fr,Sa");
    startWithSession();  // on a Monday at 12:00 UTC
    const std::pair<const char*, const char*> cases[] = {
        {"21:30", "Mo 21:30:00"}, {"11:59:07", "Di 11:59:07"}, {"x", "Di 00:00:00"}};
    for (const auto& [property, expected] : cases) {
        application().session()->dataModel().properties().setProperty("END_TRADING_DAY", property);
        EXPECT_EQ(base::Convertor::toDateTimeString(application().endOfDayUTC(), "EEE JJ:NN:SS"), expected);
    }
}

}  // namespace
}  // namespace mobile
