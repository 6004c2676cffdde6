// Waiting orders, placed, changed and deleted on their pages, filled and deleted by the broker: at every step the
// list shows what is in the broker's book.
#include <algorithm>
#include <random>

#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/orders/CreateOrderDialogController.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {
namespace {

class EntryOrders : public ListOnPhone {
protected:
    EntryOrders() {
        phone.broker.market().setMoving(false);
        phone.broker.market().setMiddle(1, 1.1);
        phone.advance(2000);
    }

    std::vector<broker::Order> waiting() {  // the latest first
        std::vector<broker::Order> found;
        for (const auto& each : phone.broker.book().orders()) {
            if (!each.closing && each.accountId == "1000101") found.push_back(each);
        }
        std::ranges::sort(found, std::ranges::greater(), &broker::Order::id);
        return found;
    }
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
            const auto text = [row = rowAt(i)](int fieldId) { return row ? textOf(*row, fieldId) : "?"; };
            all += text(OrderDetails::OrderId) + text(OrderDetails::Side) + " " + text(OrderDetails::Symbol) + " " +
                   text(OrderDetails::Amount) + " at " + text(OrderDetails::RateSmall) +
                   text(OrderDetails::RateLarge) + text(OrderDetails::RateHalfPip) + "\n";
        }
        return all;
    }
    void tapAndWait(std::string_view text) {
        phone.tapText(text);
        phone.advance(1500);
    }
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
        phone.showLastTabs();
        openTab("TabOrders"_text);
    }
    void place(double rate) {
        TradingPages::openEntryOrder("EUR/USD", model::MarketSide::BUY);
        phone.advance(1000);
        setRate(rate);
        tapAndWait("BtnSubmit"_text);
        ASSERT_TRUE(phone.findText("TitleOrderConfirmation"_text))
            << testing::PrintToString(phone.visibleTexts(*phone));
        tapAndWait("TabOrders"_text);  // the confirmation offers the way there
    }
    void openOrder(std::size_t index = 0) {
        ASSERT_TRUE(rowAt(index));
        phone.tap(rowAt(index)->localToGlobal({60, 30}));
        phone.advance(1000);
        ASSERT_TRUE(page());
    }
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
    EXPECT_TRUE(phone.findText("MsgOrdersEmpty"_text));
    place(1.08);
    place(1.07);
    ASSERT_EQ(waiting().size(), 2u);
    EXPECT_FALSE(phone.findText("MsgOrdersEmpty"_text));
    EXPECT_EQ(listed(), book());
    EXPECT_EQ(textOf(*rowAt(0), OrderDetails::Status), "Waiting(LE)");

    openOrder();
    EXPECT_EQ(page()->title(), "Order " + waiting().front().id);
    EXPECT_EQ(textOf(*page()->rowRenderer, ui::captionOf(OrderDetails::ExpireDate)), "") << "it has no such date";
    tapAndWait("BtnChangeOrder"_text);
    setRate(1.06543);
    setAmount("7K");
    tapAndWait("BtnSubmit"_text);
    ASSERT_TRUE(page());
    EXPECT_EQ(waiting().front().rate, 1.06543);
    EXPECT_EQ(waiting().front().amount, 7000);
    EXPECT_EQ(page()->rowRenderer->getLabel(OrderDetails::RateLarge)->text(), "54");
    goBack();
    EXPECT_EQ(listed(), book());

    openOrder();
    tapAndWait("BtnDelete"_text);
    tapAndWait("BtnNo"_text);
    EXPECT_EQ(waiting().size(), 2u);
    tapAndWait("BtnDelete"_text);
    tapAndWait("BtnYes"_text);
    phone.advance(2000);
    EXPECT_FALSE(page());
    EXPECT_FALSE(phone.findText("MsgOrderClosed"_text));
    ASSERT_EQ(waiting().size(), 1u);
    EXPECT_EQ(listed(), book());
}

TEST_F(EntryOrders, WaitAtTheRateThatTheirPageWasOpenedWith) {
    auto& screens = TradingApplication::instance().viewFactory();
    const auto order = screens.createEntryOrder();
    order->setDefaultSymbol("EUR/USD");
    order->setDefaultAccountId("1000101");
    order->setDefaultMarketSide(model::MarketSide::BUY);
    order->setDefaultRate(1.05432);
    screens.showDialog(order);
    phone.advance(2000);
    tapAndWait("BtnSubmit"_text);
    ASSERT_EQ(waiting().size(), 1u);
    EXPECT_EQ(waiting().front().rate, 1.05432);
}

