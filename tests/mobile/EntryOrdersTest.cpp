// Waiting orders, placed, changed and deleted on their pages, filled and deleted by the broker: at every step the
// list shows what is in the broker's book.
#include <algorithm>
#include <random>

#include "base/NumberText.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/trading/TradingPages.h"
#include "ui/controls/FXAmountInput.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXComboBox.h"
#include "ui/controls/FXNumberEditBox.h"

namespace mobile {
namespace {

// Runs the client's order pages against a practice broker and compares the Orders list with the
// broker's book. The market stands still at 1.1, so buy orders below that wait until a test moves
// the price or edits the book. Tests place and open orders through the helpers, then build the
// same text from both sides: book() from the broker's records, listed() from the labels on the
// rows. Both sides run on simulated time, so a step shows its effect only after the phone has been
// advanced.
class EntryOrders : public ListOnPhone {
protected:
    EntryOrders() {
        phone.broker.market().setMoving(false);
        phone.broker.market().setMiddle(1, 1.1);
        phone.advance(2000);
    }

    // Returns copies, so a test can keep the orders it saw while the book changes. Orders that are
    // already closing and those of other accounts are left out.
    std::vector<broker::Order> waiting() {  // the latest first
        std::vector<broker::Order> found;
        for (const auto& each : phone.broker.book().orders()) {
            if (!each.closing && each.accountId == "1000101") found.push_back(each);
        }
        std::ranges::sort(found, std::ranges::greater(), &broker::Order::id);
        return found;
    }
    // Has to match listed() character for character, one line for each order, such as "#12, Buy
    // EUR/USD 7K at 1.06543".
    std::string book() {
        std::string all;
        for (const auto& each : waiting()) {
            const auto& instrument = *broker::findInstrument(each.offerId);
            all += "#" + each.id + ", " + (each.buy ? "Buy " : "Sell ") + std::string(instrument.symbol) + " " +
                   std::to_string(each.amount / 1000) + "K at " + base::toFixed(each.rate, instrument.digits) +
                   "\n";
        }
        return all;
    }
    static std::string listed() {
        std::string all;
        for (std::size_t i = 0; i < list().dataProvider()->length(); ++i) {
            // An item without a row gives "?" for each field, so it shows up as a difference from
            // the book and not as a crash.
            const auto text = [row = rowAt(i)](int fieldId) { return row ? textOf(*row, fieldId) : "?"; };
            all += text(OrderDetails::OrderId) + text(OrderDetails::Side) + " " + text(OrderDetails::Symbol) + " " +
                   text(OrderDetails::Amount) + " at " + text(OrderDetails::RateSmall) +
                   text(OrderDetails::RateLarge) + text(OrderDetails::RateHalfPip) + "\n";
        }
        return all;
    }
    void tapText(std::string_view text) {
        const auto* found = phone.findText(text);
        ASSERT_TRUE(found) << text;
        phone.tap(*found);
        phone.advance(1500);
    }
    // Sets the value without the keyboard, then sends the change event itself so that listeners on
    // the control hear of the new rate.
    void setRate(double rate) {
        auto* edit = phone.find<ui::FXNumberEditBox>("rateEdit");
        ASSERT_TRUE(edit);
        edit->setValue(rate);
        edit->dispatch(base::Event(stage::change));
    }
    void setAmount(const std::string& text) {
        auto* amount = phone.find<ui::FXAmountInput>("amountCombo");
        amount->comboBox()->setText(text);
        amount->dispatch(base::Event(stage::change));
        phone.settle();
    }
    void openOrders() {
        // The Orders tab can lie beyond the right edge of the tab bar, so the bar is scrolled
        // first if it offers that.
        if (auto* more = phone.find<stage::Component>("scrollRightButton"); more && more->visible())
            phone.tap(*more);
        phone.advance(1000);
        openTab("Orders");
    }
    // Opens the order page directly, not by taps, and ends on the Orders list. It therefore works
    // from wherever the client is, and a test need not call openOrders before it.
    void place(double rate) {
        TradingPages::openEntryOrder("EUR/USD", model::MarketSide::BUY);
        phone.advance(1000);
        setRate(rate);
        tapText("Submit");
        ASSERT_TRUE(phone.findText("Order sent")) << testing::PrintToString(phone.visibleTexts(*phone));
        tapText("Orders");  // the confirmation offers the way there
    }
    void openOrder(std::size_t index = 0) {
        ASSERT_TRUE(rowAt(index));
        phone.tap(rowAt(index)->localToGlobal({60, 30}));
        phone.advance(1000);
        ASSERT_TRUE(page());
    }
    // Null unless a details page is the active view, which is how the tests tell that a page has
    // closed. goBack needs one to be open.
    static PhoneRowDetailsView* page() {
        return dynamic_cast<PhoneRowDetailsView*>(TradingApplication::instance().view().navigator().activeView());
    }
    void goBack() {
        phone.tap(*page()->backButton);
        phone.advance(1000);
    }
};

TEST_F(EntryOrders, ArePlacedChangedAndDeletedOnTheirPages) {
    openOrders();
    EXPECT_TRUE(phone.findText("No orders"));
    place(1.08);
    place(1.07);
    ASSERT_EQ(waiting().size(), 2u);
    EXPECT_FALSE(phone.findText("No orders"));
    EXPECT_EQ(listed(), book());
    EXPECT_EQ(textOf(*rowAt(0), OrderDetails::Status), "Waiting(LE)");

    // The first row is the latest order, the one at 1.07, and so the same as waiting().front().
    openOrder();
    EXPECT_EQ(page()->title(), "Order " + waiting().front().id);
    tapText("Change order");
    setRate(1.06543);
    setAmount("7K");
    tapText("Submit");
    ASSERT_TRUE(page());
    EXPECT_EQ(waiting().front().rate, 1.06543);
    EXPECT_EQ(waiting().front().amount, 7000);
    // The large label holds the third and fourth decimals: 1.06543 is split into 1.06, 54 and 3.
    EXPECT_EQ(page()->rowRenderer->getLabel(OrderDetails::RateLarge)->text(), "54");
    goBack();
    EXPECT_EQ(listed(), book());

    openOrder();
    tapText("Delete");
    tapText("No");
    EXPECT_EQ(waiting().size(), 2u);
    tapText("Delete");
    tapText("Yes");
    phone.advance(2000);
    EXPECT_FALSE(page());
    // The message is for orders that go without the trader's doing; after a deletion of their own
    // the page just closes.
    EXPECT_FALSE(phone.findText("This order has been closed."));
    ASSERT_EQ(waiting().size(), 1u);
    EXPECT_EQ(listed(), book());
}

TEST_F(EntryOrders, GoWhenTheMarketFillsThem) {
    place(1.08);
    openOrder();
    // The price falls below the order's 1.08, so the broker fills it while its page is open. The
    // page must close by itself, and the message has to be confirmed before the list is read.
    phone.broker.market().setMiddle(1, 1.079);
    phone.advance(8000);
    EXPECT_TRUE(waiting().empty());
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    EXPECT_FALSE(page());
    EXPECT_TRUE(phone.findText("This order has been closed."));
    tapText("OK");
    EXPECT_EQ(listed(), "");
    EXPECT_TRUE(phone.findText("No orders"));
}

TEST_F(EntryOrders, StandTogetherWhereOneCancelsTheOther) {
    for (const double rate : {1.05, 1.06, 1.07, 1.08}) place(rate);
    const auto orders = waiting();
    // Latest first, the orders are at 1.08, 1.07, 1.06 and 1.05, and the first and third are
    // linked. The one at 1.07 is newer than the group's 1.06, so it moves ahead of the whole
    // group; the one at 1.05 is older than both and stays last.
    ASSERT_TRUE(phone.broker.waiting().link({orders[0].id, orders[2].id}));
    phone.advance(8000);
    const auto column = [](int fieldId) {
        std::vector<std::string> texts;
        for (std::size_t i = 0; rowAt(i); ++i) texts.push_back(textOf(*rowAt(i), fieldId));
        return texts;
    };
    const auto id = [&](std::size_t index) { return "#" + orders[index].id + ", "; };
    using Texts = std::vector<std::string>;
    // A single order goes before the first group that has an older one.
    EXPECT_EQ(column(OrderDetails::OrderId), (Texts{id(1), id(0), id(2), id(3)}));
    EXPECT_EQ(column(OrderDetails::GroupType), (Texts{"", "OCO", "OCO", ""}));
    EXPECT_EQ(column(OrderDetails::Side), (Texts{"Buy", "B", "B", "Buy"}));

    ASSERT_TRUE(phone.broker.waiting().unlink(orders[0].id));  // one alone is no group
    phone.advance(8000);
    EXPECT_EQ(column(OrderDetails::OrderId), (Texts{id(0), id(1), id(2), id(3)}));
    EXPECT_EQ(column(OrderDetails::GroupType), (Texts{"", "", "", ""}));
}

// Whatever the line loses, the trader reads of it, and the list comes back to what the book has.
TEST_F(EntryOrders, AreListedAsTheBrokerHasThemAfterABadLine) {
    using Kind = broker::Faults::Kind;
    place(1.08);
    for (const auto kind : {Kind::lostRequest, Kind::lostAnswer}) {
        SCOPED_TRACE(kind == Kind::lostRequest ? "lost request" : "lost answer");
        openOrder();
        tapText("Change order");
        setRate(kind == Kind::lostRequest ? 1.07 : 1.06);
        // Set only now, after the page and form have opened, so that the faults meet the
        // submission and not an earlier request.
        phone.broker.faults().next(kind, 3);
        tapText("Submit");
        phone.advance(90000);
        // A lost request never reaches the broker, so the rate stays 1.08. With a lost answer the
        // change to 1.06 is made, though the client isn't told.
        EXPECT_EQ(waiting().front().rate, kind == Kind::lostRequest ? 1.08 : 1.06);
        tapText("OK");
        tapText("Cancel");
        goBack();
        EXPECT_EQ(listed(), book());
    }
    openOrder();
    tapText("Delete");
    phone.broker.faults().next(Kind::lostAnswer, 3);
    tapText("Yes");
    // The broker has deleted the order although its answers were lost, so the client has to find
    // out by itself and close the page.
    phone.advance(90000);
    EXPECT_TRUE(waiting().empty());
    EXPECT_FALSE(page());
    EXPECT_EQ(listed(), "");
}

// The trader does this and that while the broker fills, changes and deletes orders and lines break.
TEST_F(EntryOrders, AreListedAsTheBrokerHasThemWhateverHappens) {
    openOrders();
    // A fixed seed repeats the same sequence of events on each run, so a failing round can be
    // reached again.
    std::mt19937 random(5);
    // The count must not be zero, hence the check for an empty book before an order is picked.
    const auto pick = [&random](std::size_t count) { return random() % count; };
    auto& book = phone.broker.book();
    for (int round = 0; round < 60; ++round) {
        const auto orders = waiting();
        const auto some = orders.empty() ? broker::Order() : orders[pick(orders.size())];
        auto changed = some;
        // Runs from 1.00000 to 1.08999, so a buy order stays below the market's 1.1 and isn't
        // filled; a pick of 6543 gives 1.06543.
        changed.rate = 1.0 + 0.00001 * static_cast<double>(pick(9000));
        switch (pick(7)) {
            case 0:
                if (!orders.empty()) book.eraseOrder(some.id);
                break;
            case 1:
                if (!orders.empty()) book.putOrder(changed);
                break;
            case 2:
                // The picked order may be orders[0] itself or already linked, so the outcome is
                // ignored; the comparison holds either way.
                if (orders.size() > 1) (void)phone.broker.waiting().link({orders[0].id, some.id});
                break;
            case 3:
                phone.broker.prices().dropLines();
                break;
            case 4:
                phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
                break;
            // Takes two of the seven picks, so orders are added more often than erased and the
            // book doesn't run dry.
            default: {
                broker::Order added{.id = book.nextId(),
                                    .tradeId = book.nextId(),
                                    .accountId = "1000101",
                                    .offerId = 1,
                                    .buy = true,
                                    .amount = 1000 * static_cast<int>(1 + pick(90)),
                                    .rate = changed.rate};
                book.putOrder(added);
            }
        }
        // A pause of under three seconds lets the next event arrive while the client may still be
        // recovering from the last.
        phone.advance(static_cast<int>(pick(3000)));
        // Compares after rounds 9, 19 and so on up to 59, each time after a quiet spell in which
        // the client can catch up.
        if (round % 10 != 9) continue;
        phone.advance(20000);
        std::vector<std::string> wanted, shown;
        for (const auto& each : waiting()) wanted.push_back(each.id + " " + base::toFixed(each.rate, 5));
        // Reads the list's data and not its rows, and sorts both sides, because linked orders
        // stand together in the list and not strictly by id.
        for (const auto& each : list().dataProvider()->items()) {
            shown.push_back(each->get("orderId").toText() + " " + base::toFixed(each->get("rate").toNumber(), 5));
        }
        std::ranges::sort(wanted);
        std::ranges::sort(shown);
        ASSERT_EQ(shown, wanted) << "round " << round;
    }
}

}  // namespace
}  // namespace mobile
