// What the trader reads about each order that he submits: exactly one true message or visible result, whatever
// becomes of it, in every protocol family and layout.
#include "mobile/TraderWithMessages.h"
#include "mobile/trading/TradingPages.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using Fault = broker::Faults::Kind;
using std::chrono_literals::operator""ms;

class Outcomes : public TraderWithMessages {
protected:
    static bool canAccept() { return GetParam().connection != std::string_view("Practice vorn"); }
    // Only there an accepted order is confirmed with buttons that lead to its list.
    static bool isConfirmed() { return GetParam().isQuil() && !GetParam().onTablet; }
    std::size_t trades() { return broker.book().trades().size(); }

    void openOrder(bool closing) {
        if (closing)
            TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
        else
            TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
    }
};

struct Case {
    const char* name;
    Answer answer;
    std::string button;  // that the trader presses in the dealer's dialog
    bool isFilled;
    const char* told;
    int lateness = 0;  // of the answer to that button
};

constexpr const char* refused =
    "Your order for EUR/USD is no longer with the dealer, and no trade has been reported. It was probably refused. "
    "Check your positions before you send it again.";
constexpr const char* expired = "The offer has expired. Your order was not carried out.";
constexpr const char* takenBack = "Your order for EUR/USD has been taken back.";
constexpr const char* tooLate = "Your order for EUR/USD had already been carried out.";

TEST_P(Outcomes, OfOrdersThatTheDealerHolds) {
    using enum Answer::Kind;
    const Case cases[] = {
        {"he fills it", {fill, 3000ms}, "", true, ""},
        {"he fills it at once", {fill, 0ms}, "", true, ""},
        {"he refuses it", {reject, 3000ms}, "", false, refused},
        {"he refuses it at once", {reject, 0ms}, "", false, refused},
        {"he requotes, and the trader accepts", {requote, 1500ms}, "BtnAccept"_text, canAccept(), ""},
        {"he requotes, and the trader declines", {requote, 1500ms}, "BtnReject"_text, false, ""},
        {"he requotes, and the trader waits", {requote, 1500ms}, "", false, expired},
        {"the trader takes it back", {fill, 60'000ms}, "BtnTakeOrderBack"_text, false, takenBack},
        {"the trader takes it back too late", {fill, 2500ms}, "BtnTakeOrderBack"_text, true, tooLate, 1500},
    };
    for (const bool closing : {false, true}) {
        for (const auto& each : cases) {
            SCOPED_TRACE(std::string(closing ? "closing: " : "opening: ") + each.name);
            if (trades() == 0) {
                ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000));
                advance(3000);
            }
            const auto before = trades();
            openOrder(closing);
            broker.dealer().intervene(each.answer);
            tapControl("FXOKButton");
            std::string told = messagesDuring(each.lateness > 0 ? 1800 : 4500);
            std::string button = each.button;
            if (button == "BtnAccept"_text && !canAccept()) {
                EXPECT_FALSE(sees("BtnAccept"_text));
                button = "BtnReject"_text;
            }
            if (!button.empty()) {
                ASSERT_TRUE(sees(button)) << told;
                if (each.lateness > 0)
                    broker.faults().next(Fault::late, 1, std::chrono::milliseconds(each.lateness));
                if (each.lateness == 0) advance(600);  // its dialog may have appeared just now
                tapText(button);
            }
            told += messagesDuring(16'000);
            std::string expected = each.told;
            if (each.isFilled && isConfirmed() && expected.empty()) expected = "confirmed";
            EXPECT_EQ(told, expected);
            EXPECT_EQ(trades(), before + (each.isFilled && !closing) - (each.isFilled && closing));
            EXPECT_EQ(session().dataModel().openPositions()->rowCount(), trades());
            EXPECT_TRUE((*this)->popups().popups().empty()) << testing::PrintToString(everything());
            EXPECT_TRUE(broker.book().orders().empty());
        }
    }
}

TEST_P(Outcomes, OfOrdersWhosePageWasLeft) {
    constexpr const char* sent =
        "This has already been sent and can't be stopped here. You will be told the result.";
    constexpr const char* accepted = "About what you sent from an earlier page:\nThe server has accepted it.";
    const struct {
        const char* name;
        bool closesOutdated;  // a position that is closed elsewhere before the request arrives
        std::optional<Answer> answer;
        std::string told;
    } cases[] = {
        {"accepted", false, {}, accepted},
        {"refused by the server",
         true,
         {},
         "About what you sent from an earlier page:\nThis position has been closed."},
        {"filled by the dealer", false, Answer{Answer::Kind::fill, 3000ms}, accepted},
        {"refused by the dealer", false, Answer{Answer::Kind::reject, 3000ms}, refused},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        openOrder(each.closesOutdated);
        if (each.answer) broker.dealer().intervene(*each.answer);
        broker.faults().next(Fault::late, 1, 1500ms);
        tapControl("FXOKButton");
        advance(100);  // it leaves
        if (each.closesOutdated) (void)broker.book().closeTrade(broker.book().trades().front().id, 1000);
        tapControl("FXCancelButton");
        EXPECT_EQ(messagesDuring(10'000), sent + std::string(" | ") + each.told);
    }
}

INSTANTIATE_TEST_SUITE_P(Everywhere, Outcomes, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
