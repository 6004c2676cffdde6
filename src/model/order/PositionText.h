// One log line with the main fields of a position.
#pragma once

#include <span>
#include <string>
#include <string_view>

namespace model {

class Row;

struct LabelledField {
    std::string_view label, field;
};

std::string positionText(const Row& row, std::span<const LabelledField> parts);

}  // namespace model
