// What a page for new orders offers next time, after each way in which an order can end.
#include "mobile/trading/SharedAccount.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using Fault = broker::Faults::Kind;
using std::chrono_literals::operator""ms;

class RememberedChoices : public testing::TestWithParam<Family>, public SharedAccount {
public:
    RememberedChoices() : SharedAccount(GetParam()) { begin("trader"); }

    std::string amount() const { return control<ui::FXAmountInput>("amountCombo").comboBox()->text(); }
    std::string orderType() const { return control<ui::FXComboBox>("orderTypeCombo").text(); }
    // The trader looks at a new page.
    std::string amountOfNextPage(std::string_view command = "marketBuyCmd") {
        open("TabRates"_text, command);
        const auto offered = amount();
        leavePages();
        return offered;
    }
    // The page can't know it yet.
    void moveAskTo(double rate) {
        const auto& quote = broker.market().quote(eurUsd);
        market((quote.bid + quote.ask) / 2 + rate - quote.ask);
    }
};

TEST_P(RememberedChoices, OfARefusedOrderAreOfferedAgainButNoLargerAmount) {
    for (const char* command : {"marketBuyCmd", "entryCmd", "ocoCmd"}) {
        SCOPED_TRACE(command);
        const bool isOco = command == std::string_view("ocoCmd"), isMarket = command[0] == 'm';
        market(1.1);
        open("TabRates"_text, "marketBuyCmd");
        typeNumber("amountCombo", "50K");
        submit();
        clearBook();
        for (const char* refused : {"2K", "20M"}) {
            market(1.1);
            open("TabRates"_text, command);
            if (isOco) tap(control("sideToggle1").localToGlobal({control("sideToggle1").width() * 0.75, 10}));
            if (command[0] == 'e') chooseSide(true);
            typeNumber("amountCombo", refused);
            if (isMarket) {
                pick("orderTypeCombo", "CBMarketRange"_text);
                EXPECT_EQ(control<ui::FXNumberEditBox>("atMarketEdit").value(), GetParam().isQuil() ? 0.1 : 1)
                    << "the others send whole pips";
            }
            if (!isMarket) typeNumber(isOco ? "rateEdit1" : "rateEdit", "1.08");
            moveAskTo(isMarket ? 1.2 : 1.08);
            submit();
            EXPECT_EQ(book(), "");
            ASSERT_TRUE(sees("BtnOk"_text)) << screen();
            leavePages();
            open("TabRates"_text, command);
            EXPECT_EQ(amount(), "2K");
            if (isMarket) EXPECT_EQ(orderType(), "CBMarketRange"_text) << "one-line orders take it, too";
            leavePages();
        }
    }
}

TEST_P(RememberedChoices, DependOnTheOutcome) {
    using enum Answer::Kind;
    const auto press = [this](std::string_view button) {
        return [this, text = base::localizedText(button)] {
            advance(4500);
            tapText(text);
        };
    };
    const auto wait = [] {};
    const struct {
        const char *name, *amount;
        std::optional<Answer> dealer;
        std::optional<Fault> fault;
        std::function<void()> afterwards;
        bool isRemembered;
    } cases[] = {
        {"accepted", "2K", {}, {}, wait, true},
        {"its answer is lost", "3K", {}, Fault::lostAnswer, wait, true},
        {"it is lost", "4K", {}, Fault::lostRequest, wait, true},
        {"the dealer refuses", "5K", Answer{reject, 1000ms}, {}, wait, true},
        {"the trader declines an offer", "6K", Answer{requote, 1000ms}, {}, press("BtnReject"), true},
        {"the trader takes it back", "7K", Answer{fill, 60'000ms}, {}, press("BtnTakeOrderBack"), true},
        {"refused after its page was left",
         "20M",
         {},
         Fault::late,
         [this] { tapControl("FXCancelButton"); },
         false},
    };
    std::string remembered = "1K";
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        open("TabRates"_text, "marketBuyCmd");
        EXPECT_EQ(amount(), remembered);
        typeNumber("amountCombo", each.amount);
        if (each.dealer) broker.dealer().intervene(*each.dealer);
        if (each.fault) broker.faults().next(*each.fault, 1, 2000ms);
        tap(control<ui::FXButton>("FXOKButton"));
        advance(100);
        each.afterwards();
        (void)messagesDuring(30'000);
        leavePages();
        if (each.isRemembered) remembered = each.amount;
        EXPECT_EQ(amountOfNextPage(), remembered);
        clearBook();
    }
    logOut();
    logIn();
    advance(5000);
    EXPECT_EQ(amountOfNextPage(), remembered);
}

INSTANTIATE_TEST_SUITE_P(Families, RememberedChoices, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
