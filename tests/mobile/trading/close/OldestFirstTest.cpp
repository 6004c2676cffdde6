// Accounts on which the server closes the oldest positions first, whichever the trader has chosen: he reads which
// ones were closed.
#include "base/ResourceManager.h"
#include "mobile/trading/SecondHand.h"

namespace mobile {
namespace {

using testing::HasSubstr;

// Opens a 3K position and then a 2K one, closes one of them from its row, and compares the popups
// and the broker's remaining book with what the case expects. readAll moves the clock on in small
// steps and gathers messages while it dismisses them, so that held or late answers can arrive in
// between. The expected text is built after that, since the order number exists only then. A case
// must clear the book, or its leftovers would be the oldest positions of the next.
class OldestFirst : public SecondHand {
public:
    bool isConfirmed() const { return GetParam().isQuil() && !onTablet(); }
    // The texts of all popups that open, without those of buttons. Each is dismissed.
    std::string readAll(int milliseconds) {
        std::string all;
        for (int passed = 0; passed < milliseconds; passed += 200) {
            advance(200);
            const auto popups = (*this)->popups().popups();
            if (popups.empty() || !(sees("BtnOk"_text) || sees("TitleOrderConfirmation"_text))) continue;
            advance(600);
            // A message is told from titles and captions by its final full stop. Texts are joined
            // by a bar, while two lines within one text stay one entry.
            for (const auto& text : visibleTexts(*popups.back()))
                if (text.ends_with('.')) all += (all.empty() ? "" : " | ") + text;
            sees("BtnOk"_text) ? tapText("BtnOk"_text) : tapControl("buttonLeft");
        }
        return all;
    }
};

TEST_P(OldestFirst, NamesWhatWasClosedInstead) {
    using Answer = broker::Dealer::Answer;
    using std::chrono_literals::operator""s;
    struct Case {
        const char *name, *shown, *amount, *closed;  // {0} and {1}: the oldest and the newest ticket
        const char* book;
        bool isHeld = false, leavesPage = false;
    };
    // The 2K row takes its 2K from the 3K ticket, which leaves 1K of that and the untouched 2K.
    // With 4K typed in, the 3K of the oldest go and 1K of the newest, which leaves 1K. In the last
    // case the chosen position is itself the oldest, so no note is expected.
    const Case cases[] = {
        {"the newest", "2K", "", "{0} (2K)", "Buy 1K; Buy 2K"},
        {"more than the newest", "2K", "4K", "{0} (3K), {1} (1K)", "Buy 1K"},
        {"the newest, by the dealer", "2K", "", "{0} (2K)", "Buy 1K; Buy 2K", true},
        {"the newest, after Cancel", "2K", "", "{0} (2K)", "Buy 1K; Buy 2K", false, true},
        {"the oldest", "3K", "", "", "Buy 2K"},
    };
    if (onTablet()) turn();  // there the list is in view
    begin("fifo");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        const auto oldest = position(3000);
        advance(2000);
        const auto newest = position(2000);
        openRow("TabPositions"_text, each.shown);
        if (onTablet()) tapAt(visibleText(each.shown));
        tapControl("closeByOpenCmd");
        if (*each.amount) typeNumber("amountCombo", each.amount);
        if (each.isHeld) broker.dealer().intervene({Answer::Kind::fill, 3s});
        // Late by 2 s, so that Cancel, pressed 100 ms after sending, comes before the answer.
        if (each.leavesPage) broker.faults().next(broker::Faults::Kind::late, 1, 2s);
        tap(control<ui::FXButton>("FXOKButton"));
        if (each.leavesPage) {
            advance(100);  // it leaves
            tap(visibleText("BtnCancel"_text));
        }
        const auto order = [this] { return broker.book().closedTrades().back().closeOrderId; };
        const auto told = readAll(10'000);
        std::string expected;
        if (*each.closed)
            expected = base::ResourceManager::fill(
                "The oldest positions were closed first: " + std::string(each.closed) + ".", {oldest, newest});
        if (isConfirmed() && !each.leavesPage)
            expected = "Order " + order() + " has been sent." + (expected.empty() ? "" : "\n") + expected;
        if (each.leavesPage) expected = "MsgSentAlready"_text + " | " + expected;
        EXPECT_EQ(told, expected);
        EXPECT_EQ(book(), each.book);
        leavePages();
        clearBook();
    }
}

INSTANTIATE_TEST_SUITE_P(Families, OldestFirst, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
