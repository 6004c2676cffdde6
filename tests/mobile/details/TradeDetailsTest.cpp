#include "base/Convertor.h"
#include "mobile/details/DetailsOnPhone.h"
#include "mobile/details/trades/TradeDetailsPhoneView.h"
#include "mobile/details/trades/TradeDetailsViewController.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "model/tables/TableGroup.h"

namespace mobile {
namespace {

class TradeDetailsTest : public DetailsOnPhone {
protected:
    TradeDetailsTest() {
        first = trade(1, true);
        second = trade(2, false);
        phone.advance(2000);
        controller =
            open<TradeDetailsPhoneViewController, TradeDetailsPhoneView>(positions().findRow("tradeId", first));
    }

    std::string trade(int offerId, bool buy) {
        return phone.broker.book()
            .openTrade(application().viewConfig().selectedAccountId(), offerId, buy, 20000)
            .value();
    }
    static model::Table& positions() { return *application().viewConfig().tableGroup()->openPositions(); }

    void expectTruth() {
        stopMarket();
        const auto& book = phone.broker.book();
        const auto profit = static_cast<double>(book.profit(*book.trade(first))) / 100;
        EXPECT_EQ(shown(TradeDetails::GrossPL), base::Convertor::toPriceString(profit, 2));
        EXPECT_DOUBLE_EQ(std::stod(shown(TradeDetails::Close)), book.closeRate(*book.trade(first)));
        EXPECT_EQ(shown(TradeDetails::Ticket), first);
        phone.broker.market().setMoving(true);
    }

