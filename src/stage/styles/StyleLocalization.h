// Sets the fonts of all styles to those of the current language, or back to their defaults.
//
// The texts of the bundle "mobileFontResources" say which: under a style's key a family or "family,size", under
// "FAMILY.localized" the family that replaces that one in all styles without an entry of their own.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "stage/styles/StyleSheet.h"

namespace stage {

class StyleLocalization {
public:
    // Remembers the fonts that the styles have now.
    explicit StyleLocalization(StyleSheet& styleManager);

    void localizeStyles();

private:
    struct DefaultFont {
        StyleValue family, size;
        std::string xmlStyleSelector;  // empty for a selector of the sheet
    };
    struct Font {
        StyleValue family, size;
    };

    void remember(const std::string& key, DefaultFont font);
    static Font localized(const std::string& key, const DefaultFont& font);

    StyleSheet& mStyleManager;
    std::map<std::string, DefaultFont> mDefaultStyles;  // by selector; of XML styles "." and the name
};

}  // namespace stage
