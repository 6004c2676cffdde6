/*
 * Checks the texts on the chart's two axes: dates built from letter patterns, the choice of
 * pattern for a time label, and shortened values. A time label depends on the bar unit, on the
 * previous label's time and on whether it is the first one. The later tests add a zone converter,
 * the order of day and month, and texts that a language supplies. Expected strings are kept in
 * tables, so a new case is one more row.
 */
#include <gtest/gtest.h>

#include "base/Context.h"
#include "chart/ChartResources.h"
#include "chart/host/ChartsBundle.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "chart/labels/LabelFormatter.h"
#include "chart/labels/VertRuleLabelFormatter.h"

namespace chart {
namespace {

using base::CivilTime;
using prices::PeriodUnit;

class LabelTexts : public testing::Test {
    base::Context mContext;
    ChartResources mResources;
};

TEST_F(LabelTexts, DatePatterns) {
    const auto morning = CivilTime::of(2014, 3, 5, 9, 5, 7), midnight = CivilTime::of(2014, 3, 5),
               one = CivilTime::of(2014, 3, 5, 13);
    const struct {
        std::string_view pattern;
        CivilTime time;
        std::string_view text;
    } cases[] = {
        {"MM/DD/YYYY", morning, "03/05/2014"},  {"DD.MM.YY", morning, "05.03.14"},   {"YYYYY", morning, "02014"},
        {"J:NN:SS A", morning, "9:05:07 AM"},   {"HH L K", midnight, "24 12 0"},     {"L K A", one, "1 1 PM"},
        {"MMM D, YYY", morning, "Mar 5, 2014"}, {"MMMM E", morning, "March 3"},      {"EEE", morning, "Wed"},
        {"EEEE", morning, "Wednesday"},         {"at NN min", morning, "at 05 min"}, {"no letter", morning, ""},
    };
    // Midnight tells the hour letters apart: HH gives 24, L gives 12 and K gives 0, while J at
    // nine o'clock gives an unpadded 9. Lower-case letters are copied as they are, yet a pattern
    // without a single pattern letter gives an empty text.
    for (const auto& each : cases) EXPECT_EQ(ChartDateFormatter(each.pattern).format(each.time), each.text);
}

TEST_F(LabelTexts, ALabelShowsTheCoarsestChange) {
    const struct {
        PeriodUnit unit;
        CivilTime previous, time;
        std::string_view text;
        int level;
    } cases[] = {
        {PeriodUnit::TICK, CivilTime::of(2024, 3, 4, 10), CivilTime::of(2024, 3, 4, 10, 0, 9), "10:00:09", 0},
        {PeriodUnit::HOUR, CivilTime::of(2024, 3, 4, 10), CivilTime::of(2024, 3, 4, 11), "11:00", 4},
        {PeriodUnit::HOUR, CivilTime::of(2024, 3, 4, 23), CivilTime::of(2024, 3, 5), "03/05", 5},
        {PeriodUnit::HOUR, CivilTime::of(2024, 3, 4, 9), CivilTime::of(2024, 3, 11, 9), "03/11",
         5},  // the same weekday
        {PeriodUnit::MINUTE, CivilTime::of(2023, 12, 31, 23, 59), CivilTime::of(2024, 1, 1), "01/01/24", 7},
        {PeriodUnit::DAY, CivilTime::of(2024, 3, 3, 17), CivilTime::of(2024, 3, 4, 17), "03/05", 5},
        {PeriodUnit::YEAR, CivilTime::of(2022, 12, 31, 17), CivilTime::of(2023, 12, 31, 17), "Jan 2024", 7},
    };
    // The level names the largest unit that changed: 4 for the hour, 5 for the day, 7 for the
    // year. Daily and yearly bars that start at 17:00 carry the date of the following day, so 3/4
    // 17:00 reads 03/05 and 12/31/2023 reads Jan 2024.
    for (const auto& each : cases) {
        const auto label = LabelFormatter::formatLabel(each.unit, each.time, each.previous, false);
        EXPECT_EQ(label.fullString, each.text);
        EXPECT_EQ(label.detailizationLevel, each.level) << each.text;
    }
}

TEST_F(LabelTexts, AFirstLabelFollowsTheZoneTheOrderOfDayAndMonthAndTheLanguage) {
    struct AnHourAhead : base::IDateConverter {
        CivilTime convertToServer(CivilTime time) const override { return time; }
        CivilTime convertUTCToServer(CivilTime time) const override { return time; }
        CivilTime convertServerToUTC(CivilTime time) const override { return time; }
        // Just this direction shifts the time, so the expected hour can come from no other
        // conversion. It also moves 23:30 across midnight, which makes a label that converts the
        // hour but not the date fail.
        CivilTime convertFromServer(CivilTime time) const override { return time + std::chrono::hours(1); }
    } zone;
    const auto time = CivilTime::of(2024, 3, 4, 23, 30);
    const auto label = [&](PeriodUnit unit) {
        // Time and previous time are equal, so nothing has changed between them, and the flag for
        // a first label alone brings out the date.
        return ChartHorzRuleLabelFormatter::formatTag(unit, time, time, true, &zone);
    };

    EXPECT_EQ(label(PeriodUnit::MINUTE).fullString, "03/05 00:30");
    EXPECT_EQ(label(PeriodUnit::MINUTE).timeString, "00:30");
    EXPECT_EQ(label(PeriodUnit::DAY).fullString, "03/05/2024");
    // This setting stays in force for the checks below, so their order matters. A text supplied by
    // the language takes precedence over it: the German pattern gives 05.03. with dots.
    LabelFormatter::setDayMonthFormat("DD/MM");
    EXPECT_EQ(label(PeriodUnit::MINUTE).fullString, "05/03 00:30");

    auto& texts = base::ResourceManager::instance();
    texts.setText("de_DE", ChartsBundle::bundle, "LabelFormatMinuteFirstDate", "DD.MM.");
    texts.setLocaleChain({"de_DE", "en_US"});
    EXPECT_EQ(label(PeriodUnit::MINUTE).fullString, "05.03. 00:30");
    // Minute and day labels read their first date from different keys, so this entry leaves the
    // minute pattern alone.
    texts.setText("ja_JP", ChartsBundle::bundle, "LabelFormatDayFirstDate", "YYYY/MM/DD");
    texts.setLocaleChain({"ja_JP", "en_US"});
    EXPECT_EQ(label(PeriodUnit::DAY).fullString, "2024/03/05");
}

TEST_F(LabelTexts, LargeValuesAreShortened) {
    const struct {
        int digits;
        double value;
        std::string_view text;
    } cases[] = {
        {5, 1.2, "1.20000"},      {2, 999999.5, "999999.50"}, {5, 1234567, "1235K"}, {0, 999999999, "1000000K"},
        {0, 1500000000, "1500M"}, {0, -2500500, "-2500K"},    {-1, 3.2, "3"},        {20, 3.2, "3"}};
    // Thousands are used up to 999999999, which rounds to 1000000K rather than switching to M.
    // Shortened values ignore the digits, and halves round upward, so -2500.5 becomes -2500K.
    // Digit counts of -1 and 20 are out of range and give no decimals.
    for (const auto& each : cases) EXPECT_EQ(VertRuleLabelFormatter(each.digits).format(each.value), each.text);
}

}  // namespace
}  // namespace chart
