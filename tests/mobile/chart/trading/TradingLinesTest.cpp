// The lines of orders and positions on the details pages, dragged by a finger and compared with the broker's book.
#include "base/NumberText.h"
#include "mobile/ChartPageOnPhone.h"
#include "mobile/Families.h"
#include "mobile/chart/trading/ClosedPositionLineElement.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "mobile/chart/trading/TradingLinesMode.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {
namespace {

using broker::Order;
using broker::Peg;
using testing::Contains, testing::IsEmpty, testing::Not, testing::UnorderedElementsAre;

// The orders are given at the broker, as from another terminal.
class TradingLines : public ChartPageOnPhone {
protected:
    explicit TradingLines(std::string_view connection = "Practice") {
        begin(connection);
        bid = broker.market().quote(1).bid;
        ask = broker.market().quote(1).ask;
        stop = bid - 0.0030;
    }

    Order newOrder(bool buy, double rate) {
        return {.accountId = session().dataModel().accounts()->getRow(0)->getString("accountId"),
                .offerId = 1,
                .buy = buy,
                .amount = 10000,
                .rate = rate};
    }
    std::string openPosition(bool buy = true) {
        return *broker.book().openTrade(newOrder(buy, 0).accountId, 1, buy, 10000);
    }
    std::string protect(std::string_view tradeId, Order::Kind kind, const broker::Closing& closing,
                        std::string_view primaryId = {}) {
        return *broker.waiting().protect(tradeId, kind, closing, primaryId);
    }
    void enterNetStop() {
        auto net = newOrder(false, stop);
        net.net = true;
        net.kind = Order::Kind::stop;
        ASSERT_TRUE(broker.waiting().enter(net));
    }
    void logInAs(std::string_view login) {
        logOut();
        logIn(login);
        advance(5000);
        if (sees("BtnOk"_text)) tapText("BtnOk"_text);
    }
    void waitForPoll() { advance(3200); }
    double rateInBook(std::string_view orderId) { return broker.book().order(orderId)->rate; }

    // The chart shows 100 pips on both sides of the market.
    void show(std::string_view tab) {
        waitForPoll();
        Options::setValue(OptionId::ChartAutoScale, false);
        openRow(tab);
        auto& area = *shownChart().getPriceArea();
        auto scale = *area.saveScale();
        scale.minValue = bid - 0.01;
        scale.maxValue = bid + 0.01;
        area.applyScale(scale);
        advance(100);
    }
    std::string showPositionWithStop() {
        const auto order = protect(openPosition(), Order::Kind::stop, {stop});
        show("TabPositions"_text);
        return order;
    }

    static model::RowRef orderRow(std::string_view orderId) {
        return TradingApplication::instance().viewConfig().tableGroup()->orders()->findRow("orderId", orderId);
    }
    std::string showOrderWithStop(int contingencyType = 0) {
        const auto entry = *broker.waiting().enter(newOrder(true, bid - 0.0010));
        protect(broker.book().order(entry)->tradeId, Order::Kind::stop, {stop}, entry);
        waitForPoll();
        orderRow(entry)->set("contingencyType", contingencyType);
        show("TabOrders"_text);
        return entry;
    }

    static std::string at(std::string_view style, double rate) {
        return std::string(style) + " " + base::toFixed(rate, 5);
    }
    Texts drawn() {
        waitForPoll();
        return drawnNow();
    }
    Texts drawnNow() {
        Texts result;
        for (const auto& element : shownChart().elementsManager().getElements(*shownChart().getPriceArea())) {
            if (element->type() == ClosedPositionLineElement::TYPE) result.push_back("segment");
            const auto* line = dynamic_cast<chart::HLine*>(element.get());
            if (const auto* settings = line ? dynamic_cast<OrderLineSettings*>(line->settings().get()) : nullptr)
                result.push_back(at(settings->lineStyle, settings->rate));
        }
        return result;
    }
    Texts commandsStartingWith(std::string_view start) {
        auto commands = drawing(shownChart());
        std::erase_if(commands, [start](const std::string& each) { return !each.starts_with(start); });
        return commands;
    }

