#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TradingOnTablet.h"
#include "mobile/main/TabletMainView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "model/FXDataModel.h"
#include "model/enums/PegBaseType.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "stage/text/Label.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/format/DateViewFormat.h"

namespace mobile {

namespace {

using SplitView = TradingOnTablet;

class SplitViewAt320 : public TradingOnTablet {
protected:
    SplitViewAt320() : TradingOnTablet(320) {}
};

TEST_F(SplitViewAt320, SharesItsHeightAsOrientationAndChartRequire) {
    openPosition();
    tapText("TabPositions"_text);
    const double strip = tab().detailedList->skinHeaderHeight();
    ASSERT_GT(strip, 0);
    const auto expectSplit = [&](const char* when, double paneTop, double listHeight, bool tabs) {
        SCOPED_TRACE(when);
        advance(500);
        auto& list = *tab().detailedList;
        EXPECT_EQ(tab().detailsNavigator->y(), paneTop);
        EXPECT_EQ(list.visible() ? list.height() : 0, listHeight);
        EXPECT_EQ(tab().detailsNavigator->height() + listHeight, tab().height());
        EXPECT_EQ(sees("TabSummary"_text), tabs);
    };
    expectSplit("portrait", 0, tab().height() - 694, true);
    pane()->setChartMaximized(true);
    expectSplit("maximized", strip, strip, false);
    EXPECT_TRUE(sees("Buy, EUR/USD"));
    pane()->setChartExpanded(true);
    expectSplit("expanded", 0, 0, false);
    EXPECT_FALSE(sees("Buy, EUR/USD"));
    pane()->setChartExpanded(false);
    pane()->setChartMaximized(false);
    turn();
    expectSplit("landscape", strip, strip, true);
    tapText("TabRates"_text);
    expectSplit("rates in landscape", 0, 0, true);
}

TEST_F(SplitView, ThePaneShowsTheTappedRowAndComesBackToIt) {
    EXPECT_EQ(inPane("currency"), "EUR/USD");
    tapRow(2);
    EXPECT_EQ(inPane("currency"), "GBP/USD");

    tapText("TabOrders"_text);
    tapText("TabRates"_text);
    EXPECT_EQ(inPane("currency"), "GBP/USD");

    // Another page covers the main screen; afterwards the pane follows the prices again.
    TradingApplication::instance().viewFactory().make(Screen::about);
    advance(1000);
    back();
    advance(1000);
    EXPECT_EQ(inPane("currency"), "GBP/USD");
    EXPECT_EQ(inList("currency"), "GBP/USD");
    broker.market().setMiddle(pane()->rowRenderer->data()->get("offerId").toInt(), 1.4);
    advance(2500);
    EXPECT_EQ(textOf(*pane()->rowRenderer, RateDetails::BuySmallRate), "1.40");
}

// A closed position never changes, so nothing else would draw its times again.
TEST_F(SplitView, ThePaneThatIsOpenShowsTheTimesOfANewTimeZone) {
    const auto setZone = [](ui::DateViewFormat zone) {
        config::Options::setValue(config::OptionId::DateFormat, static_cast<int>(zone));
    };
    setZone(ui::DateViewFormat::UTC);
    closePosition(openPosition());
    showTab("TabClosedPositions"_text);
    tapText("TabClosedPositions"_text);
    const auto before = visibleTexts(*pane()->rowRenderer);
    TradingApplication::instance().viewFactory().make(Screen::about);
    advance(1000);
    setZone(ui::DateViewFormat::NewYork);
    back();
    advance(1000);
    EXPECT_NE(visibleTexts(*pane()->rowRenderer), before);
}

// A tap on "Close" may already be on its way.
TEST_F(SplitView, APaneWhoseRowIsGoneWaitsForTheTradersChoice) {
    const auto oldest = openPosition(1), middle = openPosition(2);
    openPosition(3);
    tapText("TabPositions"_text);
    tapRow(1);
    ASSERT_EQ(inPane("tradeId"), middle);

    closePosition(oldest);
    EXPECT_EQ(inPane("tradeId"), middle);
    for (const bool inLandscape : {false, true}) {
        SCOPED_TRACE(inLandscape);
        if (inLandscape) turn();
        closePosition(inPane("tradeId"));
        EXPECT_FALSE(pane());
        const auto* text = findText("This position has been closed.\nChoose another one from the list.");
        ASSERT_TRUE(text);
        EXPECT_FALSE(dynamic_cast<const stage::Label&>(*text).isTruncated());
        openPosition(2);
        EXPECT_FALSE(pane());
        tapRow(0);
        ASSERT_TRUE(pane());
        EXPECT_EQ(inPane("tradeId"), inList("tradeId"));
    }
    turn();
    const auto last = inPane("tradeId");
    for (const auto& trade : std::vector(broker.book().trades())) {
        if (trade.id != last) closePosition(trade.id);
    }

    pane()->setChartMaximized(true);
    closePosition(last);
    EXPECT_FALSE(pane());
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));
    EXPECT_TRUE(sees("TabSummary"_text)) << "the tabs are back";

