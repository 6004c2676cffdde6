// The way of a trader through the client, from its first start to the second login. He only taps, drags and types
// on what he sees, and what he sees is compared with the broker's book.
#include <gtest/gtest.h>

#include <set>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "broker/quil/Server.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/tables/rates/RateDetails.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

using Texts = std::vector<std::string>;

constexpr const char* account = "1000101";

// Drops points and separators, so that a rate split over several labels compares with one printed
// in one piece: "1.10" + "02" + "3" and "1.10023" both give 110023.
std::string digitsIn(const std::string& text) {
    std::string digits;
    for (const char each : text) {
        if (each >= '0' && each <= '9') digits.push_back(each);
    }
    return digits;
}

// Holds one phone for the whole journey. The helpers act through it and read back only what is
// visible, and the checks set that against the broker's book.
class Road : public testing::Test {
protected:
    using Row = ui::DetailedListItemRenderer;

    // ---- what the trader does

    void tapText(std::string_view text) {
        const auto* found = phone.findText(text);
        // A fatal failure ends only this helper; the test that called it goes on with its next
        // step.
        ASSERT_TRUE(found) << "There is no \"" << text << "\" among " << testing::PrintToString(everything());
        phone.tap(*found);
        phone.settle();
    }
    void logOut() {
        phone.tap(*phone.find<stage::Component>("logoutButton"));
        phone.settle();
        tapText("Yes");
        phone.advance(1000);
    }

    // ---- what he sees

    Texts everything() const { return phone.visibleTexts(*phone); }
    bool sees(std::string_view text) const { return phone.findText(text) != nullptr; }
    std::vector<Row*> rows() const {
        std::vector<Row*> found;
        collectRows(*phone, found, false);
        // Sorted from top to bottom, so that `rows()[4]` is the fifth row on the screen whatever
        // the order of the children.
        std::ranges::sort(found, {}, [](const Row* row) { return row->localToGlobal({}).y; });
        return found;
    }
    static std::string textOf(const Row& row, int fieldId) {
        const auto* label = row.getLabel(fieldId);
        return label && label->visible() ? label->text() : "";
    }
    Texts symbols() const {
        Texts names;
        for (const auto* row : rows()) names.push_back(textOf(*row, RateDetails::Symbol));
        return names;
    }
    // What stands beneath that caption in the account's bar.
    std::string figure(std::string_view caption) const {
        // Relies on the figure following its caption directly in `visibleTexts`. The second test
        // below keeps a caption that comes last from reading past the end.
        const auto texts = everything();
        const auto found = std::ranges::find(texts, caption);
        return found == texts.end() || found + 1 == texts.end() ? "" : *(found + 1);
    }

    // ---- whether it is so

    // Holds the market until all has arrived.
    void expectTheBrokersFigures(const char* when) {
        SCOPED_TRACE(when);
        // Quotes on their way would differ from the book, so the market stops first and the client
        // gets 2.5 seconds to catch up.
        phone.broker.market().setMoving(false);
        phone.advance(2500);
        const auto shown = rows();
        // Without this bound an empty list would pass, as the loop would have nothing to compare.
        EXPECT_GE(shown.size(), 8u);
        for (const auto* row : shown) {
            const auto symbol = textOf(*row, RateDetails::Symbol);
            SCOPED_TRACE(symbol);
            const auto* instrument = broker::findInstrument(symbol);
            ASSERT_TRUE(instrument);
            const auto& quote = phone.broker.market().quote(instrument->offerId);
            expectRate(*row, RateDetails::SellSmallRate, quote.bid, instrument->digits);
            expectRate(*row, RateDetails::BuySmallRate, quote.ask, instrument->digits);
        }
        expectTheBrokersAccount();
        // The market moves afterwards even if the caller had stopped it before; whoever needs it
        // quiet must stop it again.
        phone.broker.market().setMoving(true);
    }
    void expectTheBrokersAccount() {
        const auto& book = phone.broker.book();
        const auto equity = book.equity(account);
        EXPECT_EQ(figure("Balance"), money(book.account(account)->balance));
        EXPECT_EQ(figure("Equity"), money(equity));
        EXPECT_EQ(figure("Gross P/L"), money(equity - book.account(account)->balance));
        EXPECT_EQ(figure("Used margin"), money(book.usedMargin(account)));
        EXPECT_EQ(figure("Usable margin"), money(equity - book.usedMargin(account)));
    }

