// Gives an icon the size and the colour that a component's styles ask for.
#pragma once

#include <string_view>

#include "stage/Component.h"

namespace ui {

// `name` has neither size nor colour; the size is the style "iconSize". Absent for an empty name.
stage::StyleValue styledIcon(std::string_view name, const stage::Component& owner,
                             std::string_view colourStyle = "iconColor");

}  // namespace ui
