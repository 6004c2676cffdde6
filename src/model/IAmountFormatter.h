// Turns an amount in thousands into the text that the user has chosen to see.
#pragma once

#include <string>

namespace model {

class IAmountFormatter {
public:
    virtual ~IAmountFormatter() = default;

    virtual std::string formatAmountK(double amount) const = 0;
};

}  // namespace model
