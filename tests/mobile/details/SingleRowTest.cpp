#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/tables/SingleRowViewController.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace mobile {
namespace {

struct Painted final : SingleRowViewController {
    using SingleRowViewController::SingleRowViewController;
    void updateContent() override { ++pictures; }
    int take() { return std::exchange(pictures, 0); }
    int pictures = 0;
};

class SingleRow : public testing::Test {
protected:
    std::shared_ptr<model::Offer> add(std::string_view symbol, int id) {
        auto offer = model::asOffer(model.offers()->createRow());
        offer->setOfferId(id);
        offer->setCurrency(symbol);
        model.offers()->addRow(offer);
        return offer;
    }
    void change(int times) {
        for (; times > 0; --times) model.offers()->finishRowUpdate(euro);
    }
    int after(Painted& row, int milliseconds) {
        loop.advance(std::chrono::milliseconds(milliseconds));
        return row.take();
    }

    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    std::shared_ptr<model::Offer> euro = add("EUR/USD", 1);
};

TEST_F(SingleRow, IsPaintedOnceInAPeriodWhileItChanges) {
    Painted row;
    row.setRow(euro);
    row.initialize();
    change(10);
    EXPECT_EQ(row.take(), 0);
    EXPECT_EQ(after(row, 1000), 1);
    EXPECT_EQ(after(row, 5000), 0);

    row.deactivate();
    change(1);
    EXPECT_EQ(after(row, 5000), 0);
    row.activate();
    EXPECT_EQ(after(row, 1000), 1);

    row.setUpdatePeriod(std::chrono::milliseconds(0));
    change(3);
    EXPECT_EQ(row.take(), 3);
    row.finalize();
    change(1);
    EXPECT_EQ(after(row, 1000), 0);
}

TEST_F(SingleRow, IsFollowedIntoItsNextLife) {
    Painted row(*model.offers(), "offerId", "1");
    row.initialize();
    EXPECT_EQ(row.row(), euro);
    model.offers()->removeRow(euro);
    EXPECT_EQ(row.row(), euro);
    add("USD/JPY", 2);
    EXPECT_EQ(row.take(), 0);
    const auto again = add("EUR/USD", 1);
    EXPECT_EQ(row.row(), again);
    EXPECT_EQ(row.take(), 1);
}

TEST_F(SingleRow, KeepsTimeWithTheListThatItCameFrom) {
    const auto view = model.viewManager().getSharedView(*model.offers());
    view->setUpdatePeriod(std::chrono::milliseconds(300));
    Painted row;
    row.setTableView(view);
    row.setRow(euro);
    row.initialize();
    change(5);
    EXPECT_EQ(after(row, 299), 0);
    EXPECT_EQ(after(row, 1), 1);
    row.finalize();
    model.viewManager().releaseSharedView(view);
}

}  // namespace
}  // namespace mobile
