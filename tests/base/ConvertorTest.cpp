/*
 * Checks how prices, money, amounts and dates become text and how such texts are read. Convertor's
 * functions are static, but the money precision belongs to the current Context, and the language
 * comes from the ResourceManager. Tests that depend on either set it first, and the one that needs
 * the present time puts a SimulatedLoop into the context.
 */
#include "base/Convertor.h"

#include <gtest/gtest.h>

#include <limits>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/SimulatedLoop.h"

namespace base {
namespace {

// GoogleTest builds the fixture anew for each test, so a precision set in one test does not reach
// the next.
class ConvertorTest : public testing::Test {
protected:
    Context mContext;
};

TEST_F(ConvertorTest, WritesPricesWithHalvesGoingUp) {
    // Halves go towards positive infinity: 1.5 gives 2 but -1.5 gives -1. A result of zero loses
    // its minus sign, and what is not finite gives an empty text. 1.005 gives 1.00 because the
    // nearest double lies just below it, and 9007199254740993 has no double of its own and becomes
    // the even number next to it.
    const struct {
        double value;
        int decimals;
        const char* text;
    } cases[] = {
        {1.234567, 5, "1.23457"},
        {1.5, 0, "2"},
        {-1.5, 0, "-1"},
        {-0.004, 2, "0.00"},
        {1234567.891, 2, "1,234,567.89"},
        {0.5, 3, "0.500"},
        {1.005, 2, "1.00"},
        {999.999, 2, "1,000.00"},
        {-123456, 0, "-123,456"},
        {-999, 0, "-999"},
        {9007199254740993.0, 2, "9,007,199,254,740,992.00"},
        {std::numeric_limits<double>::quiet_NaN(), 2, ""},
        {std::numeric_limits<double>::infinity(), 2, ""},
    };
    for (const auto& c : cases) EXPECT_EQ(Convertor::toPriceString(c.value, c.decimals), c.text) << c.value;
}

TEST_F(ConvertorTest, WritesMoneyAtThePrecisionOfTheSession) {
    EXPECT_EQ(Convertor::formatMoney(1234.5), "1,234.50");
    Convertor::init(4);
    EXPECT_EQ(Convertor::formatMoney(1234.5), "1,234.5000");
    // A new context starts with two decimals again, whatever the earlier one was set to.
    const Context another;
    EXPECT_EQ(Convertor::formatMoney(1234.5), "1,234.50");
}

TEST_F(ConvertorTest, GivesRolloverMoreDecimalsWhereItHasThem) {
    const struct {
        // The decimals grow from the session's precision to two and then to four until the value
        // fits. At precision 0, 3 stays "3", 1.5 takes two and 1.2345 takes four; 0.12345 would
        // need five and is rounded to four.
        int moneyPrecision;
        double value;
        const char* text;
    } cases[] = {{2, 1.5, "1.50"}, {2, 1.234, "1.2340"}, {2, 0.1, "0.10"},      {2, 0.12345, "0.1235"},
                 {0, 3, "3"},      {0, 1.5, "1.50"},     {0, 1.2345, "1.2345"}, {2, -0.72, "-0.72"}};
    for (const auto& c : cases) {
        Convertor::init(c.moneyPrecision);
        EXPECT_EQ(Convertor::formatRoll(c.value), c.text) << c.value;
    }
}

TEST_F(ConvertorTest, WritesAmountsAndPlainNumbers) {
    // With true as the last argument, zeros at the end of the fraction are dropped, but those of a
    // whole number stay: 100 does not become 1.
    EXPECT_EQ(Convertor::formatNumber(2.5, 3, true), "2.5");
    EXPECT_EQ(Convertor::formatNumber(1, 3, true), "1");
    EXPECT_EQ(Convertor::formatNumber(100, 0, true), "100");
    EXPECT_EQ(Convertor::formatNumber(1000, 2), "1,000.00");
    EXPECT_EQ(Convertor::toThousandsSeparatedNumberString(100000), "100,000");
    EXPECT_EQ(Convertor::toThousandsSeparatedNumberString(-1234.25), "-1,234.25");
    EXPECT_EQ(Convertor::toThousandsUnseparatedNumberString("1,234,567.8"), "1234567.8");
    // Amounts are divided first, by 1000 if nothing else is given. Here -1.5 is rounded to -2,
    // unlike in toPriceString(), which gives -1. A divisor of zero gives an empty text.
    EXPECT_EQ(Convertor::toAmountString(2500), "2.5");
    EXPECT_EQ(Convertor::toAmountString(12345, 1000, 0), "12");
    EXPECT_EQ(Convertor::toAmountString(-1500, 1000, 0), "-2");
    EXPECT_EQ(Convertor::toAmountString(1, 0), "");
}

TEST_F(ConvertorTest, ReadsTheFirstNumberInAText) {
    // Digits, commas and points are taken together as one number, so "1.2.3" is 0 and not 1.2.
    const std::pair<const char*, double> cases[] = {
        {"1,234.56", 1234.56}, {"abc", 0}, {"", 0}, {"-3.5", -3.5}, {"1.2.3", 0}, {".", 0}, {"USD 12 or 13", 12}};
    for (const auto& [text, number] : cases) EXPECT_EQ(Convertor::parseNumber(text), number) << text;
}

TEST_F(ConvertorTest, ReadsAndWritesTheServersDates) {
    // The server puts the month before the day, so 0704 is the 4th of July. What follows the 14
    // digits is ignored.
    const auto time = Convertor::parseDateTime("07042015133005 and more");
    EXPECT_EQ(time, CivilTime::of(2015, 7, 4, 13, 30, 5));
    EXPECT_EQ(Convertor::toDateTimeString(time, Convertor::ServerDatePattern), "07042015133005");
    EXPECT_EQ(Convertor::toDateTimeString(time, "M/DD/YY JJ:NN"), "7/04/15 13:30");
    EXPECT_EQ(Convertor::toDateTimeString(std::nullopt), "");
    EXPECT_EQ(Convertor::parseShortDate("7/4/2015 13:30"), CivilTime::of(2015, 7, 4, 13, 30));
    // Day 32 is refused and does not run over into August.
    EXPECT_EQ(Convertor::parseShortDate("7/32/2015"), std::nullopt);
}

TEST_F(ConvertorTest, DatesForTheTraderFollowTheOrderOfTheirLanguage) {
    const FolderResources resources;
    // Day and month differ, so a language that swapped them would fail; the time has no seconds
    // because the trader's texts do not show them.
    const auto time = CivilTime::of(2015, 7, 4, 13, 30);
    const struct {
        const char *locale, *text, *shortText;
    } cases[] = {
        {"en_US", "7/04/2015 13:30", "7/04/15 13:30"},   {"de_DE", "04.07.2015 13:30", "04.07.15 13:30"},
        {"el_GR", "04/07/2015 13:30", "04/07/15 13:30"}, {"es_ES", "04/07/2015 13:30", "04/07/15 13:30"},
        {"fr_FR", "04/07/2015 13:30", "04/07/15 13:30"}, {"it_IT", "04/07/2015 13:30", "04/07/15 13:30"},
        {"ja_JP", "2015/07/04 13:30", "15/07/04 13:30"}, {"ru_RU", "04.07.2015 13:30", "04.07.15 13:30"},
        {"tr_TR", "04.07.2015 13:30", "04.07.15 13:30"}, {"zh_CN", "2015/07/04 13:30", "15/07/04 13:30"},
        {"zh_TW", "2015/07/04 13:30", "15/07/04 13:30"},
    };
    for (const auto& each : cases) {
        ResourceManager::instance().load(resources, each.locale);
        EXPECT_EQ(Convertor::toDateTimeString(time), each.text);
        EXPECT_EQ(Convertor::toShortDateTimeString(time), each.shortText);
        EXPECT_EQ(Convertor::parseShortDate(each.text), time) << each.locale;
        // The server's pattern must give the same text in each language, because it is meant for
        // the server and not for the trader.
        EXPECT_EQ(Convertor::toDateTimeString(time, Convertor::ServerDatePattern), "07042015133000");
    }
}

TEST_F(ConvertorTest, TakesThePresentForWhatIsNoDate) {
    mContext.put<Loop>(std::make_shared<SimulatedLoop>());  // 12:00 UTC, and the tests run at +5:45
    // 12:00 plus 5:45 is 17:45.
    const auto present = CivilTime::of(2026, 1, 5, 17, 45);
    for (const char* text : {"0704", "", "no date at all"})
        EXPECT_EQ(Convertor::parseDateTime(text).startOfDay(), present.startOfDay());
    // "0704" could pass for a month and a day, but an incomplete date is not used in part: even
    // the hour is the present one.
    EXPECT_EQ(Convertor::parseDateTime("0704").fields().hour, 17);
}

TEST_F(ConvertorTest, PutsTheSlashIntoSymbols) {
    EXPECT_EQ(Convertor::toCurrencyWithSlash("EURUSD"), "EUR/USD");
    EXPECT_EQ(Convertor::toCurrencyWithoutSlash("EUR/USD"), "EURUSD");
    // A text too short to have a slash after three letters comes back unchanged.
    EXPECT_EQ(Convertor::toCurrencyWithoutSlash("EU"), "EU");
}

}  // namespace
}  // namespace base