    // The finger rests on the line, moves it and stays down.
    void pull(double from, double to) {
        auto& canvas = shownChart().getPriceArea()->getCanvas();
        const auto pointAt = [&](double rate) {
            return canvas.localToGlobal({480, canvas.converter()->toScreenY(rate)});
        };
        press(pointAt(from));
        advance(1000);
        for (int step = 1; step <= 4; ++step) {
            moveTo(pointAt(from + (to - from) * step / 4));
            advance(16);
        }
    }
    void drop() {
        release();
        advance(1000);
    }
    void expectFixed(std::string_view style) {
        pull(stop, stop - 0.0040);
        drop();
        EXPECT_FALSE(asksForRate());
        EXPECT_THAT(drawn(), Contains(at(style, stop)));
    }
    bool asksForRate() const { return find<ui::FXNumberEditBox>("rateEdit") != nullptr; }
    double rateInDialog() { return control<ui::FXNumberEditBox>("rateEdit").value(); }

    // Drags the line of this order, confirms, and finds the order in the book at the rate that was shown.
    void expectDragMoves(std::string_view style, double from, double to, Order::Kind kind) {
        SCOPED_TRACE(style);
        pull(from, to);
        drop();
        const double shown = rateInDialog();
        EXPECT_NEAR(shown, to, 0.0001);
        EXPECT_THAT(everything(), Contains(testing::StartsWith("Change ")));
        tapControl("FXOKButton");
        for (int i = 0; i < 40; ++i) {  // also while the tables do not have the change yet
            ASSERT_THAT(drawnNow(), Not(Contains(at(style, from)))) << i;
            advance(100);
        }
        Texts book;
        for (const auto& order : broker.book().orders()) {
            if (order.kind == kind && (order.closing || order.net)) book.push_back(at(style, order.rate));
        }
        EXPECT_EQ(book, Texts{at(style, shown)});
        EXPECT_THAT(drawn(), Contains(at(style, shown)));
    }

    double bid, ask, stop;
};

class TradingLinesOfFamily : public TradingLines, public testing::WithParamInterface<Family> {
protected:
    TradingLinesOfFamily() : TradingLines(GetParam().connection) {}
};
INSTANTIATE_TEST_SUITE_P(Families, TradingLinesOfFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

TEST_P(TradingLinesOfFamily, TheDraggedStopAndLimitOfAPositionReachTheBook) {
    const auto trade = openPosition();
    protect(trade, Order::Kind::stop, {stop});
    protect(trade, Order::Kind::limit, {bid + 0.0030});
    show("TabPositions"_text);
    EXPECT_THAT(drawn(),
                UnorderedElementsAre(at("lineOpen", ask), at("lineStop", stop), at("lineLimit", bid + 0.0030)));
    expectDragMoves("lineStop", stop, stop - 0.0040, Order::Kind::stop);
    expectDragMoves("lineLimit", bid + 0.0030, bid + 0.0050, Order::Kind::limit);
}

TEST_P(TradingLinesOfFamily, PeggedLinesAllowForTheSpreadAndCanBeDragged) {
    for (const bool buy : {true, false}) {
        SCOPED_TRACE(buy ? "buy" : "sell");
        const double side = buy ? 1 : -1, rate = bid - side * 0.0020;
        const auto entry = *broker.waiting().enter(newOrder(buy, rate), {.peg = Peg{-side * 20, Peg::From::close}},
                                                   {.peg = Peg{side * 45, Peg::From::open}});
        const double stopRate = rate - side * (0.0020 + ask - bid), limitRate = rate + side * 0.0045;
        show("TabOrders"_text);
        EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineEntry", rate), at("lineStop", stopRate),
                                                  at("lineLimit", limitRate)));
        pull(stopRate, stopRate - side * 0.0020);
        drop();
        EXPECT_EQ(rateInDialog(), -40) << "it stays pegged";
        tapControl("FXOKButton");
        EXPECT_THAT(drawn(), Contains(at("lineStop", stopRate - side * 0.0020)));
        const auto moved = std::ranges::find(broker.book().orders(), Order::Kind::stop, &Order::kind);
        EXPECT_EQ(std::abs(moved->peg.value().pips), 40);
        goBack();
        ASSERT_TRUE(broker.waiting().remove(entry));
    }
}

TEST_P(TradingLinesOfFamily, AStopThatIsAttachedAsAnOrderOfItsOwnCanBeDragged) {
    const double rate = bid - 0.0020;
    const auto entry = *broker.waiting().enter(newOrder(true, rate));
    protect(broker.book().order(entry)->tradeId, Order::Kind::stop, {rate - 0.0020}, entry);
    show("TabOrders"_text);
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineEntry", rate), at("lineStop", rate - 0.0020)));
    expectDragMoves("lineStop", rate - 0.0020, rate - 0.0050, Order::Kind::stop);
}

