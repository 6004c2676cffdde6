// Stops and limits, as a trader sets, changes and deletes them on their pages, compared with the broker's book.
#include <random>

#include "base/NumberText.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "model/tables/Table.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/trading/DefaultTradingSettings.h"
#include "ui/trading/TradingConfig.h"

namespace mobile {
namespace {

class StopsOnPhone : public TradingOnPhone {
protected:
    static IViewFactory& factory() { return TradingApplication::instance().viewFactory(); }
    static model::RowRef position() { return session().dataModel().openPositions()->getRow(0); }
    static model::RowRef entry() { return session().dataModel().orders()->findRow("type", "LE"); }

    template <class Dialog>
    std::shared_ptr<Dialog> open(const std::shared_ptr<Dialog>& dialog, const model::RowRef& row) {
        dialog->addSelectedRow(row);
        factory().showDialog(dialog);
        phone.settle();
        return dialog;
    }
    ui::FXNumberEditBox& rateEdit() { return phone.control<ui::FXNumberEditBox>("rateEdit"); }
    // As if typed on the pad.
    void setRate(double rate) {
        rateEdit().setValue(rate);
        rateEdit().dispatch(base::Event(stage::change));
    }
    void press(std::string_view buttonId) {
        phone.tap(phone.control<ui::FXButton>(buttonId));
        phone.advance(1500);
    }
    // "stop 1.08000, limit 1.09000 trailing 10", of all that hangs on trades and orders.
    std::string book() {
        std::string all;
        for (const auto& each : phone.broker.book().orders()) {
            const char* kind = each.kind == broker::Order::Kind::stop    ? "stop "
                               : each.kind == broker::Order::Kind::limit ? "limit "
                                                                         : nullptr;
            if (!kind || !each.closing) continue;
            all += (all.empty() ? "" : ", ") + std::string(kind) +
                   (each.peg ? base::toText(each.peg->pips) + " pips" : base::toFixed(each.rate, 5));
            if (each.trailingStep) all += " trailing " + base::toText(each.trailingStep);
        }
        return all;
    }
    void placeEntry(model::MarketSide side, double rate) {
        const auto accountId = session().dataModel().accounts()->getRow(0)->getString("accountId");
        net::EntryOrderTerms terms;
        terms.accountId = accountId;
        terms.symbol = "EUR/USD";
        terms.side = side;
        terms.rate = rate;
        terms.amount = 1000;
        terms.timeInForce = model::TimeInForceType::GTC;
        session().sendCommand(commands().createEntryOrder(terms));
        phone.advance(1000);
    }
    double market() { return phone.broker.market().quote(1).bid; }
};

TEST_F(StopsOnPhone, SetChangeAndDeleteTheStopOfAPosition) {
    buy();
    auto dialog = open(factory().tradeStop(), position());
    EXPECT_FALSE(phone.control<ui::FXButton>("deleteButton").enabled());
    EXPECT_GT(rateEdit().value(), 0) << "a stop is proposed";
    EXPECT_TRUE(phone.control<ui::FXLabel>("labelGrossPL").text().starts_with("-"));
    const double stop = market() - 0.0050;
    setRate(stop);
    press("FXOKButton");
    EXPECT_EQ(dialog->result(), ui::FXDialogResult::OK);
    EXPECT_EQ(book(), "stop " + base::toFixed(stop, 5));
    EXPECT_NEAR(TradingApplication::instance().tradingConfig()->defaults().distances("EUR/USD").stop, 50, 0.11);
    EXPECT_EQ(TradingApplication::instance().tradingConfig()->defaults().distances("XAU/USD").stop, 0);

    dialog = open(factory().tradeStop(), position());
    EXPECT_EQ(base::toFixed(rateEdit().value(), 5), base::toFixed(stop, 5));
    setRate(stop - 0.0010);
    press("FXOKButton");
    EXPECT_EQ(book(), "stop " + base::toFixed(stop - 0.0010, 5));

    open(factory().tradeStop(), position());
    press("deleteButton");
    EXPECT_EQ(book(), "");
}

TEST_F(StopsOnPhone, LeaveTheOtherOneAlone) {
    buy();
    const double stop = market() - 0.0050, limit = market() + 0.0050;
    session().sendCommand(
        commands().changeStopLimit({.row = position(), .isStop = true, .rate = stop, .trailingStep = 0}));
    phone.advance(1000);
    auto dialog = open(factory().tradeLimit(), position());
    setRate(limit);
    press("FXOKButton");
    EXPECT_EQ(dialog->result(), ui::FXDialogResult::OK);
    EXPECT_EQ(book(), "stop " + base::toFixed(stop, 5) + ", limit " + base::toFixed(limit, 5));
    open(factory().tradeLimit(), position());
    press("deleteButton");
    EXPECT_EQ(book(), "stop " + base::toFixed(stop, 5));
}

TEST_F(StopsOnPhone, TrailNoLongerWhenToldSo) {
    buy();
    const double stop = market() - 0.0050;
    session().sendCommand(
        commands().changeStopLimit({.row = position(), .isStop = true, .rate = stop, .trailingStep = 20}));
    phone.advance(1000);
    EXPECT_EQ(book(), "stop " + base::toFixed(stop, 5) + " trailing 20");
    auto dialog = open(factory().tradeStop(), position());
    EXPECT_EQ(phone.control<ui::FXNumberEditBox>("trailingStopStepEdit").value(), 20);
    phone.tap(phone.control<ui::FXComboBox>("trailingStopCombo"));
    phone.settle();
    phone.tap(phone.visibleText("StrTrailingNone"_text));
    phone.advance(500);
    press("FXOKButton");
    EXPECT_EQ(dialog->result(), ui::FXDialogResult::OK);
    EXPECT_EQ(book(), "stop " + base::toFixed(stop, 5));
}

TEST_F(StopsOnPhone, TellWhatIsWrongAndStayOpen) {
    buy();
    auto dialog = open(factory().tradeStop(), position());
    setRate(market() + 0.0100);
    press("FXOKButton");
    EXPECT_FALSE(dialog->result());
    ASSERT_TRUE(phone.findText("BtnOk"_text)) << "the message";
    phone.tap(phone.visibleText("BtnOk"_text));
    phone.settle();
    EXPECT_EQ(book(), "");
}

TEST_F(StopsOnPhone, CloseWithTheirPosition) {
    buy();
    auto dialog = open(factory().tradeStop(), position());
    const auto trade = phone.broker.book().trades().front();
    EXPECT_TRUE(phone.broker.book().closeTrade(trade.id, trade.amount).ok());
    phone.advance(8000);  // nobody asks the server more often
    EXPECT_EQ(positions(), 0u);
    EXPECT_EQ(dialog->result(), ui::FXDialogResult::Cancel);
    EXPECT_TRUE(phone.findText("MsgTradeClosed"_text));
}

TEST_F(StopsOnPhone, GiveAnEntryOrderItsStopAndLimit) {
    const double rate = market() - 0.0100;
    placeEntry(model::MarketSide::BUY, rate);
    ASSERT_TRUE(entry());
    open(factory().entryStop(), entry());
    setRate(rate - 0.0050);
    press("FXOKButton");
    open(factory().entryLimit(), entry());
    setRate(rate + 0.0050);
    press("FXOKButton");
    EXPECT_EQ(book(), "stop " + base::toFixed(rate - 0.0050, 5) + ", limit " + base::toFixed(rate + 0.0050, 5));
}

// The line breaks around the order: he reads that it is unsure, and the row has what the book has.
TEST_F(StopsOnPhone, TellWhenNobodyKnows) {
    buy();
    using Kind = broker::Faults::Kind;
    for (const auto kind : {Kind::lostRequest, Kind::lostAnswer}) {
        auto dialog = open(factory().tradeStop(), position());
        const double stop = market() - (kind == Kind::lostAnswer ? 0.0050 : 0.0040);
        setRate(stop);
        phone.broker.faults().next(kind, 3);
        press("FXOKButton");
        phone.advance(90000);
        EXPECT_TRUE(
            phone.findText("The server has not answered in time. Check your orders and positions before you "
                           "try again."));
        EXPECT_EQ(book(), kind == Kind::lostAnswer ? "stop " + base::toFixed(stop, 5) : "");
        const double listed = position()->getNumber("stop");
        EXPECT_EQ(listed == 0 ? "" : "stop " + base::toFixed(listed, 5), book());
        phone.tap(phone.visibleText("BtnOk"_text));
        phone.settle();
        press("FXCancelButton");
    }
}

// As the chart opens it, when a line was dropped there.
TEST_F(StopsOnPhone, StartWhereALineWasDropped) {
    buy();
    const double rate = market() - 0.0033;
    auto dialog = factory().quickTradeStop();
    dialog->setDefaultStopRate(rate);
    open(dialog, position());
    EXPECT_EQ(base::toFixed(rateEdit().value(), 5), base::toFixed(rate, 5));
    EXPECT_FALSE(phone.find<ui::FXButton>("deleteButton"));
    press("FXOKButton");
    EXPECT_EQ(dialog->result(), ui::FXDialogResult::OK);
    EXPECT_EQ(book(), "stop " + base::toFixed(rate, 5));
}

// Whatever the trader does on the page while the market moves, the book has what he saw when he pressed Submit.
TEST_F(StopsOnPhone, SendWhatTheirPageShows) {
    buy();
    phone.broker.market().setMoving(true);
    std::mt19937 random(3);
    const auto pick = [&random](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    int sent = 0, refused = 0;
    for (int round = 0; round < 40; ++round) {
        if (positions() == 0) {  // the market has come to its stop or limit, and closed what was open about it
            while (auto* read = phone.findText("BtnOk"_text)) {
                phone.tap(*read);
                phone.advance(500);
            }
            buy();
        }
        const bool isStop = pick(2) == 0, isPage = pick(2) == 0;
        auto dialog = open(isStop   ? isPage ? factory().tradeStop() : factory().quickTradeStop()
                             : isPage ? factory().tradeLimit()
                                    : factory().quickTradeLimit(),
                           position());
        for (int step = pick(6); step > 0; --step) {
            constexpr const char* buttons[] = {"upButton", "downButton", "inPipsCheck"};
            const int next = pick(4);
            const bool inPips = phone.control<ui::FXCheckBox>("inPipsCheck").selected();
            if (next < 3)
                phone.tap(phone.control(buttons[next]));
            else
                setRate((inPips ? 0 : market()) + (isStop ? -1 : 1) * (pick(90) - 20) * (inPips ? 1 : 0.0001));
            phone.advance(pick(700));
        }
        const auto shown = rateEdit().text();
        const bool inPips = phone.control<ui::FXCheckBox>("inPipsCheck").selected();
        const auto before = book();
        const auto* submit = phone.find<ui::FXButton>("FXOKButton");
        const auto there = submit->localToGlobal({submit->width() / 2, submit->height() / 2});
        phone.tap(there);
        if (isPage) phone.tap(there);  // a message would cover the small one's button
        phone.advance(1500);
        const auto text = isStop ? "stop " + shown : "limit " + shown;
        if (phone.broker.book().trades().empty()) {
            phone.advance(8000);
            continue;
        }
        if (dialog->result() == ui::FXDialogResult::OK) {
            ++sent;
            if (!inPips) ASSERT_NE(book().find(text), std::string::npos) << text << " in " << book();
        } else {
            ++refused;
            ASSERT_EQ(book(), before) << text;
            phone.tap(phone.visibleText("BtnOk"_text));  // he has read why
            phone.settle();
            press("FXCancelButton");
        }
    }
    EXPECT_GT(sent, 15);
    EXPECT_GT(refused, 2);
}

}  // namespace
}  // namespace mobile
