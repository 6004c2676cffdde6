// A field of an order page follows its row or the market, stands still while the trader edits it, and keeps what he
// has entered. Something happens between two of his actions here: another device, the market, a lost line.
#include "mobile/trading/SecondHand.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {
namespace {

class OrderFields : public SecondHand {
public:
    // ---- the trader

    void typeAndEscape(std::string_view field, std::string_view keys) {
        tapControl(field);
        type(keys);
        key(stage::Key::escape);
        advance(300);
    }
    void chooseTrailing(std::string_view step) {
        pick("trailingStopCombo", "StrTrailingFixed"_text);
        typeNumber("trailingStopStepEdit", step);
    }
    std::string shown(std::string_view field) { return control<ui::FXNumberEditBox>(field).text(); }

    // ---- what happens to him

    void changeOrder(double rate, int amount, int trailingStep = 0) {
        const auto id = broker.book().orders().back().id;
        ASSERT_TRUE(broker.waiting().change(id, {rate, {}, amount, trailingStep}).ok());
        advance(8000);
    }
    void closePart(int amount) {
        ASSERT_TRUE(broker.book().closeTrade(trade().id, amount).ok());
        advance(8000);
    }
    void protectAgain(int trailingStep) {
        protect(Order::Kind::stop, 1.09, trailingStep);
        advance(8000);
    }

    // ---- pages

    void newOrder(std::string_view command) { open("TabRates"_text, command); }
    void changePage(int trailingStep = 0) {
        entry(1.05, trailingStep);
        open("TabOrders"_text, "changeCmd");
    }
    void closePage(int amount = 10'000) {
        position(amount);
        open("TabPositions"_text, "closeCmd");
    }
    void stopPage(int trailingStep) {
        position();
        protect(Order::Kind::stop, 1.09, trailingStep);
        open("TabPositions"_text, "stopCmd");
    }

