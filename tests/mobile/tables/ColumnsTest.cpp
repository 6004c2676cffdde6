/*
 * Checks on phones and tablets of several densities that table heads stand above the values they
 * belong to. The parameterized test fills the practice broker with trades and an order, opens one
 * tab after another and hands each screen to a common check. That check collects the headers from
 * the whole stage, finds the nearest row under each and compares horizontal extents. Prices must
 * stand still and the screen must have settled before positions are measured. A separate test
 * covers a column that has a place in landscape only.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "driver/DirectOrders.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/ListItemLayoutBase.h"
#include "mobile/tables/ListOnPhone.h"
#include "net/session/ITradingSession.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

struct ScreenKind {
    base::LayoutKind layout;
    int density;
};

class ColumnsTest : public testing::TestWithParam<ScreenKind>, public ClientOnPhone, public driver::DirectOrders {
protected:
    ColumnsTest() : ClientOnPhone(GetParam().density, GetParam().layout) {}

    // Takes the width of the text instead of the label's own, so a wide label with a short text
    // doesn't count as reaching under a neighbouring head.
    static stage::Rect placeOf(const ui::StyleableTextLabel& text) {
        const auto corner = text.localToGlobal({0, 0});
        return {corner.x, corner.y, text.textWidth(), text.height()};
    }
    // Labels without text are dropped, as an empty one must not pass for a column's value.
    template <class Parent>
    static std::vector<ui::StyleableTextLabel*> textsOf(Parent& parent) {
        std::vector<ui::StyleableTextLabel*> texts;
        collect(parent, texts);
        std::erase_if(texts, [](auto* each) { return each->text().empty(); });
        return texts;
    }
    // Rows that start above the header's lower edge are left out: with a header at 100 that is 30
    // high, only rows from 130 on remain, and the topmost wins. A row half scrolled under the
    // header is thus skipped. Null if no row remains.
    Row* rowBelow(const ui::DetailedListHeader& header) const {
        const auto topOf = [](const stage::Component& each) { return each.localToGlobal({0, 0}).y; };
        std::vector<Row*> rows;  // of lists, pages and panes
        collect(**this, rows);
        std::erase_if(rows, [&](auto* each) { return topOf(*each) < topOf(header) + header.height(); });
        const auto first = std::ranges::min_element(rows, {}, [&](auto* each) { return topOf(*each); });
        return first == rows.end() ? nullptr : *first;
    }
    void expectValuesBelowHeads(const std::string& screen) {
        EXPECT_THAT(overlappingTexts(), testing::IsEmpty()) << screen;
        std::vector<ui::DetailedListHeader*> headers;
        collect(**this, headers);
        ASSERT_FALSE(headers.empty()) << screen;
        for (auto* header : headers) {
            std::vector<ui::StyleableTextLabel*> heads;
            collect(*header, heads);
            auto* row = rowBelow(*header);
            // Leaves only this function, so the test itself still goes on to the next tab.
            ASSERT_NE(row, nullptr) << screen;
            EXPECT_GE(heads.size(), 3u) << screen;
            for (const auto* head : heads) {
                EXPECT_FALSE(head->text().empty()) << "a column without a head in " << screen;
                // A shared stretch is enough, whatever the alignment. For a head from 100 to 160,
                // a value from 150 to 200 passes, while one that starts at 160 doesn't, as both
                // comparisons are strict.
                const auto isBelow = [above = placeOf(*head)](const auto* value) {
                    const auto place = placeOf(*value);
                    return place.x < above.right() && place.right() > above.x;
                };
                EXPECT_TRUE(std::ranges::any_of(textsOf(*row), isBelow)) << head->text() << " in " << screen;
            }
        }
    }
};

TEST_P(ColumnsTest, EachHeadHasAValueBelowIt) {
    const bool phone = GetParam().layout == base::LayoutKind::phone;
    // Tablets are turned once up front, so the first check of each tab sees them in that
    // orientation.
    if (!phone) turn();
    startWithSession();
    broker.market().setMoving(false);
    auto& book = broker.book();
    ASSERT_TRUE(book.openTrade("1000101", 1, true, 20'000));
    // One trade stays open and another is opened and closed at once, so that the tabs of open and
    // of closed positions each have a row to measure. The order below does the same for its tab.
    ASSERT_TRUE(book.closeTrade(*book.openTrade("1000101", 1, true, 10'000), 10'000));
    session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
    advance(3000);
    for (const std::string tab : {"Rates", "Positions", "Summary", "Closed", "Orders"}) {
        showTab(tab);
        tapText(tab);
        expectValuesBelowHeads(tab);
        // On a phone a tap on the first row leads to a page of its own, whose heads are checked
        // too before going back.
        if (phone) {
            tap(rows().front()->localToGlobal({30, 10}));
            advance(1000);
            expectValuesBelowHeads("the page of " + tab);
            back();
            advance(1000);
        }
        // The second turn restores the orientation that the next tab starts from.
        turn();
        if (phone || tab != "Rates") expectValuesBelowHeads(tab + ", turned");
        turn();
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, ColumnsTest,
                         testing::Values(ScreenKind{base::LayoutKind::phone, 160},
                                         ScreenKind{base::LayoutKind::phone, 240},
                                         ScreenKind{base::LayoutKind::phone, 320},
                                         ScreenKind{base::LayoutKind::tablet, 160},
                                         ScreenKind{base::LayoutKind::tablet, 320}),
                         [](auto& screen) {
                             // Gives names such as "Phone160"; they must differ from each other
                             // and hold no spaces or dashes.
                             return (screen.param.layout == base::LayoutKind::phone ? "Phone" : "Tablet") +
                                    std::to_string(screen.param.density);
                         });

// The turn at the end of each pass makes the order portrait, landscape, portrait. The third pass
// shows that the column also goes away again.
TEST_F(ListOnPhone, APhoneCanShowAColumnInLandscapeOnly) {
    openTab("TabPositions"_text);
    const std::vector<Column> columns{{.field = "currency", .place = everywhere("headerPaddingLeft")},
                                      {.field = "roll", .place = {.phoneLandscape = {170, 250, 340}}}};
    list().setHeaderLabels({"Symbol", "Rollover"});
    list().setItemLayout(std::make_shared<ListItemLayoutBase>(LayoutStyle("tradeLayout"), columns));
    for (const bool landscape : {false, true, false}) {
        phone.settle();
        EXPECT_EQ(phone.sees("Rollover"), landscape);
        phone.turn();
    }
}

}  // namespace
}  // namespace mobile
