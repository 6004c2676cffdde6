// Writes and reads the `chart-element` nodes of stored drawings and of templates.
#pragma once

#include "base/XmlNode.h"
#include "mobile/chart/store/ChartElementMetaData.h"

namespace mobile {

struct ChartElementXMLSerializer {
    static void serialize(base::XmlNode& parent, const ChartElementRecords& elements);  // appends to the parent
    static ChartElementRecords deserialize(const base::XmlNode& parent);  // skips classes that are not registered
};

}  // namespace mobile
