// One value in the description of a logged action.
#pragma once

#include <cstdint>

#include "base/Value.h"

namespace model {

enum class CommandHistoryParamType {
    STRING,
    RATE,
    AMOUNT,  // units
    DATE,
    RESOURCE_ID,  // the text of that id
};

struct CommandHistoryParam {
    CommandHistoryParamType type = CommandHistoryParamType::STRING;
    base::Value value;
    std::int32_t fractionDigits = 0;  // of a rate
};

}  // namespace model