    std::string first, second;
    std::shared_ptr<TradeDetailsPhoneViewController> controller;
};

constexpr const char* closedText = "This position has been closed.";

TEST_F(TradeDetailsTest, ShowsTheBrokersFigures) {
    for (const double rate : {1.2345, 0.9876}) {
        phone.broker.market().setMiddle(1, rate);
        expectTruth();
    }
}

// Above a dialog the row is drawn with each price, more often than the list.
TEST_F(TradeDetailsTest, ColoursTheRateByItsLastMove) {
    stopMarket();
    phone.tap(phone.visibleText("BtnNewTradeStop"_text));
    phone.advance(1000);
    std::vector<ClientOnPhone::Row*> rows;
    ClientOnPhone::collect(*navigator().activeView(), rows);
    for (const double rate : {1.2, 1.1, 1.3}) {
        phone.broker.market().setMiddle(1, rate);
        phone.advance(5000);
        EXPECT_EQ(rows.at(0)->getLabel(TradeDetails::Close)->styleName(),
                  rate > 1.1 ? "detailsListValuePos" : "detailsListValueNeg");
    }
}

TEST_F(TradeDetailsTest, ColoursTheRateByItsMoveWhileAnotherPositionWasShown) {
    stopMarket();
    controller->selectRow(positions().findRow("tradeId", second));
    phone.advance(1000);
    phone.broker.market().setMiddle(1, 0.9);
    phone.advance(3000);
    controller->selectRow(positions().findRow("tradeId", first));
    phone.advance(1000);
    EXPECT_EQ(page()->rowRenderer->getLabel(TradeDetails::Close)->styleName(), "detailsListValueNeg");
}

TEST_F(TradeDetailsTest, ClosesWhenItsPositionIsClosedElsewhere) {
    ASSERT_TRUE(phone.broker.book().closeTrade(second, 20000));
    phone.advance(4000);
    ASSERT_NE(page(), nullptr);
    EXPECT_EQ(page()->title(), "FldTicket"_text + first);

    ASSERT_TRUE(phone.broker.book().closeTrade(first, 20000));
    phone.advance(4000);
    EXPECT_EQ(page(), nullptr);
    ASSERT_NE(phone.findText(closedText), nullptr);
    phone.tap(phone.visibleText("BtnOk"_text));
    phone.advance(1000);
    EXPECT_EQ(phone.findText(closedText), nullptr);
    EXPECT_EQ(navigator().length(), 1u);
}

// The list stays open for a moment after the tap.
TEST_F(TradeDetailsTest, KeepsItsPositionWhenThePickedOneIsClosedBeforeTheListIs) {
    tapLabel(TradeDetails::Ticket);
    phone.advance(1000);
    std::string choice;
    for (const auto& text : phone.everything()) {
        if (text.ends_with(", " + second)) choice = text;
    }
    const auto* item = phone.findText(choice);
    ASSERT_NE(item, nullptr);
    phone.tap(item->localToGlobal(item->paintedBounds().center()));
    ASSERT_NE(phone.findText("BtnCancel"_text), nullptr);
    positions().removeRow(positions().findRow("tradeId", second));
    phone.advance(1000);
    EXPECT_EQ(phone.findText("BtnCancel"_text), nullptr);
    ASSERT_NE(page(), nullptr);
    EXPECT_EQ(page()->title(), "FldTicket"_text + first);
}

TEST_F(TradeDetailsTest, CallsNoPositionClosedThatIsLoadedAnew) {
    model().clearTables();
    phone.advance(1000);
    EXPECT_EQ(page(), nullptr);
    EXPECT_EQ(phone.findText(closedText), nullptr);
}

TEST_F(TradeDetailsTest, EndsWithTheSession) {
    phone.tap(phone.visibleText("BtnNewTradeStop"_text));
    phone.advance(1000);
    application().logout();
    phone.advance(2000);
    EXPECT_NE(phone.findText("BtnLogin"_text), nullptr);
    EXPECT_EQ(phone.findText(closedText), nullptr);
}

// The trader knows then, and reads what it brought.
TEST_F(TradeDetailsTest, ClosesSilentlyWhenItsPositionIsClosedFromIt) {
    phone.tap(phone.visibleText("BtnCloseTrade"_text));
    phone.advance(1000);
    phone.tap(phone.visibleText("BtnSubmit"_text));
    for (int i = 0; i < 20; ++i) {
        phone.advance(250);
        EXPECT_EQ(phone.findText(closedText), nullptr);
    }
    EXPECT_FALSE(phone.broker.book().trade(first));
    phone.tap(phone.visibleText("TabClosedPositions"_text));  // of what the confirmation offers
    phone.advance(2000);
    EXPECT_EQ(navigator().length(), 1u);
    EXPECT_EQ(phone.findText(closedText), nullptr);
}

// The page comes back from a dialog as it was, and follows its position again.
TEST_F(TradeDetailsTest, ReturnsFromItsDialogs) {
    for (const auto& button : {"BtnNewTradeStop"_text, "BtnNewTradeLimit"_text}) {
        SCOPED_TRACE(button);
        phone.tap(phone.visibleText(button));
        phone.advance(1000);
        EXPECT_EQ(page(), nullptr);
        phone.tap(phone.visibleText("BtnCancel"_text));
        phone.advance(1000);
        ASSERT_NE(page(), nullptr);
        EXPECT_EQ(page()->title(), "FldTicket"_text + first);
        expectTruth();
    }

    phone.tap(phone.visibleText("BtnNewTradeStop"_text));
    phone.advance(1000);
    ASSERT_TRUE(phone.broker.book().closeTrade(first, 20000));
    phone.advance(4000);
    ASSERT_NE(phone.findText(closedText), nullptr);  // the dialog says so, and the page not again
    phone.tap(phone.visibleText("BtnOk"_text));
    phone.advance(2000);
    EXPECT_EQ(phone.findText(closedText), nullptr);
    EXPECT_EQ(navigator().length(), 1u);
}

TEST_F(TradeDetailsTest, CountsTwoTapsInOneFrameOnce) {
    const auto tapTwice = [this](const stage::DisplayObject& button) {
        const auto point = button.localToGlobal(button.paintedBounds().center());
        for (int tap = 0; tap < 2; ++tap) {
            phone.press(point);
            phone.release();
        }
        phone.advance(1000);
    };
    tapTwice(phone.visibleText("BtnNewTradeStop"_text));
    EXPECT_EQ(navigator().length(), 3u);
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.advance(1000);
    ASSERT_NE(page(), nullptr);
    tapTwice(*page()->backButton);
    EXPECT_EQ(navigator().length(), 1u);
}

TEST_F(TradeDetailsTest, NamesTheStopThatIsSet) {
    auto& book = phone.broker.book();
    const auto put = [&](broker::Order::Kind kind, double rate, int trailing) {
        book.putOrder({.id = kind == broker::Order::Kind::stop ? "1" : "2",
                       .tradeId = first,
                       .accountId = book.trade(first)->accountId,
                       .offerId = 1,
                       .buy = false,
                       .amount = 20000,
                       .closing = true,
                       .kind = kind,
                       .rate = rate,
                       .trailingStep = trailing,
                       .trailedFrom = phone.broker.market().quote(1).bid});
        phone.advance(4000);
    };
    put(broker::Order::Kind::stop, 0.5, 0);
    EXPECT_NE(phone.findText("Stop 0.50000"), nullptr);
    put(broker::Order::Kind::stop, 0.51, 10);
    EXPECT_NE(phone.findText("Trailing 0.51000"), nullptr);
    put(broker::Order::Kind::limit, 2, 0);
    EXPECT_NE(phone.findText("Limit 2.00000"), nullptr);
    ASSERT_TRUE(book.eraseOrder("1"));
    phone.advance(4000);
    EXPECT_NE(phone.findText("BtnNewTradeStop"_text), nullptr);
}

}  // namespace
}  // namespace mobile