    ClientOnPhone phone;

private:
    // Leaves out a hidden object with all beneath it. `inList` is passed by value, so it holds
    // only inside a DetailedList, and rows elsewhere are not taken. The walk does not look inside
    // a row it has taken.
    static void collectRows(stage::DisplayObject& object, std::vector<Row*>& found, bool inList) {
        if (!object.visible()) return;
        if (auto* row = dynamic_cast<Row*>(&object); row && inList) return found.push_back(row);
        inList = inList || dynamic_cast<ui::DetailedList*>(&object);
        for (const auto& child : object.children()) collectRows(*child, found, inList);
    }
    // It stands in three labels: leading digits, pips and fraction.
    static void expectRate(const Row& row, int fieldId, double rate, int digits) {
        // The ids of the three labels must be consecutive, beginning with the one passed.
        const auto shown = textOf(row, fieldId) + textOf(row, fieldId + 1) + textOf(row, fieldId + 2);
        EXPECT_EQ(digitsIn(shown), digitsIn(base::toFixed(rate, digits)));
    }
};

// Each stage starts from the state the last one left, above all the sort order and the scroll
// position, so the stages cannot be reordered freely.
TEST_F(Road, LeadsFromTheFirstStartThroughASessionToTheNextLogin) {
    phone.start();
    EXPECT_FALSE(sees("Log in"));
    phone.acceptAgreement();
    ASSERT_TRUE(sees("Practice"));
    phone.logIn();
    phone.advance(3000);
    expectTheBrokersFigures("after the login");

    // The market moves.
    std::set<Texts> moments;
    for (int i = 0; i < 5; ++i) {
        phone.advance(1000);
        // A set keeps equal snapshots once. Five are taken, so asking for four different ones
        // allows for one second without a visible change.
        moments.insert(everything());
    }
    EXPECT_GE(moments.size(), 4u);
    expectTheBrokersFigures("moving");
    phone.drag(*rows()[4], {0, -500});
    phone.advance(2000);
    expectTheBrokersFigures("scrolled");

    // The trader sorts the symbols.
    const auto own = symbols();
    tapText("Symbol");
    EXPECT_NE(symbols(), own);
    phone.drag(*rows()[4], {0, 700});
    phone.settle();
    // Kept for the checks after the reconnection and the second login, which expect the same rows
    // in the same order. A single tap on the caption sorts from Z to A, hence `greater`.
    const auto sorted = symbols();
    EXPECT_TRUE(std::ranges::is_sorted(sorted, std::greater<>())) << testing::PrintToString(sorted);
    expectTheBrokersFigures("sorted");

    // The network goes and comes back.
    phone.http.server = [](const auto& exchange) { exchange->fail("No route"); };
    phone.sockets.server = [](const auto& line) { line->close(base::Error{0, "No route"}); };
    // Both servers refuse by now; had the lines been dropped earlier, the client could have opened
    // them again at once.
    phone.broker.prices().dropLines();
    phone.advance(8000);
    EXPECT_TRUE(sees("Reconnecting...")) << testing::PrintToString(everything());
    phone.http.server = phone.broker.server();
    phone.sockets.server = phone.broker.sockets();
    phone.advance(8000);
    EXPECT_FALSE(sees("Reconnecting..."));
    EXPECT_EQ(symbols(), sorted);
    expectTheBrokersFigures("healed");

    // Another application comes to the front, first for a while.
    phone->activate(false);
    phone.advance(60'000);
    phone->activate(true);
    phone.advance(1000);
    expectTheBrokersFigures("back from the background");

    const auto sessions = phone.broker.quil().sessions();  // the lost one among them
    logOut();
    // Logging out ends just the current session, and the lost one stays in the count. Starting
    // from two, the numbers are 1 here, 2 after the next login and 1 again after the long absence.
    EXPECT_EQ(phone.broker.quil().sessions(), sessions - 1);
    phone.logIn();
    phone.advance(3000);
    EXPECT_EQ(symbols(), sorted);
    expectTheBrokersFigures("after the second login");

    // ... then for so long that the session ends.
    phone.broker.market().setMoving(false);
    phone->activate(false);
    phone.advance(400'000);
    phone->activate(true);
    phone.settle();
    EXPECT_EQ(phone.broker.quil().sessions(), sessions - 1);
    ASSERT_TRUE(sees("You were logged out because the application was in the background for a while."));
    tapText("OK");
    phone.broker.market().setMoving(true);
    phone.logIn();
    phone.advance(3000);
    expectTheBrokersFigures("after the third login");
}

}  // namespace
}  // namespace mobile
