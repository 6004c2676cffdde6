// Trading pages that stay open while somebody else acts on the same account, or the market does. What is sent
// changes only what the trader has changed, and leaves the rest as the broker has it by then.
#include "mobile/trading/SecondHand.h"

#include "net/session/ITradingSession.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {
namespace {

using broker::Closing;
using broker::Order;
using testing::EndsWith, testing::HasSubstr, testing::Not;

// Opens trading pages, lets the book or the session change under them, and compares the messages,
// the open page and the book afterwards. Simple tables go through check(), which runs prepare,
// then edit, then meanwhile, although the struct lists meanwhile before edit; it then submits. The
// races subscribe to commandSent, so that the change falls between sending a command and its
// arrival. Rounds share one login and one book, so they end with leavePages and clearBook, and a
// change of login takes logOut, logIn and five seconds.
TEST_P(SecondHand, ChangesAnEntryOrder) {
    begin("trader");
    const auto openPage = [this] {
        entry(1.05, 20);
        open("TabOrders"_text, "changeCmd");
    };
    // Builds the other party's change. The id is looked up when the returned lambda runs, since
    // the order does not exist yet when the table of cases is built.
    const auto change = [this](double rate, int amount, int trailing) {
        return [=, this] {
            const auto id = broker.book().orders().back().id;
            ASSERT_TRUE(broker.waiting().change(id, {rate, {}, amount, trailing}).ok());
        };
    };
    // In the last row the other sets 1.06, 4K and trailing 30 while the trader has typed 7K.
    // Submit changes the amount and keeps the rest, which gives 7K at 1.06000 trailing 30. With
    // nothing edited, the other's order stays as it is.
    check({
        {"nothing edited", openPage, change(1.06, 4000, 0), {}, {}, "entry 4K at 1.06000"},
        {"rate edited",
         openPage,
         change(1.06, 4000, 0),
         [this] { typeNumber("rateEdit", "1.04"); },
         {},
         "entry 4K at 1.04000"},
        {"amount edited",
         openPage,
         change(1.06, 4000, 30),
         [this] { typeNumber("amountCombo", "7K"); },
         {},
         "entry 7K at 1.06000 trailing 30"},
    });
}

TEST_P(SecondHand, MovesAndDeletesTheStopOfAPosition) {
    begin("trader");
    const auto openStop = [this] {
        position();
        protect(Order::Kind::stop, 1.09, 20);
        open("TabPositions"_text, "stopCmd");
    };
    const auto openNew = [this] {
        position();
        open("TabPositions"_text, "stopCmd");
    };
    // The stop starts at 1.09 with the market at 1.1. The rise to 1.12 keeps the distance of 0.01
    // and moves it to 1.11, and submitting the untouched page must not put it back to 1.09.
    const auto rise = [this] { market(1.12); };
    // The position is a trade and not an order, so the last order in the book is the stop that
    // protect() has added.
    const auto erase = [this] { broker.book().eraseOrder(std::string(broker.book().orders().back().id)); };
    const auto type = [this] { typeNumber("rateEdit", "1.08"); };
    // A typed rate wins over the other's, but the trailing step stays as the broker has it: 1.08
    // with 30. After a deletion Submit must not bring the stop back, not even with a typed rate.
    check({
        {"nothing edited, it trails", openStop, rise, {}, {}, "Buy 10K; stop 1.11000 trailing 20"},
        {"rate edited, another step",
         openStop,
         [this] { protect(Order::Kind::stop, 1.07, 30); },
         type,
         {},
         "Buy 10K; stop 1.08000 trailing 30"},
        {"deleted", openStop, erase, {}, "stop", "Buy 10K"},
        {"deleted while another rate was typed", openStop, erase, type, "stop", "Buy 10K"},
        {"set by the other",
         openNew,
         [this] { protect(Order::Kind::stop, 1.07, 30); },
         {},
         {},
         "Buy 10K; stop 1.07000 trailing 30"},
        {"set by both",
         openNew,
         [this] { protect(Order::Kind::stop, 1.07, 30); },
         type,
         {},
         "Buy 10K; stop 1.08000 trailing 30"},
    });
}

TEST_P(SecondHand, MovesTheLimitOfAnEntryOrder) {
    begin("trader");
    // entry() has to come before protect(): the limit is then the last order, and the deletion
    // below relies on that to hit the limit and not the entry order.
    const auto openLimit = [this] {
        entry();
        protect(Order::Kind::limit, 1.08);
        open("TabOrders"_text, "limitCmd");
    };
    const auto move = [this] { protect(Order::Kind::limit, 1.09); };
    check({
        {"nothing edited", openLimit, move, {}, {}, "entry 10K at 1.05000; limit 1.09000"},
        {"rate edited",
         openLimit,
         move,
         [this] { typeNumber("rateEdit", "1.07"); },
         {},
         "entry 10K at 1.05000; limit 1.07000"},
        {"deleted",
         openLimit,
         [this] { broker.book().eraseOrder(std::string(broker.book().orders().back().id)); },
         {},
         "limit",
         "entry 10K at 1.05000"},
    });
}

TEST_P(SecondHand, ClosesThePositionOfAnOpenStopPage) {
    begin("trader");
    position();
    protect(Order::Kind::stop, 1.09);
    open("TabPositions"_text, "stopCmd");
    // Closes the whole 10K, so the position and its stop vanish together. A single message has to
    // cover both.
    ASSERT_TRUE(broker.book().closeTrade(trade().id, 10'000).ok());
    advance(8000);
    EXPECT_THAT(screen(), HasSubstr("MsgTradeClosed"_text));
    tapText("BtnOk"_text);
    // Gives a second message time to appear before the check that there is none.
    advance(1000);
    EXPECT_FALSE(sees("BtnOk"_text)) << "one message: " << screen();
    EXPECT_FALSE(find<ui::FXButton>("FXOKButton"));
}

TEST_P(SecondHand, IsReportedOnlyOnceForARemovedStop) {
    const auto openNetStop = [this] {
        position();
        netStop(1.09);
        open("TabSummary"_text, "netStop");
    };
    const auto openStop = [this] {
        position();
        protect(Order::Kind::stop, 1.09);
        open("TabPositions"_text, "stopCmd");
    };
    begin("trader");
    // The net stop is set under the fifo login, hence the change of login in the second round.
    for (const bool isNet : {false, true}) {
        if (isNet) {
            logOut();
            logIn("fifo");
            advance(5000);
        }
        SCOPED_TRACE(isNet ? "net stop" : "stop");
        isNet ? openNetStop() : openStop();
        broker.book().eraseOrder(std::string(broker.book().orders().back().id));
        EXPECT_THAT(messagesDuring(8000), HasSubstr("no longer exists"));
        // This is the overload from ClientDriver, which the fixture keeps visible with a using
        // declaration beside its own check() for tables of cases.
        check("setAgainCheck");
        // The tick serves as the witness: if it is still there after the line was lost, the page
        // has not treated the removal as news a second time.
        loseTheLine();
        EXPECT_TRUE(control<ui::FXCheckBox>("setAgainCheck").checked());
        leavePages();
        clearBook();
    }
}

// The popup of a dragged line, the question before a deletion and the page beneath them tell it only once.
TEST_P(SecondHand, RemovesTheRowOfAnOpenPage) {
    begin("trader");
    // Takes the first trade because the last row opens a buy and then a sell, and there it is the
    // buy that has to go.
    const auto closeFirst = [this] {
        const auto first = broker.book().trades().front();
        ASSERT_TRUE(broker.book().closeTrade(first.id, first.amount).ok());
    };
    const auto fall = [this] { market(1.06); };
    constexpr const char* executed = "This order has been executed.";
    struct Removal {
        const char* name;
        std::function<void()> openPage, meanwhile;
        const char* says;
        bool isOnPhoneOnly = false;  // beside the list there is nothing to close
    };
    // The orders wait at 1.07 and the market starts at 1.1, so the fall to 1.06 fills them. In the
    // third row one message of two lines tells both that the order was filled and that the dragged
    // limit was not placed.
    const Removal removals[] = {
        {"order page, filled",
         [this] {
             entry(1.07);
             openRow("TabOrders"_text);
         },
         fall, executed, true},
        {"deleting an order, filled",
         [this] {
             entry(1.07);
             open("TabOrders"_text, "deleteCmd");
         },
         fall, executed},
        {"dragged limit of an order, filled",
         [this] {
             entry(1.07);
             protect(Order::Kind::limit, 1.08);
             openRow("TabOrders"_text);
             dragLine(1.08, 1.09);
         },
         fall, "This order has been executed.\nThe stop or limit on this page was not placed."},
        {"dragged stop of a position, closed",
         [this] {
             position();
             protect(Order::Kind::stop, 1.09);
             openRow("TabPositions"_text);
             dragLine(1.09, 1.08);
         },
         closeFirst, "This position has been closed."},
        {"closing the buys, closed",
         [this] {
             position();
             ASSERT_TRUE(broker.book().openTrade(accountId(), eurUsd, false, 3000).ok());
             open("TabSummary"_text, "closeBuyCmd");
         },
         closeFirst, "Your position has changed while this page was open. Please look at it again."},
    };
    for (const auto& each : removals) {
        SCOPED_TRACE(each.name);
        // Undoes the fall of an earlier row, so that the next fall crosses 1.07 again.
        market(1.1);
        each.openPage();
        each.meanwhile();
        // The conditional binds more loosely than &&: silence is expected if this is a tablet and
        // the row is marked isOnPhoneOnly, otherwise the row's text.
        EXPECT_EQ(messagesDuring(10'000), onTablet() && each.isOnPhoneOnly ? "" : each.says);
        EXPECT_FALSE(find<ui::FXButton>("FXOKButton")) << screen();
        EXPECT_TRUE((*this)->popups().popups().empty()) << "the question has closed, too: " << screen();
        leavePages();
        clearBook();
    }
}

// It happens at the broker after the trader's command was sent and before it arrives: the server refuses the
// command, and the client's tables show the reason only later.
TEST_P(SecondHand, ActsWhileACommandIsOnItsWay) {
    constexpr const char* executed = "This order has been executed.";
    constexpr const char* deleted = "This order has been closed.";
    constexpr const char* closed = "This position has been closed.";
    constexpr const char* nothingHeld = "You no longer hold a position in this symbol.";
    constexpr const char* changed = "Your position has changed while this page was open. Please look at it again.";
    constexpr const char* stopGone = "This stop no longer exists. To set a new one, tick \"Add stop\".";
    constexpr const char* limitGone = "This limit no longer exists. To set a new one, tick \"Add limit\".";
    // Only there a closing order is confirmed with buttons that lead to its list.
    const std::string accepted = GetParam().isQuil() && !onTablet() ? "confirmed" : "";

    const auto fall = [this] { market(1.06); };
    // For an order with a limit, the entry order is at the front and the limit at the back. Where
    // there is just one order, both ends name the same one.
    const auto deleteOrder = [this](auto& orders, bool first) {
        ASSERT_TRUE(broker.waiting().remove(std::string((first ? orders.front() : orders.back()).id)).ok());
    };
    const auto deleteFirst = [=, this] { deleteOrder(broker.book().orders(), true); };
    const auto deleteLast = [=, this] { deleteOrder(broker.book().orders(), false); };
    // Returns an action for the table. The id is read when the action runs, after openPage has
    // opened the trade.
    const auto close = [this](int amount) {
        return [this, amount] {
            const auto first = broker.book().trades().front().id;
            ASSERT_TRUE(broker.book().closeTrade(first, amount).ok());
        };
    };
    const auto submitPage = [this] { tap(control<ui::FXButton>("FXOKButton")); };
    const auto pressDelete = [this] { tapControl("deleteButton"); };
    const auto pressYes = [this] { tapText("BtnYes"_text); };
    // The limit is placed just for limitCmd, so with the other commands the entry order is the
    // last one and deleteLast hits it. An empty rate leaves the field as the page has filled it.
    const auto onOrder = [this](std::string_view command, std::string_view rate) {
        return [=, this] {
            entry(1.07);
            if (command == "limitCmd") protect(Order::Kind::limit, 1.12);
            open("TabOrders"_text, command);
            if (!rate.empty()) typeNumber("rateEdit", rate);
        };
    };
    // The stop has to exist before the page opens, because the rows change or delete it. A net
    // stop is reached from the summary, the other commands from the row of the position.
    const auto onPosition = [this](std::string_view command, std::string_view rate) {
        return [=, this] {
            position();
            if (command == "stopCmd") protect(Order::Kind::stop, 1.05);
            if (command == "netStop") netStop(1.05);
            open(command == "netStop" ? "TabSummary"_text : "TabPositions"_text, command);
            if (!rate.empty()) typeNumber("rateEdit", rate);
        };
    };
    // Buys are opened before sells, so close(), which takes the first trade, hits a buy of 10K.
    const auto onSummary = [this](std::string_view command, int buys, int sells) {
        return [=, this] {
            for (int i = 0; i < buys; ++i) position();
            for (int i = 0; i < sells; ++i)
                ASSERT_TRUE(broker.book().openTrade(accountId(), eurUsd, false, 3000).ok());
            open("TabSummary"_text, command);
        };
    };
    struct Race {
        const char *login, *name;
        std::function<void()> openPage, act, meanwhile;
        std::string says;
        const char* book;
        bool stays = false;  // the page, because there is something left to do on it
    };
    // What is left decides the outcome. After 6K of 10K are closed, the command for 10K is
    // refused, 4K remain and the page stays. Where one of two buys is closed, the command still
    // finds the other one, is accepted and leaves the book empty.
    const Race races[] = {
        {"trader", "delete an order, filled", onOrder("deleteCmd", ""), pressYes, fall, executed, "Buy 10K"},
        {"trader", "delete an order, deleted", onOrder("deleteCmd", ""), pressYes, deleteLast, deleted, ""},
        {"trader", "change an order, filled", onOrder("changeCmd", "1.04"), submitPage, fall,
         std::string(executed) + "\nYour change was not made.", "Buy 10K"},
        {"trader", "change an order's limit, order deleted", onOrder("limitCmd", "1.13"), submitPage, deleteFirst,
         deleted, ""},
        {"trader", "change an order's limit, limit deleted", onOrder("limitCmd", "1.13"), submitPage, deleteLast,
         limitGone, "entry 10K at 1.07000", true},
        {"trader", "change a stop, deleted", onPosition("stopCmd", "1.04"), submitPage, deleteLast, stopGone,
         "Buy 10K", true},
        {"trader", "delete a stop, deleted", onPosition("stopCmd", ""), pressDelete, deleteLast, "", "Buy 10K"},
        {"trader", "close a position, closed", onPosition("closeCmd", ""), submitPage, close(10'000), closed, ""},
        {"trader", "close a position, partly closed", onPosition("closeCmd", ""), submitPage, close(6000),
         "The trade can't be closed by this amount.", "Buy 4K", true},
        {"trader", "close the buys, closed", onSummary("closeBuyCmd", 1, 1), submitPage, close(10'000), changed,
         "Sell 3K"},
        {"trader", "close the buys, one of two closed", onSummary("closeBuyCmd", 2, 0), submitPage, close(10'000),
         accepted, ""},
        {"trader", "close all, closed", onSummary("closeAllCmd", 1, 0), submitPage, close(10'000), nothingHeld, ""},
        {"fifo", "delete a net stop, deleted", onPosition("netStop", ""), pressDelete, deleteLast, "", "Buy 10K"},
        {"fifo", "change a net stop, position closed", onPosition("netStop", "1.04"), submitPage, close(10'000),
         nothingHeld, ""},
        {"fifo", "close a position, closed", onPosition("closeByOpenCmd", ""), submitPage, close(10'000),
         nothingHeld, ""},
    };
    // Remembers the login across rows. The rows are grouped by it, trader before fifo, so the
    // login changes once; begin() runs for the first row alone.
    std::string_view login;
    for (const auto& each : races) {
        SCOPED_TRACE(each.name);
        if (login.empty()) begin(each.login);
        if (!login.empty() && login != each.login) {
            logOut();
            logIn(each.login);
            advance(5000);
        }
        login = each.login;
        market(1.1);
        each.openPage();
        // A copy, because the row is const and the action is taken out of the variable when it
        // fires.
        auto meanwhile = each.meanwhile;
        // Fires when the client sends a command, so the book changes before the command reaches
        // the broker. The exchange empties meanwhile before the action runs, so a further command
        // does not repeat it. The subscription is declared after meanwhile, which it captures by
        // reference, and so is destroyed first.
        const auto sent = TradingApplication::instance().session()->subscribe(net::commandSent, [&](auto&) {
            if (const auto event = std::exchange(meanwhile, nullptr)) event();
        });
        each.act();
        EXPECT_EQ(messagesDuring(7000), each.says);
        // If meanwhile is still set, act has sent no command and the round has tested no race.
        EXPECT_FALSE(meanwhile) << "nothing was sent";
        // The page has to be gone unless the row sets stays, as for a stop or limit that can be
        // set again or a position that is still partly open.
        EXPECT_EQ(find<ui::FXButton>("FXOKButton") != nullptr, each.stays) << screen();
        EXPECT_EQ(book(), each.book);
        leavePages();
        clearBook();
    }
}

// The trader leaves the page with Cancel or Back before the answer arrives. On a phone, the page of the order or
// position is under it, and closes with its row.
TEST_P(SecondHand, ActsAfterTheTraderHasLeftAPendingCommand) {
    // messagesDuring() separates messages with " | ", so this is a complete first message plus the
    // separator before the next one.
    const std::string sent =
        "This has already been sent and can't be stopped here. You will be told the result. | ";
    const std::string about = "About what you sent from an earlier page:\n";
    const auto fall = [this] { market(1.06); };
    // The last order is the stop in the row that deletes one, and the entry order in the row that
    // changes one.
    const auto deleteOrder = [this] {
        ASSERT_TRUE(broker.waiting().remove(std::string(broker.book().orders().back().id)).ok());
    };
    const auto close = [this] { ASSERT_TRUE(broker.book().closeTrade(trade().id, trade().amount).ok()); };
    const struct {
        // tab is the key of a text, which localizedText() turns into the caption. An empty rate
        // means that nothing is typed.
        const char *name, *tab, *command, *rate;
        std::function<void()> meanwhile;  // before the command arrives
        const char* says;
        // Serves the rows that submit; the one that deletes a stop names deleteButton instead.
        const char* button = "FXOKButton";
    } races[] = {
        {"change an order, filled", "TabOrders", "changeCmd", "1.04", fall, "This order has been executed."},
        {"change an order, deleted", "TabOrders", "changeCmd", "1.04", deleteOrder, "This order has been closed."},
        {"close a position, closed", "TabPositions", "closeCmd", "", close, "This position has been closed."},
        {"close a position", "TabPositions", "closeCmd", "", {}, "The server has accepted it."},
        {"stop of a position, closed", "TabPositions", "stopCmd", "1.04", close, "This position has been closed."},
        {"delete a stop, deleted", "TabPositions", "stopCmd", "", deleteOrder, "This stop no longer exists.",
         "deleteButton"},
        {"close two positions", "TabSummary", "closeBuyCmd", "", {}, "The server has accepted it."},
    };
    begin("trader");
    for (const auto& each : races) {
        // With 0 the book changes as soon as the command is sent, and the trader leaves while it
        // is under way. With 3 the answer comes three seconds late: the trader cancels first, and
        // the book changes one second after that.
        for (const int answeredAfter : {0, 3}) {
            SCOPED_TRACE(std::string(each.name) + ", answered after " + std::to_string(answeredAfter));
            market(1.1);
            const std::string_view tab = each.tab;
            tab == "TabOrders" ? entry(1.07) : position();
            // Together with the line above this makes two positions, so that one command for the
            // buys covers both.
            if (tab == "TabSummary") position();
            // The string_view makes this a comparison of texts; two plain pointers would be
            // compared by address.
            if (each.command == std::string_view("stopCmd")) protect(Order::Kind::stop, 1.05);
            open(base::localizedText(tab), each.command);
            if (*each.rate) typeNumber("rateEdit", each.rate);
            auto meanwhile = each.meanwhile;
            // Either delays the answer to the command just sent or runs the change, not both. With
            // a late answer the change is left to the code after the Cancel.
            const auto onSent = TradingApplication::instance().session()->subscribe(net::commandSent, [&](auto&) {
                if (answeredAfter > 0)
                    broker.faults().next(broker::Faults::Kind::late, 1, std::chrono::seconds(answeredAfter));
                else if (const auto event = std::exchange(meanwhile, nullptr))
                    event();
            });
            // Holds trading back for 150 ms, so that the command is still on its way when the
            // trader leaves after 50 ms. It is set back to 0 below, or the delay would last beyond
            // this round.
            network.delayTrading(std::chrono::milliseconds(150));
            tapControl(each.button);
            advance(50);  // it leaves
            onTablet() || answeredAfter > 0 ? tap(visibleText("BtnCancel"_text)) : back();
            if (answeredAfter > 0) advance(1000);
            // Runs the change in the rounds with a late answer. In the others the subscription has
            // already taken it, and rows without a change hold an empty function, which is
            // skipped.
            if (const auto event = std::exchange(meanwhile, nullptr)) event();
            // The notice that the command can't be stopped is expected with the late answer alone.
            // The result comes with an introduction in both rounds, because its own page is gone
            // by then.
            EXPECT_EQ(messagesDuring(10'000), (answeredAfter > 0 ? sent : "") + about + each.says);
            network.delayTrading(std::chrono::milliseconds(0));
            EXPECT_FALSE(find<ui::FXButton>("FXOKButton")) << screen();
            leavePages();
            clearBook();
        }
    }
}

// Right after the trader has pressed the button.
TEST_P(SecondHand, LosesTheLineOrTheAccountAfterACommand) {
    using Fault = broker::Faults::Kind;
    const std::string unanswered =
        "The server has not answered in time. Check your orders and positions before you try again.";
    const auto submitPage = [this] { tap(control<ui::FXButton>("FXOKButton")); };
    // Capturing by value copies the string behind the reference, so the returned lambda does not
    // depend on how long the argument lives.
    const auto onOrder = [this](const std::string& command) {
        return [=, this] {
            entry();
            open("TabOrders"_text, command);
            if (command == "changeCmd") typeNumber("rateEdit", "1.04");
        };
    };
    const struct {
        const char* name;
        std::function<void()> openPage, act;
        // before holds if the request is lost, after if the broker has carried it out, whatever
        // became of its answer.
        const char *before, *after;   // the book
        // Without an answer the client reports a timeout, yet the change itself can still show. On
        // a phone the deleted order therefore adds a second message, and for the closed buys the
        // missing position is told instead of the timeout.
        std::string afterLostAnswer;  // what is told then
        const char* afterSwitch;      // what is told if another account is selected meanwhile
    } commands[] = {
        {"delete an order", onOrder("deleteCmd"), [this] { tapText("BtnYes"_text); }, "entry 10K at 1.05000", "",
         unanswered + (onTablet() ? "" : " | This order has been closed."), ""},
        {"change an order", onOrder("changeCmd"), submitPage, "entry 10K at 1.05000", "entry 10K at 1.04000",
         unanswered, ""},
        {"close the buys",
         [this] {
             position();
             open("TabSummary"_text, "closeBuyCmd");
         },
         submitPage, "Buy 10K", "", "You no longer hold a position in this symbol.",
         "This has already been sent and can't be stopped here. You will be told the result. | About what you sent "
         "from an earlier page:\nThe server has accepted it."},
    };
    begin("trader");
    for (const auto& each : commands) {
        // lostRequest keeps the command from taking effect, so the book stays as before.
        // lostAnswer and late both let it work; they differ in whether the trader's client hears
        // of it.
        for (const auto fault : {Fault::lostRequest, Fault::lostAnswer, Fault::late}) {
            SCOPED_TRACE(std::string(each.name) + ": " + std::to_string(static_cast<int>(fault)));
            each.openPage();
            const auto sent = TradingApplication::instance().session()->subscribe(
                net::commandSent, [&, isFirst = true](auto&) mutable {
                    // Just the first command is disturbed. isFirst lives inside the lambda, which
                    // has to be mutable for that, so a later command of the same round goes
                    // through.
                    if (std::exchange(isFirst, false)) broker.faults().next(fault, 1, std::chrono::seconds(2));
                });
            each.act();
            advance(50);  // it leaves
            const auto account = accountId();
            auto& view = TradingApplication::instance().viewConfig();
            // The switch comes 50 ms after the command and well within the two seconds of the late
            // answer, so the result arrives while another account is selected.
            if (fault == Fault::late) view.setSelectedAccountId("1000102");
            // The late answer needs two seconds, so 8 are enough. Without an answer the client has
            // to give up waiting first, hence the 35 seconds.
            if (fault == Fault::late)
                EXPECT_EQ(messagesDuring(8000), each.afterSwitch);
            else
                EXPECT_EQ(messagesDuring(35'000), fault == Fault::lostAnswer ? each.afterLostAnswer : unanswered);
            EXPECT_EQ(book(), fault == Fault::lostRequest ? each.before : each.after);
            leavePages();
            // Back to the first account before the book is cleared and the next round opens its
            // page.
            view.setSelectedAccountId(account);
            clearBook();
        }
    }
}

// The tables of the account that was selected before no longer tell what became of its rows.
TEST_P(SecondHand, ActsWhileAnotherAccountIsSelected) {
    begin("trader");
    auto& view = TradingApplication::instance().viewConfig();
    const auto account = accountId();
    // Closing 6K leaves 4K, too few for the 10K that the trader has sent, so the message is about
    // the amount. Closing 10K leaves nothing, and the message says that the position is closed.
    for (const auto& [closed, told] : {std::pair(6000, "The trade can't be closed by this amount."),
                                       {10'000, "This position has been closed."}}) {
        position();
        open("TabSummary"_text, "closeBuyCmd");
        const auto sent = TradingApplication::instance().session()->subscribe(
            net::commandSent, [&](auto&) { ASSERT_TRUE(broker.book().closeTrade(trade().id, closed).ok()); });
        tap(control<ui::FXButton>("FXOKButton"));
        advance(10);  // it leaves
        view.setSelectedAccountId("1000102");
        // Compares the end of the text, so that messages before the result, such as the notice
        // that the command has already been sent, do not matter.
        EXPECT_THAT(messagesDuring(8000), EndsWith(told));
        leavePages();
        view.setSelectedAccountId(account);
        clearBook();
    }
}

TEST_P(SecondHand, KeepsAStopWhoseDeletionGotLost) {
    begin("trader");
    for (const bool isNet : {false, true}) {
        SCOPED_TRACE(isNet);
        if (isNet) {
            logOut();
            logIn("fifo");
            advance(5000);
        }
        position();
        // Both branches of the conditional have to be void, so the cast drops what netStop()
        // returns.
        isNet ? void(netStop(1.09)) : protect(Order::Kind::stop, 1.09);
        isNet ? open("TabSummary"_text, "netStop") : open("TabPositions"_text, "stopCmd");
        // Set just before the tap, so that it is the deletion that gets lost and the stop stays in
        // the book.
        broker.faults().next(broker::Faults::Kind::lostRequest);
        tapControl("deleteButton");
        EXPECT_THAT(messagesDuring(30'000), HasSubstr("has not answered in time"));
        // The page is still open after the timeout. Submitting it untouched has to leave the stop
        // at 1.09 and must not make up for the lost deletion.
        submit();
        EXPECT_EQ(book(), isNet ? "Buy 10K; net stop 1.09000" : "Buy 10K; stop 1.09000");
        leavePages();
        clearBook();
    }
}

TEST_P(SecondHand, ClosesAPartOfAPosition) {
    begin("trader");
    const auto openPage = [this] {
        position();
        open("TabPositions"_text, "closeCmd");
    };
    const auto closePart = [this] { ASSERT_TRUE(broker.book().closeTrade(trade().id, 6000).ok()); };
    // 6K of 10K are gone, so 4K are left. The untouched page closes these 4K and not the 10K it
    // was opened with; a typed 3K is kept and leaves 1K.
    check({
        {"nothing edited", openPage, closePart, {}, {}, ""},
        {"amount edited", openPage, closePart, [this] { typeNumber("amountCombo", "3K"); }, {}, "Buy 1K"},
    });
}

// There the server chooses which positions are closed.
TEST_P(SecondHand, ClosesAPartOfAPositionOfAFifoAccount) {
    begin("fifo");
    const auto openPage = [this] {
        position();
        open("TabPositions"_text, "closeByOpenCmd");
    };
    const auto closePart = [this] { ASSERT_TRUE(broker.book().closeTrade(trade().id, 6000).ok()); };
    // A position opened later is not added to the amount: the page closes its 10K and the new 2K
    // stay. An entry order that waits is not part of the position either and has to survive the
    // closing.
    check({
        {"nothing edited", openPage, closePart, {}, {}, ""},
        {"amount edited", openPage, closePart, [this] { typeNumber("amountCombo", "3K"); }, {}, "Buy 1K"},
        {"nothing edited, another one opened", openPage, [this] { position(2000); }, {}, {}, "Buy 2K"},
        {"nothing edited, an entry order waits", openPage, [this] { entry(); }, {}, {}, "entry 10K at 1.05000"},
    });
}

TEST_P(SecondHand, MovesAndDeletesANetStop) {
    begin("fifo");
    const auto openStop = [this] {
        position();
        netStop(1.09, 20);
        open("TabSummary"_text, "netStop");
    };
    const auto openNew = [this] {
        position();
        open("TabSummary"_text, "netStop");
    };
    // No trailing step is given, so the two rows that use this expect none in the book.
    const auto set = [this] { netStop(1.07); };
    const auto type = [this] { typeNumber("rateEdit", "1.08"); };
    // The trailing net stop keeps its distance of 0.01: from 1.09 at a market of 1.1 it follows to
    // 1.11 at 1.12. If both set a stop, the typed 1.08 replaces the other's 1.07.
    check({
        {"nothing edited, it trails",
         openStop,
         [this] { market(1.12); },
         {},
         {},
         "Buy 10K; net stop 1.11000 trailing 20"},
        {"deleted",
         openStop,
         [this] { broker.book().eraseOrder(std::string(broker.book().orders().back().id)); },
         {},
         "stop",
         "Buy 10K"},
        {"set by the other", openNew, set, {}, {}, "Buy 10K; net stop 1.07000"},
        {"set by both", openNew, set, type, {}, "Buy 10K; net stop 1.08000"},
    });
}

// The market moves, the trader corrects himself: a stop that he has entered is neither dropped nor replaced.
TEST_P(SecondHand, LeavesTheStopOfANewOrderAlone) {
    begin("trader");
    for (const bool isEntry : {true, false}) {
        SCOPED_TRACE(isEntry ? "entry order" : "market order");
        market(1.1);
        if (!onTablet()) showTab("TabRates"_text);
        tapText("TabRates"_text);
        if (!onTablet()) tapText("EUR/USD");
        tapControl(isEntry ? "entryCmd" : "marketBuyCmd");
        if (isEntry) typeNumber("rateEdit", "1.12");
        check("stopCheck");
        typeNumber("stopRateEdit", "1.08");
        // The rate is corrected after the stop was typed, and the 1.08 has to survive the move
        // from 1.12 to 1.13.
        if (isEntry) typeNumber("rateEdit", "1.13");
        market(1.105);
        advance(2000);
        // As a sell, the order would have its stop at 1.08 below its rate, which is the wrong
        // side. Submit brings a message instead of an order, and the 1.08 has to stay in the
        // field, so that turning back to a buy makes it fit again.
        chooseSide(false);
        tap(control<ui::FXButton>("FXOKButton"));
        advance(1000);
        EXPECT_THAT(screen(), HasSubstr("stop")) << "it lies on the wrong side now";
        tapText("BtnOk"_text);
        chooseSide(true);
        submit();
        EXPECT_EQ(book(), isEntry ? "entry 1K at 1.13000; stop 1.08000" : "Buy 1K; stop 1.08000");
        leavePages();
        clearBook();
    }
}

// What happens to the session under each dialog, in which the trader has edited a field.
TEST_P(SecondHand, LosesTheLineOrTheMargin) {
    // The values index eventNames below, so both have to keep the same order.
    enum Event { lineDrops, sessionEnds, marginCall };
    constexpr const char* eventNames[] = {"the line drops", "the session ends", "a margin call"};
    struct Dialog {
        const char *name, *login, *tab, *command;
        std::vector<std::pair<std::string_view, std::string_view>> edits;
        const char* book;        // after Submit
        const char* marginCall;  // the message after one; null if the dialog stays
        // The margin call takes the 10K position but leaves entry orders waiting, so a dialog for
        // a new order or for a waiting one can still be submitted.
        const char* bookAfterMarginCall;
        bool hasOrder = false;  // else a position
    };
    constexpr const char* closed = "This position has been closed.";
    constexpr const char* nothingHeld = "You no longer hold a position in this symbol.";
    // The entry order and the OCO pair expect 2K although their edits set no amount. The market
    // order before them types 2K, so moving that row may change what they send.
    const Dialog dialogs[] = {
        {"market order",
         "trader",
         "Rates",
         "marketBuyCmd",
         {{"amountCombo", "2K"}},
         "Buy 10K; Buy 2K",
         {},
         "Buy 2K"},
        {"entry order",
         "trader",
         "Rates",
         "entryCmd",
         {{"rateEdit", "1.12"}},
         "Buy 10K; entry 2K at 1.12000",
         {},
         "entry 2K at 1.12000"},
        {"OCO pair",
         "trader",
         "Rates",
         "ocoCmd",
         {{"rateEdit2", "1.13"}},
         "Buy 10K; entry 2K at 1.07000; entry 2K at 1.13000",
         {},
         "entry 2K at 1.07000; entry 2K at 1.13000"},
        {"change of an order",
         "trader",
         "Orders",
         "changeCmd",
         {{"rateEdit", "1.04"}},
         "entry 10K at 1.04000",
         {},
         "entry 10K at 1.04000",
         true},
        {"limit of an order",
         "trader",
         "Orders",
         "limitCmd",
         {{"rateEdit", "1.09"}},
         "entry 10K at 1.05000; limit 1.09000",
         {},
         "entry 10K at 1.05000; limit 1.09000",
         true},
        {"closing", "trader", "Positions", "closeCmd", {{"amountCombo", "3K"}}, "Buy 7K", closed, ""},
        {"stop of a position",
         "trader",
         "Positions",
         "stopCmd",
         {{"rateEdit", "1.08"}},
         "Buy 10K; stop 1.08000",
         closed,
         ""},
        {"closing all", "trader", "Summary", "closeAllCmd", {}, "", nothingHeld, ""},
        {"closing by an opposite order",
         "fifo",
         "Positions",
         "closeByOpenCmd",
         {{"amountCombo", "3K"}},
         "Buy 7K",
         nothingHeld,
         ""},
        {"net stop",
         "fifo",
         "Summary",
         "netStop",
         {{"rateEdit", "1.08"}},
         "Buy 10K; net stop 1.08000",
         nothingHeld,
         ""},
    };
    std::string login;
    for (const auto& dialog : dialogs) {
        if (login.empty()) begin(dialog.login);
        if (!login.empty() && login != dialog.login) {
            logOut();
            logIn(dialog.login);
            advance(5000);
        }
        login = dialog.login;
        // Where isQuil() holds, the session ends; on the other families the line drops. A dialog
        // therefore meets two of the three events.
        for (const auto event : {GetParam().isQuil() ? sessionEnds : lineDrops, marginCall}) {
            SCOPED_TRACE(std::string(dialog.name) + ": " + eventNames[event]);
            // The dialogs for new orders get a position as well, which gives the margin call
            // something to close.
            dialog.hasOrder ? entry() : position();
            open(dialog.tab, dialog.command);
            for (const auto& [field, text] : dialog.edits) typeNumber(field, text);
            if (event == lineDrops) broker.dropLines();
            if (event == sessionEnds) broker.endSessions("ORA-20176: Please log in again");
            if (event == marginCall) broker.book().callMargin(accountId());
            const auto told = messagesDuring(10'000);
            // If the margin call has taken away what the dialog works on, the dialog closes with
            // one message. In the other rounds nothing may be said, and the edits made before the
            // event still have to be there for Submit.
            if (event == marginCall && dialog.marginCall) {
                EXPECT_THAT(told, HasSubstr(dialog.marginCall));
                EXPECT_THAT(told, Not(HasSubstr(" | "))) << "one message";
                EXPECT_FALSE(find<ui::FXButton>("FXOKButton")) << screen();
            } else {
                EXPECT_EQ(told, "");
                ASSERT_TRUE(find<ui::FXButton>("FXOKButton")) << screen();
                submit();
                EXPECT_FALSE(sees("BtnOk"_text)) << screen();
            }
            EXPECT_EQ(book(), event == marginCall ? dialog.bookAfterMarginCall : dialog.book);
            leavePages();
            clearBook();
        }
    }
}

// The position survives the closing that the trader has sent from its page: the dealer refuses it, or the server
// closes an older position instead. If somebody else closes the position later, that is news.
TEST_P(SecondHand, ClosesAPositionThatTheTradersOwnClosingHasLeftOpen) {
    using Answer = broker::Dealer::Answer;
    using std::chrono_literals::operator""s;
    const std::string confirmed = GetParam().isQuil() ? "confirmed" : "";
    const std::string closedInstead =
        GetParam().isQuil() ? confirmed : "The oldest positions were closed first:  (K).";
    // In the fifo row the trader closes a position of 2K while an older one of 3K exists. The
    // server takes the 2K from the older one, which leaves 1K of it beside the untouched 2K.
    const struct {
        const char *name, *login;
        // Empty if the dealer does not step in.
        std::optional<Answer> answer;
        bool leavesPage;
        testing::Matcher<std::string> told;
        const char* book;
    } cases[] = {
        {"refused", "trader", Answer{Answer::Kind::reject, 3s}, false, HasSubstr("probably refused"), "Buy 10K"},
        {"refused after Cancel", "trader", Answer{Answer::Kind::reject, 3s}, true, HasSubstr("probably refused"),
         "Buy 10K"},
        {"filled late", "trader", Answer{Answer::Kind::fill, 9s}, false, confirmed, ""},
        {"another one closed", "fifo", {}, false, closedInstead, "Buy 1K; Buy 2K"},
    };
    if (onTablet()) return;  // there the row has no page of its own
    begin("trader");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        const bool isFifo = each.login == std::string_view("fifo");
        // Nothing logs in as trader again afterwards, so the fifo row has to stay the last one.
        if (isFifo) {
            logOut();
            logIn(each.login);
            advance(5000);
            // This is the older position, opened two seconds ahead, so that the server has another
            // one to close first.
            position(3000);
            advance(2000);
        }
        position(isFifo ? 2000 : 10'000);
        // Both positions are in the same list under fifo, so the amount picks the row there
        // instead of the symbol.
        openRow("TabPositions"_text, isFifo ? "2K" : "EUR/USD");
        tapControl(isFifo ? "closeByOpenCmd" : "closeCmd");
        // The dealer's answer has to be arranged before the tap that sends the command. It comes
        // after 3 or 9 seconds, within the 15 that messagesDuring() waits.
        if (each.answer) broker.dealer().intervene(*each.answer);
        if (each.leavesPage) broker.faults().next(broker::Faults::Kind::late, 1, 1s);
        tap(control<ui::FXButton>("FXOKButton"));
        if (each.leavesPage) {
            advance(100);  // it leaves
            tap(visibleText("BtnCancel"_text));
        }
        const auto told = messagesDuring(15'000);
        EXPECT_THAT(told, each.told);
        EXPECT_EQ(book(), each.book);
        // The late fill empties the book, and then there is nothing left for somebody else to
        // close.
        if (!broker.book().trades().empty()) {
            // The confirmation leads away from the page.
            const bool isOnPage = told != "confirmed";
            ASSERT_TRUE(broker.book().closeTrade(trade().id, trade().amount).ok());
            // While a page of the position is open, a closing by somebody else has to be told and
            // must not be taken for the result of the trader's own command.
            EXPECT_EQ(messagesDuring(8000), isOnPage ? "This position has been closed." : "");
        }
        leavePages();
        clearBook();
    }
}

// The tests above run once for each value in allFamilies; the fixture's constructor reads it with
// GetParam() and hands it to SharedAccount.
INSTANTIATE_TEST_SUITE_P(Families, SecondHand, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
