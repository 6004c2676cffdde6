// Turns the names of text styles into formats, once for each list, header or bar.
//
// What a named style leaves open comes from the owner's own styles. Formats stay as they were first read: after a
// change of language the owner makes a new registry.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "base/drawing/TextFormat.h"
#include "stage/styles/StyleValue.h"

namespace stage {
class Component;
class XMLStyleDeclaration;
class XMLStyleManager;
}  // namespace stage

namespace ui {

class TextStyleRegistry {
public:
    explicit TextStyleRegistry(const stage::Component& owner);  // the owner must outlive it
    ~TextStyleRegistry();

    // Returns a format for every name, including undeclared ones.
    const base::TextFormat& getStyle(std::string_view styleName);

private:
    struct Style {
        base::TextFormat format;
        bool early;  // read before the owner was on the display and had its styles
    };
    base::TextFormat read(std::string_view styleName) const;

    const stage::Component& mOwner;
    std::shared_ptr<stage::XMLStyleManager> mStyles;
    std::map<std::string, Style, std::less<>> mCache;
};

}  // namespace ui
