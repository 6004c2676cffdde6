/*
 * Opens the stop and limit dialog for positions or entry orders, types rates or pips, and compares
 * the text of the commands that OK sends. Each open() makes a new controller over the same dialog
 * and controls, so one test can go through several rounds. The expected texts name a TradeID where
 * a stop or limit is new and an OrderID where an existing one changes. They also show how an entry
 * order gets a distance in pips or, on a FIFO server, a separate order tied to it.
 */
#include "ui/dialogs/StopLimitDialogControllerBase.h"

#include "ui/dialogs/CommandDialogFixture.h"
#include "ui/fields/StaticFlagController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/stops/OrderTrailingStopController.h"

namespace ui {
namespace {

using Rows = StopLimitDialogControllerBase::Rows;

// With fields for both, over the fixture's controls.
class StopLimitDialog final : public StopLimitDialogControllerBase {
public:
    using StopLimitDialogControllerBase::StopLimitDialogControllerBase;
    using StopLimitDialogControllerBase::stopLimitFactory;

protected:
    // The selector and the two flags come first because the rate controllers take them. The
    // trailing controller gets the stop's flag, so it belongs to the stop and not to the limit.
    void createControllers() override {
        // Uses the first selected row, so open() has to be given at least one.
        mTradeSelector = std::make_shared<StaticRowSelectionController>(selectedRows().front());
        const auto stopFlag = std::make_shared<StaticFlagController>(),
                   limitFlag = std::make_shared<StaticFlagController>();
        // Stop and limit share the bound label and the pips check, so one tap switches both
        // fields.
        const StopLimitControls stop{getNumberEdit("stop"), nullptr, getLabel("bound"), stopFlag, getCheck("pips")};
        const StopLimitControls limit{getNumberEdit("limit"), nullptr, getLabel("bound"), limitFlag,
                                      getCheck("pips")};
        using enum model::CloseOrderType;
        const auto& factory = stopLimitFactory();
        mStopRateController = isOfPositions() ? factory.createTradeController(Stop, stop, mTradeSelector)
                                              : factory.createEntryController(Stop, stop, mTradeSelector);
        mLimitRateController = isOfPositions() ? factory.createTradeController(Limit, limit, mTradeSelector)
                                               : factory.createEntryController(Limit, limit, mTradeSelector);
        mTrailingStopController = std::make_shared<OrderTrailingStopController>(
            stopFlag, mTradeSelector, getCombo("trailing"), getNumberEdit("step"), dataModel());
        const std::vector<std::shared_ptr<IFXController>> fields{mTradeSelector, mStopRateController,
                                                                 mLimitRateController, mTrailingStopController};
        for (const auto& each : fields) registerController(each);
    }
};

class StopLimitDialogs : public CommandDialogFixture {
protected:
    // Sets the properties before any dialog opens. A test that needs another value has to change
    // it ahead of open(), as is done with TP_172.
    StopLimitDialogs() {
        for (const char* key : {"TP_94", "TP_171", "TP_172", "TRAILING_DYNAMIC", "TRAILING_FLUCTUATE"})
            setProperty(key, "Y");
        setProperty("TRAILING_FLUCTUATE_PTS_MAX", "300");
        for (const char* id : {"StrTrailingNone", "StrTrailingFixed", "StrTrailingDynamic"}) setText(id, id);
    }
    // Finalizes here, while the controls and the base fixture that the controller works with still
    // exist.
    ~StopLimitDialogs() override { close(); }

    // Ends the previous round first, since the same dialog serves the next controller. The flags
    // and rows are set before init() because the fields are built from them.
    void open(Rows kind, std::initializer_list<model::RowRef> rows, bool stop, bool limit) {
        close();
        controller = std::make_shared<StopLimitDialog>(kind);
        controller->setStopChecked(stop);
        controller->setLimitChecked(limit);
        for (const auto& row : rows) controller->addSelectedRow(row);
        controller->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
    }
    // May be called with no controller, as on the first open(). FINALIZE has to come before the
    // reset, so that the controller can still stop its fields.
    void close() {
        if (controller) dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
        controller.reset();
    }
    // Returns what this click sent, or "nothing" if no command went out.
    std::string submit() {
        ok->raise(stage::click);
        return session->takeSent();
    }
    // Puts a waiting order E for 3000 that already carries the trade id T. The parameter fills
    // sellBuy; the numeric side column is the same for both directions.
    model::RowRef entry(const char* side, double rate) {
        return putOrder({{"orderId", "E"},
                         {"tradeId", "T"},
                         {"offerId", euro->offerId()},
                         {"accountId", "7"},
                         {"stage", "O"},
                         {"statusCode", "W"},
                         {"sellBuy", side},
                         {"lot", 3000},
                         {"side", -1},
                         {"rate", rate}});
    }

