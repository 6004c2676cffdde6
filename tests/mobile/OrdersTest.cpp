// Positions opened and closed on their pages. Whatever happens to an order, the trader reads it, and the broker's
// book has what the page showed.
#include <gtest/gtest.h>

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
#include "ui/controls/FXAmountInput.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXComboBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/FXNumberEditBox.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/dialogs/DefaultTradingSettings.h"
#include "ui/dialogs/TradingConfig.h"

namespace mobile {
namespace {

using model::MarketSide;
using Fault = broker::Faults::Kind;
using std::chrono_literals::operator""ms;
using std::chrono_literals::operator""s;

class OrdersOnPhone : public TradingOnPhone {
protected:
    void openMarketOrder(MarketSide side = MarketSide::BUY) {
        TradingPages::openMarketOrder("EUR/USD", side);
        phone.settle();
    }
    template <class Control>
    Control& control(std::string_view id) {
        // Throws rather than returning null, so that a test on the wrong page ends with the name
        // of what is missing.
        auto* found = phone.find<Control>(id);
        if (!found) throw std::runtime_error("the page has no " + std::string(id));
        return *found;
    }
    void tapText(std::string_view text) {
        const auto* found = phone.findText(text);
        // Leaves just this helper: after a failure here, the test goes on with its next line.
        ASSERT_TRUE(found) << text;
        phone.tap(*found);
        phone.settle();
    }
    void check(std::string_view id) {
        // A tap near the left edge, at half the height. It toggles, so the box must be clear
        // before the call.
        phone.tap(control<ui::FXCheckBox>(id).localToGlobal({10, control<ui::FXCheckBox>(id).height() / 2}));
        phone.settle();
    }
    // As if typed on the pad.
    void setNumber(std::string_view id, double value) {
        control<ui::FXNumberEditBox>(id).setValue(value);
        control<ui::FXNumberEditBox>(id).dispatch(base::Event(stage::change));
    }
    void setAmount(const std::string& text) {
        auto& amount = control<ui::FXAmountInput>("amountCombo");
        amount.comboBox()->setText(text);
        amount.dispatch(base::Event(stage::change));
        phone.settle();
    }
    std::string amount() { return control<ui::FXAmountInput>("amountCombo").comboBox()->text(); }
    // Advances by a given time instead of settling, so that a test can look before the answer has
    // come, as with 100 or 400, or outlast the client's patience, as with 30'000.
    void submit(int wait = 1500) {
        phone.tap(control<ui::FXButton>("FXOKButton"));
        phone.advance(wait);
    }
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
    std::string marketText(MarketSide side) {
        // The present quote of EUR/USD, ask for a buy and bid for a sell. Comparing it with a
        // trade's opening rate works only as long as the market has not moved since.
        const auto& quote = phone.broker.market().quote(1);
        return base::toFixed(side == MarketSide::BUY ? quote.ask : quote.bid, 5);
    }
};

TEST_F(OrdersOnPhone, StartWithATapOnAPriceAndEndInTheListOfPositions) {
    for (const auto side : {MarketSide::BUY, MarketSide::SELL}) {
        RateListItemRenderer* row = nullptr;
        // Climbs from the text to the row that contains it, as the price buttons belong to the
        // row. The loop ends at the first match; without one, `row` stays null.
        for (auto* text = phone.findText("EUR/USD"); text && !row; text = text->parent()) {
            row = dynamic_cast<RateListItemRenderer*>(text);
        }
        ASSERT_TRUE(row);
        phone.tap(side == MarketSide::BUY ? row->buyButton() : row->sellButton());
        phone.settle();
        EXPECT_TRUE(phone.findText("Market order"));
        // Sell is on the left, so after a tap on the buy price the left side must not be selected.
        EXPECT_EQ(control<ui::ToggleRadioGroup>("sideToggle").isLeftSelected(), side == MarketSide::SELL);
        submit();
        EXPECT_FALSE(isOnOrderPage());
        EXPECT_TRUE(phone.findText("Order sent"));
        tapText(side == MarketSide::BUY ? "Positions" : "Rates");
        // For a buy, the positions are open, "Spread" is absent and both sides of the comparison
        // are true. For a sell, the rates are open, it is present and both are false.
        EXPECT_EQ(phone.findText("Spread") == nullptr, side == MarketSide::BUY) << "the head of the rates";
        if (side == MarketSide::BUY) tapText("Rates");
    }
    EXPECT_EQ(book(), "buy 1000 EUR/USD at " + marketText(MarketSide::BUY) + ", sell 1000 EUR/USD at " +
                          marketText(MarketSide::SELL));
    EXPECT_EQ(positions(), 2u);
}

TEST_F(OrdersOnPhone, SendWhatThePageShows) {
    openMarketOrder(MarketSide::SELL);
    setAmount("37K");
    check("stopCheck");
    setNumber("stopRateEdit", 1.09876);
    check("limitCheck");
    setNumber("limitRateEdit", 1.07012);
    EXPECT_EQ(control<ui::FXNumberEditBox>("stopRateEdit").text(), "1.09876");
    submit();
    EXPECT_EQ(book(), "sell 37000 EUR/USD at " + marketText(MarketSide::SELL));
    // The stop and the limit each become an order in the book, in this sequence. Each rate brings
    // a space with it, hence the one at the end of the expected text.
    std::string closing;
    for (const auto& order : phone.broker.book().orders()) closing += base::toFixed(order.rate, 5) + " ";
    EXPECT_EQ(closing, "1.09876 1.07012 ");
    tapText("Rates");

    openMarketOrder();
    EXPECT_EQ(amount(), "37K") << "as the last time";
}

// Two taps before the next frame, while the answer takes its time.
TEST_F(OrdersOnPhone, GoOutOnceHoweverOftenSubmitIsTapped) {
    // Delays the exchange by 3 s. In that time come 3 taps with no frame between them and 10 more
    // in steps of 100, so the client must hold them back before it knows what became of the first.
    phone.broker.faults().next(Fault::late, 1, 3s);
    openMarketOrder();
    const auto& button = control<ui::FXButton>("FXOKButton");
    const auto place = button.localToGlobal({button.width() / 2, button.height() / 2});
    for (int i = 0; i < 3; ++i) {
        phone.press(place);
        phone.release();
    }
    for (int i = 0; i < 10; ++i) {
        phone.tap(place);
        phone.advance(100);
    }
    phone.advance(10'000);
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    EXPECT_TRUE(phone.findText("Order sent"));
}

TEST_F(OrdersOnPhone, SayWhyNothingWasSent) {
    const auto offer = session().dataModel().mainGroup().get<model::OffersTable>()->findOffer("EUR/USD");
    openMarketOrder();
    setAmount("37.5K");
    submit();
    EXPECT_TRUE(phone.findText("The amount must be a multiple of 1K."));
    tapText("OK");
    setAmount("1K");

    offer->setBuyTradable(false);  // as when the market closes
    submit();
    EXPECT_TRUE(phone.findText("There is no tradable price at the moment."));
    tapText("OK");
    EXPECT_EQ(book(), "");
    EXPECT_TRUE(isOnOrderPage());

    // The same page sends the order once the price is back. One trade in the book means that the
    // two refused attempts left nothing behind.
    offer->setBuyTradable(true);
    submit();
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
}

// The order names the rate that the page showed; the market has left it, and the client doesn't know yet.
TEST_F(OrdersOnPhone, TellThatThePriceHasMoved) {
    openMarketOrder();
    auto& types = control<ui::FXComboBox>("orderTypeCombo");
    types.setSelectedItem(types.items()->at(1));
    types.dispatch(base::Event(stage::change));
    phone.settle();
    EXPECT_EQ(types.text(), "Market range");
    auto& times = control<ui::FXComboBox>("timeInForceCombo");
    EXPECT_NE(times.text(), "GTC") << "a range is for now or never";
    // No time is given between the move and the tap, so the order goes out with the old rate. The
    // book is read after 400 and again 3000 later, lest a late trade go unnoticed.
    phone.broker.market().setMiddle(1, 1.2);
    submit(400);
    EXPECT_EQ(book(), "");
    phone.advance(3000);
    EXPECT_EQ(book(), "");
    EXPECT_TRUE(isOnOrderPage());
    EXPECT_TRUE(phone.findText("OK")) << "the refusal";
}

// Whether the order has arrived, nobody can tell him; the lists do, soon after.
TEST_F(OrdersOnPhone, SayThatTheAnswerIsMissing) {
    // A lost request leaves the book empty, a lost answer leaves a trade that the client was not
    // told of. The message is the same for both, but the positions follow the book: 0 after the
    // first round, 1 after the second.
    for (const auto fault : {Fault::lostRequest, Fault::lostAnswer}) {
        openMarketOrder();
        phone.broker.faults().next(fault);
        submit(30'000);
        EXPECT_TRUE(phone.findText(
            "The server has not answered in time. Check your orders and positions before you try again."));
        tapText("OK");
        EXPECT_EQ(positions(), phone.broker.book().trades().size());
        tapText("Cancel");
    }
    EXPECT_EQ(positions(), 1u);
}

TEST_F(OrdersOnPhone, AreReportedToATraderWhoWentBack) {
    openMarketOrder();
    phone.broker.faults().next(Fault::late, 1, 3s);
    // Back comes 100 after the tap, the answer about 3 s after it. The check at about 1100 finds
    // no message; the one at about 6100 finds the trade and the message.
    submit(100);
    phone.back();
    phone.advance(1000);
    EXPECT_FALSE(isOnOrderPage());
    EXPECT_FALSE(phone.findText("Order sent"));
    phone.advance(5000);
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    EXPECT_TRUE(phone.findText("Order sent"));
    tapText("OK");
    EXPECT_TRUE(phone.findText("Spread")) << "he stays where he is";
}

TEST_F(OrdersOnPhone, WaitForTheDealerBeforeTheyAreConfirmed) {
    // Filled after 3000: `submit` stops at 1500, too early for a confirmation, and 4000 more bring
    // it.
    phone.broker.dealer().intervene({broker::Dealer::Answer::Kind::fill, 3000ms});
    openMarketOrder();
    submit();
    EXPECT_FALSE(phone.findText("Order sent"));
    phone.advance(4000);
    EXPECT_TRUE(phone.findText("Order sent"));
    tapText("Positions");

    // The refused order must not add a position: after 4000, the one from above is still the only
    // one.
    phone.broker.dealer().intervene({broker::Dealer::Answer::Kind::reject, 1000ms});
    openMarketOrder();
    submit(4000);
    EXPECT_FALSE(phone.findText("Order sent"));
    EXPECT_EQ(positions(), 1u);
}

TEST_F(OrdersOnPhone, WaitForTheirRate) {
    TradingPages::openEntryOrder("EUR/USD", MarketSide::BUY);
    phone.settle();
    EXPECT_FALSE(phone.find<ui::FXComboBox>("orderTypeCombo"));
    // Below the market, a buy waits for the price to fall, which makes it a limit order and not a
    // stop.
    setNumber("rateEdit", 1.05123);
    submit();
    ASSERT_EQ(phone.broker.book().orders().size(), 1u);
    const auto& order = phone.broker.book().orders().front();
    EXPECT_EQ(base::toFixed(order.rate, 5), "1.05123");
    EXPECT_TRUE(order.buy);
    EXPECT_EQ(order.kind, broker::Order::Kind::limit);
}

TEST_F(OrdersOnPhone, CloseAPositionInParts) {
    openMarketOrder();
    setAmount("10K");
    submit();
    tapText("Positions");
    const auto position = session().dataModel().openPositions()->getRow(0);
    TradingPages::openCloseTrade(position);
    phone.settle();
    EXPECT_EQ(amount(), "10K");
    // More than the position has, so the page names the 10K and keeps the order back. The 4K sent
    // next leave 10'000 - 4'000 = 6'000 at the old opening rate.
    setAmount("11K");
    submit();
    EXPECT_TRUE(phone.findText("The largest amount is 10K."));
    tapText("OK");
    setAmount("4K");
    submit();
    EXPECT_EQ(book(), "buy 6000 EUR/USD at " + marketText(MarketSide::BUY));
    tapText("Closed");
    phone.advance(1000);

    // The row is fetched again after the partial close. The page now proposes the remaining 6K,
    // and sending that unchanged closes the rest.
    TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
    phone.settle();
    EXPECT_EQ(amount(), "6K");
    submit();
    EXPECT_EQ(book(), "");
    EXPECT_EQ(positions(), 0u);
}

}  // namespace
}  // namespace mobile
