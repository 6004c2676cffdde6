// Orders that the dealer handles himself: whatever he does, the trader reads it, and his tables are the broker's
// book.
#include <gtest/gtest.h>

#include <random>

#include "broker/quil/Server.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/trading/dealer/DealerInterventionProcessor.h"
#include "ui/contracts/IFXDialogController.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using std::chrono_literals::operator""ms;

// Lets the broker's dealer hold, fill, refuse or requote orders and checks what the trader sees
// and what becomes of positions and orders. A test first tells the dealer how to treat the coming
// orders, then buys, and moves the clock past his answer; told afterwards, he would be too late
// for that order. dialogs() says which of the known messages are on the screen, and positions()
// and orders() count what the client has. Some tests add lost sessions, lost or late answers and
// withheld events, and the last one mixes such things at random.
class DealerOnPhone : public TradingOnPhone {
protected:
    // What of it can be read on the screen.
    std::string shown(std::initializer_list<const char*> texts) {
        std::string all;
        // The result follows the order of the arguments and not that on the screen. Equality with
        // a single text therefore also proves that none of the others is visible.
        for (const auto* text : texts) {
            if (phone.findText(text)) all += std::string(all.empty() ? "" : ", ") + text;
        }
        return all;
    }

    static constexpr const char* waiting = "The dealer is looking at your order.";
    static constexpr const char* offered = "The dealer offers a new rate.";
    static constexpr const char* refused =
        "Your order for EUR/USD is no longer with the dealer, and no trade has been reported. It was probably "
        "refused. Check your positions before you send it again.";
    static constexpr const char* expired = "The offer has expired. Your order was not carried out.";
    static constexpr const char* cameToNothing =
        "No position has been reported for your order for EUR/USD. Your account may lack the margin for it. "
        "Check your positions before you send it again.";
    // Empty means that none of these four is shown. Other messages don't count, cameToNothing
    // among them, so tests look for those on their own.
    std::string dialogs() { return shown({waiting, offered, refused, expired}); }
};

TEST_F(DealerOnPhone, WaitsUntilAnOrderIsCarriedOut) {
    phone.broker.dealer().intervene({Answer::Kind::fill, 3000ms});
    buy();
    EXPECT_EQ(dialogs(), waiting);
    EXPECT_EQ(positions(), 0u);
    phone.advance(4000);
    EXPECT_EQ(dialogs(), "");
    EXPECT_EQ(positions(), 1u);
}

TEST_F(DealerOnPhone, TellsThatAnOrderWasRefused) {
    phone.broker.dealer().intervene({Answer::Kind::reject, 3000ms});
    buy();
    EXPECT_EQ(dialogs(), waiting);
    phone.advance(4000);
    EXPECT_EQ(dialogs(), refused);
    EXPECT_EQ(positions(), 0u);
}

// The dealer would fill the order after 60 s. The clock is moved past that moment to show that an
// order taken back is not filled later.
TEST_F(DealerOnPhone, TakesAnOrderBack) {
    phone.broker.dealer().intervene({Answer::Kind::fill, 60000ms});
    buy();
    phone.tap(phone.visibleText("BtnTakeOrderBack"_text));
    phone.advance(2000);
    EXPECT_EQ(dialogs(), "");
    EXPECT_EQ(orders(), 0u);
    phone.advance(60000);
    EXPECT_EQ(positions(), 0u);
}

TEST_F(DealerOnPhone, OffersAnotherRate) {
    // Accepting comes first and opens a position. Declining then opens none, so one position is
    // right after both rounds.
    for (const bool accept : {true, false}) {
        phone.broker.dealer().intervene({Answer::Kind::requote, 2000ms});
        buy();
        phone.advance(3000);
        EXPECT_EQ(dialogs(), offered);
        phone.tap(phone.visibleText(accept ? "BtnAccept"_text : "BtnReject"_text));
        phone.advance(3000);
        EXPECT_EQ(dialogs(), "");
        EXPECT_EQ(positions(), 1u);
        EXPECT_EQ(orders(), 0u);
    }
}