// Its page has no button for them. The practice broker has no such groups, so the row is changed here.
TEST_P(TradingLinesOfFamily, TheStopOfAGroupedEntryOrderCanBeDragged) {
    for (const int type : {2, 3, 10}) {
        SCOPED_TRACE(type);
        const auto entry = showOrderWithStop(type);
        EXPECT_FALSE(sees("BtnNewTradeLimit"_text));
        expectDragMoves("lineStop", stop, stop - 0.0040, Order::Kind::stop);
        goBack();
        ASSERT_TRUE(broker.waiting().remove(entry));
    }
}

TEST_F(TradingLines, OfTwoLinesUnderAFingerTheNearestIsDragged) {
    const double limit = bid + 0.0003;
    stop = bid - 0.0003;
    const auto trade = openPosition();
    const auto order = protect(trade, Order::Kind::stop, {stop});
    protect(trade, Order::Kind::limit, {limit});
    show("TabPositions"_text);
    const auto& converter = *shownChart().getPriceArea()->getCanvas().converter();
    ASSERT_LT(converter.toScreenY(stop) - converter.toScreenY(limit), 20);
    expectDragMoves("lineStop", stop, stop - 0.0040, Order::Kind::stop);
    ASSERT_TRUE(broker.waiting().change(order, {stop}));
    waitForPoll();
    expectDragMoves("lineLimit", limit, limit + 0.0040, Order::Kind::limit);
}

// The practice broker has no accounts that protect positions by entry orders, so the rows are changed here.
TEST_F(TradingLines, EntryOrdersThatProtectAPositionLookLikeItsStopAndLimit) {
    openPosition();
    const double limit = bid + 0.0030;
    ASSERT_TRUE(broker.waiting().link(
        {*broker.waiting().enter(newOrder(false, stop)), *broker.waiting().enter(newOrder(false, limit))}));
    waitForPoll();
    const auto orders =
        TradingApplication::instance().viewConfig().tableGroup()->getTable(model::TableType::Orders)->rows().all();
    for (const auto& order : orders) order->set("contingencyType", 3);
    const auto all = UnorderedElementsAre(at("lineOpen", ask), at("lineStop", stop), at("lineLimit", limit));
    show("TabOrders"_text);
    EXPECT_THAT(drawn(), all);
    goBack();
    show("TabPositions"_text);
    EXPECT_THAT(drawn(), all);
    pull(stop, stop - 0.0040);
    drop();
    EXPECT_FALSE(asksForRate());

    orders.at(0)->set("workingIndicator", "N");
    orders.at(0)->fireRowChanged();
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineOpen", ask), at("lineLimit", limit)));
}

TEST_F(TradingLines, ASummaryShowsItsAveragesAndItsNetStopCanBeDragged) {
    logInAs("fifo");
    openPosition();
    enterNetStop();
    show("TabSummary"_text);
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineNetLong", ask), at("lineNetStop", stop)));
    expectDragMoves("lineNetStop", stop, stop - 0.0030, Order::Kind::stop);
}

// Where single positions can have stops, the page of a symbol has no button for the net stop.
TEST_F(TradingLines, ALineWhoseButtonIsMissingOrDisabledCannotBeDragged) {
    openPosition();
    enterNetStop();
    openPosition(false);
    show("TabSummary"_text);
    EXPECT_THAT(drawn(), Contains(at("lineNetShort", bid)));
    expectFixed("lineNetStop");
    goBack();

    const auto entry = showOrderWithStop();
    const auto order = orderRow(entry);
    order->set("statusCode", "E");
    order->fireRowChanged();
    advance(100);
    expectFixed("lineStop");
}

TEST_F(TradingLines, ACustomerCannotDragAnyLine) {
    logInAs("customer");
    showPositionWithStop();
    expectFixed("lineStop");
    goBack();
    showOrderWithStop();
    expectFixed("lineStop");
}

TEST_F(TradingLines, OrdersThatJoinOrLeaveTheGroupGainOrLoseTheirLine) {
    const auto first = *broker.waiting().enter(newOrder(true, bid - 0.0020));
    show("TabOrders"_text);
    const auto second = *broker.waiting().enter(newOrder(false, bid + 0.0020));
    const auto own = at("lineEntry", bid - 0.0020);
    EXPECT_THAT(drawn(), UnorderedElementsAre(own));
    ASSERT_TRUE(broker.waiting().link({first, second}));
    EXPECT_THAT(drawn(), UnorderedElementsAre(own, at("lineEntry", bid + 0.0020)));
    ASSERT_TRUE(broker.waiting().unlink(second));
    EXPECT_THAT(drawn(), UnorderedElementsAre(own));
}

