/*
 * Feeds keys to the text of a number that is being typed and compares the resulting text. It
 * covers three questions: what the first key does to the old value, how commas, points and spaces
 * are read, and how units such as K and M are kept. The helper holding() starts a number with an
 * old value, and after() plays the keys on it. The separators of the language are resource texts,
 * so tests that depend on them set them before any key is typed.
 */
#include "ui/controls/numbers/TypedNumber.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"

namespace ui {
namespace {

struct TypedNumberTest : testing::Test {
    base::Context context;
};

// "<" erases, "^" puts the cursor at the end.
std::string after(std::string_view keys, TypedNumber number) {
    for (const char key : keys) {
        if (key == '<')
            number.erase();
        else if (key == '^')
            number.select(99, 99);
        else
            number.type(std::string(1, key));
    }
    return number.text();
}

// markedFrom is the index of the first marked character: 4 in "1.08437" keeps "1.08" and marks
// "437". Without it the first typed key replaces the whole number.
TypedNumber holding(std::string_view text, std::size_t markedFrom = std::string::npos) {
    TypedNumber number;
    number.start(text, {}, markedFrom);
    return number;
}

TEST_F(TypedNumberTest, theFirstKeyStartsANewNumber) {
    struct Case {
        const char* old;
        std::size_t markedFrom;
        const char *keys, *text;
    };
    constexpr auto unmarked = std::string::npos;
    // Up to as many digits as are marked replace the marked ones. A fourth digit or a decimal
    // point shows that a whole new number is meant, so "5123" stands alone. Erasing or moving the
    // cursor first keeps the old number but drops its group separators: "1,500" becomes "150" or
    // "15007".
    for (const auto& each : {
             Case{"149.678", unmarked, "150", "150"},
             Case{"1.08437", 4, "5", "1.085"},
             Case{"1.08437", 4, "512", "1.08512"},
             Case{"1.08437", 4, "5123", "5123"},
             Case{"1.08437", 4, "1.07", "1.07"},
             Case{"1.0843(7)", 4, "512", "1.08512"},
             Case{"1.08437", 4, "1<", "1.08"},
             Case{"1.08437", 4, "<9", "1.089"},
             Case{"-5.0", unmarked, "-20", "-20"},
             Case{"1,500", unmarked, "<", "150"},
             Case{"1,500", unmarked, "^7", "15007"},
             Case{"1,234.5", unmarked, "", "1,234.5"},
             Case{"7", unmarked, "1,500<", "150"},
             Case{"7", unmarked, "12,500.5<<<", "1250"},
             Case{"", unmarked, ".5", ".5"},
         }) {
        EXPECT_EQ(after(each.keys, holding(each.old, each.markedFrom)), each.text) << each.old << " " << each.keys;
    }
}

TEST_F(TypedNumberTest, showsHowTheTypedSeparatorsAreRead) {
    struct Case {
        const char *keys, *withDecimalPoint, *withDecimalComma;
    };
    const auto say = [](const char* group, const char* decimal) {
        auto& texts = base::ResourceManager::instance();
        texts.setText("en_US", base::mainTextBundle, "MoneyGroupSeparator", group);
        texts.setText("en_US", base::mainTextBundle, "MoneyDecimalSeparator", decimal);
    };
    // Two digits after a comma make it a decimal separator in either language, and so do a leading
    // zero or four digits before it. Just "1,500" is ambiguous and follows the language. A
    // repeated separator groups if three digits follow each time, and with two kinds the last one
    // is the decimal. "1.2.3" fits no reading and stays as typed.
    for (const auto& each : {
             Case{"100,50", "100.50", "100.50"},
             Case{"1,500", "1,500", "1.500"},
             Case{"0,025", "0.025", "0.025"},
             Case{"1234,567", "1234.567", "1234.567"},
             Case{"1,234,567", "1,234,567", "1,234,567"},
             Case{"1.234.567", "1,234,567", "1,234,567"},
             Case{"10.000,50", "10,000.50", "10,000.50"},
             Case{"10,000.50", "10,000.50", "10,000.50"},
             Case{"10 000,5", "10000.5", "10000.5"},
             Case{"1.2.3", "1.2.3", "1.2.3"},
             Case{"-1,5", "-1.5", "-1.5"},
         }) {
        say(",", ".");
        EXPECT_EQ(after(each.keys, holding("7")), each.withDecimalPoint);
        say(".", ",");
        EXPECT_EQ(after(each.keys, holding("7")), each.withDecimalComma);
    }
}

TEST_F(TypedNumberTest, moneyHasTheSeparatorsOfTheLanguage) {
    struct Case {
        const char *keys, *english, *german, *french;
    };
    // The member pointer selects the column of expected texts that belongs to the language.
    const struct {
        const char *group, *decimal, *Case::*text;
    } languages[] = {{",", ".", &Case::english}, {".", ",", &Case::german}, {" ", ",", &Case::french}};
    for (const auto& language : languages) {
        auto& texts = base::ResourceManager::instance();
        texts.setText("en_US", base::mainTextBundle, "MoneyGroupSeparator", language.group);
        texts.setText("en_US", base::mainTextBundle, "MoneyDecimalSeparator", language.decimal);
        // Unlike the plain numbers above, the result is written with the separators of the
        // language. Erasing works on the digits and the decimal separator, not on the groups: four
        // erasures take 5, 2, the separator and a 0 from 50000.25 and leave 5000.
        for (const auto& each : {
                 Case{"50000", "50000", "50000", "50000"},
                 Case{"50.000", "50.000", "50.000", "50,000"},  // refused by the field, but in German
                 Case{"50,000", "50,000", "50,000", "50,000"},  // refused, but in English
                 Case{"50.000,25", "50,000.25", "50.000,25", "50 000,25"},
                 Case{"50,000.25", "50,000.25", "50.000,25", "50 000,25"},
                 Case{"49.90", "49.90", "49,90", "49,90"},
                 Case{"49,90", "49.90", "49,90", "49,90"},
                 Case{"1.234.567", "1,234,567", "1.234.567", "1 234 567"},
                 Case{"50.000,25<<<<", "5000", "5000", "5000"},
             }) {
            TypedNumber number;
            number.start("7", {.isMoney = true});
            EXPECT_EQ(after(each.keys, number), each.*language.text) << each.keys;
        }
    }
}

TEST_F(TypedNumberTest, anAmountShowsItsUnitFromTheFirstKeyOn) {
    struct Case {
        bool countsThousands;
        const char *old, *keys, *text;
    };
    // When thousands are counted, K is present from the first digit, and erasing takes the digit
    // before it: "25K" becomes "2K", then empty rather than a lone "K". M is a unit of its own
    // choice, so erasing it falls back to K. Without counting, a unit appears only if typed and is
    // erased like a digit.
    for (const auto& each :
         {Case{true, "1K", "2.5k", "2.5K"}, Case{true, "1K", "1500", "1500K"}, Case{true, "1K", "0.5m", "0.5M"},
          Case{true, "25K", "<", "2K"}, Case{true, "25K", "<<", ""}, Case{true, "1.5M", "<", "1.5K"},
          Case{true, "1K", "1,500", "1,500K"}, Case{false, "1,500", "25", "25"},
          Case{false, "1,500", "2.5K", "2.5K"}, Case{false, "1,500", "2K<", "2"}}) {
        TypedNumber number;
        number.start(each.old, {.thousand = "K", .million = "M", .countsThousands = each.countsThousands});
        EXPECT_EQ(after(each.keys, number), each.text) << each.old << " " << each.keys;
    }
}

TEST_F(TypedNumberTest, aCardNumberIsContinued) {
    TypedNumber number;
    // With isNumber off the first key appends instead of replacing, and the minus and the space
    // are ignored.
    number.start("4111", {.isNumber = false});
    EXPECT_EQ(after("-1111 11", number), "4111111111");
}

}  // namespace
}  // namespace ui