    struct Story {
        const char* name;
        std::function<void()> happens;
        const char* book;  // after Submit
    };
    void check(const std::vector<Story>& stories) {
        for (const auto& each : stories) {
            SCOPED_TRACE(each.name);
            market(1.1);
            each.happens();
            submit();
            EXPECT_EQ(book(), each.book);
            EXPECT_FALSE(sees("BtnOk"_text)) << screen();
            leavePages();
            clearBook();
            (void)messagesDuring(1000);  // the confirmation of the order
        }
    }
    using ClientDriver::check;
};

TEST_P(OrderFields, KeepATypedTrailingStepWhenTheLineIsLost) {
    begin("trader");
    const auto trail = [this] {
        check("stopCheck");
        typeNumber("stopRateEdit", "1.08");
        chooseTrailing("45");
        loseTheLine();
    };
    check({{"market order",
            [=, this] {
                newOrder("marketBuyCmd");
                trail();
            },
            "Buy 1K; stop 1.08000 trailing 45"},
           {"entry order",
            [=, this] {
                newOrder("entryCmd");
                typeNumber("rateEdit", "1.12");
                trail();
            },
            "entry 1K at 1.12000; stop 1.08000 trailing 45"},
           {"stop of a position",
            [this] {
                stopPage(20);
                typeNumber("trailingStopStepEdit", "45");
                loseTheLine();
            },
            "Buy 10K; stop 1.09000 trailing 45"}});
}

TEST_P(OrderFields, FollowTheirRowAgainAfterEscapeAndAfterALook) {
    begin("trader");
    check({{"amount of an order, Escape",
            [this] {
                changePage();
                typeAndEscape("amountCombo", "7");
                changeOrder(1.05, 4000);
            },
            "entry 4K at 1.05000"},
           {"trailing step of an order, Escape",
            [this] {
                changePage(20);
                typeAndEscape("trailingStopStepEdit", "70");
                changeOrder(1.05, 10'000, 30);
            },
            "entry 10K at 1.05000 trailing 30"},
           {"trailing step of a stop, Escape",
            [this] {
                stopPage(20);
                typeAndEscape("trailingStopStepEdit", "70");
                protectAgain(30);
            },
            "Buy 10K; stop 1.09000 trailing 30"},
           {"amount to close, Escape",
            [this] {
                closePage();
                typeAndEscape("amountCombo", "7");
                closePart(4000);
            },
            ""},
           {"amount of an order, Next and Back",
            [this] {
                changePage();
                tapControl("amountCombo");
                key(stage::Key::tab);
                changeOrder(1.06, 4000);
                key(stage::Key::tab);
                key(stage::Key::enter);
                advance(300);
            },
            "entry 4K at 1.06000"},
           {"amount to close, another amount not typed",
            [this] {
                closePage(3000);
                pick("amountCombo", "LbOther"_text);
                closePart(1000);
                key(stage::Key::enter);
            },
            ""},
           {"rate of an order, Done without a key",
            [this] {
                changePage();
                tapControl("rateEdit");
                changeOrder(1.06, 10'000);
                key(stage::Key::enter);
                advance(300);
                EXPECT_EQ(shown("rateEdit"), "1.06000");
            },
            "entry 10K at 1.06000"}});
}

TEST_P(OrderFields, KeepWhatWasPickedWhileTheirListChanged) {
    begin("trader");
    check({{"amount to close",
            [this] {
                closePage();
                openList("amountCombo");
                closePart(2000);
                tapItem("3K");
            },
            "Buy 5K"},
           {"amount of an order, as it is",
            [this] {
                changePage();
                pick("amountCombo", "10K");
                changeOrder(1.05, 4000);
            },
            "entry 10K at 1.05000"},
           {"trailing of an order",
            [this] {
                changePage(20);
                openList("trailingStopCombo");
                changeOrder(1.05, 10'000, 30);
                tapItem("StrTrailingNone"_text);
            },
            "entry 10K at 1.05000"}});
}

TEST_P(OrderFields, KeepANumberInTheMiddleOfWhichTheirRowChanges) {
    begin("trader");
    const auto typeAround = [this](const char* field, const char* start, const char* end, int trailingStep) {
        tapControl(field);
        type(start);
        changeOrder(1.06, 4000, trailingStep);
        type(end);
        key(stage::Key::enter);
        advance(300);
        turn();
        turn();
    };
    check({{"amount",
            [=, this] {
                changePage();
                typeAround("amountCombo", "1", "2", 0);
            },
            "entry 12K at 1.06000"},
           {"rate",
            [=, this] {
                changePage();
                typeAround("rateEdit", "1.0", "4", 0);
            },
            "entry 4K at 1.04000"},
           {"trailing step",
            [=, this] {
                changePage(20);
                typeAround("trailingStopStepEdit", "4", "5", 30);
            },
            "entry 4K at 1.06000 trailing 45"}});
}

TEST_P(OrderFields, KeepTheSameNumberTypedAgain) {
    begin("trader");
    check({{"amount of an order",
            [this] {
                entry(1.05);
                changeOrder(1.05, 6000);
                open("TabOrders"_text, "changeCmd");
                typeNumber("amountCombo", "6");
                changeOrder(1.05, 13'000);
                advance(1000);
            },
            "entry 6K at 1.05000"}});
}

// A stop that is deleted disables its field, so that the rest of the number is not typed.
TEST_P(OrderFields, ForgetHalfANumber) {
    begin("trader");
    stopPage(0);
    tapControl("rateEdit");
    type("1.0");
    broker.book().eraseOrder(std::string(broker.book().orders().back().id));
    EXPECT_THAT(messagesDuring(8000), testing::HasSubstr("no longer exists"));
    type("8");
    check("setAgainCheck");
    EXPECT_THAT(shown("rateEdit"), testing::StartsWith("1.09"));

    leavePages();
    clearBook();
    stopPage(20);
    tapControl("trailingStopStepEdit");
    type("1");
    broker.book().eraseOrder(std::string(broker.book().orders().back().id));
    EXPECT_THAT(messagesDuring(8000), testing::HasSubstr("no longer exists"));
    check("setAgainCheck");
    EXPECT_EQ(shown("trailingStopStepEdit"), "0");
}

TEST_P(OrderFields, KeepATypedStopWhileInPipsIsTickedAndUnticked) {
    begin("trader");
    check({{"market order",
            [this] {
                newOrder("marketBuyCmd");
                check("stopCheck");
                typeNumber("stopRateEdit", "1.08");
                check("inPipsCheck");
                typeAndEscape("stopRateEdit", "-5");
                market(1.105);
                advance(2000);
                check("inPipsCheck");
            },
            "Buy 1K; stop 1.08000"}});
}

TEST_P(OrderFields, OfAnOCOPairAreBothSentAsTheyWereTyped) {
    begin("trader");
    const auto isLinked = [this] { return control<ui::FXCheckBox>("syncRatesCheckBox").checked(); };
    check({{"typed",
            [=, this] {
                newOrder("ocoCmd");
                typeNumber("rateEdit1", "1.0750");
                EXPECT_TRUE(isLinked());
                typeAndEscape("rateEdit2", "1.2");
                EXPECT_TRUE(isLinked());
                EXPECT_EQ(shown("rateEdit1"), "1.07500");
                typeNumber("rateEdit2", "1.13");
                EXPECT_FALSE(isLinked());
            },
            "entry 1K at 1.07500; entry 1K at 1.13000"}});
}

TEST_P(OrderFields, OfFifoAccountsFollowTheSameRule) {
    begin("fifo");
    check({{"amount to close",
            [this] {
                position();
                open("TabPositions"_text, "closeByOpenCmd");
                typeAndEscape("amountCombo", "7");
                closePart(4000);
            },
            ""},
           {"amount to close, looked at",
            [this] {
                position();
                open("TabPositions"_text, "closeByOpenCmd");
                tapControl("amountCombo");
                closePart(4000);
                key(stage::Key::enter);
            },
            ""},
           {"trailing step of a net stop",
            [this] {
                position();
                netStop(1.09, 20);
                open("TabSummary"_text, "netStop");
                typeAndEscape("trailingStopStepEdit", "70");
                changeOrder(1.09, 0, 30);
            },
            "Buy 10K; net stop 1.09000 trailing 30"}});
}

TEST_P(OrderFields, TheTitleNamesTheAmountThatIsOpen) {
    if (!onTablet()) return;  // the phone shows the position's row
    begin("trader");
    closePage();
    closePart(7000);
    EXPECT_THAT(screen(), testing::HasSubstr("Buy, 3K"));
    EXPECT_THAT(screen(), testing::Not(testing::HasSubstr("Buy, 10K")));
}

INSTANTIATE_TEST_SUITE_P(Families, OrderFields, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