TEST_F(DealerOnPhone, TellsThatAnOfferHasExpired) {
    phone.broker.dealer().intervene({Answer::Kind::requote, 2000ms});
    buy();
    phone.advance(2500);
    EXPECT_EQ(dialogs(), offered);
    // An offer that is open at 2.5 s must have run out by 16.5 s, without a tap by the trader.
    phone.advance(14000);
    EXPECT_EQ(dialogs(), expired);
    EXPECT_EQ(positions(), 0u);
    EXPECT_EQ(orders(), 0u);
}

// Each of the two orders alone is fine.
TEST_F(DealerOnPhone, ReportsAnOrderThatWasNotExecuted) {
    // Both orders are held for 3 s. Two of 7000 need more margin than the account has, so one is
    // filled and the other comes to nothing.
    phone.broker.dealer().intervene({Answer::Kind::fill, 3000ms}, 2);
    buy(2, 7000);
    EXPECT_EQ(dialogs(), waiting);
    phone.advance(10000);
    EXPECT_EQ(positions(), 1u);
    EXPECT_EQ(orders(), 0u);
    EXPECT_TRUE(phone.findText(cameToNothing));
    // The message about the failed order comes first, and the count of opened positions waits
    // until it is dismissed.
    EXPECT_FALSE(phone.findText("Positions opened: 1")) << "one after the other";
    tapText("BtnOk"_text);
    EXPECT_TRUE(phone.findText("Positions opened: 1"));
}

// The order's row is deleted while it is still "In Process".
TEST_F(DealerOnPhone, NeverCallsAFilledOrderRefused) {
    enum Sequence { positionFirst, deletionFirst };
    auto& book = phone.broker.book();
    for (const auto kind : {Answer::Kind::fill, Answer::Kind::requote}) {
        for (const auto sequence : {positionFirst, deletionFirst}) {
            // The 60 s keep the dealer from filling the order himself, so that the test can do it
            // in the sequence it wants. A requote comes at once, to have the offer open when that
            // happens.
            phone.broker.dealer().intervene({kind, kind == Answer::Kind::fill ? 60000ms : 0ms});
            buy();
            // A copy, because the order may be erased from the book before it is filled from this.
            const auto held = book.orders().front();
            if (sequence == deletionFirst) book.eraseOrder(held.id);
            ASSERT_TRUE(book.fill(held, held.rate).ok());
            book.eraseOrder(held.id);
            phone.advance(20000);
            ASSERT_EQ(dialogs(), "") << sequence;
        }
    }
}

TEST_F(DealerOnPhone, NeverCallsAFilledClosingOrderRefused) {
    buy();
    auto& book = phone.broker.book();
    phone.broker.dealer().intervene({Answer::Kind::fill, 60000ms});
    const auto trade = book.trades().front();
    session().sendCommand(commands().closeTrade({.tradeId = trade.id,
                                                 .rate = 0,
                                                 .amount = trade.amount,
                                                 .execution = model::ExecutionType::ATBEST,
                                                 .timeInForce = model::TimeInForceType::GTC}));
    phone.advance(1000);
    const auto held = book.orders().front();
    ASSERT_TRUE(book.fill(held, held.rate).ok());
    book.eraseOrder(held.id);
    phone.advance(8000);
    EXPECT_TRUE(phone->popups().popups().empty());
}

TEST_F(DealerOnPhone, NeverCallsAnAcceptedOfferExpired) {
    phone.broker.dealer().intervene({Answer::Kind::requote, 0ms});
    buy();
    // The first answer after this is lost and the next one comes 3 s late. The clock then runs
    // past the lifetime of the offer, which must not be called expired once it has been accepted.
    phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
    phone.broker.faults().next(broker::Faults::Kind::late, 1, 3000ms);
    tapText("BtnAccept"_text);
    phone.advance(20000);
    EXPECT_EQ(positions(), 1u);
    EXPECT_EQ(dialogs(), "") << "a second answer could only be told that the offer is gone";
}

