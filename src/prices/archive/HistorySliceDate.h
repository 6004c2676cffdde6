// Names one file of the public price archive: an ISO week of one-minute bars, or a year of one-hour bars.
#pragma once

#include <compare>
#include <optional>
#include <string>

#include "base/CivilTime.h"
#include "prices/Period.h"

namespace prices {

class HistorySliceDate {
public:
    // Each gives none for a period that the archive does not have. `date` is on the server's clock.
    static std::optional<HistorySliceDate> create(const Period& period, base::CivilTime date);
    // The slice before the one that begins at this date, which can be on the Sunday evening or in the December
    // before.
    static std::optional<HistorySliceDate> createPrevious(const Period& period, base::CivilTime date);
    // The newest slice. A week is published on its Saturday.
    static std::optional<HistorySliceDate> createCurrent(const Period& period, base::CivilTime utcNow);

    HistorySliceDate next() const;
    HistorySliceDate previous() const;
    std::string serverPath() const;  // "/2014/7.7z" or "/2014.7z"

    friend auto operator<=>(const HistorySliceDate&, const HistorySliceDate&) = default;

private:
    HistorySliceDate(bool weekly, base::CivilTime date);

    bool mWeekly;
    base::CivilTime mFirstDay;
};

}  // namespace prices
