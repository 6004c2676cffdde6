/*
 * Changes waiting entry orders through a small dialog and compares the text of the commands it
 * sends. The fixture makes the orders, and change() runs one life of the dialog: fill, initialize,
 * enter an amount, press OK, read what was sent, finalize. The controller under test supplies just
 * the selector, rate and amount fields; which values go into a command is decided in its base
 * class.
 */
#include "ui/dialogs/ChangeEntryDialogControllerBase.h"

#include "model/commands/ContingencyType.h"
#include "ui/dialogs/CommandDialogFixture.h"
#include "ui/fields/ChosenAmount.h"
#include "ui/fields/rates/OrderRateEditController.h"
#include "ui/fields/selection/StaticRowSelectionController.h"

namespace ui {
namespace {

// It changes rate and amount; how the orders trail is left to them.
class ChangeEntryDialog final : public ChangeEntryDialogControllerBase {
public:
    std::shared_ptr<ChosenAmount> amount = std::make_shared<ChosenAmount>();

protected:
    void createControllers() override {
        // Takes the first of the default orders, so at least one must have been added by now.
        mOrderSelector = std::make_shared<StaticRowSelectionController>(defaultOrders().front());
        mRateController =
            std::make_shared<OrderRateEditController>(mOrderSelector, getNumberEdit("rate"), dataModel());
        mAmountController = amount;
        registerController(mOrderSelector);
        registerController(mRateController);
        registerController(amount);
    }
};

class ChangeEntryDialogs : public CommandDialogFixture {
protected:
    model::RowRef entry(const char* id, int lots, int contingencyType = 0, int trailing = 0) {
        return putOrder({{"orderId", id},
                         {"offerId", euro->offerId()},
                         {"accountId", "7"},
                         {"stage", "O"},
                         {"statusCode", "W"},
                         {"sellBuy", "B"},
                         {"lot", lots},
                         {"side", -1},
                         {"rate", 1.05},
                         {"contingencyType", contingencyType},
                         {"trailingMinMove", trailing}});
    }
    // Orders and rate are given before init, as the fields are made from them. The amount is set
    // after INITIALIZE, so that 9000 is what stands there at the click. The same dialog serves
    // several calls, each with a new controller; FINALIZE ends the one before.
    std::string change(std::initializer_list<model::RowRef> orders, double rate) {
        const auto controller = std::make_shared<ChangeEntryDialog>();
        for (const auto& each : orders) controller->addDefaultOrderRow(each);
        controller->setDefaultRate(rate);
        controller->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
        controller->amount->setLots(9000);
        ok->raise(stage::click);
        const auto sent = session->takeSent();
        dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
        return sent;
    }

    std::shared_ptr<FakeNumberEdit> rate = dialog->add<FakeNumberEdit>("rate");
};

// An amount that can't be seen is never sent.
TEST_F(ChangeEntryDialogs, SendTheAmountOnlyWhereItIsShown) {
    const auto small = entry("1", 1000), other = entry("2", 1000, 0, 20), large = entry("3", 2000),
               withStop = entry("4", 1000, model::ContingencyType::ELS);
    EXPECT_EQ(change({small}, 1.04), "20 OrderID=1 Quantity=9000 Rate=1.04000");
    EXPECT_TRUE(dialog->groups["amountCombo"]);
    EXPECT_EQ(change({small, other}, 1.03),
              "20 OrderID=1 Quantity=9000 Rate=1.03000; "
              "20 OrderID=2 Quantity=9000 Rate=1.03000 TrailUpdatePips=20");
    EXPECT_EQ(change({small, large}, 1.04), "20 OrderID=1 Rate=1.04000; 20 OrderID=3 Rate=1.04000");
    EXPECT_FALSE(dialog->groups["amountCombo"]);
    EXPECT_EQ(change({withStop}, 1.04), "20 OrderID=4 Rate=1.04000");
    EXPECT_FALSE(dialog->groups["amountCombo"]);
}

TEST_F(ChangeEntryDialogs, StayOpenWhereNothingCanBeSent) {
    setText("MsgCommandNotSent", "Not sent");
    platform->factory.release(*session);
    EXPECT_EQ(change({entry("1", 1000)}, 1.04), "nothing");
    EXPECT_EQ(alerts->shown.back().text, "Not sent");
    EXPECT_EQ(dialog->closed, 0);
    // The fixture's destructor releases the session once more, so it has to be set up again first.
    platform->factory.init(*session);
}

}  // namespace
}  // namespace ui