TEST_F(DealerOnPhone, ReportsAnAcceptedOfferThatIsDeletedWithoutATrade) {
    auto& book = phone.broker.book();
    // With 4 s the deletion is known before the acceptance has been answered. The same single
    // message is expected with either delay.
    for (const auto answerDelay : {0ms, 4000ms}) {
        phone.broker.dealer().intervene({Answer::Kind::requote, 0ms});
        buy();
        const auto id = book.orders().front().id;
        const auto reportOnlyDeletions = book.subscribe(broker::bookChanged,
                                                        [](broker::BookEvent& event) {
                                                            // Changes other than deletions are stopped here, so
                                                            // the client hears that the order has gone but not
                                                            // of a trade.
                                                            if (event.change != broker::BookChange::remove)
                                                                event.stopAtOnce();
                                                        },
                                                        {.priority = 1});
        // The delay is set at the moment a command is sent, so that it falls on the answer to that
        // command and not on some other request before it.
        const auto delayAnswer = session().subscribe(net::commandSent, [&](auto&) {
            phone.broker.faults().next(broker::Faults::Kind::late, 1, answerDelay);
        });
        tapText("BtnAccept"_text);
        phone.advance(8000);
        ASSERT_EQ(positions(), 0u);
        EXPECT_EQ(dialogs(), "");
        ASSERT_TRUE(
            sees("Order " + id +
                 " is no longer with the dealer. Look at your positions to see whether it was carried out."))
            << answerDelay.count();
        tapText("BtnOk"_text);
        EXPECT_FALSE(sees("BtnOk"_text));
    }
}

// His answer may overtake that to the order.
TEST_F(DealerOnPhone, MayAnswerAtOnce) {
    constexpr struct {
        Answer::Kind kind;
        const char* told;
        // The total so far: the first case opens a position, and the count stays at 1 for the
        // others.
        std::size_t positions;
    } cases[] = {
        {Answer::Kind::fill, "", 1}, {Answer::Kind::reject, refused, 1}, {Answer::Kind::requote, offered, 1}};
    for (const auto& each : cases) {
        phone.broker.dealer().intervene({each.kind, 0ms});
        buy();
        phone.advance(1000);
        EXPECT_EQ(dialogs(), each.told);
        EXPECT_EQ(positions(), each.positions);
        if (sees("BtnOk"_text)) tapText("BtnOk"_text);
    }
}

TEST_F(DealerOnPhone, OffersOneRateAfterTheOther) {
    phone.broker.dealer().intervene({Answer::Kind::requote, 2000ms}, 2);
    buy(2);
    phone.advance(2500);
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(dialogs(), offered);
        phone.tap(phone.visibleText("BtnAccept"_text));
        phone.advance(2000);
    }
    EXPECT_EQ(dialogs(), "");
    EXPECT_EQ(positions(), 2u);
    EXPECT_EQ(shown({"Positions opened: 2"}), "Positions opened: 2");
}

// Between the order and the dealer's answer the session is lost and taken up again.
TEST_F(DealerOnPhone, FindsItsOrdersAgainAfterALostSession) {
    phone.broker.dealer().intervene({Answer::Kind::requote, 30000ms});
    buy();
    EXPECT_EQ(dialogs(), waiting);
    phone.broker.quil().endSessions("ORA-20176: Please log in again");
    // 28 s after the session was lost the dealer's 30 s are not over, so the client must still
    // show that it waits; 4 s later they are.
    phone.advance(28000);
    EXPECT_EQ(dialogs(), waiting);
    phone.advance(4000);
    EXPECT_EQ(dialogs(), offered);
    phone.tap(phone.visibleText("BtnAccept"_text));
    phone.advance(3000);
    EXPECT_EQ(dialogs(), "");
    EXPECT_EQ(positions(), 1u);
}

