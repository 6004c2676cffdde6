// One named style of the XML registry: its properties as written, references unresolved.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "stage/styles/StylePropertyValue.h"

namespace stage {

class XMLStyleDeclaration {
public:
    const StylePropertyValue* getStyle(std::string_view property) const {  // null where there is none
        auto found = mProperties.find(property);
        return found == mProperties.end() ? nullptr : &found->second;
    }
    void setStyle(std::string_view property, StyleValue value) {
        mProperties.insert_or_assign(std::string(property), StylePropertyValue(std::move(value)));
    }

private:
    std::map<std::string, StylePropertyValue, std::less<>> mProperties;
};

}  // namespace stage
