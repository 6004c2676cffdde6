// Writes and reads the `indicator-list` element of stored charts and templates.
//
// An indicator that is computed on another one names it by a number that is valid within the list, so a source must
// come before its dependants.
#pragma once

#include "base/XmlNode.h"
#include "chart/elements/indicators/IndicatorConfigCollection.h"

namespace chart {

struct IndicatorConfigSerializer {
    static constexpr int maxSourceChain = 64;  // indicators further down a chain of sources are not read

    // Configurations without parameters or without a source are left out.
    static base::XmlNodeRef saveToXML(const IndicatorConfigCollection& configs);
    // Takes the element that contains the list. Unknown indicators are left out, together with their dependants.
    static IndicatorConfigCollection loadFromXML(const base::XmlNode& parent);
};

}  // namespace chart
