#include <gtest/gtest.h>

#include "base/Convertor.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/accounts/AccountBarInDialogController.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/main/PhoneMainView.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "stage/controls/DataGroup.h"

namespace {

using namespace mobile;

constexpr int euro = 1;  // the offer EUR/USD

class MainScreen : public testing::Test {
protected:
    MainScreen() { phone.broker.market().setMoving(false); }

    static stage::ViewNavigator& pages() { return TradingApplication::instance().view().navigator(); }
    static PhoneMainView& main() { return dynamic_cast<PhoneMainView&>(*pages().activeView()); }
    void coverAndReturn() {
        pages().push(stage::viewClass<stage::View>());
        phone.settle();
        pages().pop();
        phone.settle();
    }
    // What stands beneath that caption.
    std::string figure(std::string_view caption) const {
        const auto texts = phone.visibleTexts(*main().accountBar);
        const auto found = std::ranges::find(texts, caption);
        return found == texts.end() ? "" : *(found + 1);
    }
    std::string selectedTab() const { return main().navigationTabs->selectedItem()->get("label").toText(); }
    double listPosition() const {
        const auto& page = dynamic_cast<PhoneTradingView&>(*main().tradingNavigator->activeView());
        return page.detailedList->dataGroup()->verticalScrollPosition();
    }
    bool isVisible(std::string_view text) const { return phone.findText(text) != nullptr; }
    std::string buyEuros(int amount) {
        auto trade = phone.broker.book().openTrade("1000101", euro, true, amount);
        phone.advance(3000);
        return *trade;
    }

