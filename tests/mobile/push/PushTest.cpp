/*
 * Runs the phone client against the test broker to check how it registers for push messages,
 * subscribes to kinds of them and reacts to a launch from one. The token has to be set before the
 * client starts, since the account menu offers the notifications dialog only to a registered
 * device. From there a test opens the dialog, checks boxes and confirms, then opens it again to
 * see what was stored.
 */
#include <gmock/gmock.h>

#include "base/LocalizedText.h"
#include "mobile/TraderOnPhone.h"
#include "ui/controls/FXCheckBox.h"

namespace {

using namespace mobile;

struct Push : TraderOnPhone {
    void startWithToken() {
        // The brackets and the space are dropped on the way: the subscription goes to
        // /push/device/ab12cd34/sub.
        push.token = "<ab12 cd34>";
        startWithSession();
        advance(3000);
    }
    void openDialog() {
        tapControl("accountButton");
        tapText("BtnNotifications"_text);
    }
    void subscribeToTwoKinds() {
        openDialog();
        EXPECT_FALSE(control("mcNotifs").enabled());
        // The order matters, because mcNotifs is disabled while no other box is checked.
        for (const char* id : {"tradingNotifs", "marketExecNotifs", "mcNotifs"}) check(id);
        tapControl("FXOKButton");
        tapText("BtnYes"_text);
        advance(2000);
    }
    bool isChecked(std::string_view id) { return control<ui::FXCheckBox>(id).checked(); }
};

TEST_F(Push, WithoutATokenRegistrationEndsAndTheMenuHasNoEntry) {
    startWithSession();
    advance(33'000);
    EXPECT_EQ(push.registrations, 10);
    tapControl("accountButton");
    EXPECT_FALSE(sees("BtnNotifications"_text));
}

TEST_F(Push, AnAcceptedSubscriptionIsStored) {
    startWithToken();
    subscribeToTwoKinds();
    const auto sent = std::ranges::find_if(
        http.exchanges, [](const auto& each) { return each->request.url.ends_with("/push/device/ab12cd34/sub"); });
    ASSERT_NE(sent, http.exchanges.end());
    for (const char* member : {R"("sub":1551)", R"("acct":"1000101")", R"("login":"trader")", R"("kind":0)"})
        EXPECT_THAT((*sent)->request.body, testing::HasSubstr(member));
    openDialog();
    EXPECT_TRUE(isChecked("tradingNotifs") && isChecked("marketExecNotifs") && isChecked("mcNotifs"));
    EXPECT_FALSE(isChecked("condExecNotifs"));
}

TEST_F(Push, AnErrorStatusIsAFailureAndStoresNothing) {
    startWithToken();
    // Only the subscription fails. Other requests still reach the broker, so the session goes on
    // working.
    http.server = [server = broker.server()](auto exchange) {
        if (exchange->request.url.ends_with("/sub")) return exchange->answer(500, "");
        server(exchange);
    };
    subscribeToTwoKinds();
    EXPECT_TRUE(sees(base::localizedText("MsgSubscriptionFailed")));
    tapText("BtnOk"_text);
    // The open dialog keeps the boxes as they were set, so the user can try again. After a cancel,
    // the new dialog shows the stored state, which has nothing checked.
    EXPECT_TRUE(control("mcNotifs").enabled());
    tapControl("FXCancelButton");
    openDialog();
    EXPECT_FALSE(isChecked("tradingNotifs"));
}

TEST_F(Push, ALaunchLogsInOnlyToAKnownConnectionWithASavedPassword) {
    start();
    acceptAgreement();
    check("savePasswordCheck");
    logIn();
    advance(3000);
    // The first case names an unknown connection, the second a login without a saved password.
    // Only the third matches what was saved above, and the account button tells that it logged in.
    const struct {
        const char *login, *connection;
        bool logsIn;
    } cases[] = {{"trader", "Elsewhere", false}, {"second", "Practice", false}, {"trader", "Practice", true}};
    for (const auto& each : cases) {
        restart();
        start();
        push.onLaunch({{"login", each.login}, {"conn", each.connection}});
        advance(4000);
        EXPECT_EQ(find<stage::Component>("accountButton") != nullptr, each.logsIn) << each.login << each.connection;
    }
}

}  // namespace
