#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

constexpr std::span<const RowDetail> detailTables[] = {RateDetails::table, TradeDetails::openTable,
                                                       TradeDetails::closedTable, OrderDetails::table,
                                                       SummaryDetails::table};

class RowDetailsTest : public testing::Test {
protected:
    RowDetailsTest() { phone.startWithSession(); }

    ClientOnPhone phone;
};

// A detail with a misspelt field, or a number without a format, would have no text and disappear with its caption.
TEST_F(RowDetailsTest, EachShowsAFieldOfItsRow) {
    auto& book = phone.broker.book();
    ASSERT_TRUE(book.openTrade("1000101", 1, true, 20'000));
    ASSERT_TRUE(book.closeTrade(*book.openTrade("1000101", 2, true, 10'000), 10'000));
    using driver::DirectOrders;
    DirectOrders::session().sendCommand(DirectOrders::entryOrder(model::MarketSide::BUY, 1, 0.01));
    phone.advance(3000);

    const auto& model = DirectOrders::session().dataModel();
    const auto* table = std::begin(detailTables);
    for (const auto* rows :
         {model.offers(), model.openPositions(), model.closedPositions(), model.orders(), model.summaries()}) {
        ASSERT_GT(rows->rows().length(), 0u);
        const auto columns = rows->fields();
        for (const auto& detail : *table++) {
            EXPECT_TRUE(rows->rows().getRow(0)->has(detail.field)) << detail.field;
            EXPECT_TRUE(std::ranges::count(columns, detail.field)) << detail.field;
        }
    }
}

// The footer takes its figures from the total row.
TEST_F(RowDetailsTest, TheModelSumsUpTheColumnsThatHaveATotal) {
    const auto& model = driver::DirectOrders::session().dataModel();
    const auto check = [](const model::Table& rows, std::span<const Column> columns) {
        for (const auto& column : columns)
            EXPECT_TRUE(!column.hasTotal || rows.isTotalField(column.field)) << column.field;
    };
    check(*model.openPositions(), tradeColumns);
    check(*model.closedPositions(), tradeColumns);
    check(*model.summaries(), summaryColumns);
}

TEST_F(RowDetailsTest, ABlankSeparatesEachCaptionFromItsValue) {
    for (const auto& folder : std::filesystem::directory_iterator("resources/texts")) {
        const auto language = folder.path().filename().string();
        base::ResourceManager::instance().setLocaleChain({language, "en_US"});
        for (const auto& table : detailTables) {
            for (const auto& detail : table)
                EXPECT_TRUE(detail.captionId.empty() || base::localizedText(detail.captionId).ends_with(' '))
                    << detail.captionId << " in " << language;
        }
    }
}

}  // namespace
}  // namespace mobile
