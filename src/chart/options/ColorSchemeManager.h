// Applies the colour schemes that come with the client. A scheme changes defaults: indicators made afterwards, and
// options without a value of their own, take its colours. Apply it again after `IndicatorFactory::reset`.
#pragma once

#include <string_view>

#include "chart/options/ColorScheme.h"

namespace base {
class Resources;
}

namespace chart {

class ColorSchemeManager {
public:
    explicit ColorSchemeManager(const base::Resources& resources);

    const ColorSchemeList& schemes() const { return mSchemes; }
    const ColorScheme* find(std::string_view id) const;  // the first with that id, or null

    // With `reset`, the scheme's options also lose the values that the trader chose.
    void applyDefault(
        bool reset = false) const;  // the style "scheme" of "IndicatorColors" names it, else "default"
    void applyByName(std::string_view id, bool reset = false) const;  // an unknown id changes nothing
    static void apply(const ColorScheme& scheme, bool reset);

private:
    ColorSchemeList mSchemes;
};

}  // namespace chart
