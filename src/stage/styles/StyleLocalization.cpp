/*
 * Swaps font families and sizes in the style sheet and the XML styles to suit the current
 * language. The constructor takes a snapshot of the fonts; localizeStyles() works from that
 * snapshot and not from the present values, so switching languages repeatedly does not build on an
 * earlier translation. The object must therefore be created before any localized font is written.
 */
#include "stage/styles/StyleLocalization.h"

#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "stage/styles/XMLStyleManager.h"
#include "stage/styles/XMLStyleManagerFactory.h"

namespace stage {

namespace {

constexpr std::string_view fontBundle = "mobileFontResources", familyStyle = "fontFamily", sizeStyle = "fontSize";

std::optional<std::string> fontText(const std::string& id) {
    return base::ResourceManager::instance().getString(fontBundle, id);
}

}  // namespace

StyleLocalization::StyleLocalization(StyleSheet& styleManager) : mStyleManager(styleManager) {
    for (const auto& selector : mStyleManager.selectors())
        remember(selector, {mStyleManager.get(selector, familyStyle), mStyleManager.get(selector, sizeStyle), {}});
    const auto styles = XMLStyleManagerFactory::instance();
    for (const auto& name : styles->styleNames()) {
        const auto& declaration = *styles->getStyleDeclaration(name);
        // Runs after the sheet's selectors, so an XML style with a font whose key equals one of
        // theirs, such as ".title", replaces that entry.
        remember("." + name,
                 {styles->getStyle(declaration, familyStyle), styles->getStyle(declaration, sizeStyle), name});
    }
}

void StyleLocalization::remember(const std::string& key, DefaultFont font) {
    if (font.family || font.size) mDefaultStyles.insert_or_assign(key, std::move(font));
}

StyleLocalization::Font StyleLocalization::localized(const std::string& key, const DefaultFont& font) {
    Font result;
    if (const auto own = fontText(key)) {
        // An entry "Roboto,14,x" gives the family "Roboto" and the size "14"; without a comma the
        // size stays absent.
        const auto comma = own->find(',');
        result.family = own->substr(0, comma);
        if (comma != own->npos) {
            const auto size = own->substr(comma + 1);
            result.size = size.substr(0, size.find(','));
        }
    } else if (font.family) {
        if (const auto family = fontText(font.family.text() + ".localized")) result.family = *family;
    }
    return result;
}

void StyleLocalization::localizeStyles() {
    // Comes first: the declarations written below must belong to the instance that is fetched
    // after the reset.
    XMLStyleManagerFactory::reset();
    const auto styles = XMLStyleManagerFactory::instance();
    for (const auto& [key, font] : mDefaultStyles) {
        const auto now = localized(key, font);
        if (!font.xmlStyleSelector.empty()) {
            auto* declaration = styles->getStyleDeclaration(font.xmlStyleSelector);
            if (!declaration) continue;
            // Only localized values are written here; unlike for the sheet, the remembered ones
            // are not put back.
            if (now.family) declaration->setStyle(familyStyle, now.family);
            if (now.size) declaration->setStyle(sizeStyle, now.size);
            continue;
        }
        // Each write restyles the whole screen, so only real changes are written.
        const auto write = [&](std::string_view name, const StyleValue& value) {
            // StyleSheet::set() compares only with values written earlier, so without this check
            // one equal to a row's would still be stored and dispatched.
            if (!(mStyleManager.get(key, name) == value)) mStyleManager.set(key, name, value);
        };
        write(familyStyle, now.family ? now.family : font.family);
        if (now.size)
            write(sizeStyle, base::lenientNumber(now.size.text()));
        else if (font.size)
            write(sizeStyle, font.size);
    }
}

}  // namespace stage
