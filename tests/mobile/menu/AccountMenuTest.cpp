#include <algorithm>
#include <string>

#include <gmock/gmock.h>

#include "mobile/TradingOnPhone.h"
#include "mobile/TradingOnTablet.h"
#include "mobile/accounts/AccountCalloutList.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/menu/SlideOutAccountMenu.h"
#include "mobile/menu/SlideOutAccountMenuController.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {
namespace {

using testing::ElementsAre;

class AccountMenu : public TradingOnPhone {
protected:
    void open() { tapControl("accountButton"); }
    bool isOpen() const { return find<stage::Component>("accountMenu") != nullptr; }
    Texts entries() const { return visibleTexts(control("accountMenu")); }
    static const std::string& selectedAccount() {
        return TradingApplication::instance().viewConfig().selectedAccountId();
    }
};

TEST_F(AccountMenu, ListsTheAccountsAndSwitchesAllScreensToTheChosenOne) {
    ASSERT_TRUE(broker.book().openTrade("1000102", 2, true, 1000));
    advance(2000);
    tapText("TabPositions"_text);
    EXPECT_TRUE(rows().empty());

    open();
    const auto first = broker.book().equity("1000101"), second = broker.book().equity("1000102");
    EXPECT_THAT(visibleTexts(control("accountList")),
                testing::IsSupersetOf({std::string("01000101"), money(first), std::string("01000102"),
                                       money(second), money(first + second)}));
    tapText("01000102");

    EXPECT_FALSE(isOpen());
    EXPECT_EQ(selectedAccount(), "1000102");
    EXPECT_EQ(figure("LbAccount"_text), "01000102");
    EXPECT_TRUE(sees("USD/JPY"));
}

TEST_F(AccountMenu, ASwipeBesideItClosesItAndChangesNoTab) {
    tapText("TabPositions"_text);
    open();
    const double right = (*this)->width() - 5, middle = (*this)->height() / 2;
    press({right, middle});
    for (int way = 20; way <= 200; way += 20) {
        moveTo({right - way, middle});
        advance(16);
    }
    release();
    advance(1000);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));
}

TEST_F(AccountMenu, ATapBesideItHitsNothingWhenItHasJustClosedByItself) {
    const stage::Point price{(*this)->width() - 30, (*this)->height() / 2};
    const auto opensOrder = [&] {
        press(price);
        release();
        advance(1500);
        return sees("BtnSubmit"_text);
    };
    open();
    advance(1000);
    TradingApplication::instance().closePopups();  // as when the line drops
    advance(300);
    EXPECT_FALSE(opensOrder());
    EXPECT_TRUE(opensOrder());
}

TEST_F(AccountMenu, TheBackKeyClosesIt) {
    open();
    back();
    advance(1000);
    EXPECT_FALSE(isOpen());
    tapText("TabPositions"_text);
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));
}

TEST_F(AccountMenu, ATapOnTheSelectedOneOfSeveralAccountsChangesNothing) {
    open();
    tapAt(*rows().front()->getLabel(AccountDetails::Id));
    EXPECT_TRUE(isOpen());
    EXPECT_EQ(selectedAccount(), "1000101");
}

TEST_F(AccountMenu, ATapOnTheOnlyAccountClosesIt) {
    logOut();
    logIn("customer");
    advance(2000);
    tapText("BtnOk"_text);
    open();
    EXPECT_FALSE(sees("VLbTotal"_text));
    tapText("01000401");
    EXPECT_FALSE(isOpen());
}

TEST_F(AccountMenu, LogsOutAndQuitsOnlyAfterAYes) {
    open();
    tapText("LbExit"_text);
    tapText("BtnNo"_text);
    EXPECT_FALSE(device.exitCode);
    open();
    tapText("LbExit"_text);
    tapText("BtnYes"_text);
    EXPECT_EQ(device.exitCode, 1);

    open();
    tapText("MLbLogout"_text);
    tapText("BtnYes"_text);
    advance(1000);
    EXPECT_TRUE(find<stage::Component>("loginEdit"));
}

TEST_F(AccountMenu, HasNoQuitOnIOS) {
    device.systemText = "iPhone OS 17";
    open();
    EXPECT_THAT(entries(), testing::Not(testing::Contains("LbExit"_text)));
}

TEST_F(AccountMenu, ListsRegisteredCommandsInItsOwnOrder) {
    bool deposits = false;
    auto& commands = AccountMenuCommands::instance();
    commands.add(MenuCommand::MENU_MYBRIXA,
                 {.run = [](auto& menu) { menu.setBusy(true); }, .label = [] { return "Portal"; }});
    commands.add(MenuCommand::MENU_ADDFUNDS_ACH, {.run = [](auto&) {}});
    commands.add(MenuCommand::MENU_ADDFUNDS, {.run = [](auto&) {}, .isOffered = [&] { return deposits; }});
    open();
    EXPECT_THAT(entries(), testing::Not(testing::Contains("LbACHDeposit"_text))) << "it needs the card deposit";
    tap(stage::Point{630, 500});
    settle();

    deposits = true;
    open();
    const auto listed = entries();
    EXPECT_THAT(Texts(listed.begin(), listed.begin() + 4),
                ElementsAre("LbAccountInfo"_text, "LbDepositFunds"_text, "LbACHDeposit"_text, "Portal"));
    tap(visibleText("Portal"));
    advance(500);
    EXPECT_TRUE(control("accountMenu").ancestor<SlideOutAccountMenu>()->isBusy());
}

TEST_F(AccountMenu, OffersTheTabsInLandscape) {
    phone->resize({1136, 640});
    settle();
    open();
    tapText("TabPositions"_text);
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(sees("EUR/USD"));
    open();
    tapText("TabPositions"_text);  // the one that is shown
    EXPECT_FALSE(isOpen());
}

TEST_F(AccountMenu, ClosesWhenTheSessionEndsUnderIt) {
    open();
    TradingApplication::instance().logout();
    advance(2000);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(find<stage::Component>("loginEdit"));
}

TEST_F(AccountMenu, ClosesWhenTheSessionEndsWhileAFingerDragsItOpen) {
    press({5, 5});
    for (int x = 50; x <= 450; x += 50) moveTo({static_cast<double>(x), 5});
    TradingApplication::instance().logout();
    advance(2000);
    release();
    advance(1000);
    EXPECT_FALSE(isOpen());
    logIn();
    advance(2000);
    EXPECT_TRUE(sees("EUR/USD"));
}

TEST_F(AccountMenu, TheCalloutLocksThePhoneUntilAnAccountIsChosen) {
    const auto& application = TradingApplication::instance().view();
    stage::make<AccountCalloutList>()->open(control("accountButton"), true);
    settle();
    EXPECT_FALSE(application.enabled());
    tapText("01000102");
    EXPECT_EQ(selectedAccount(), "1000102");
    EXPECT_FALSE(sees("LbAccounts"_text));
    EXPECT_TRUE(application.enabled());
}

using AccountMenuOnTablet = TradingOnTablet;

TEST_F(AccountMenuOnTablet, TheFiguresBesideItStayLive) {
    turn();
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 100'000));
    tapControl("accountButton");
    broker.market().setMiddle(1, broker.market().quote(1).bid * 1.01);
    advance(5000);
    const auto equity = money(broker.book().equity("1000101"));
    EXPECT_EQ(std::ranges::count(everything(), equity), 2) << equity;  // in the menu and in the bar
}

}  // namespace
}  // namespace mobile