    const auto next = openPosition();
    EXPECT_EQ(inPane("tradeId"), next);
    EXPECT_FALSE(sees("MsgTradesEmpty"_text));
}

TEST_F(SplitView, AListThatLostItsLastRowsWhileAnotherTabWasShownSaysSo) {
    const auto older = openPosition(1), newer = openPosition(2);
    tapText("TabPositions"_text);
    ASSERT_EQ(inPane("tradeId"), newer);
    closePosition(newer);
    tapText("TabRates"_text);
    closePosition(older);
    tapText("TabPositions"_text);
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));
}

TEST_F(SplitView, ARemovedRowLosesItsButtonsAtOnceAlsoDuringAFlip) {
    openPosition(1);
    openPosition(2);
    tapText("TabPositions"_text);
    const auto removed = rows().at(1)->data();
    tap(rows().at(1)->localToGlobal({250, 10}));
    advance(50);
    ASSERT_EQ(pane()->rowRenderer->data(), removed);
    session().dataModel().deleteRow(model::TableType::OpenPositions, "tradeId", removed->get("tradeId"));
    advance(50);
    EXPECT_FALSE(find<stage::Component>("closeCmd"));
}

TEST_F(SplitView, ReportsAnOrderThatIsRemovedWhileTheTraderIsAskedToDeleteIt) {
    tapText("TabOrders"_text);
    for (const bool removedMeanwhile : {true, false}) {
        SCOPED_TRACE(removedMeanwhile);
        session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
        advance(3000);
        tapControl("deleteCmd");
        if (removedMeanwhile) broker.book().eraseOrder(inPane("orderId"));
        advance(3000);
        ASSERT_EQ(sees("MsgOrderClosed"_text), removedMeanwhile);
        tapText(removedMeanwhile ? "BtnOk"_text : "BtnYes"_text);
        advance(3000);
        EXPECT_FALSE(sees("BtnOk"_text));
        EXPECT_TRUE(broker.book().orders().empty());
    }
}

TEST_F(SplitView, TheStopAndTheLimitOfAPositionHaveALineEach) {
    const auto position = session().dataModel().openPositions()->findRow("tradeId", openPosition());
    ASSERT_TRUE(position);
    for (const bool isStop : {true, false}) {
        const double rate = position->getNumber("open") + (isStop ? -0.01 : 0.01);
        session().sendCommand(
            commands().changeStopLimit({.row = position, .isStop = isStop, .rate = rate, .trailingStep = 0}));
        advance(3000);
    }
    tapText("TabPositions"_text);
    auto& row = *pane()->rowRenderer;
    auto &stop = *row.getLabel(TradeDetails::StopRate), &limit = *row.getLabel(TradeDetails::LimitRate);
    ASSERT_FALSE(stop.text().empty() || limit.text().empty());
    const double lineHeight = stop.measuredTextSize().height - ui::StyleableTextLabel::TEXT_HEIGHT_PADDING;
    EXPECT_GE(stop.y(), 0);
    EXPECT_GE(limit.y(), stop.y() + lineHeight);
    EXPECT_GE(row.getLabel(TradeDetails::Time)->y(), limit.y() + lineHeight);
}