    ClientOnPhone phone;
};

TEST_F(MainScreen, ShowsTheAccountAsTheBrokerKnowsIt) {
    phone.startWithSession();
    const auto& book = phone.broker.book();
    EXPECT_EQ(figure("LbEquity"_text), "50,000.00");
    EXPECT_EQ(figure("LbAccount"_text), "01000101");

    buyEuros(300'000);
    auto& market = phone.broker.market();
    market.setMiddle(euro, market.quote(euro).bid + 0.01);
    phone.advance(3000);
    const auto equity = book.equity("1000101"), used = book.usedMargin("1000101");
    EXPECT_GT(equity, 52'000'00);
    EXPECT_EQ(figure("LbBalance"_text), "50,000.00");
    EXPECT_EQ(figure("LbEquity"_text), money(equity));
    EXPECT_EQ(figure("CHdrGrossPL"_text), money(equity - 50'000'00));
    EXPECT_EQ(figure("LbAccUsedMargin"_text), money(used));
    EXPECT_EQ(figure("LbUsableMargin"_text), money(equity - used));
    EXPECT_EQ(figure("LbAccUsableMarginPerc"_text),
              std::to_string((100 * (equity - used) + equity / 2) / equity) + "%");
}

TEST_F(MainScreen, FollowsTheSelectedAccount) {
    phone.startWithSession();
    buyEuros(100'000);
    phone.tap(phone.visibleText("TabPositions"_text));
    phone.settle();
    ASSERT_TRUE(isVisible("EUR/USD"));
    TradingApplication::instance().viewConfig().setSelectedAccountId("1000102");
    phone.settle();
    EXPECT_EQ(figure("LbEquity"_text), "5,000.00");
    EXPECT_TRUE(isVisible("MsgTradesEmpty"_text));
    TradingApplication::instance().notificationsCenter().clear();  // the Alerts tab has a count too
    phone.settle();
    EXPECT_FALSE(isVisible("(1)"));
    ASSERT_TRUE(phone.broker.book().openTrade("1000102", euro, true, 1000));
    phone.advance(3000);
    EXPECT_FALSE(isVisible("MsgTradesEmpty"_text));
    TradingApplication::instance().notificationsCenter().clear();
    phone.settle();
    EXPECT_TRUE(isVisible("(1)"));
}

TEST_F(MainScreen, ShowsTheFiguresThatTheTraderChose) {
    phone.startWithSession();
    config::Options::setValue(config::OptionId::AccountLabels, "13,5,3,3,2,99");
    coverAndReturn();
    const std::vector<std::string> texts{"Balance", "50,000.00", "Equity", "50,000.00", "Usable %", "100%"};
    EXPECT_EQ(phone.visibleTexts(*main().accountBar), texts);
    const auto left = [&](const char* caption) { return phone.visibleText(caption).localToGlobal({}).x; };
    EXPECT_LT(left("Usable %"), left("Equity"));
    EXPECT_LT(left("Equity"), left("Balance"));
}

TEST_F(MainScreen, ScrollsTheFiguresThatDontFit) {
    phone.startWithSession();
    auto& bar = *main().accountBar;
    EXPECT_LT(bar.minHorzScrollPosition(), 0);
    phone.drag(bar, {-200, 0}, 400);
    EXPECT_EQ(bar.horzScrollPosition(), -200);
    phone.drag(bar, {150, 0});  // a flick goes to the end
    phone.settle();
    EXPECT_EQ(bar.horzScrollPosition(), 0);
}

TEST_F(MainScreen, ChangesTabsByTapsAndSwipes) {
    phone.startWithSession();
    EXPECT_EQ(selectedTab(), "TabRates"_text);
    phone.tap(phone.visibleText("TabPositions"_text));
    phone.settle();
    EXPECT_TRUE(isVisible("MsgTradesEmpty"_text));
    buyEuros(100'000);
    EXPECT_FALSE(isVisible("MsgTradesEmpty"_text));
    EXPECT_TRUE(isVisible("(1)"));
    EXPECT_TRUE(isVisible("EUR/USD"));

    phone.drag(*main().tradingNavigator, {300, 0});
    phone.settle();
    EXPECT_EQ(selectedTab(), "TabRates"_text);
    EXPECT_TRUE(isVisible("USD/JPY"));
}

TEST_F(MainScreen, ComesBackAsItWasLeft) {
    phone.startWithSession();
    phone.drag(*main().tradingNavigator, {0, -400}, 600);
    phone.settle();
    const double scrolled = listPosition();
    ASSERT_GT(scrolled, 300);
    coverAndReturn();
    EXPECT_EQ(listPosition(), scrolled);
    EXPECT_EQ(figure("LbEquity"_text), "50,000.00");
    phone.showTab("TabClosedPositions"_text);
    phone.tap(phone.visibleText("TabClosedPositions"_text));
    coverAndReturn();
    EXPECT_EQ(selectedTab(), "TabClosedPositions"_text);
    EXPECT_TRUE(isVisible("MsgClosedTradesEmpty"_text));

    main().dispatch(NavigationEvent(NavigationEvent::VIEW_REQUEST, TradingViewId::OpenPositions));
    phone.settle();
    EXPECT_EQ(selectedTab(), "TabPositions"_text);
    EXPECT_TRUE(isVisible("MsgTradesEmpty"_text));
}

TEST_F(MainScreen, AsksBeforeItLogsOut) {
    phone.startWithSession();
    phone.tap(phone.visibleText("TabPositions"_text));
    phone.settle();
    phone.tap(*main().logoutButton);
    phone.settle();
    phone.tap(phone.visibleText("BtnNo"_text));
    phone.settle();
    EXPECT_TRUE(isVisible("TabPositions"_text));

    phone.tap(*main().logoutButton);
    phone.settle();
    phone.tap(phone.visibleText("BtnYes"_text));
    phone.advance(2000);
    EXPECT_FALSE(isVisible("TabPositions"_text));
    phone.logIn();
    phone.advance(3000);
    EXPECT_EQ(selectedTab(), "TabPositions"_text);
    EXPECT_EQ(figure("LbEquity"_text), "50,000.00");
}

TEST_F(MainScreen, TellsACustomerOnceThatTheAccountIsReadOnly) {
    phone.start();
    phone.acceptAgreement();
    phone.logIn("customer");
    phone.advance(3000);
    ASSERT_TRUE(isVisible("MsgCustomerMode"_text));
    phone.tap(phone.visibleText("BtnOk"_text));
    phone.settle();
    coverAndReturn();
    EXPECT_FALSE(isVisible("MsgCustomerMode"_text));
}

TEST_F(MainScreen, HeldSidewaysShowsThePageAlone) {
    phone.startWithSession();
    phone->resize({1136, 640});
    phone.settle();
    EXPECT_FALSE(isVisible("LbEquity"_text));
    EXPECT_FALSE(isVisible("TabPositions"_text));
    EXPECT_EQ(main().tradingNavigator->height(), main().height());
    phone->resize({640, 1136});
    phone.settle();
    EXPECT_TRUE(isVisible("LbEquity"_text));
}

TEST_F(MainScreen, OpensThePageOfARowAndTurnsItBySwipes) {
    phone.startWithSession();
    const auto title = [] { return pages().activeView()->title(); };
    phone.tap(phone.visibleText("USD/JPY"));
    phone.settle();
    ASSERT_EQ(pages().length(), 2);
    EXPECT_EQ(title(), "USD/JPY");
    const auto swipe = [&](double way, int milliseconds = 150) {
        phone.drag(phone.visibleText("CHdrSpread"_text), {way, 0}, milliseconds);  // above the chart
        phone.settle();
    };
    swipe(-400);
    EXPECT_EQ(title(), "GBP/USD");
    swipe(400);
    swipe(400);
    EXPECT_EQ(title(), "EUR/USD");
    swipe(400);  // round to the last one
    EXPECT_NE(title(), "EUR/USD");
    swipe(-400);
    EXPECT_EQ(title(), "EUR/USD");
    swipe(-150, 600);  // not far enough
    EXPECT_EQ(title(), "EUR/USD");
    EXPECT_EQ(pages().length(), 2);

    phone.tap(phone.visibleText("BtnBack"_text));
    phone.settle();
    EXPECT_EQ(selectedTab(), "TabRates"_text);
    phone.tap(phone.visibleText("USD/JPY"));
    phone.settle();
    EXPECT_EQ(title(), "USD/JPY");
}

TEST_F(MainScreen, ASwipeReachesARowThatCameAfterThePageWasCovered) {
    phone.startWithSession();
    phone.tap(phone.visibleText("TabPositions"_text));
    buyEuros(1000);
    phone.tap(phone.visibleText("EUR/USD"));
    phone.settle();
    coverAndReturn();
    const auto newer = buyEuros(1000);
    phone.drag(phone.visibleText("CHdrSymbol"_text), {-400, 0});
    phone.settle();
    EXPECT_TRUE(isVisible(newer));
}

TEST_F(MainScreen, ASwipeIsGivenUpWhileThePositionThatCameIntoViewIsClosed) {
    phone.startWithSession();
    phone.tap(phone.visibleText("TabPositions"_text));
    const auto older = buyEuros(1000), newer = buyEuros(1000);
    phone.tap(phone.visibleText("EUR/USD"));
    phone.settle();
    const bool showsNewer = isVisible(newer);
    const auto from = phone.visibleText("CHdrSymbol"_text).localToGlobal({5, 5});
    const auto moveBy = [&](double way) {
        phone.moveTo({from.x + way, from.y});
        phone.advance(100);
    };
    phone.press(from);
    for (const double way : {100, 200, 300}) moveBy(way);
    ASSERT_TRUE(phone.broker.book().closeTrade(showsNewer ? older : newer, 1000));
    phone.advance(3000);
    for (const double way : {200, 100, 0}) moveBy(way);
    phone.release();
    phone.advance(1000);
    EXPECT_TRUE(isVisible("TabPositions"_text));
    EXPECT_TRUE(isVisible("EUR/USD"));
}

TEST_F(MainScreen, OffersTheWayBackToThePartnersApplication) {
    phone.startWithSession();
    phone.tap(phone.visibleText("TabPositions"_text));
    phone.settle();
    TradingApplication::instance().setOpenedFromSkyvane(true);
    phone.settle();
    EXPECT_EQ(selectedTab(), "TabPositions"_text);
    EXPECT_TRUE(isVisible("MsgTradesEmpty"_text));
    coverAndReturn();
    EXPECT_EQ(selectedTab(), "TabPositions"_text);

    phone.tap(phone.visibleText("Skyvne"));
    phone.settle();
    phone.tap(phone.visibleText("BtnNo"_text));
    phone.settle();
    EXPECT_EQ(selectedTab(), "TabPositions"_text);
    EXPECT_TRUE(phone.device.opened.empty());

    phone.tap(phone.visibleText("Skyvne"));
    phone.settle();
    phone.tap(phone.visibleText("BtnYes"_text));
    phone.settle();
    EXPECT_EQ(phone.device.opened, std::vector<std::string>{"skyvne://open"});
    EXPECT_FALSE(isVisible("Skyvne"));
    EXPECT_EQ(selectedTab(), "TabPositions"_text);

    TradingApplication::instance().setOpenedFromSkyvane(true);
    phone.settle();
    phone->activate(false);
    phone->activate(true);
    phone.settle();
    EXPECT_FALSE(isVisible("Skyvne"));
    EXPECT_EQ(selectedTab(), "TabPositions"_text);
}

TEST_F(MainScreen, CountsWhatIsLookedAt) {
    phone.startWithSession();
    phone.tap(phone.visibleText("TabPositions"_text));
    EXPECT_EQ(phone.tools.calls.back(), "flurryLogEvent TabSelection [TabName] [OpenPositions]");
    phone.tap(phone.visibleText("TabRates"_text));
    phone.settle();
    phone.tap(phone.visibleText("USD/JPY"));
    EXPECT_EQ(std::ranges::count(phone.tools.calls,
                                 "flurryLogEvent SelectSymbolDetailsView [SymbolName,SymbolLocation,Top4,Bottom4] "
                                 "[USD/JPY,1,true,false]"),
              1);
}

// A page with an account button, as the trading dialogs have one.
struct PageWithAccount final : stage::View {
    PageWithAccount() {
        bar->setStyleName("accountBar");
        button->setLabel("Show the account");
        button->setTop(300);
        addElement(button);
    }
    const std::shared_ptr<DropDownBar> bar = stage::make<DropDownBar>();
    const std::shared_ptr<stage::Button> button = stage::make<stage::Button>();
};

TEST_F(MainScreen, LendsItsFiguresToOtherPages) {
    phone.startWithSession();
    pages().push(stage::viewClass<PageWithAccount>());
    phone.settle();
    auto& page = dynamic_cast<PageWithAccount&>(*pages().activeView());
    auto& application = TradingApplication::instance();
    AccountBarInDialogController controller(page, page.bar, page.button, application.session(),
                                            application.viewConfig(),
                                            AccountRowControllerFactory::of<PhoneAccountRowController>());
    controller.initialize();
    phone.tap(*page.button);
    phone.advance(100);
    EXPECT_LT(page.bar->y(), 0);
    phone.settle();
    EXPECT_EQ(page.bar->y(), 0);
    EXPECT_TRUE(isVisible("LbEquity"_text));
    phone.tap(*page.button);
    phone.settle();
    EXPECT_FALSE(isVisible("LbEquity"_text));
    controller.finalize();
}

}  // namespace
