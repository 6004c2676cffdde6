// Shifts clock readings between the server's time, in which prices and charts run, the time that the trader
// has chosen to see, and UTC.
#pragma once

#include "base/CivilTime.h"

namespace base {

class IDateConverter {
public:
    virtual ~IDateConverter() = default;

    virtual CivilTime convertFromServer(CivilTime serverTime) const = 0;  // to the trader's view
    virtual CivilTime convertToServer(CivilTime viewTime) const = 0;
    virtual CivilTime convertUTCToServer(CivilTime utc) const = 0;
    virtual CivilTime convertServerToUTC(CivilTime serverTime) const = 0;
};

}  // namespace base