// The positions show it, although nobody has seen the order execute.
TEST_F(DealerOnPhone, FindsOutWhatHappenedDuringAReconnect) {
    for (const auto kind : {Answer::Kind::fill, Answer::Kind::reject}) {
        // The dealer answers after 1.2 s, while the client is logging in again. The fill gives a
        // position and the later refusal adds none, so the count is 1 both times.
        phone.broker.dealer().intervene({kind, 1200ms});
        buy();
        phone.broker.quil().endSessions("ORA-20176: Please log in again");
        phone.advance(20000);
        EXPECT_EQ(dialogs(), kind == Answer::Kind::fill ? "" : refused);
        EXPECT_EQ(positions(), 1u);
    }
}

TEST_F(DealerOnPhone, KeepsNobodyFromLoggingOut) {
    for (const auto kind : {Answer::Kind::fill, Answer::Kind::requote}) {
        phone.broker.dealer().intervene({kind, kind == Answer::Kind::fill ? 60000ms : 0ms});
        buy();
        phone.advance(1000);
        EXPECT_NE(dialogs(), "");
        TradingApplication::instance().logout();
        phone.advance(3000);
        EXPECT_TRUE(
            phone.findText("Your order for EUR/USD is still with the dealer. You will be told the result after "
                           "your next login."));
        tapText("BtnOk"_text);
        EXPECT_EQ(dialogs(), "");
        EXPECT_FALSE(DealerInterventionProcessor::current());
        phone.logIn();
        phone.advance(3000);
    }
}

// Whatever the dealer says and the trader presses, on a bad line.
TEST_F(DealerOnPhone, LeavesTheBookAndTheTablesEqual) {
    phone.showTab("TabClosedPositions"_text);
    phone.tap(phone.visibleText("TabClosedPositions"_text));  // a second tap lands on this empty list
    phone.settle();
    phone.broker.market().setMoving(true);
    // A fixed seed repeats the same choices. The standard fixes the output of mt19937 but not that
    // of its distributions, so the plain remainder in pick gives the same numbers with each
    // library.
    std::mt19937 random(5);
    const auto pick = [&random](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    int pressed = 0;
    for (int round = 0; round < 12; ++round) {
        const int count = 1 + pick(3);
        for (int i = 0; i < count; ++i) {
            constexpr Answer::Kind kinds[] = {Answer::Kind::fill, Answer::Kind::requote, Answer::Kind::reject};
            phone.broker.dealer().intervene({kinds[pick(3)], std::chrono::milliseconds(pick(5000))});
        }
        buy(count);
        if (pick(6) == 0) phone.broker.quil().endSessions("ORA-20176: Please log in again");
        if (pick(6) == 0) phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
        for (int step = 0; step < 12; ++step) {
            phone.advance(pick(1500));
            ASSERT_FALSE(phone.findText(cameToNothing)) << round << ": there is margin enough";
            const std::string buttons[] = {"BtnAccept"_text, "BtnReject"_text, "BtnTakeOrderBack"_text,
                                           "BtnOk"_text};
            auto* button = phone.findText(buttons[pick(4)]);
            if (!button || !button->stage()) continue;
            // Taken before the first tap, which may remove the button. The second tap then lands
            // on whatever has come to that place.
            const auto centre = button->localToGlobal(button->paintedBounds().center());
            phone.tap(centre);
            if (pick(2) == 0) phone.tap(centre);
            ++pressed;
        }
        // Longer than the dealer's delays, an offer's lifetime and a new login, so that the round
        // comes to rest before tables and book are compared.
        phone.advance(40000);
        for (int i = 0; i < 10 && phone.findText("BtnOk"_text); ++i) {
            phone.tap(phone.visibleText("BtnOk"_text));
            phone.settle();
        }
        ASSERT_EQ(dialogs(), "") << round;
        ASSERT_EQ(positions(), phone.broker.book().trades().size()) << round;
        ASSERT_EQ(orders(), phone.broker.book().orders().size()) << round;
    }
    // Of at most 144 steps more than 15 must have found a button to press; otherwise the run would
    // pass without having tried much.
    EXPECT_GT(pressed, 15);
}

}  // namespace
}  // namespace mobile
