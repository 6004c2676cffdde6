/*
 * Checks conversions between UTC and the clocks of named zones, the device and a trading day.
 * CivilTime values are plain clock readings that carry no zone, so the direction of each call
 * decides what they mean. Several cases lie one second on either side of a clock change, where a
 * wrong offset shows as a full hour.
 */
#include "base/TimeZoneManager.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/Convertor.h"

namespace base {
namespace {

class TimeZoneManagerTest : public testing::Test {
protected:
    // Members are initialised in the order of declaration, so the context exists before instance()
    // is called.
    Context mContext;
    TimeZoneManager& mZones = TimeZoneManager::instance();
};

constexpr auto clockPattern = "YYYY-MM-DD JJ:NN:SS";

CivilTime clockTime(int year, int month, int day, int hour, int minute = 0, int second = 0, int millisecond = 0) {
    return CivilTime::of(year, month, day, hour, minute, second, millisecond);
}

TEST_F(TimeZoneManagerTest, FollowsEachZonesClockThroughTheYear) {
    // New York jumps from 01:59:59 to 03:00 at 7:00 UTC in spring and falls back to 01:00 at 6:00
    // UTC in autumn; London changes at 1:00 UTC both times. Sydney goes forward in October, as its
    // summer spans the new year. Zone names are case-sensitive: "asia/tokyo" is unknown and leaves
    // the time as UTC.
    const struct {
        const char* zone;
        CivilTime utc;
        const char* clock;
    } cases[] = {
        {"America/New_York", clockTime(2015, 3, 8, 6, 59, 59), "2015-03-08 01:59:59"},
        {"America/New_York", clockTime(2015, 3, 8, 7), "2015-03-08 03:00:00"},
        {"America/New_York", clockTime(2015, 11, 1, 5, 59, 59), "2015-11-01 01:59:59"},
        {"America/New_York", clockTime(2015, 11, 1, 6), "2015-11-01 01:00:00"},
        {"Europe/London", clockTime(2015, 3, 29, 0, 59, 59), "2015-03-29 00:59:59"},
        {"Europe/London", clockTime(2015, 3, 29, 1), "2015-03-29 02:00:00"},
        {"Europe/London", clockTime(2015, 10, 25, 0, 59, 59), "2015-10-25 01:59:59"},
        {"Europe/London", clockTime(2015, 10, 25, 1), "2015-10-25 01:00:00"},
        {"Australia/Sydney", clockTime(2015, 10, 3, 15, 59, 59), "2015-10-04 01:59:59"},
        {"Australia/Sydney", clockTime(2015, 10, 3, 16), "2015-10-04 03:00:00"},
        {"Australia/Sydney", clockTime(2015, 1, 1, 0), "2015-01-01 11:00:00"},
        {"Australia/Sydney", clockTime(2015, 4, 4, 15), "2015-04-05 01:00:00"},
        {"Asia/Tokyo", clockTime(2015, 7, 1, 20), "2015-07-02 05:00:00"},
        {"Asia/Hong_Kong", clockTime(2015, 7, 1, 20), "2015-07-02 04:00:00"},
        {"asia/tokyo", clockTime(2015, 7, 1, 20), "2015-07-01 20:00:00"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Convertor::toDateTimeString(mZones.convertUTCToTimeZone(c.utc, c.zone), clockPattern), c.clock)
            << c.zone;
    }
}

TEST_F(TimeZoneManagerTest, ReadsClocksAroundTheirChanges) {
    const auto utc = [this](CivilTime clock) {
        return mZones.convertTimeZoneToUTC(clock, TimeZoneManager::ZONE_EST);
    };
    // The clock skips 2:30 on this day. It is read with the summer offset of four hours, which
    // gives 6:30.
    EXPECT_EQ(utc(clockTime(2015, 3, 8, 2, 30)), clockTime(2015, 3, 8, 6, 30));    // skipped
    // 1:30 comes twice, and the first one, still in summer time, is taken. From 2:00 on the winter
    // offset of five hours applies.
    EXPECT_EQ(utc(clockTime(2015, 11, 1, 1, 30)), clockTime(2015, 11, 1, 5, 30));  // shown twice
    EXPECT_EQ(utc(clockTime(2015, 11, 1, 2)), clockTime(2015, 11, 1, 7));
    EXPECT_EQ(utc(clockTime(2015, 11, 1, 1, 59, 59, 600)), clockTime(2015, 11, 1, 6, 59, 59, 600));
    // An unknown zone returns the time unchanged instead of failing.
    EXPECT_EQ(mZones.convertTimeZoneToUTC(clockTime(2015, 7, 1, 9), "Mars/Olympus"), clockTime(2015, 7, 1, 9));
}

TEST_F(TimeZoneManagerTest, CountsFinancialTimeFromTheEndOfTheTradingDay) {
    // The trading day ends at 17:00 UTC, and that moment counts as midnight of the next date.
    // Every time thus moves forward by 7 hours: 16:59:59 becomes 23:59:59 of the same day.
    const auto end = clockTime(1970, 1, 1, 17);
    EXPECT_EQ(mZones.convertUTCToFinancialTime(clockTime(2015, 7, 1, 16, 59, 59), end),
              clockTime(2015, 7, 1, 23, 59, 59));
    EXPECT_EQ(mZones.convertUTCToFinancialTime(clockTime(2015, 7, 1, 17), end), clockTime(2015, 7, 2, 0));
    EXPECT_EQ(mZones.convertFinancialTimeToUTC(clockTime(2015, 7, 2, 0), end), clockTime(2015, 7, 1, 17));
}

TEST_F(TimeZoneManagerTest, ShowsTheDevicesClock) {
    const auto utc = clockTime(2015, 7, 1, 20, 0, 0, 250);
    // An offset with odd minutes also catches code that works in whole hours: 20:00 plus 5:45 is
    // 1:45 on the next day. The milliseconds must survive.
    EXPECT_EQ(mZones.convertUTCToDeviceTime(utc), clockTime(2015, 7, 2, 1, 45, 0, 250));  // tests run at +5:45
    EXPECT_EQ(mZones.convertDeviceTimeToUTC(mZones.convertUTCToDeviceTime(utc)), utc);
}

TEST_F(TimeZoneManagerTest, GivesInstantsTheirUTCReading) {
    const auto utc = clockTime(2015, 7, 1, 20);
    // The instant counts the same milliseconds since the epoch as the UTC reading, with no device
    // offset mixed in.
    EXPECT_EQ(mZones.convertUTCToLocalTimeZone(utc).time_since_epoch().count(), utc.milliseconds());
    EXPECT_EQ(mZones.convertLocalTimeZoneToUTC(mZones.convertUTCToLocalTimeZone(utc)), utc);
}

}  // namespace
}  // namespace base
