#include "ui/lists/TextStyleRegistry.h"

#include "base/NumberText.h"
#include "stage/Component.h"
#include "stage/styles/XMLStyleManager.h"
#include "stage/styles/XMLStyleManagerFactory.h"

namespace ui {

namespace {

// Numbers of the XML are texts.
double styleNumber(const stage::StyleValue& value, double otherwise) {
    const auto text = value.text();
    return text.empty() ? value.number(otherwise) : base::lenientNumber(text);
}

int styleWeight(const stage::StyleValue& value) {
    const auto text = value.text();
    return text == "bold"     ? 700
           : text == "medium" ? 500
           : text == "normal" ? 400
                              : static_cast<int>(styleNumber(value, 400));
}

base::TextAlign styleAlign(const stage::StyleValue& value) {
    const auto text = value.text();
    return text == "center"                   ? base::TextAlign::center
           : text == "right" || text == "end" ? base::TextAlign::right
                                              : base::TextAlign::left;
}

}  // namespace

TextStyleRegistry::TextStyleRegistry(const stage::Component& owner)
    : mOwner(owner), mStyles(stage::XMLStyleManagerFactory::instance()) {}

TextStyleRegistry::~TextStyleRegistry() = default;

const base::TextFormat& TextStyleRegistry::getStyle(std::string_view styleName) {
    auto found = mCache.find(styleName);
    if (found == mCache.end()) found = mCache.emplace(styleName, Style{{}, true}).first;
    auto& style = found->second;
    if (style.early) style = {read(styleName), mOwner.stage() == nullptr};
    return style.format;
}

base::TextFormat TextStyleRegistry::read(std::string_view styleName) const {
    const auto* declaration = mStyles->getStyleDeclaration(styleName);
    const auto find = [&](std::string_view property) {
        auto value = declaration ? mStyles->getStyle(*declaration, property) : stage::StyleValue();
        return value ? value : mOwner.getStyle(property);
    };
    base::TextFormat format;
    format.family = find("fontFamily").text(format.family);
    format.size = styleNumber(find("fontSize"), format.size);
    format.colour = find("color").colour();
    format.weight = styleWeight(find("fontWeight"));
    format.italic = find("fontStyle").text() == "italic";
    format.underline = find("textDecoration").text() == "underline";
    format.align = styleAlign(find("textAlign"));
    format.leading = styleNumber(find("leading"), 0);
    format.letterSpacing = styleNumber(find("letterSpacing"), 0);
    format.indent = styleNumber(find("textIndent"), 0);
    const auto kerning = find("kerning").text();
    format.kerning = kerning != "off" && kerning != "default";
    return format;
}

}  // namespace ui
