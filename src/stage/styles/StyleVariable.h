// A named value that XML styles refer to. Its value is never a reference itself.
#pragma once

#include <string>
#include <string_view>

#include "stage/styles/StyleValue.h"

namespace stage {

// "#2b2f36" is the number of its hexadecimal digits (not-a-number without any); every other text stays text.
StyleValue readStyleValue(std::string_view text);

class StyleVariable {
public:
    StyleVariable(std::string name, std::string_view value)
        : mName(std::move(name)), mValue(readStyleValue(value)) {}
    StyleVariable(std::string name, base::Colour colour) : mName(std::move(name)), mValue(colour) {}

    const std::string& name() const { return mName; }
    const StyleValue& value() const { return mValue; }
    void setValue(std::string_view value) { mValue = readStyleValue(value); }

private:
    std::string mName;
    StyleValue mValue;
};

}  // namespace stage
