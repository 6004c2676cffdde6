// What the trader reads about each order that he submits: exactly one true message or visible result, whatever
// becomes of it, in every protocol family and layout.
#include <gmock/gmock.h>

#include "mobile/TraderWithMessages.h"
#include "mobile/shell/IInvokeProcessor.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/TradingPages.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using Fault = broker::Faults::Kind;
using std::chrono_literals::operator""ms;

// Submits orders from the pages for opening and closing, lets the dealer, the server or the line
// interfere, and compares the messages and the number of trades with what is expected.
// messagesDuring advances the clock and returns the texts that came up, joined by a bar, so a
// surplus, missing or repeated message fails the comparison. Dealer answers and faults must be set
// before the tap or command that they are meant for. Rounds within a test share one broker, so the
// trades that one leaves are the start of the next.
class Outcomes : public TraderWithMessages {
protected:
    // On this connection an offer has no button to accept it. Tests that need one decline instead,
    // skip the round or return at once.
    static bool canAccept() { return GetParam().connection != std::string_view("Practice vorn"); }
    // Only there an accepted order is confirmed with buttons that lead to its list.
    static bool isConfirmed() { return GetParam().isQuil() && !GetParam().onTablet; }
    std::size_t trades() { return broker.book().trades().size(); }

    // A closing takes the first row of the positions table, so a position must have been loaded
    // there before the call.
    void openOrder(bool closing) {
        if (closing)
            TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
        else
            TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
    }
};

struct Case {
    const char* name;
    Answer answer;
    std::string button;  // that the trader presses in the dealer's dialog
    bool isFilled;
    const char* told;
    int lateness = 0;  // of the answer to that button
};

constexpr const char* refused =
    "Your order for EUR/USD is no longer with the dealer, and no trade has been reported. It was probably refused. "
    "Check your positions before you send it again.";
constexpr const char* expired = "The offer has expired. Your order was not carried out.";
constexpr const char* takenBack = "Your order for EUR/USD has been taken back.";
constexpr const char* tooLate = "Your order for EUR/USD had already been carried out.";

