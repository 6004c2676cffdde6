// The statistics, the calendar and the formatter that indicators are written against.
#include <cmath>

#include "indicators/IndicatorFixture.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/Crossings.h"
#include "indicators/engine/LuaIndicatorOutputBridge.h"
#include "indicators/engine/Statistics.h"
#include "indicators/engine/TradingCalendar.h"

namespace indicators {
namespace {

// Checks the helpers that indicator code calls: statistics over a range of periods, crossings,
// drawn lines, date search, candle bounds and text formatting. Ranges include both ends, and the
// tests concentrate on the edges: empty ranges, periods outside the stream and dates outside the
// history. Most streams are made from a short list of closes, so a result can be worked out by
// hand.
class ServicesTest : public IndicatorFixture {
protected:
    static Stream streamOf(const std::vector<double>& values) {
        return History(barsOf(sample::barsOfCloses(values))).close;
    }
};

TEST_F(ServicesTest, StatisticsOfEmptyAndOutlyingRanges) {
    const auto stream = streamOf({5, 3, 3, 7, 7});
    // The lowest value 3 is at 1 and 2, and the highest 7 at 3 and 4. The earliest period wins a
    // tie.
    EXPECT_EQ(mathex::min(stream, {0, 4}).period, 1);
    EXPECT_EQ(mathex::max(stream, rangeFrom(1, 4)).period, 3);
    // The start lies after the end, so the range is empty. Extremes then have period -1, and
    // averages are 0.
    EXPECT_EQ(mathex::min(stream, {3, 2}).period, -1);
    EXPECT_EQ(mathex::avg(stream, {3, 2}), 0);
    EXPECT_EQ(mathex::lreg(stream, {3, 2}), 0);
    EXPECT_EQ(mathex::lreg(stream, {2, 2}), 3) << "a regression over one period is the price, not 0";
    for (const auto statistic :
         {mathex::sum, mathex::avg, mathex::stdev, mathex::meandev, mathex::lwma, mathex::lreg}) {
        // A range that is partly outside periods 0 to 4 gives NaN and is not cut to fit.
        EXPECT_TRUE(std::isnan(statistic(stream, {-1, 2})));
        EXPECT_TRUE(std::isnan(statistic(stream, {3, 5})));
    }
}

TEST_F(ServicesTest, TouchingIsNotCrossing) {
    const auto stream = streamOf({40, 60, 50, 60, 40});
    EXPECT_TRUE(crossesOver({stream, 1}, 50));
    // From 60 to 50 the stream just touches the level, and the move from 50 to 60 after it is no
    // crossing either. A crossing needs the two neighbours on opposite sides.
    EXPECT_FALSE(crosses({stream, 2}, 50));
    EXPECT_FALSE(crosses({stream, 3}, 50));
    // Period -1 is the last one, which falls from 60 to 40. Period 0 has no predecessor, and 5 is
    // past the end.
    EXPECT_TRUE(crossesUnder({stream, -1}, 50));
    EXPECT_FALSE(crosses({stream, 0}, 50));
    EXPECT_FALSE(crosses({stream, 5}, 50));
}

TEST_F(ServicesTest, LinesAreDrawnAndErasedWithinTheStream) {
    Output output(std::make_shared<IndicatorOutput>(barsOf({}), IndicatorOutput::Settings{}));
    output->growUp(4);
    // The line rises by 1 per period from 0 at -2, so the four periods inside get 2, 3, 4 and 5.
    output.drawLine(-2, 0, 6, 8);
    // A line that starts and ends at the same period draws nothing, so period 1 keeps its 3.
    output.drawLine(1, 9, 1, 9);
    output.erase({2, 2});
    EXPECT_EQ(valuesOf(output.output()), (Values{2, 3, {}, 5}));
}

TEST_F(ServicesTest, FindsThePeriodOfADate) {
    const History history(barsOf(sample::randomBars(10)));
    EXPECT_EQ(history.findDate(history.date(3) + 30s), 3);
    EXPECT_EQ(history.findDate(history.date(3) + 30s, true), -1);
    // An exact search still accepts a date 90 ms off, but not one 30 seconds off.
    EXPECT_EQ(history.findDate(history.date(5) - 90ms, true), 5);
    EXPECT_EQ(history.findDate(history.date(0) - 1s), -1);
    // A date after the last bar belongs to that bar, however late it is.
    EXPECT_EQ(history.findDate(history.date(9) + 24h), 9);
    EXPECT_EQ(History(barsOf({})).findDate(history.date(0)), -1);
}

TEST_F(ServicesTest, ACandleEndsWhereTheNextOneStarts) {
    struct Case {
        const char* barSize;
        CivilTime date, start, end;
    };
    const auto at = [](int month, int day, int hour) { return CivilTime::of(2026, month, day, hour); };
    // Days start at 17:00, weeks on Friday evening, and months on the evening of the last day of
    // the month before. Day 0 of January is thus 31 December of 2025.
    const Case cases[]{
        {"H4", at(4, 15, 10), at(4, 15, 9), at(4, 15, 13)},  {"D1", at(4, 15, 10), at(4, 14, 17), at(4, 15, 17)},
        {"W1", at(4, 15, 10), at(4, 10, 17), at(4, 17, 17)}, {"M1", at(2, 10, 10), at(1, 31, 17), at(2, 28, 17)},
        {"M1", at(3, 10, 10), at(2, 28, 17), at(3, 31, 17)}, {"M3", at(5, 10, 10), at(3, 31, 17), at(6, 30, 17)},
        {"Y1", at(6, 10, 10), at(1, 0, 17), at(12, 31, 17)},
    };
    for (const auto& [barSize, date, start, end] : cases) {
        EXPECT_EQ(getcandle(period(barSize), date).start, start) << barSize;
        EXPECT_EQ(getcandle(period(barSize), date).end, end) << barSize;
    }

    const auto fridayEvening = at(4, 17, 17);
    EXPECT_EQ(isnontrading(fridayEvening - 1min), std::nullopt);
    EXPECT_EQ(isnontrading(fridayEvening), fridayEvening);
    // The pause lasts 48 hours. Its first moment belongs to it and its last does not, and the
    // result is the start of the pause.
    EXPECT_EQ(isnontrading(fridayEvening + 48h - 1min), fridayEvening);
    EXPECT_EQ(isnontrading(fridayEvening + 48h), std::nullopt);
}

TEST(CStyleFormatTest, Conversions) {
    struct Case {
        const char* pattern;
        base::Value value;
        std::string text;
    };
    // The rules differ from printf. Zeros go in front of the sign, a width without a leading zero
    // is ignored, and %i keeps a fraction. The unsupported %d prints nothing but uses up its
    // argument, so the %s after it finds none. Rounding can carry into the exponent: -0.0999 with
    // one decimal is -1.0e-1. The padding is limited to 100 characters.
    const Case cases[]{
        {"%i%%", 42, "42%"},
        {"%05i", -42, "00-42"},
        {"%5i", 42, "42"},
        {"%002i", 7, "7"},
        {"%i", 2.5, "2.5"},
        {"%05.1f", 3.14159, "003.1"},
        {"%.f", 3.14159, "3.141590"},
        {"%.0f", -2.5, "-3"},
        {"%g", 0.5, "0.500000"},
        {"%04x", 255.9, "00ff"},
        {"%X", -255, "-FF"},
        {"%e", 1234.5, "1.234500e+3"},
        {"%.3E", 1234.5, "1.235E+3"},
        {"%.1e", -0.0999, "-1.0e-1"},
        {"%.0e", 0, "0e+0"},
        {"%q", "abc", "\"abc\""},
        {"%s and %s", 7, "7 and <null>"},
        {"%d|%s", 5, "|<null>"},
        {"100%", 1, "100"},
        {"%5", 1, "5"},
        {"%é!", 1, "!"},
        {"%099999999999s", "", std::string(100, '0')},
    };
    for (const auto& [pattern, value, text] : cases)
        EXPECT_EQ(CStyleFormat::format(pattern, {value}), text) << pattern;
}

}  // namespace
}  // namespace indicators