TEST_F(SplitView, FollowsTheSelectedAccount) {
    openPosition(1);
    const auto other = openPosition(2, "1000102");
    tapRow(1);
    selectAccount("01000102");
    EXPECT_EQ(inPane("currency"), "USD/JPY") << "the rates keep their selection";

    tapText("TabPositions"_text);
    EXPECT_EQ(inPane("tradeId"), other);
    closePosition(other);
    selectAccount("01000101");
    EXPECT_EQ(inPane("accountId"), "1000101");
    selectAccount("01000102");
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));
}

TEST_F(SplitView, InLandscapeTheRowSelectorReplacesTheList) {
    const auto older = openPosition(2);
    openPosition(1);
    tapText("TabPositions"_text);
    EXPECT_FALSE(find<stage::Component>("rowSelector"));
    turn();
    const auto* page = pane();
    tapText("Buy, EUR/USD");
    const auto choices = visibleTexts(*shown<ui::ComboBoxPopupList>());
    ASSERT_EQ(choices.size(), 3u);
    ASSERT_TRUE(choices[1].starts_with("Buy, USD/JPY, 1K, ")) << choices[1];
    tapAt(visibleText(choices[1]));
    advance(1000);
    EXPECT_EQ(pane(), page);
    EXPECT_EQ(inPane("tradeId"), older);
    EXPECT_EQ(inList("tradeId"), older);
    EXPECT_TRUE(sees("Buy, USD/JPY"));
}

TEST_F(SplitView, NoTabSwipeStartsOnThePaneUnlessTheListIsEmpty) {
    const auto swipeLeftAt = [&](const stage::Component& area) {
        const auto from = area.localToGlobal({400, 20});
        press(from);
        for (int i = 1; i <= 12; ++i) {
            moveTo({from.x - 32 * i, from.y});
            advance(16);
        }
        release();
        advance(1500);
        return shown<TabletMainView>()->navigationTabs->selectedIndex();
    };
    EXPECT_EQ(swipeLeftAt(*tab().detailsNavigator), 0);
    EXPECT_EQ(swipeLeftAt(*rows().at(1)), 1);
    EXPECT_EQ(swipeLeftAt(*tab().detailsNavigator), 2);
}

TEST_F(SplitView, ALaunchSelectsItsSymbol) {
    for (const auto& [startTab, symbol] :
         {std::pair("TabRates"_text, "USD/JPY"), std::pair("TabOrders"_text, "GBP/USD")}) {
        tapText(startTab);
        client().launch(std::string("trading://start?action=selectSymbol&connection=Practice&user=trader&symbol=") +
                        symbol);
        advance(2000);
        EXPECT_EQ(inPane("currency"), symbol);
        EXPECT_EQ(inList("currency"), symbol);
    }
}

TEST_F(SplitView, ShowsTheSameRowAfterAReconnect) {
    const auto ticket = openPosition(1);
    openPosition(2);
    tapText("TabPositions"_text);
    tapRow(1);
    ASSERT_EQ(inPane("tradeId"), ticket);
    for (const bool closedMeanwhile : {false, true}) {
        broker.endSessions("ORA-20176: Please log in again");
        if (closedMeanwhile) ASSERT_TRUE(broker.book().closeTrade(ticket, 1000).ok());
        advance(15'000);
        EXPECT_EQ(inPane("tradeId"), closedMeanwhile ? "" : ticket);
        EXPECT_EQ(inList("tradeId"), closedMeanwhile ? "" : ticket);
        EXPECT_EQ(sees("This position has been closed.\nChoose another one from the list."), closedMeanwhile);
        if (!closedMeanwhile)
            EXPECT_EQ(pane()->rowRenderer->data(),
                      TradingApplication::instance().viewConfig().tableGroup()->openPositions()->findRow("tradeId",
                                                                                                         ticket));
    }
}

TEST_F(SplitView, LogoutClosesAnOpenRowSelector) {
    turn();
    tapControl("rowSelector");
    ASSERT_TRUE(shown<ui::ComboBoxPopupList>());
    TradingApplication::instance().logout();
    advance(1000);
    EXPECT_TRUE((*this)->popups().popups().empty());
    EXPECT_TRUE(sees("BtnLogin"_text));
}

}  // namespace

}  // namespace mobile
