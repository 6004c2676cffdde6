// The date converter of a chart whose host has supplied none: server time, displayed time and UTC are the same.
#pragma once

#include "base/IDateConverter.h"

namespace chart {

class DefaultDateConverter final : public base::IDateConverter {
public:
    base::CivilTime convertFromServer(base::CivilTime serverTime) const override { return serverTime; }
    base::CivilTime convertToServer(base::CivilTime viewTime) const override { return viewTime; }
    base::CivilTime convertUTCToServer(base::CivilTime utc) const override { return utc; }
    base::CivilTime convertServerToUTC(base::CivilTime serverTime) const override { return serverTime; }
};

}  // namespace chart
