#include <gmock/gmock.h>

#include "base/Log.h"
#include "broker/VersionService.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/VersionCheck.h"
#include "mobile/shell/VersionTools.h"
#include "stage/navigation/View.h"

namespace {

using namespace mobile;
using namespace std::chrono_literals;

bool hasSession() { return TradingApplication::instance().session() != nullptr; }

// After six minutes in the background a trader without a saved password logs in again, and is told why.
TEST(Background, EndsASessionThatNobodyWatches) {
    struct Case {
        std::chrono::milliseconds away;
        int savePassword;
        bool staysLoggedIn;
    };
    for (const auto& each : {Case{5min, 0, true}, Case{7min, 0, false}, Case{7min, 1, true}}) {
        SCOPED_TRACE(each.away.count());
        ClientOnPhone phone;
        phone.startWithSession();
        ASSERT_TRUE(hasSession());
        config::Options::setValue(config::OptionId::SavePassword, each.savePassword);
        phone.broker.market().setMoving(false);
        phone->activate(false);
        phone.loop.advance(each.away);
        phone->activate(true);
        phone.advance(3000);
        EXPECT_EQ(hasSession(), each.staysLoggedIn);
        EXPECT_EQ(phone.findText("BtnLogin"_text) != nullptr, !each.staysLoggedIn);
    }
}

TEST(Client, ThatEndsWhileAPageClosesKeepsNothing) {
    ClientOnPhone phone;
    phone.start();
    phone.acceptAgreement();
    phone.tapControl("editConnectionsButton");
    phone.advance(500);
    const auto page = TradingApplication::instance().view().navigator().activeView()->weak_from_this();
    phone.back();
    phone.advance(50);
    phone.restart();
    EXPECT_TRUE(page.expired());
}

TEST(Versions, CompareByTheDayOfTheirBuild) {
    struct Case {
        const char *running, *production;
        bool outdated;
    };
    for (const auto& each : {Case{"2.0.010114", "2.1.010113", true}, Case{"1.2.123113", "1.2.010114", true},
                             Case{"1.2.010514", "1.2.010414", false}, Case{"1.2.010114", "1.2", false},
                             Case{"1.2.010114", "1.2.010114", false}, Case{"", "1.2.010114", false}}) {
        EXPECT_EQ(VersionTools::isOutdated(each.running, each.production), each.outdated)
            << each.running << " " << each.production;
    }
}

TEST(Versions, ANewerOneIsAnnouncedOnce) {
    ClientOnPhone phone;
    phone.broker.versions().setNewest("9.0.010130");
    phone.start();
    phone.acceptAgreement();
    phone.advance(2000);
    EXPECT_TRUE(TradingApplication::instance().versionCheck().isRunningOutdatedVersion());
    ASSERT_TRUE(phone.findText("Version 9.0.010130 is available."));
    phone.tap(phone.visibleText("LbDontShowAgain"_text));
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.broker.market().setMoving(false);
    phone.loop.advance(61min);
    TradingApplication::instance().versionCheck().check();
    phone.advance(2000);
    EXPECT_FALSE(phone.findText("Version 9.0.010130 is available."));
}

TEST(Versions, AreAskedForWhereALateConfigurationSays) {
    ClientOnPhone phone;
    phone.broker.versions().setNewest("9.0.010130");
    std::shared_ptr<base::FakeHttpClient::Exchange> configuration;
    phone.http.server = [&, others = phone.broker.server()](const auto& exchange) {
        if (exchange->request.url.find("?locale=") != std::string::npos)
            configuration = exchange;
        else
            others(exchange);
    };
    phone.start();
    phone.acceptAgreement();
    phone.advance(2000);
    const auto isAskedForVersions = [&phone] {
        return std::ranges::any_of(phone.http.exchanges, [](auto& exchange) {
            return exchange->request.url.find("versions") != std::string::npos;
        });
    };
    EXPECT_FALSE(isAskedForVersions());
    phone.broker.server()(configuration);
    phone.advance(2000);
    EXPECT_TRUE(isAskedForVersions());
    EXPECT_TRUE(phone.findText("Version 9.0.010130 is available."));
}

TEST(Analytics, TellHowTheClientIsUsedUnlessTheTraderObjects) {
    ClientOnPhone phone;
    auto& calls = phone.tools.calls;
    phone.start();
    EXPECT_THAT(calls, testing::Contains("googleOptOut false"));
    Analytics::instance().logEvent(TrackedEvent::Login, {{TrackedParameter::Connection, "Demo"}});
    EXPECT_EQ(calls.back(), "flurryLogEvent Login [Connection] [Demo]");

    config::Options::setValue(config::OptionId::FacebookOptOut, true);
    phone->activate(false);
    calls.clear();
    phone->activate(true);
    EXPECT_THAT(calls, testing::Not(testing::Contains(testing::StartsWith("facebookActivate"))));
}

TEST(Shell, KeepsAPracticeConfigurationOutOfTheCache) {
    ClientOnPhone phone;
    phone.startWithSession();
    EXPECT_FALSE(phone.files.read(base::Folder::cache, "server_config.json"));
}

TEST(Shell, PrintsAFailedSave) {
    ClientOnPhone phone;
    std::string errors;
    base::Log::setErrorSink([&](std::string_view line) { errors.append(line).append("\n"); });
    phone.startWithSession();
    EXPECT_EQ(errors, "");
    phone.files.full = true;
    phone.logOut();
    EXPECT_THAT(errors, testing::HasSubstr("no space left"));
}

}  // namespace
