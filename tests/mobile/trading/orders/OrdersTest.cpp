// Positions opened and closed on their pages. Whatever happens to an order, the trader reads it, and the broker's
// book has what the page showed.
#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <set>

#include "base/NumberText.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/main/PhoneMainView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/orders/CreateOrderDialogController.h"
#include "model/offer/Offer.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/trading/DefaultTradingSettings.h"
#include "ui/trading/TradingConfig.h"

namespace mobile {
namespace {

using model::MarketSide;
using Fault = broker::Faults::Kind;
using std::chrono_literals::operator""ms;
using std::chrono_literals::operator""s;

// The fixture for the phone. Pages are opened directly and most fields are set by code, with the
// change event that typing would cause; Submit itself is really tapped. The results are read from
// the broker's book as text.
class OrdersOnPhone : public TradingOnPhone {
protected:
    void openMarketOrder(MarketSide side = MarketSide::BUY) {
        TradingPages::openMarketOrder("EUR/USD", side);
        phone.settle();
    }
    // As if typed on the pad.
    void setNumber(std::string_view id, double value) {
        // The value alone would not tell the page that the trader has changed it, so the event
        // follows by hand. setAmount and choose do the same.
        control<ui::FXNumberEditBox>(id).setValue(value);
        control<ui::FXNumberEditBox>(id).dispatch(base::Event(stage::change));
    }
    void setAmount(const std::string& text) {
        auto& amount = control<ui::FXAmountInput>("amountCombo");
        amount.comboBox()->setText(text);
        amount.dispatch(base::Event(stage::change));
        phone.settle();
    }
    void choose(std::string_view comboId, std::size_t index) {
        auto& combo = control<ui::FXComboBox>(comboId);
        combo.setSelectedItem(combo.items()->at(index));
        combo.dispatch(base::Event(stage::change));
        phone.settle();
    }
    std::string amount() { return control<ui::FXAmountInput>("amountCombo").comboBox()->text(); }
    // The time is what the test gives the order to come back. A short one, like 100, returns while
    // the order is still on its way.
    void submit(int wait = 1500) {
        phone.tap(control<ui::FXButton>("FXOKButton"));
        phone.advance(wait);
    }
    // In coordinates of the stage, ready for a tap. A component has a size of its own; anything
    // else, such as a bare text, is measured by what it paints.
    static stage::Point centerOf(const stage::DisplayObject& object) {
        const auto* component = dynamic_cast<const stage::Component*>(&object);
        return object.localToGlobal(component ? stage::Point{component->width() / 2, component->height() / 2}
                                              : object.paintedBounds().center());
    }
    // The page counts as open while its Submit button exists.
    bool isOnOrderPage() const { return phone.find<ui::FXButton>("FXOKButton") != nullptr; }

