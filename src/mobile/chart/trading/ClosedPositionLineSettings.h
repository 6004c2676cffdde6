// The settings of the segment from a trade's opening to its closing. They are never stored.
#pragma once

#include "chart/elements/settings/LineSettings.h"

namespace mobile {

class ClosedPositionLineSettings final : public chart::LineSettings {
public:
    bool isBuy = false;
};

}  // namespace mobile
