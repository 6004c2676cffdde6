#include <gtest/gtest.h>

#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

// A detail with a misspelt field would have no value, and disappear with its caption.
TEST(RowDetailsTest, EachShowsAFieldOfItsRow) {
    ClientOnPhone phone;
    phone.startWithSession();
    auto& book = phone.broker.book();
    ASSERT_TRUE(book.openTrade("1000101", 1, true, 20'000));
    ASSERT_TRUE(book.closeTrade(*book.openTrade("1000101", 2, true, 10'000), 10'000));
    driver::DirectOrders::session().sendCommand(driver::DirectOrders::entryOrder(model::MarketSide::BUY, 1, 0.01));
    phone.advance(3000);

    const auto& model = driver::DirectOrders::session().dataModel();
    const std::pair<const model::Table*, std::span<const RowDetail>> kinds[] = {
        {model.offers(), RateDetails::table},
        {model.openPositions(), TradeDetails::openTable},
        {model.closedPositions(), TradeDetails::closedTable},
        {model.orders(), OrderDetails::table},
        {model.summaries(), SummaryDetails::table},
    };
    for (const auto& [table, details] : kinds) {
        ASSERT_GT(table->rows().length(), 0u);
        for (const auto& detail : details) EXPECT_TRUE(table->rows().getRow(0)->has(detail.field)) << detail.field;
    }
}

}  // namespace
}  // namespace mobile
