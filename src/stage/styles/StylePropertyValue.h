// The value of one property of an XML style: a literal, or the name of a variable.
#pragma once

#include "stage/styles/StyleVariable.h"

namespace stage {

class StylePropertyValue {
public:
    explicit StylePropertyValue(StyleValue value) {
        const auto text = value.text();
        mIsVariable = text.size() > 2 && text.front() == '{' && text.back() == '}';
        if (mIsVariable)
            mValue = text.substr(1, text.size() - 2);
        else
            mValue = text.starts_with('#') ? readStyleValue(text) : std::move(value);
    }

    bool isVariable() const { return mIsVariable; }
    const StyleValue& value() const { return mValue; }  // of a reference: the variable's name

private:
    StyleValue mValue;
    bool mIsVariable;
};

}  // namespace stage
