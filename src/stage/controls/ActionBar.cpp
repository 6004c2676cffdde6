#include "stage/controls/ActionBar.h"

#include <algorithm>

namespace stage {

ActionBar::ActionBar() { addStyleType("ActionBar"); }

void ActionBar::setTitle(std::string title) {
    if (mTitle == title) return;
    mTitle = std::move(title);
    if (mTitleDisplay) mTitleDisplay->setText(mTitle);
}

void ActionBar::set(Area& area, Components components) {
    if (area.components == components) return;
    area.components = std::move(components);
    fill(area);
    invalidateSkinState();
}

// A component that another bar has taken meanwhile stays there.
void ActionBar::fill(const Area& area) {
    if (!area.group) return;
    auto& group = *area.group;
    const auto present = group.children();
    for (auto& child : present) {
        if (std::ranges::find(area.components, child) == area.components.end()) group.removeChild(*child);
    }
    for (std::size_t i = 0; i < area.components.size(); ++i) group.addChildAt(area.components[i], i);
}

std::string ActionBar::skinState() const {
    std::string state = mTitleContent.components.empty() ? "title" : "titleContent";
    const bool navigation = !mNavigation.components.empty(), action = !mAction.components.empty();
    if (navigation || action) state += "With";
    if (navigation) state += "Navigation";
    if (navigation && action) state += "And";
    if (action) state += "Action";
    return state;
}

void ActionBar::partAdded(const SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (part == mTitleDisplay) mTitleDisplay->setText(mTitle);
    for (const auto* area : {&mNavigation, &mTitleContent, &mAction}) {
        if (part == area->group) fill(*area);
    }
}

void ActionBar::partRemoved(const SkinPartBase& part) {
    SkinnableComponent::partRemoved(part);
    for (const auto* area : {&mNavigation, &mTitleContent, &mAction}) {
        if (part == area->group) area->group->removeChildren();
    }
}

}  // namespace stage