TEST_F(EntryOrders, SayHowLongTheyWait) {
    const base::Instant end{std::chrono::milliseconds(1'767'787'200'000)};  // the 7th, 12:00 UTC
    phone.broker.book().putOrder({.id = "7",
                                  .tradeId = "8",
                                  .accountId = "1000101",
                                  .offerId = 1,
                                  .buy = false,
                                  .amount = 5000,
                                  .kind = broker::Order::Kind::stop,
                                  .rate = 1.05,
                                  .timeInForce = "GTD",
                                  .expires = end});
    phone.advance(8000);
    openOrders();
    EXPECT_EQ(listed(), "#7, Sell EUR/USD 5K at 1.05000\n");
    EXPECT_TRUE(textOf(*rowAt(0), OrderDetails::Time).ends_with(", GTD"));
    EXPECT_EQ(textOf(*rowAt(0), OrderDetails::Status), "Waiting(SE)");
    openOrder();
    EXPECT_EQ(textOf(*page()->rowRenderer, OrderDetails::ExpireDate), "1/07/26 17:45")
        << "on the clock of the trader";
    EXPECT_EQ(textOf(*page()->rowRenderer, ui::captionOf(OrderDetails::ExpireDate)), "LbExpireDateField"_text);

    base::ResourceManager::instance().setLocaleChain({"de_DE", "en_US"});
    page()->rowRenderer->update();
    phone.advance(100);
    EXPECT_EQ(textOf(*page()->rowRenderer, OrderDetails::ExpireDate), "07.01.26 17:45");
}

TEST_F(EntryOrders, LeaveTheListWhenTheMarketFillsThem) {
    place(1.08);
    openOrder();
    phone.broker.market().setMiddle(1, 1.079);
    phone.advance(8000);
    EXPECT_TRUE(waiting().empty());
    EXPECT_EQ(phone.broker.book().trades().size(), 1u);
    EXPECT_FALSE(page());
    EXPECT_TRUE(phone.findText("MsgOrderExecuted"_text));
    tapAndWait("BtnOk"_text);
    EXPECT_EQ(listed(), "");
    EXPECT_TRUE(phone.findText("MsgOrdersEmpty"_text));
}

TEST_F(EntryOrders, AreNotCalledClosedWhenTheyAreLoadedAnew) {
    place(1.08);
    openOrder();
    TradingApplication::instance().session()->dataModel().clearTables();
    phone.advance(1000);
    EXPECT_FALSE(page());
    EXPECT_FALSE(phone.findText("MsgOrderClosed"_text));
}

TEST_F(EntryOrders, AreListedTogetherWhereOneCancelsTheOther) {
    for (const double rate : {1.05, 1.06, 1.07, 1.08}) place(rate);
    const auto orders = waiting();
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
    EXPECT_EQ(column(OrderDetails::GroupType), (Texts{"", "LbGroupOCO"_text, "LbGroupOCO"_text, ""}));
    EXPECT_EQ(column(OrderDetails::Side),
              (Texts{"LbListBuy"_text, "LbShortBuy"_text, "LbShortBuy"_text, "LbListBuy"_text}));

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
        tapAndWait("BtnChangeOrder"_text);
        setRate(kind == Kind::lostRequest ? 1.07 : 1.06);
        phone.broker.faults().next(kind, 3);
        tapAndWait("BtnSubmit"_text);
        phone.advance(90000);
        EXPECT_EQ(waiting().front().rate, kind == Kind::lostRequest ? 1.08 : 1.06);
        tapAndWait("BtnOk"_text);
        tapAndWait("BtnCancel"_text);
        goBack();
        EXPECT_EQ(listed(), book());
    }
    openOrder();
    tapAndWait("BtnDelete"_text);
    phone.broker.faults().next(Kind::lostAnswer, 3);
    tapAndWait("BtnYes"_text);
    phone.advance(90000);
    EXPECT_TRUE(waiting().empty());
    EXPECT_FALSE(page());
    EXPECT_EQ(listed(), "");
}

// Nobody has to wait for the answer, and who went back still reads a bad one.
TEST_F(EntryOrders, CanBeLeftWhileTheyAreDeleted) {
    place(1.08);
    openOrder();
    tapAndWait("BtnDelete"_text);
    phone.broker.faults().next(broker::Faults::Kind::late, 2);
    phone.tap(phone.visibleText("BtnYes"_text));
    phone.advance(1000);
    ASSERT_TRUE(page() && page()->isBusy());
    phone.tap(phone.visibleText("BtnNewTradeStop"_text).localToGlobal({5, 5}));
    phone.advance(1000);
    ASSERT_TRUE(page()) << "nothing else can be done meanwhile";
    goBack();
    EXPECT_FALSE(page());
    phone.broker.book().eraseOrder(waiting().front().id);
    phone.advance(15000);
    EXPECT_TRUE(phone.findText("MsgOrderClosed"_text)) << testing::PrintToString(phone.visibleTexts(*phone));
    EXPECT_EQ(listed(), book());
}

