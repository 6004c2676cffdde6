// A condition on the device and the language, with the variables that apply while it is true.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "stage/styles/StyleVariable.h"

namespace stage {

class StyleSelector {
public:
    // As in the attributes of the XML, absent ones empty: densities ("160,240" or "all"; without any it never
    // matches), the layout ("phone", "tablet" or "all") and locales ("ja_JP,zh_CN", or none for all).
    StyleSelector(std::string_view screenDPI, std::string_view layout, std::string_view locales);

    bool match() const;  // now: the device and the language can change

    void addVariable(StyleVariable variable);
    const StyleVariable* getVariable(std::string_view name) const;  // null where there is none

private:
    std::string mLayoutId;
    std::vector<double> mDPIList;
    std::vector<std::string> mLocaleList;
    std::map<std::string, StyleVariable, std::less<>> mVariables;
};

}  // namespace stage
