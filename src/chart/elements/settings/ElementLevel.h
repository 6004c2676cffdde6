// One level of a Fibonacci tool, and the XML form of a list of levels.
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace base {
class XmlNode;
}

namespace chart {

struct ElementLevel {
    double value = 0;      // a ratio, such as 0.618
    bool visible = false;  // otherwise it is neither drawn nor hit

    std::string format(int digits) const;  // with 0 digits the value is cut toward zero

    friend bool operator==(const ElementLevel&, const ElementLevel&) = default;
};

using ElementLevels = std::vector<ElementLevel>;

bool hasLevels(const ElementLevels& levels, const ElementLevels& wanted);  // in any order

std::shared_ptr<base::XmlNode> writeLevels(const ElementLevels& levels);  // a `levels` element
ElementLevels readLevels(const base::XmlNode* node);                      // null gives no levels

}  // namespace chart
