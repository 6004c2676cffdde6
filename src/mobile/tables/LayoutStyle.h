// The measures of one named layout, such as "tradeLayout", for this device. They come from resources/styles/.
// A layout takes the measures that it lacks from the one that its property "basedOn" names.
#pragma once

#include <memory>
#include <string_view>

#include "base/drawing/Drawing.h"

namespace stage {
class StyleValue;
class XMLStyleDeclaration;
class XMLStyleManager;
}  // namespace stage

namespace mobile {

class LayoutStyle {
public:
    explicit LayoutStyle(std::string_view name);
    ~LayoutStyle();

    explicit operator bool() const { return mDeclaration != nullptr; }  // whether there is such a layout
    double number(std::string_view measure) const;                      // 0 if the style has no such measure
    base::Colour colour(std::string_view name) const;

private:
    stage::StyleValue value(std::string_view name) const;

    const std::shared_ptr<stage::XMLStyleManager> mStyles;
    const stage::XMLStyleDeclaration* const mDeclaration;
};

}  // namespace mobile