TEST_F(TradingLines, FollowTheBookAlsoAfterTheMenu) {
    const auto order = showPositionWithStop();
    EXPECT_EQ(commandsStartingWith("circle").size(), 2u) << "the marks of their creation";
    chooseInMenu("LbChartTypeOHLC"_text);
    ASSERT_TRUE(broker.waiting().change(order, {stop - 0.0010}));
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineOpen", ask), at("lineStop", stop - 0.0010)));
    ASSERT_TRUE(broker.waiting().remove(order));
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineOpen", ask)));
    goBack();
    show("TabRates"_text);
    EXPECT_THAT(drawn(), IsEmpty());
}

TEST_F(TradingLines, ALineStaysUnderTheFingerAndWaitsForItsDialogWhilePricesCome) {
    showPositionWithStop();
    broker.market().setMoving(true);
    pull(stop, stop - 0.0040);
    advance(3000);
    drop();
    const double shown = rateInDialog();
    EXPECT_NEAR(shown, stop - 0.0040, 0.0001);
    advance(3000);
    EXPECT_THAT(drawn(), Contains(at("lineStop", shown)));
}

TEST_P(TradingLinesOfFamily, ALineThatIsDraggedTwiceInARowWaitsForItsDialog) {
    showPositionWithStop();
    pull(stop, stop - 0.0040);
    drop();
    const double first = rateInDialog();
    tapControl("FXOKButton");
    advance(4000);
    pull(first, stop - 0.0020);
    drop();
    const double second = rateInDialog();
    EXPECT_NEAR(second, stop - 0.0020, 0.0001);
    advance(12'000);
    EXPECT_THAT(drawn(), Contains(at("lineStop", second)));
}

// Neither discarding nor sending it is what somebody expects who ends his input with the key.
TEST_F(TradingLines, TheEnterKeyKeepsTheDialogWithItsTypedRate) {
    showPositionWithStop();
    pull(stop, stop - 0.0040);
    drop();
    key(stage::Key::enter);
    ASSERT_TRUE(asksForRate());
    typeNumber("rateEdit", "1.01");
    key(stage::Key::enter);
    advance(1000);
    ASSERT_TRUE(asksForRate());
    EXPECT_EQ(rateInDialog(), 1.01);
    back();
    tapText("BtnYes"_text);  // the rate may be lost
    advance(1000);
    EXPECT_FALSE(asksForRate());
}

TEST_F(TradingLines, ALineThatSendsNothingReturnsToTheBrokersRate) {
    const auto order = showPositionWithStop();
    const std::function<void()> endings[] = {
        [this] { tapControl("FXCancelButton"); },
        [] { TradingApplication::instance().closePopups(); },  // as a lost connection does
    };
    for (const auto& endDialog : endings) {
        pull(stop, stop - 0.0040);
        drop();
        ASSERT_TRUE(asksForRate());
        endDialog();
        EXPECT_THAT(drawn(), Contains(at("lineStop", stop)));
    }

    pull(stop, stop - 0.0040);
    ASSERT_TRUE(broker.waiting().change(order, {stop + 0.0005}));
    ASSERT_THAT(drawn(), Not(Contains(at("lineStop", stop + 0.0005))));
    shownChart().setState(chart::ChartState::RULER);
    drop();
    EXPECT_FALSE(asksForRate());
    EXPECT_THAT(drawn(), Contains(at("lineStop", rateInBook(order))));
}

TEST_F(TradingLines, ASwipeAcrossALineScrollsAlsoAfterATouchOrACancelledDrag) {
    showPositionWithStop();
    auto& canvas = shownChart().getPriceArea()->getCanvas();
    const auto swipe = [&] {
        const auto from = canvas.localToGlobal({480, canvas.converter()->toScreenY(stop)});
        press(from);
        for (int step = 1; step <= 4; ++step) {
            moveTo(from + stage::Point{-10.0 * step, 15.0 * step});
            advance(16);
        }
        release();
        advance(1500);
    };
    const std::function<void()> touches[] = {
        [&] { tap(canvas.localToGlobal({480, canvas.converter()->toScreenY(stop)})); },
        [this] {
            pull(stop, stop);
            drop();
        },
        [this] {
            pull(stop, stop - 0.0040);
            drop();
            tapControl("FXCancelButton");
        },
        [this] {
            pull(stop, stop - 0.0040);
            shownChart().setState(chart::ChartState::RULER);
            drop();
            shownChart().setState(chart::ChartState::DEFAULT);
        },
    };
    for (const auto& touch : touches) {
        touch();
        advance(1000);
        swipe();
        EXPECT_FALSE(asksForRate());
    }
}

TEST_F(TradingLines, NothingIsAskedForALineThatIsFixedOrWhoseOrderIsGone) {
    const auto order = showPositionWithStop();
    pull(stop, stop - 0.0040);
    ASSERT_TRUE(broker.waiting().remove(order));
    waitForPoll();
    drop();
    EXPECT_FALSE(asksForRate());
    pull(ask, ask + 0.0040);
    drop();
    EXPECT_FALSE(asksForRate());
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineOpen", ask)));
}

TEST_F(TradingLines, APositionsRatesStayInViewUntilTheTraderZoomsThePriceAxis) {
    const auto trade = openPosition();
    const auto order = protect(trade, Order::Kind::stop, {bid - 0.0200});
    const auto limit = protect(trade, Order::Kind::limit, {bid + 0.0300});
    waitForPoll();
    openRow("TabPositions"_text);
    const auto shows = [this](double rate) {
        const auto& prices = *shownChart().getPriceArea()->yframe();
        return prices.min() <= rate - 0.0001 && prices.max() >= rate + 0.0001;
    };
    const auto scroll = [this] {
        drag(shownChart().getPriceArea()->getCanvas(), {200, 0});
        advance(1500);
    };
    EXPECT_TRUE(shows(ask) && shows(bid - 0.0200) && shows(bid + 0.0300));
    scroll();  // which fits the chart again
    EXPECT_TRUE(shows(ask) && shows(bid - 0.0200) && shows(bid + 0.0300));
    ASSERT_TRUE(broker.waiting().change(order, {bid - 0.0400}));
    waitForPoll();
    EXPECT_TRUE(shows(bid - 0.0400));

    auto& axis = *shownChart().getPriceArea()->getVRule();
    drag(axis, {0, -100});
    scroll();
    EXPECT_FALSE(shows(bid - 0.0200) || shows(bid + 0.0300));
    for (const bool on : {false, true}) Options::setValue(OptionId::ChartAutoScale, on);
    advance(100);
    EXPECT_TRUE(shows(bid - 0.0400) && shows(bid + 0.0300));
    ASSERT_TRUE(broker.waiting().change(limit, {bid + 1}));
    waitForPoll();
    EXPECT_TRUE(shows(bid - 0.0400) && !shows(bid + 1)) << "the prices would be a flat line";
}

TEST_F(TradingLines, AClosedPositionIsASegmentWithTwoArrows) {
    ASSERT_TRUE(broker.book().closeTrade(openPosition(), 10000));
    show("TabClosedPositions"_text);
    EXPECT_THAT(drawn(), UnorderedElementsAre("segment"));
    EXPECT_EQ(commandsStartingWith("image icons/chart-trade-up").size(), 1u);
    EXPECT_EQ(commandsStartingWith("image icons/chart-trade-down").size(), 1u);

    broker.market().setMiddle(1, bid - 0.0020);  // lowers the bar under which the arrow of the purchase lies
    waitForPoll();
    const auto arrows = commandsStartingWith("image icons/chart-trade");
    shownChart().invalidate();
    advance(100);
    EXPECT_EQ(arrows, commandsStartingWith("image icons/chart-trade"));
}

TEST_F(TradingLines, AllModeShowsEverythingOfTheSymbolAndNoneModeNothing) {
    const auto trade = openPosition();
    protect(trade, Order::Kind::stop, {stop});
    const double rate = bid - 0.0050;
    ASSERT_TRUE(broker.waiting().enter(newOrder(true, rate), {.peg = Peg{-20, Peg::From::close}}));
    const auto entry = at("lineEntry", rate), pegged = at("lineEntry", rate - 0.0020 - (ask - bid));

    Options::setValue(OptionId::ChartTradingLinesMode, static_cast<int>(TradingLinesMode::None));
    show("TabPositions"_text);
    EXPECT_THAT(drawn(), IsEmpty());
    goBack();
    Options::setValue(OptionId::ChartTradingLinesMode, static_cast<int>(TradingLinesMode::All));
    show("TabRates"_text);
    EXPECT_THAT(drawn(), UnorderedElementsAre(at("lineOpen", ask), at("lineNetLong", ask), at("lineEntry", stop),
                                              entry, pegged));
    ASSERT_TRUE(broker.book().closeTrade(trade, 10000));
    EXPECT_THAT(drawn(), UnorderedElementsAre("segment", entry, pegged));
}

}  // namespace
}  // namespace mobile
