/*
 * Holds elements and layout back until a skin offers the content group, hands them over in
 * partAdded, and takes the components out again in partRemoved, so that the content outlives a
 * change of skin.
 */
#include "stage/SkinnableContainer.h"

namespace stage {

void SkinnableContainer::addElement(std::shared_ptr<Component> element) {
    if (mContentGroup)
        mContentGroup->addChild(std::move(element));
    else
        mWaiting.push_back(std::move(element));
}

void SkinnableContainer::removeElement(Component& element) {
    if (mContentGroup)
        mContentGroup->removeChild(element);
    else
        std::erase_if(mWaiting, [&](auto& each) { return each.get() == &element; });
}

void SkinnableContainer::setLayout(std::shared_ptr<Layout> layout) {
    mLayout = std::move(layout);
    if (mContentGroup) mContentGroup->setLayout(mLayout);
}

void SkinnableContainer::partAdded(const SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (!(part == mContentGroup)) return;
    // The layout goes first, so the group never holds the waiting elements without it.
    if (mLayout) mContentGroup->setLayout(mLayout);
    for (auto& each : std::exchange(mWaiting, {})) mContentGroup->addChild(std::move(each));
}

// Another skin gets the same content.
void SkinnableContainer::partRemoved(const SkinPartBase& part) {
    SkinnableComponent::partRemoved(part);
    if (!(part == mContentGroup)) return;
    // A copy, since removeChild changes the group's own list. The copy also keeps the order in
    // which the next group receives them.
    auto children = mContentGroup->children();
    for (auto& child : children) {
        if (child->asComponent()) mWaiting.push_back(std::static_pointer_cast<Component>(child));
        mContentGroup->removeChild(*child);
    }
}

}  // namespace stage
