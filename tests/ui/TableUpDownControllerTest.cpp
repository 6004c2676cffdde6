/*
 * Checks the states that a value in a table row passes through when its rate moves: a flash in the
 * direction of the move, then the lasting direction once the flash time is over. The tests change
 * the sell rate of one offer, report the change through the observable list, and read what a
 * listener has collected. Time comes from a simulated loop, so a flash of 1000 milliseconds ends
 * exactly when a test advances the loop that far.
 */
#include "ui/fields/TableUpDownController.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"
#include "model/offer/OffersTable.h"

namespace ui {
namespace {

using std::chrono::milliseconds;

struct Heard final : IValueUpDownListener {
    void onUpDownStateChange(IValueUpDownController& value) override { states.push_back(value.currentState()); }
    // Empties the list as it returns it, so each check sees just the states since the previous
    // one.
    std::vector<UpDownState> take() { return std::exchange(states, {}); }
    std::vector<UpDownState> states;
};

class TableUpDownControllerTest : public testing::Test {
protected:
    TableUpDownControllerTest() {
        rows->add(offer);
        moves.initialize();
        // This first rate gives later moves something to compare with. It is set before the
        // listener is added, so its states are not recorded.
        sell(110);
        moves.getValueController(offer, "sell")->addStateListener(&heard);
    }
    std::vector<UpDownState> sell(double rate) {
        offer->setSell(rate);
        offer->onRowChanged();
        rows->update({offer});
        return heard.take();
    }
    std::vector<UpDownState> wait(int time) {
        loop.advance(milliseconds(time));
        return heard.take();
    }

    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    std::shared_ptr<model::Offer> offer = model::asOffer(model.offers()->createRow());
    std::shared_ptr<base::ObservableList> rows = std::make_shared<base::ObservableList>();
    TableUpDownController moves{rows, loop, milliseconds(1000)};
    Heard heard;
};

using States = std::vector<UpDownState>;

TEST_F(TableUpDownControllerTest, FlashesAfterEachMoveAndKeepsItsWay) {
    EXPECT_EQ(sell(120), States{UpDownState::UpFlash});
    EXPECT_EQ(wait(500), States{});
    EXPECT_EQ(sell(120), States{});
    // A second rise within the flash starts the time anew. 500 milliseconds of the first flash had
    // already passed, yet the state stays for 999 more and changes at 1000.
    EXPECT_EQ(sell(130), States{UpDownState::UpFlash});
    EXPECT_EQ(wait(999), States{});
    EXPECT_EQ(wait(1), States{UpDownState::Up});
    EXPECT_EQ(sell(125), States{UpDownState::DownFlash});
    EXPECT_EQ(wait(60000), States{UpDownState::Down});

    moves.setFlashStatesEnabled(false);
    EXPECT_EQ(sell(130), States{UpDownState::Up});
    EXPECT_EQ(wait(1000), States{});
}

TEST_F(TableUpDownControllerTest, ForgetsARowThatLeaves) {
    sell(120);
    const auto before = moves.getValueController(offer, "sell");
    rows->remove(offer);
    // The row left in the middle of its flash, and the end of that flash must not be reported any
    // more.
    EXPECT_EQ(wait(1000), States{});
    rows->add(offer);
    const auto after = moves.getValueController(offer, "sell");
    EXPECT_NE(after, before);
    EXPECT_EQ(after->currentState(), UpDownState::Normal);
    // Setting the list to the same row keeps its controller, unlike removing and adding the row
    // again.
    rows->setItems({offer});
    EXPECT_EQ(moves.getValueController(offer, "sell"), after);
}

}  // namespace
}  // namespace ui
