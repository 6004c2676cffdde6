// The pages about a whole position show it in a row at their top, also after a reconnect has loaded all rows again.
#include "mobile/trading/SecondHand.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {
namespace {

class SummaryAfterReconnect : public SecondHand {};

TEST_P(SummaryAfterReconnect, IsThatOfTheNewLogin) {
    begin("fifo");
    position();
    for (const auto* command : {"closeAllCmd", "netStop", "netLimit"}) {
        SCOPED_TRACE(command);
        open("TabSummary"_text, command);
        GetParam().isQuil() ? broker.endSessions("ORA-20176: Please log in again") : broker.dropLines();
        EXPECT_EQ(messagesDuring(10'000), "");
        const auto row = control<ui::DetailedListItemRenderer>("renderer").data();
        EXPECT_EQ(row->get("amountKBuy").toNumber(), 10) << screen();

        leavePages();
    }
}

constexpr Family phones[] = {quilFamily, vornFamily, vorn2Family};
INSTANTIATE_TEST_SUITE_P(Phones, SummaryAfterReconnect, testing::ValuesIn(phones));

}  // namespace
}  // namespace mobile
