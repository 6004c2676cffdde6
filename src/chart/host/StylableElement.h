// The base of chart parts that are not components but take their look from a named style declaration.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "stage/styles/StyleSheet.h"

namespace chart {

class StylableElement {
public:
    virtual ~StylableElement() = default;

    const std::string& styleName() const { return mStyleName; }  // a selector, such as ".chartsCursor"
    void setStyleName(std::string name);
    void styleChanged();

    // Looked up at its first use and kept until `styleChanged`; null without a name or a declaration.
    const stage::StyleSheet::Declaration* style() const;
    stage::StyleValue getStyle(std::string_view name) const;

protected:
    virtual void reloadStyles() {}  // the declaration exists and may have changed

private:
    const stage::StyleSheet::Declaration* findDeclaration() const;

    std::string mStyleName;
    mutable std::optional<stage::StyleSheet::Declaration> mStyle;  // a copy: the sheet rebuilds its own
};

}  // namespace chart