TEST_P(Outcomes, OfOrdersThatTheDealerHolds) {
    using enum Answer::Kind;
    const Case cases[] = {
        {"he fills it", {fill, 3000ms}, "", true, ""},
        {"he fills it at once", {fill, 0ms}, "", true, ""},
        {"he refuses it", {reject, 3000ms}, "", false, refused},
        {"he refuses it at once", {reject, 0ms}, "", false, refused},
        {"he requotes, and the trader accepts", {requote, 1500ms}, "BtnAccept"_text, canAccept(), ""},
        {"he requotes, and the trader declines", {requote, 1500ms}, "BtnReject"_text, false, ""},
        {"he requotes, and the trader waits", {requote, 1500ms}, "", false, expired},
        {"the trader takes it back", {fill, 60'000ms}, "BtnTakeOrderBack"_text, false, takenBack},
        {"the trader takes it back too late", {fill, 2500ms}, "BtnTakeOrderBack"_text, true, tooLate, 1500},
    };
    for (const bool closing : {false, true}) {
        for (const auto& each : cases) {
            SCOPED_TRACE(std::string(closing ? "closing: " : "opening: ") + each.name);
            // A closing needs a position, and with one in the book the expected count below can't
            // drop under zero.
            if (trades() == 0) {
                ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000));
                advance(3000);
            }
            const auto before = trades();
            openOrder(closing);
            broker.dealer().intervene(each.answer);
            tapControl("FXOKButton");
            // The late take-back has to start while the order is held: pressed at about 1.8 s and
            // delayed by 1.5 s, it takes effect at 3.3 s, after the fill at 2.5 s. The other cases
            // wait 4.5 s, by which time the refusals, the offers and the fills after 3 s have
            // come.
            std::string told = messagesDuring(each.lateness > 0 ? 1800 : 4500);
            std::string button = each.button;
            // The missing button is checked, and the offer is declined in its place; isFilled of
            // that case is false here as well.
            if (button == "BtnAccept"_text && !canAccept()) {
                EXPECT_FALSE(sees("BtnAccept"_text));
                button = "BtnReject"_text;
            }
            if (!button.empty()) {
                ASSERT_TRUE(sees(button)) << told;
                if (each.lateness > 0)
                    broker.faults().next(Fault::late, 1, std::chrono::milliseconds(each.lateness));
                if (each.lateness == 0) advance(600);  // its dialog may have appeared just now
                tapText(button);
            }
            // Long enough for an unanswered offer to expire.
            told += messagesDuring(16'000);
            std::string expected = each.told;
            if (each.isFilled && isConfirmed() && expected.empty()) expected = "confirmed";
            EXPECT_EQ(told, expected);
            // The bools count as 0 or 1: a filled opening adds one trade, a filled closing takes
            // one away, and the rest change nothing. From one trade that gives 2, 0 or 1.
            EXPECT_EQ(trades(), before + (each.isFilled && !closing) - (each.isFilled && closing));
            EXPECT_EQ(session().dataModel().openPositions()->rowCount(), trades());
            EXPECT_TRUE((*this)->popups().popups().empty()) << testing::PrintToString(everything());
            EXPECT_TRUE(broker.book().orders().empty());
        }
    }
}

TEST_P(Outcomes, OfOrdersWhosePageWasLeft) {
    const std::string sent = "This has already been sent and can't be stopped here. You will be told the result.";
    constexpr const char* accepted = "About what you sent from an earlier page:\nThe server has accepted it.";
    const struct {
        const char* name;
        bool closesOutdated;  // a position that is closed elsewhere before the request arrives
        std::optional<Answer> answer;
        std::string told;
    } cases[] = {
        {"accepted", false, {}, accepted},
        {"refused by the server",
         true,
         {},
         sent + " | About what you sent from an earlier page:\nThis position has been closed."},
        {"filled by the dealer", false, Answer{Answer::Kind::fill, 3000ms}, accepted},
        {"refused by the dealer", false, Answer{Answer::Kind::reject, 3000ms}, sent + " | " + refused},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        openOrder(each.closesOutdated);
        if (each.answer) broker.dealer().intervene(*each.answer);
        // The request is on its way for 1.5 s. After 100 ms the page is cancelled, and where the
        // case says so the position is closed by another hand just before, so the server meets a
        // position that has gone.
        broker.faults().next(Fault::late, 1, 1500ms);
        tapControl("FXOKButton");
        advance(100);  // it leaves
        if (each.closesOutdated) (void)broker.book().closeTrade(broker.book().trades().front().id, 1000);
        tapControl("FXCancelButton");
        EXPECT_EQ(messagesDuring(10'000), each.told);
    }
}

// While the dealer has the closing, another hand closes a part of the position. 7K of it stay open.
TEST_P(Outcomes, OfAClosingThatNoLongerFits) {
    for (const bool isRequoted : {false, true}) {
        if (isRequoted && !canAccept()) continue;
        SCOPED_TRACE(isRequoted);
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 12'000));
        advance(3000);
        openOrder(true);
        broker.dealer().intervene({isRequoted ? Answer::Kind::requote : Answer::Kind::fill, 5000ms});
        tapControl("FXOKButton");
        advance(2000);
        // The closing asks for 12K. With 5K gone the dealer's fill brings no trade and the client
        // can only report the order as probably refused, while an accepted offer gets the server's
        // own refusal of the amount.
        ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().back().id, 5000));
        if (isRequoted) {
            advance(5000);
            tapText("BtnAccept"_text);
        }
        EXPECT_EQ(messagesDuring(12'000), isRequoted ? "The trade can't be closed by this amount." : refused);
        ASSERT_EQ(trades(), 1u);
        ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().back().id, 7000));
        advance(8000);
    }
}

TEST_P(Outcomes, OfAnOfferThatANewerOneReplacesUnderTheFinger) {
    if (!canAccept()) return;
    openOrder(false);
    broker.dealer().intervene({Answer::Kind::requote, 0ms});
    tapControl("FXOKButton");
    advance(3500);
    // The finger stays down while the order is put back under the same id with a rate 0.01 higher.
    // Letting go must not accept a rate that was not there when the trader pressed; a fresh tap on
    // the new offer does accept.
    press(visibleText("BtnAccept"_text).localToGlobal({5, 5}));
    auto newer = broker.book().orders().back();
    newer.rate += 0.01;
    broker.book().putOrder(newer);
    advance(3500);
    release();
    advance(1000);
    EXPECT_EQ(trades(), 0u);
    tapText("BtnAccept"_text);
    advance(1000);
    EXPECT_EQ(trades(), 1u);
}

// Such an account nets its positions, so the order could also have closed one.
TEST_P(Outcomes, OfAnOrderWithoutMargin) {
    if (!canAccept()) return;
    logOut();
    logIn("fifo");
    advance(5000);
    openOrder(false);
    typeNumber("amountCombo", "1000K");
    broker.dealer().intervene({Answer::Kind::requote, 1000ms});
    tapControl("FXOKButton");
    advance(4000);
    // Uses up the margin while the offer is open, since the order had to be taken first. Symbol 2
    // is not that of the order, so these trades don't net with it. The loop ends when the broker
    // refuses the next 500K.
    while (broker.book().openTrade("1000501", 2, true, 500'000)) {
    }
    const auto before = trades();
    tapText("BtnAccept"_text);
    EXPECT_EQ(messagesDuring(12'000), "The account has not enough margin for this trade.");
    EXPECT_EQ(trades(), before);
}

TEST_P(Outcomes, OfAClosingWhileAnotherPositionIsClosed) {
    using enum Answer::Kind;
    const struct {
        Answer answer;
        std::string button;
        const char* told;
    } cases[] = {{{reject, 4000ms}, "", refused},
                 {{requote, 3000ms}, "", expired},
                 {{requote, 3000ms}, "BtnReject"_text, ""}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.told);
        while (trades() < 2) ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000));
        advance(5000);
        openOrder(true);
        // The same row that openOrder has just taken for closing. Its id is kept to know which
        // trade must stay.
        const auto closing = session().dataModel().openPositions()->getRow(0)->getString("tradeId");
        broker.dealer().intervene(each.answer);
        tapControl("FXOKButton");
        // The other position goes before the refusal, due at 4 s, but after the offer, due at 3 s,
        // has opened.
        advance(each.answer.kind == reject ? 1500 : 4000);
        // Loops over a copy, because closeTrade changes the book's list.
        for (const auto& trade : std::vector(broker.book().trades()))
            if (trade.id != closing) ASSERT_TRUE(broker.book().closeTrade(trade.id, 1000));
        advance(1000);
        if (!each.button.empty()) tapText(each.button);
        // The trade that disappeared was closed by somebody else and must not pass for the outcome
        // of this order.
        EXPECT_EQ(messagesDuring(20'000), each.told);
        EXPECT_EQ(trades(), 1u);
    }
}

// Two positions, of which somebody else closes one. The other is still open.
TEST_P(Outcomes, OfANetClosingThatTheDealerRefuses) {
    logOut();
    logIn("fifo");
    advance(5000);
    for (int i = 0; i < 2; ++i) ASSERT_TRUE(broker.book().openTrade("1000501", 1, true, 1000));
    advance(8000);
    if (!GetParam().onTablet) showTab("TabSummary"_text);
    tapText("TabSummary"_text);
    if (!GetParam().onTablet) tapText("EUR/USD");
    tapControl("closeAllCmd");
    broker.dealer().intervene({Answer::Kind::reject, 4000ms});
    tapControl("FXOKButton");
    advance(1500);
    // The net closing is for both positions. One goes at 1.5 s, before the refusal at 4 s, and
    // that must not be read as the order having been carried out.
    ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().front().id, 1000));
    EXPECT_THAT(messagesDuring(12'000), testing::HasSubstr("is no longer with the dealer."));
    EXPECT_EQ(trades(), 1u);
}

TEST_P(Outcomes, OfOrdersThatTheDealerHoldsWhenTheSessionEnds) {
    using enum Answer::Kind;
    constexpr const char* stillHeld =
        "Your order for EUR/USD is still with the dealer. You will be told the result after your next login.";
    constexpr const char* carriedOut = "Your order for EUR/USD has been carried out.";
    // The order of the cases matters: the first leaves a position, and the second closes it.
    const struct {
        bool closing;
        Answer answer;
        const char* told;
    } cases[] = {{false, {fill, 5000ms}, carriedOut},
                 {true, {fill, 5000ms}, carriedOut},
                 {false, {reject, 5000ms}, refused},
                 {false, {requote, 25'000ms}, ""}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.told);
        openOrder(each.closing);
        broker.dealer().intervene(each.answer);
        tapControl("FXOKButton");
        advance(2000);
        // The session ends at 2 s, before the dealer has answered. Ten seconds later the fills and
        // the refusal have happened without the client, so the next login tells them. The requote,
        // due at 25 s, has not come by then: the order can still be taken back at about 19 s, and
        // 10 s later the offer is there.
        broker.endSessions("ORA-20175: Good night");
        EXPECT_THAT(messagesDuring(10'000), testing::HasSubstr(stillHeld));
        logIn();
        EXPECT_EQ(messagesDuring(7000), each.told);
        if (each.answer.kind != requote) continue;
        EXPECT_TRUE(sees("BtnTakeOrderBack"_text));
        advance(10'000);
        EXPECT_TRUE(sees("BtnReject"_text));
    }
}

TEST_P(Outcomes, OfOrdersThatWereSentTogetherAreAllTold) {
    using enum Answer::Kind;
    // A position on each side makes closeAllCmd send two orders. The dealer refuses the first
    // after 1 s and would fill the second after 60 s.
    for (const bool buy : {true, false}) ASSERT_TRUE(broker.book().openTrade("1000101", 1, buy, 1000));
    advance(3000);
    broker.dealer().intervene({reject, 1000ms});
    broker.dealer().intervene({fill, 60'000ms});
    if (!GetParam().onTablet) showTab("TabSummary"_text);
    tapText("TabSummary"_text);
    if (!GetParam().onTablet) tapText("EUR/USD");
    tapControl("closeAllCmd");
    tapControl("FXOKButton");
    advance(1000);
    // Waits at most 5 s until the refused order has left the table, so that the button below
    // belongs to the order still held.
    for (int i = 0; i < 50 && session().dataModel().orders()->rowCount() > 1; ++i) advance(100);
    tapText("BtnTakeOrderBack"_text);
    advance(6000);  // he has not read the first message when the second one comes
    EXPECT_EQ(messagesDuring(5000), std::string(refused) + " | " + takenBack);
}

// The trader has accepted the first of two offers. What that has closed is not the work of the second.
TEST_P(Outcomes, OfTheSecondOfTwoOffers) {
    if (!canAccept()) return;
    for (const bool answers : {true, false}) {
        SCOPED_TRACE(answers);
        for (const bool buy : {true, false}) ASSERT_TRUE(broker.book().openTrade("1000101", 1, buy, 1000));
        advance(8000);
        if (!GetParam().onTablet) showTab("TabSummary"_text);
        tapText("TabSummary"_text);
        if (!GetParam().onTablet) tapText("EUR/USD");
        tapControl("closeAllCmd");
        broker.dealer().intervene({Answer::Kind::requote, 1000ms}, 2);
        tapControl("FXOKButton");
        advance(4000);
        tapText("BtnAccept"_text);
        advance(4000);
        EXPECT_TRUE(sees("BtnReject"_text));
        EXPECT_FALSE(sees("TitleOrderConfirmation"_text)) << "it would cover the second offer";
        if (answers) tapText("BtnReject"_text);
        // The acceptance is confirmed where that is usual, but after the second offer has left the
        // screen. An unanswered offer adds its expiry.
        std::string told = isConfirmed() ? "confirmed" : "";
        if (!answers) told += (told.empty() ? "" : " | ") + std::string(expired);
        EXPECT_EQ(messagesDuring(20'000), told);
        // One position was closed by the accepted offer. The other is closed here, so that the
        // next round starts with its own two.
        ASSERT_EQ(trades(), 1u);
        ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().front().id, 1000));
    }
}

// Another command is unanswered, and the dealer refuses another order.
TEST_P(Outcomes, DoNotHideAnOffer) {
    using enum Answer::Kind;
    const auto drop = [this](Fault fault) { broker.faults().next(fault, 1, 8000ms); };
    broker.dealer().intervene({requote, 4000ms});
    broker.dealer().intervene({reject, 7000ms});
    session().sendCommand(marketBuy());
    advance(1000);
    session().sendCommand(marketBuy());
    advance(1000);
    // Subscribed after both market orders, so the delay of 8 s does not fall on them but on the
    // entry order and what follows it.
    const auto sent = session().subscribe(net::commandSent, [&](auto&) { drop(Fault::late); });
    session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
    // The first order went out at 0 s and the second at 1 s. The offer comes at 4 s and is seen at
    // 6.5 s; the refusal is due at 8 s and at 10.5 s must still be waiting behind the offer.
    advance(4500);
    EXPECT_TRUE(sees("BtnReject"_text));
    advance(4000);
    EXPECT_FALSE(sees(refused)) << "it would cover the offer";
    tapText("BtnReject"_text);
    EXPECT_EQ(messagesDuring(5000), refused);
}

TEST_P(Outcomes, StayVisibleUnderALaunchLink) {
    broker.dealer().intervene({Answer::Kind::fill, 20'000ms});
    openOrder(false);
    tapControl("FXOKButton");
    advance(2000);
    ASSERT_TRUE(sees("BtnTakeOrderBack"_text));
    std::string connection = GetParam().connection;
    // A blank can't stand in a link, so the one in a name such as Practice vorn is written as %20.
    if (const auto blank = connection.find(' '); blank != connection.npos) connection.replace(blank, 1, "%20");
    TradingApplication::instance().invokeProcessor().invoke(
        "trading://start?action=selectSymbol&user=trader&symbol=USDJPY&connection=" + connection);
    advance(2000);
    EXPECT_TRUE(sees("BtnTakeOrderBack"_text));
    tapText("BtnTakeOrderBack"_text);
    EXPECT_EQ(messagesDuring(5000), takenBack);
}

// The page of the position is under that of the closing.
TEST_P(Outcomes, OfAClosingWithoutAnAnswerAreToldOnce) {
    // The sequence of the values is used: event >= reconnect means the two in which the session
    // ends.
    enum Event { lostAnswer, lostAnswerReadLater, reconnect, reconnectUnderTheDealer };
    for (const auto event : {lostAnswer, lostAnswerReadLater, reconnect, reconnectUnderTheDealer}) {
        SCOPED_TRACE(event);
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000));
        advance(3000);
        if (!GetParam().onTablet) showTab("TabPositions"_text);
        tapText("TabPositions"_text);
        if (!GetParam().onTablet) tapText("EUR/USD");
        tapControl("closeCmd");
        if (event == reconnectUnderTheDealer) broker.dealer().intervene({Answer::Kind::fill, 1200ms});
        // Set when the command is sent, so that the answer to the closing itself is lost. The
        // exchange clears isFirst on the first command, and later ones, such as those of a new
        // login, get their answers.
        const auto sent = session().subscribe(net::commandSent, [&, isFirst = true](auto&) mutable {
            if (std::exchange(isFirst, false) && event != reconnectUnderTheDealer)
                broker.faults().next(Fault::lostAnswer);
        });
        tapControl("FXOKButton");
        advance(event == reconnectUnderTheDealer ? 1000 : 100);  // it leaves
        if (event >= reconnect) broker.endSessions("ORA-20176: Please log in again");
        // Sessions and lines are both ended, since the quil family depends on its session and the
        // others on their line.
        if (event >= reconnect) broker.dropLines();
        if (event == lostAnswerReadLater) advance(40'000);
        const auto told = messagesDuring(45'000);
        if (event == reconnectUnderTheDealer)  // perhaps the client has seen the order again
            EXPECT_THAT(told, testing::AnyOf("This position has been closed.", "confirmed", ""));
        else
            EXPECT_EQ(told, "This position has been closed.");
        EXPECT_EQ(trades(), 0u);
    }
}

// No single position explains why these pages close.
TEST_P(Outcomes, OfClosingAllWithoutAnAnswerAreToldOnce) {
    logOut();
    logIn("fifo");
    for (const auto& [tab, command] :
         {std::pair("TabSummary"_text, "closeAllCmd"), std::pair("TabPositions"_text, "closeByOpenCmd")}) {
        SCOPED_TRACE(command);
        ASSERT_TRUE(broker.book().openTrade("1000501", 1, true, 1000));
        advance(8000);
        if (!GetParam().onTablet) showTab(tab);
        tapText(tab);
        if (!GetParam().onTablet) tapText("EUR/USD");
        tapControl(command);
        broker.faults().next(Fault::lostAnswer);
        tapControl("FXOKButton");
        advance(20'000);
        // The closing has worked although its answer was lost, so there is nothing left to close,
        // and that is what the trader is told.
        EXPECT_EQ(messagesDuring(10'000), "MsgCloseByOpenZeroAmount"_text);
        EXPECT_EQ(trades(), 0u);
    }
}

// A new login also sends commands, but the trader has sent only one.
TEST_P(Outcomes, OfAnOrderThatIsFilledDuringAReconnect) {
    broker.dealer().intervene({Answer::Kind::fill, 3000ms});
    openOrder(false);
    tapControl("FXOKButton");
    // The session ends at 1.5 s and the dealer fills at 3 s, so the client has to find out the
    // result after its new login.
    advance(1500);
    broker.endSessions("ORA-20176: Please log in again");
    broker.dropLines();
    EXPECT_EQ(messagesDuring(20'000), isConfirmed() ? "confirmed" : "");
    EXPECT_EQ(trades(), 1u);
}

INSTANTIATE_TEST_SUITE_P(Everywhere, Outcomes, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