// The trader taps this and that on the pages of his orders while the broker fills, changes and deletes them and
// lines break.
class RestlessEntryOrders : public EntryOrders {
protected:
    void act() {
        using Act = void (RestlessEntryOrders::*)();
        static constexpr Act acts[] = {
            &RestlessEntryOrders::add,      &RestlessEntryOrders::add,        &RestlessEntryOrders::add,
            &RestlessEntryOrders::change,   &RestlessEntryOrders::erase,      &RestlessEntryOrders::link,
            &RestlessEntryOrders::openPage, &RestlessEntryOrders::tap,        &RestlessEntryOrders::tap,
            &RestlessEntryOrders::tap,      &RestlessEntryOrders::press,      &RestlessEntryOrders::press,
            &RestlessEntryOrders::press,    &RestlessEntryOrders::loseAnswer, &RestlessEntryOrders::dropLines,
            &RestlessEntryOrders::turn,     &RestlessEntryOrders::fill,
        };
        (this->*acts[pick(std::size(acts))])();
        phone.advance(static_cast<int>(pick(1500)));
    }
    void settleDown() {
        phone.broker.faults().clear();
        phone->resize({640, 1136});
        for (int i = 0; i < 3; ++i) {
            phone.advance(30000);
            for (const auto& answer : {"BtnNo"_text, "BtnOk"_text}) {
                while (isOffered(answer)) {
                    phone.tap(phone.visibleText(answer).localToGlobal({5, 5}));
                    phone.advance(1000);
                }
            }
            while (pages().length() > 1) {
                pages().pop();
                phone.settle();
            }
        }
    }
    std::mt19937 mChance{5};
    int mPages = 0;

private:
    bool isOffered(const std::string& answer) const {  // by the topmost popup; the account bar says "No", too
        const auto popups = phone->popups().popups();
        return !popups.empty() && std::ranges::count(phone.visibleTexts(*popups.back()), answer) > 0;
    }
    static stage::ViewNavigator& pages() { return TradingApplication::instance().view().navigator(); }
    std::size_t pick(std::size_t below) { return mChance() % below; }
    double rate() { return 1.0 + 0.00001 * static_cast<double>(pick(9000)); }
    broker::Order some() {
        const auto orders = waiting();
        return orders.empty() ? broker::Order() : orders[pick(orders.size())];
    }

    void add() {
        auto& orders = phone.broker.book();
        orders.putOrder({.id = orders.nextId(),
                         .tradeId = orders.nextId(),
                         .accountId = "1000101",
                         .offerId = 1,
                         .buy = true,
                         .amount = 1000 * static_cast<int>(1 + pick(90)),
                         .rate = rate()});
    }
    void change() {
        auto order = some();
        order.rate = rate();
        if (!order.id.empty()) phone.broker.book().putOrder(order);
    }
    void erase() { phone.broker.book().eraseOrder(some().id); }
    void link() { (void)phone.broker.waiting().link({some().id, some().id}); }
    void fill() {
        phone.broker.market().setMiddle(1, 1.085);
        phone.advance(500);
        phone.broker.market().setMiddle(1, 1.1);
    }
    void loseAnswer() { phone.broker.faults().next(broker::Faults::Kind::lostAnswer); }
    void dropLines() { phone.broker.prices().dropLines(); }
    void turn() { pick(2) ? phone->resize({1136, 640}) : phone->resize({640, 1136}); }
    void openPage() {
        if (pages().length() > 1 || !phone->popups().popups().empty() || !rowAt(0)) return;
        phone.tap(rowAt(0)->localToGlobal({60, 30}));
        phone.advance(600);
        if (page()) ++mPages;
    }
    void tap() {
        if (pages().length() > 1)  // a tap might log out
            phone.tap({static_cast<double>(pick(640)), static_cast<double>(pick(1136))});
    }
    void press() {
        const std::string captions[] = {"BtnChangeOrder"_text, "BtnDelete"_text, "BtnNewTradeStop"_text,
                                        "BtnSubmit"_text,      "BtnYes"_text,    "BtnOk"_text,
                                        "BtnCancel"_text};
        if (pages().length() < 2) return;
        if (auto* button = phone.findText(captions[pick(std::size(captions))]))
            phone.tap(button->localToGlobal({5, 5}));
    }
};

TEST_F(RestlessEntryOrders, AreListedAsTheBrokerHasThem) {
    if (const char* seed = std::getenv("SEED")) mChance.seed(static_cast<unsigned>(std::atoi(seed)));
    openOrders();
    for (int round = 0; round < 6; ++round) {
        for (int i = 0; i < 30; ++i) act();
        settleDown();
        std::vector<std::string> wanted, shown;
        for (const auto& each : waiting())
            wanted.push_back(each.id + " " + std::to_string(each.amount) + " at " + base::toFixed(each.rate, 5));
        for (const auto& each : list().dataProvider()->items()) {
            shown.push_back(each->get("orderId").toText() + " " + each->get("lot").toText() + " at " +
                            base::toFixed(each->get("rate").toNumber(), 5));
        }
        std::ranges::sort(wanted);
        std::ranges::sort(shown);
        ASSERT_EQ(shown, wanted) << "round " << round;
    }
    EXPECT_GE(mPages, 1);
}

}  // namespace
}  // namespace mobile
