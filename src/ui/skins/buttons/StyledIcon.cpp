/*
 * Builds an image name of the form name@size#colour from the owner's styles.
 */
#include "ui/skins/buttons/StyledIcon.h"

#include <cstdio>

#include "base/NumberText.h"

namespace ui {

stage::StyleValue styledIcon(std::string_view name, const stage::Component& owner, std::string_view colourStyle) {
    if (name.empty()) return {};
    // Holds "#", six digits and the final zero; the mask guarantees six, so 0xFF becomes
    // "#0000FF".
    char colour[8];
    std::snprintf(colour, sizeof colour, "#%06X", owner.getStyle(colourStyle).colour() & 0xFFFFFF);
    return stage::StyleImage{std::string(name) + "@" + base::toText(owner.getStyle("iconSize").number()) + colour,
                             {}};
}

}  // namespace ui
