// What a check of an entered value says: the message is empty when the value is valid.
#pragma once

#include <string>

namespace model {

struct ValidationResult {
    bool isError = false;
    std::string errorMessage;
};

}  // namespace model
