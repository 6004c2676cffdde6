// The time frame of a price history, such as five minutes or one month. A small value: copy it freely.
//
// Periods are aligned on the broker's trading day, which by default begins at 17:00 server time of the day before.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "base/IDateConverter.h"
#include "base/Result.h"
#include "prices/PeriodUnit.h"

namespace prices {

class Period {
public:
    // Throws std::invalid_argument for a length that the unit does not allow. Use `create` for outside input.
    Period(int length, PeriodUnit unit);
    static base::Result<Period> create(int length, PeriodUnit unit);
    // Reads "t1", "m5", "H4", "D1", "W1", "M1", "Y1". None for a malformed code or a length that is not allowed.
    static std::optional<Period> fromBarSize(std::string_view code);

    PeriodUnit getUnit() const { return mUnit; }
    int getLength() const { return mLength; }
    std::int64_t duration() const;  // milliseconds; 1000 for ticks, 0 for months and years
    std::string barSize() const;
    std::string toString() const;  // localized

    // The start of the period that contains the time. Both are on the server's clock.
    base::CivilTime getPeriodStartServer(base::CivilTime time) const;
    // The same for given offsets instead of the process-wide ones.
    base::CivilTime getPeriodStart(base::CivilTime time, int dayBeginOffset, int weekBeginOffset) const;

    friend bool operator==(const Period&, const Period&) = default;

    // Process-wide settings.
    static int TradingDayBeginOffset();   // hours from midnight; -7 is 17:00 of the day before
    static int TradingWeekBeginOffset();  // days from Sunday; -1 is Saturday
    static void setTradingTimeOffsets(int dayBeginOffset, int weekBeginOffset);
    // Converts between UTC and history time. While none is set, one that changes nothing is returned.
    static const base::IDateConverter& dateConverter();
    static void setDateConverter(std::shared_ptr<const base::IDateConverter> converter);

private:
    PeriodUnit mUnit;
    int mLength;
};

}  // namespace prices
