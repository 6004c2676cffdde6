/*
 * Reads the row's paddings from the styles and caches each one, until styleChanged is called with
 * an empty name and drops all four.
 */
#include "ui/lists/CustomListItemRenderer.h"

#include <string_view>

#include "ui/lists/StyleableTextLabel.h"

namespace ui {

double CustomListItemRenderer::padding(std::size_t side) const {
    static constexpr std::string_view names[] = {"paddingLeft", "paddingTop", "paddingRight", "paddingBottom"};
    // Off the stage the value is read afresh and not stored, so the cache holds only what applied
    // on the stage.
    if (!stage()) return getStyle(names[side]).number();
    if (!mPaddings[side]) mPaddings[side] = getStyle(names[side]).number();
    return *mPaddings[side];
}

void CustomListItemRenderer::styleChanged(std::string_view name) {
    Component::styleChanged(name);
    if (!name.empty()) return;
    for (auto& each : mPaddings) each.reset();
}

std::shared_ptr<StyleableTextLabel> CustomListItemRenderer::createLabel(TextStyleRegistry& registry) const {
    auto label = stage::make<StyleableTextLabel>(registry);
    label->setPointerEnabled(false);
    return label;
}

}  // namespace ui
