/*
 * Joins label=value pairs in the given order, as in "A=1,   B=2", and ends with a line break even
 * without parts.
 */
#include "model/order/PositionText.h"

#include "model/rows/Row.h"

namespace model {

std::string positionText(const Row& row, std::span<const LabelledField> parts) {
    std::string text;
    for (auto& [label, field] : parts) {
        if (!text.empty()) text += ",   ";
        text.append(label).append("=").append(row.getObject(field).toText());
    }
    return text + "\n";
}

}  // namespace model
