// The result of validating an entered value: the message is empty if the value is valid.
#pragma once

#include <string>

namespace model {

struct ValidationResult {
    bool isError = false;
    std::string errorMessage;
};

}  // namespace model