    // "buy 1000 EUR/USD at 1.08433", of all open trades.
    std::string book() {
        std::string all;
        for (const auto& trade : phone.broker.book().trades()) {
            const auto& instrument = *broker::findInstrument(trade.offerId);
            all += (all.empty() ? "" : ", ") + std::string(trade.buy ? "buy " : "sell ") +
                   std::to_string(trade.amount) + " " + std::string(instrument.symbol) + " at " +
                   base::toFixed(trade.open, instrument.digits);
        }
        return all;
    }
    // The rate at which an order of this side executes now: buyers pay the ask, sellers get the
    // bid. Offer 1 is EUR/USD.
    std::string marketText(MarketSide side) {
        const auto& quote = phone.broker.market().quote(1);
        return base::toFixed(side == MarketSide::BUY ? quote.ask : quote.bid, 5);
    }
};

TEST_F(OrdersOnPhone, StartWithATapOnAPriceAndEndInTheListOfPositions) {
    for (const auto side : {MarketSide::BUY, MarketSide::SELL}) {
        RateListItemRenderer* row = nullptr;
        // Climbs from the text to the row that contains it. If no parent is such a row, the
        // pointer stays null and the check below ends the test.
        for (auto* text = phone.findText("EUR/USD"); text && !row; text = text->parent()) {
            row = dynamic_cast<RateListItemRenderer*>(text);
        }
        ASSERT_TRUE(row);
        phone.tap(side == MarketSide::BUY ? row->buyButton() : row->sellButton());
        phone.settle();
        EXPECT_TRUE(phone.findText("BtnCreateMarketOrder"_text));
        EXPECT_EQ(control<ui::ToggleRadioGroup>("sideToggle").isLeftSelected(), side == MarketSide::SELL);
        submit();
        EXPECT_FALSE(isOnOrderPage());
        EXPECT_TRUE(phone.findText("TitleOrderConfirmation"_text));
        // The first order leaves the confirmation to the positions, the second to the rates, so
        // both ways are tried.
        tapText(side == MarketSide::BUY ? "TabPositions"_text : "TabRates"_text);
        EXPECT_EQ(phone.findText("CHdrSpread"_text) == nullptr, side == MarketSide::BUY) << "the head of the rates";
        // The next round looks for its row in the list of rates again.
        if (side == MarketSide::BUY) tapText("TabRates"_text);
    }
    // The market stands still in this test, so its rates at the end are those at which both orders
    // were executed.
    EXPECT_EQ(book(), "buy 1000 EUR/USD at " + marketText(MarketSide::BUY) + ", sell 1000 EUR/USD at " +
                          marketText(MarketSide::SELL));
    EXPECT_EQ(positions(), 2u);
}

TEST_F(OrdersOnPhone, SendWhatThePageShows) {
    openMarketOrder(MarketSide::SELL);
    setAmount("37K");
    check("stopCheck");
    // A sell order is protected from above: the stop lies over the market and the limit under it.
    setNumber("stopRateEdit", 1.09876);
    check("limitCheck");
    setNumber("limitRateEdit", 1.07012);
    EXPECT_EQ(control<ui::FXNumberEditBox>("stopRateEdit").text(), "1.09876");
    submit();
    EXPECT_EQ(book(), "sell 37000 EUR/USD at " + marketText(MarketSide::SELL));
    std::string closing;
    for (const auto& order : phone.broker.book().orders()) closing += base::toFixed(order.rate, 5) + " ";
    // The order matters here: the book lists the stop before the limit.
    EXPECT_EQ(closing, "1.09876 1.07012 ");
    tapText("TabRates"_text);

    openMarketOrder();
    EXPECT_EQ(amount(), "37K") << "as the last time";
}

TEST_F(OrdersOnPhone, TakeWhatIsTypedOnThePad) {
    openMarketOrder();
    phone.tap(control<ui::FXAmountInput>("amountCombo"));
    phone.settle();
    // The first key replaces the proposed amount, so "2", "5" and the suffix give 25K.
    for (const auto& key : driver::ClientDriver::Texts{"2", "5", "LbThousandSuffix"_text, "BtnDone"_text})
        tapText(key);
    EXPECT_EQ(amount(), "25K");
    check("stopCheck");
    phone.tap(control<ui::FXNumberEditBox>("stopRateEdit"));
    phone.settle();
    for (const auto& key : driver::ClientDriver::Texts{"3", "1", "7", "BtnDone"_text})
        tapText(key);  // in place of the last digits
    // Only the last three digits were typed: the field kept 1.08 and put 317 behind it.
    EXPECT_EQ(control<ui::FXNumberEditBox>("stopRateEdit").text(), "1.08317");
    submit();
    EXPECT_EQ(book(), "buy 25000 EUR/USD at " + marketText(MarketSide::BUY));
    ASSERT_EQ(phone.broker.book().orders().size(), 1u);
    EXPECT_EQ(base::toFixed(phone.broker.book().orders().front().rate, 5), "1.08317");
}

// An order takes the rate of the moment: it must be the one that stands there.
TEST_F(OrdersOnPhone, FollowEachMoveOfThePriceOnTheirPage) {
    openMarketOrder();
    const auto offer = session().dataModel().offers()->findRow("currency", "EUR/USD");
    auto& row = control<RateListItemRenderer>("renderer");
    // The price moves only from here on, after the page has been opened.
    phone.broker.market().setMoving(true);
    std::set<std::string> rates;
    for (int i = 0; i < 40; ++i) {
        phone.advance(250);
        const auto rate = base::toFixed(offer->getNumber("buy"), 5);
        rates.insert(rate);
        const auto texts = phone.visibleTexts(row);
        // The row paints a rate in three pieces: 1.08431 as "1.08", "43" and "1". Each must belong
        // to the rate that the data model has at this moment.
        for (const auto& part : {rate.substr(0, 4), rate.substr(4, 2), rate.substr(6)}) {
            EXPECT_TRUE(std::ranges::find(texts, part) != texts.end()) << rate << testing::PrintToString(texts);
        }
    }
    // Without several different rates the loop would have proved nothing.
    EXPECT_GT(rates.size(), 2u);
}

// Two taps before the next frame, while the answer takes its time.
TEST_F(OrdersOnPhone, AreSentOnceHoweverOftenSubmitIsTapped) {
    // The answer comes after 3 seconds, later than all the taps below.
    phone.broker.faults().next(Fault::late, 1, 3s);
    openMarketOrder();
    const auto& button = control<ui::FXButton>("FXOKButton");
    // Kept as a point, so that the taps go on at the same place even if the button is disabled or
    // the page has changed.
    const auto place = button.localToGlobal({button.width() / 2, button.height() / 2});
    for (int i = 0; i < 3; ++i) {
        // Pressed and released without letting time pass, so the page has no frame in which to
        // disable its button.
        phone.press(place);
        phone.release();
    }
    for (int i = 0; i < 10; ++i) {
        phone.tap(place);
        phone.advance(100);
    }
    phone.advance(10'000);
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    EXPECT_TRUE(phone.findText("TitleOrderConfirmation"_text));
}

TEST_F(OrdersOnPhone, SayWhyNothingWasSent) {
    const auto offer = session().dataModel().mainGroup().get<model::OffersTable>()->findOffer("EUR/USD");
    openMarketOrder();
    setAmount("37.5K");
    submit();
    EXPECT_TRUE(phone.findText("The amount must be a multiple of 1K."));
    tapText("BtnOk"_text);
    setAmount("1K");

    // Set only in the client's data. The broker would still take the order, so an empty book means
    // that the page itself held it back.
    offer->setBuyTradable(false);  // as when the market closes
    submit();
    EXPECT_TRUE(phone.findText("MsgNonTradablePrice"_text));
    tapText("BtnOk"_text);
    EXPECT_EQ(book(), "");
    EXPECT_TRUE(isOnOrderPage());

    offer->setBuyTradable(true);
    // The same page, with nothing entered again, must work as soon as the price can be traded.
    submit();
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
}

TEST_F(OrdersOnPhone, RememberWhatTheTraderChose) {
    openMarketOrder();
    choose("orderTypeCombo", 1);
    setNumber("atMarketEdit", 3);
    choose("timeInForceCombo", 1);
    check("stopCheck");
    // 42 pips below the bid. What is remembered is this distance, as the last check of the stop
    // shows.
    setNumber("stopRateEdit", phone.broker.market().quote(1).bid - 0.0042);
    const auto timeInForce = control<ui::FXComboBox>("timeInForceCombo").text();
    phone.broker.faults().next(Fault::lostRequest);  // also of an order that never arrived
    // Long enough for the client to give up waiting for an answer.
    submit(30'000);
    tapText("BtnOk"_text);
    tapText("BtnCancel"_text);

    openMarketOrder();
    EXPECT_EQ(control<ui::FXComboBox>("orderTypeCombo").text(), "CBMarketRange"_text);
    EXPECT_EQ(control<ui::FXNumberEditBox>("atMarketEdit").value(), 3);
    EXPECT_EQ(control<ui::FXComboBox>("timeInForceCombo").text(), timeInForce);
    // The tick is not remembered, only the number behind it: a trader must ask for a stop each
    // time.
    EXPECT_FALSE(control<ui::FXCheckBox>("stopCheck").checked());
    EXPECT_NEAR(control<ui::FXNumberEditBox>("stopRateEdit").value(), phone.broker.market().quote(1).bid - 0.0042,
                0.00002);
    // Sent at best, without a range, so that the check at the end can tell whether the 3 has
    // survived.
    choose("orderTypeCombo", 0);
    submit();
    tapText("TabPositions"_text);

    TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
    phone.settle();
    EXPECT_EQ(control<ui::FXComboBox>("orderTypeCombo").text(), "CBAtBest"_text) << "closing has its own memory";
    tapText("BtnCancel"_text);
    openMarketOrder();
    EXPECT_EQ(control<ui::FXComboBox>("orderTypeCombo").text(), "CBAtBest"_text);
    choose("orderTypeCombo", 1);
    EXPECT_EQ(control<ui::FXNumberEditBox>("atMarketEdit").value(), 3) << "the range outlives orders without one";
}

TEST_F(OrdersOnPhone, CloseTheirPageWhenTheSymbolIsRemoved) {
    openMarketOrder();
    // Removed from the client's data while the page is open, which has to close and say why.
    session().dataModel().deleteRow(model::TableType::Offers, "offerId", 1);
    phone.settle();
    phone.advance(500);
    EXPECT_FALSE(isOnOrderPage());
    EXPECT_TRUE(phone.findText("EUR/USD is not available any more."));
}

// Lying on its side the phone has no action bar; logging out takes the page away.
TEST_F(OrdersOnPhone, BearThatThePhoneIsTurnedAndTheSessionEnds) {
    openMarketOrder();
    phone->resize({1136, 640});
    phone.settle();
    // The title stands in the action bar, so it is gone while the page itself stays open.
    EXPECT_FALSE(phone.findText("BtnCreateMarketOrder"_text));
    EXPECT_TRUE(isOnOrderPage());
    phone->resize({640, 1136});
    phone.settle();
    EXPECT_TRUE(phone.findText("BtnCreateMarketOrder"_text));
    for (int i = 0; i < 2; ++i) {  // the account's figures slide in and out
        phone.tap(control<stage::Component>("accountButton"));
        phone.settle();
        EXPECT_EQ(phone.findText("LbBalance"_text) != nullptr, i == 0);
    }
    // The order page is still open here. After the new login a page must open and send as usual,
    // with nothing left of the old one.
    TradingApplication::instance().logout();
    phone.advance(1000);
    phone.logIn();
    phone.advance(2000);
    openMarketOrder();
    submit();
    EXPECT_EQ(positions(), 1u);
}

// The order names the rate that the page showed; the market has left it, and the client doesn't know yet.
TEST_F(OrdersOnPhone, TellThatThePriceHasMoved) {
    openMarketOrder();
    // The second type is the market range. It ties the order to the rate shown, which is what
    // makes a moved price matter.
    choose("orderTypeCombo", 1);
    EXPECT_EQ(control<ui::FXComboBox>("orderTypeCombo").text(), "CBMarketRange"_text);
    EXPECT_NE(control<ui::FXComboBox>("timeInForceCombo").text(), "CBGoodTillCancel"_text)
        << "a range is for now or never";
    phone.advance(500);  // a page that no tap has opened takes none before
    // Far outside any range around the old rate. Submit follows before the client has received the
    // new price.
    phone.broker.market().setMiddle(1, 1.2);
    submit(400);
    // Checked twice, as the order must not be filled late either, after the refusal.
    EXPECT_EQ(book(), "");
    phone.advance(3000);
    EXPECT_EQ(book(), "");
    EXPECT_TRUE(isOnOrderPage());
    EXPECT_TRUE(phone.findText("The market has left this rate."));
}

// Whether the order has arrived, nobody can tell him; the lists do, soon after.
TEST_F(OrdersOnPhone, SayThatTheAnswerIsMissing) {
    // In the first round the order never arrives, in the second it is booked and only the answer
    // is lost. The trader reads the same message both times, as the client cannot tell the two
    // apart.
    for (const auto fault : {Fault::lostRequest, Fault::lostAnswer}) {
        openMarketOrder();
        phone.broker.faults().next(fault);
        submit(30'000);
        EXPECT_TRUE(phone.findText("IDERRORA_20104"_text));
        tapText("BtnOk"_text);
        // The lists have caught up by now: none in the first round, one in the second.
        EXPECT_EQ(positions(), phone.broker.book().trades().size());
        tapText("BtnCancel"_text);
    }
    EXPECT_EQ(positions(), 1u);
}

TEST_F(OrdersOnPhone, AreReportedToATraderWhoWentBack) {
    openMarketOrder();
    phone.broker.faults().next(Fault::late, 1, 3s);
    // Returns long before the answer, which takes 3 seconds, so the trader goes back while the
    // order is on its way.
    submit(100);
    phone.back();
    phone.advance(1000);
    EXPECT_FALSE(isOnOrderPage());
    tapText("BtnOk"_text);
    EXPECT_FALSE(phone.findText("BtnOk"_text));
    phone.advance(5000);
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    // The page that sent the order is gone, so the result has to be told wherever the trader is
    // now.
    EXPECT_TRUE(phone.findText("About what you sent from an earlier page:\nThe server has accepted it."));
    tapText("BtnOk"_text);
    EXPECT_FALSE(phone.findText("BtnOk"_text));
    EXPECT_TRUE(phone.findText("CHdrSpread"_text)) << "he stays where he is";
}

TEST_F(OrdersOnPhone, ReportAFailureAlsoAfterThePageWasLeft) {
    openMarketOrder();
    std::vector<std::shared_ptr<base::FakeHttpClient::Exchange>> lost;
    // Keeps the requests instead of answering them, so that the test can decide when they fail.
    phone.http.server = [&lost](auto exchange) { lost.push_back(std::move(exchange)); };
    submit(100);
    phone.back();
    phone.advance(1000);
    EXPECT_FALSE(isOnOrderPage());
    // The broker is back before the kept requests fail: whatever the client asks from now on is
    // answered, and only the order stays without a result.
    phone.http.server = phone.broker.server();
    EXPECT_TRUE(phone.findText("MsgSentAlready"_text));
    for (const auto& exchange : lost) exchange->fail("The connection was closed");
    phone.advance(30'000);  // the result takes the place of that notice
    EXPECT_TRUE(
        phone.findText("About what you sent from an earlier page:\n"
                       "The server has not answered in time. Check your orders and positions before you "
                       "try again."))
        << testing::PrintToString(phone.visibleTexts(*phone));
}

TEST_F(OrdersOnPhone, WaitForTheDealerBeforeTheyAreConfirmed) {
    // The dealer takes 3 seconds and submit waits 1.5, so the first check falls before his
    // decision and the second after it.
    phone.broker.dealer().intervene({broker::Dealer::Answer::Kind::fill, 3000ms});
    openMarketOrder();
    submit();
    EXPECT_FALSE(phone.findText("TitleOrderConfirmation"_text));
    phone.advance(4000);
    EXPECT_TRUE(phone.findText("TitleOrderConfirmation"_text));
    tapText("TabPositions"_text);

    phone.broker.dealer().intervene({broker::Dealer::Answer::Kind::reject, 1000ms});
    openMarketOrder();
    submit(4000);
    EXPECT_FALSE(phone.findText("TitleOrderConfirmation"_text));
    // Still only the position of the first order; the rejected one has left none.
    EXPECT_EQ(positions(), 1u);
}

TEST_F(OrdersOnPhone, WaitForTheirRate) {
    TradingPages::openEntryOrder("EUR/USD", MarketSide::BUY);
    phone.settle();
    // An order that waits for its rate has no choice between at best and a range.
    EXPECT_FALSE(phone.find<ui::FXComboBox>("orderTypeCombo"));
    setNumber("rateEdit", 1.05123);
    submit();
    ASSERT_EQ(phone.broker.book().orders().size(), 1u);
    const auto& order = phone.broker.book().orders().front();
    EXPECT_EQ(base::toFixed(order.rate, 5), "1.05123");
    EXPECT_TRUE(order.buy);
    // A purchase below the market is a limit order, here at 1.05123.
    EXPECT_EQ(order.kind, broker::Order::Kind::limit);
}

TEST_F(OrdersOnPhone, CloseAPositionInParts) {
    openMarketOrder();
    setAmount("10K");
    submit();
    tapText("TabPositions"_text);
    const auto position = session().dataModel().openPositions()->getRow(0);
    TradingPages::openCloseTrade(position);
    phone.settle();
    EXPECT_EQ(amount(), "10K");
    setAmount("11K");
    submit();
    // More than the position has is refused with its size, and nothing is closed.
    EXPECT_TRUE(phone.findText("The largest amount is 10K."));
    tapText("BtnOk"_text);
    setAmount("4K");
    submit();
    // The remaining 6000 keep their opening rate, which is still that of the market, as it has not
    // moved.
    EXPECT_EQ(book(), "buy 6000 EUR/USD at " + marketText(MarketSide::BUY));
    tapText("TabClosedPositions"_text);
    phone.advance(1000);

    TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
    phone.settle();
    EXPECT_EQ(amount(), "6K");
    submit();
    EXPECT_EQ(book(), "");
    EXPECT_EQ(positions(), 0u);
}

// Fast fingers on a bad line: whatever is pressed in whatever order, each Submit sends one order at most, and in
// the end both books are the same.
TEST_F(OrdersOnPhone, StayOneForEachSubmit) {
    // A fixed seed, so that a failure can be repeated. The standard defines the sequence of
    // mt19937, and the remainder in pick keeps it the same everywhere, unlike a standard
    // distribution.
    std::mt19937 random(7);
    const auto pick = [&random](std::size_t count) { return random() % count; };
    int submits = 0, sent = 0;
    const auto counting = session().subscribe(net::commandSent, [&](net::TradingCommandEvent& event) {
        // Counts only the commands that open a trade; the comparison adds 1 or 0.
        sent += event.command->type() == model::CommandType::OpenTrade;
    });
    phone.broker.market().setMoving(true);
    for (int step = 0; step < 200; ++step) {
        if (pick(12) == 0) phone.broker.faults().next(pick(2) ? Fault::late : Fault::lostAnswer, 1, 1s);
        // Submit is listed three times and so is chosen in 3 of 13 steps; the others disturb it.
        constexpr const char* ids[] = {"FXOKButton",    "FXOKButton",   "FXOKButton", "FXCancelButton",
                                       "leftButton",    "rightButton",  "stopCheck",  "limitCheck",
                                       "inPipsCheck",   "stepUpButton", "buttonLeft", "buttonRight",
                                       "stepDownButton"};
        const std::string_view id = ids[pick(std::size(ids))];
        if (pick(20) == 0) phone.back();
        // A message would cover the page, so it is confirmed before anything else is tapped.
        if (const auto* ok = phone.findText("BtnOk"_text)) phone.tap(centerOf(*ok->parent()));
        // Opens a new page only if neither an order page nor a confirmation is there, and then in
        // one of three steps, so that some steps also run without a page.
        if (!isOnOrderPage() && !phone.find<ui::FXButton>("buttonLeft") && pick(3) == 0) {
            openMarketOrder(pick(2) ? MarketSide::BUY : MarketSide::SELL);
        }
        const auto* target = phone.find<stage::Component>(id);
        // Nothing to tap, and no time passes: a fault or a step back from this round meets the
        // next one at once.
        if (!target) continue;
        const auto place = centerOf(*target);
        for (std::size_t taps = 1 + pick(3); taps > 0; --taps) {
            // Compared around each single tap, as up to three follow each other without a frame
            // between them.
            const int before = sent;
            phone.press(place);
            phone.release();
            // Counts each tap on Submit, also those that send nothing, so it must end up above the
            // number sent.
            submits += id == "FXOKButton";
            ASSERT_LE(sent - before, 1);
        }
        phone.advance(static_cast<int>(pick(600)));
    }
    // Late answers, timeouts and the next update of the tables all have to be over before the
    // books are compared.
    phone.advance(60'000);
    // Shows that the random steps really traded; otherwise the comparisons below would hold for
    // two empty books.
    EXPECT_GT(sent, 10);
    EXPECT_LT(sent, submits);
    std::string mine, brokers;
    for (std::size_t i = 0; i < positions(); ++i) {
        const auto position = session().dataModel().openPositions()->getRow(i);
        mine += position->getString("tradeId") + " " + std::to_string(position->getInt("lot")) + "\n";
    }
    for (const auto& trade : phone.broker.book().trades()) {
        brokers += trade.id + " " + std::to_string(trade.amount) + "\n";
    }
    // Ids, amounts and order must agree line by line, so a trade that only one side knows of is
    // noticed.
    EXPECT_EQ(mine, brokers);
    // Orders may get lost on the way, but the broker must not have more trades than the client has
    // sent.
    EXPECT_LE(phone.broker.book().trades().size(), static_cast<std::size_t>(sent));
}

}  // namespace
}  // namespace mobile