    std::shared_ptr<FakeNumberEdit> stop = dialog->add<FakeNumberEdit>("stop"),
                                    limit = dialog->add<FakeNumberEdit>("limit"),
                                    step = dialog->add<FakeNumberEdit>("step");
    std::shared_ptr<FakeLabel> bound = dialog->add<FakeLabel>("bound");
    std::shared_ptr<FakeCheck> pips = dialog->add<FakeCheck>("pips");
    std::shared_ptr<FakeCombo> trailing = dialog->add<FakeCombo>("trailing");
    std::shared_ptr<StopLimitDialog> controller;
};

// The position was bought at 1.1, so its closing orders sell. A typed rate of 1.09 is sent as it
// is. In pips of 0.0001, -50 gives 1.1 - 0.0050 = 1.0950 and 70 gives 1.1 + 0.0070 = 1.1070.
TEST_F(StopLimitDialogs, SendWhatTheFieldsShow) {
    const auto trade = position("B", 1.1, "1");
    open(Rows::positions, {trade}, true, false);
    stop->type(1.09);
    EXPECT_EQ(submit(), "34 TradeID=1 BuySell=S Quantity=1000 Rate=1.09000");
    open(Rows::positions, {trade}, true, true);
    pips->tap();
    stop->type(-50);
    limit->type(70);
    EXPECT_EQ(
        submit(),
        "34 TradeID=1 BuySell=S Quantity=1000 Rate=1.09500; 34 TradeID=1 BuySell=S Quantity=1000 Rate=1.10700");
}

// For an entry order the distance itself is sent, not a rate. As the order sells, a loss lies
// above its rate: the stop typed as -50 goes out as 50.0, and the limit typed as 70 as -70.0.
TEST_F(StopLimitDialogs, PegTheStopAndLimitOfAnEntryOrder) {
    const auto order = entry("S", 1.12);
    open(Rows::entryOrders, {order}, true, true);
    pips->tap();
    stop->type(-50);
    limit->type(70);
    EXPECT_EQ(submit(),
              "34 TradeID=T BuySell=B Quantity=3000 PEG_TYPE=1 PRICE_OFFSET_PIPS=50.0; "
              "34 TradeID=T BuySell=B Quantity=3000 PEG_TYPE=0 PRICE_OFFSET_PIPS=-70.0");
}

// Where positions are never closed one by one, stops and limits of an entry are orders that hang on it.
TEST_F(StopLimitDialogs, HangOrdersOnAnEntryOrder) {
    // The assertion below makes sure that this switch really gives a FIFO server; the expected
    // text holds just for that case.
    setProperty("TP_172", "N");
    ASSERT_TRUE(model.properties().isFIFOServer());
    const auto order = entry("B", 1.05);
    open(Rows::entryOrders, {order}, false, true);
    limit->type(1.08);
    // TradeID stays empty, and the new order is tied to the entry by its id E in CONTINGENCY_ID.
    EXPECT_EQ(submit(), "34 TradeID= BuySell=S Quantity=3000 Rate=1.08000 CONTINGENCY_ID=E");
}

// The two positions have stops at 1.09 and 1.08, and the second one trails by 20. With such mixed
// values an untouched field must not level them, so OK alone sends nothing.
TEST_F(StopLimitDialogs, LeaveToEachPositionWhatWasNotEdited) {
    const auto plain = position("B", 1.1, "1"), trails = position("B", 1.1, "2");
    closingOrder("1", "S", -1, 1.09);
    closingOrder("2", "S", -1, 1.08, 20);
    open(Rows::positions, {plain, trails}, true, false);
    EXPECT_EQ(submit(), "nothing");
    open(Rows::positions, {plain, trails}, true, false);
    // The typed rate replaces both stops, but trailing was not edited: the second keeps its 20 and
    // the first gets none.
    stop->type(1.07);
    EXPECT_EQ(submit(), "20 OrderID=close 1 Rate=1.07000; 20 OrderID=close 2 Rate=1.07000 TrailUpdatePips=20");
    open(Rows::positions, {plain, trails}, true, false);
    // Now just the trailing changes. Both orders get 1, while each keeps its own rate of 1.09 or
    // 1.08.
    trailing->pick("StrTrailingDynamic");
    EXPECT_EQ(submit(),
              "20 OrderID=close 1 Rate=1.09000 TrailUpdatePips=1; "
              "20 OrderID=close 2 Rate=1.08000 TrailUpdatePips=1");
}

// An untouched stop sends no command, yet the click still ends the dialog with OK rather than
// Cancel.
TEST_F(StopLimitDialogs, CloseWithoutSendingWhatDidNotChange) {
    const auto trade = position("B", 1.1, "1");
    closingOrder("1", "S", -1, 1.09);
    open(Rows::positions, {trade}, true, false);
    EXPECT_EQ(submit(), "nothing");
    EXPECT_EQ(controller->result(), FXDialogResult::OK);
}

}  // namespace
}  // namespace ui
