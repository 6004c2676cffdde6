#include "stage/Group.h"

#include "stage/AbsoluteLayout.h"
#include "stage/Events.h"

namespace stage {

void Layout::setUseVirtualLayout(bool use) {
    if (mVirtual == use) return;
    mVirtual = use;
    invalidate();
}

void Layout::invalidate() {
    if (!mTarget) return;
    mTarget->invalidateSize();
    mTarget->invalidateDisplay();
}

Group::Group() { setLayout(std::make_shared<AbsoluteLayout>()); }

Group::~Group() {
    if (mLayout) mLayout->mTarget = nullptr;
}

void Group::setLayout(std::shared_ptr<Layout> layout) {
    if (mLayout == layout) return;
    if (mLayout) mLayout->mTarget = nullptr;
    mLayout = std::move(layout);
    if (mLayout) mLayout->mTarget = this;
    invalidateSize();
    invalidateDisplay();
}

const std::vector<Component*>& Group::elements() const {
    if (!mElementsKnown) {
        mElements.clear();
        for (auto& child : children()) {
            if (auto* component = child->asComponent()) mElements.push_back(component);
        }
        mElementsKnown = true;
    }
    return mElements;
}

std::size_t Group::elementCount() const { return elements().size(); }

Component* Group::elementAt(std::size_t index) const {
    auto& all = elements();
    return index < all.size() ? all[index] : nullptr;
}

void Group::childrenChanged() {
    mElementsKnown = false;
    if (mLayout) mLayout->elementsChanged();
    invalidateSize();
    invalidateDisplay();
}

void Group::measure() {
    if (mLayout && mAutoLayout) mLayout->measure();
}

void Group::updateDisplayList(double width, double height) {
    if (mLayout && mAutoLayout) mLayout->updateDisplayList(width, height);
}

void Group::setAutoLayout(bool automatic) {
    if (mAutoLayout == automatic) return;
    mAutoLayout = automatic;
    if (!automatic) return;
    invalidateSize();
    invalidateDisplay();
}

void Group::setContentSize(double width, double height) {
    const bool changed = mContent.height != height;
    mContent = {width, height};
    if (changed && hasListeners(propertyChange.name)) dispatch(PropertyEvent("contentHeight"));
}

void Group::setLayoutSize(double width, double height) {
    Component::setLayoutSize(width, height);
    updateClip();
}

void Group::setClipping(bool clipping) {
    if (mClipping == clipping) return;
    mClipping = clipping;
    if (clipping)
        updateClip();
    else
        setClip(std::nullopt);
}

void Group::updateClip() {
    if (mClipping) setClip(scrollRect());
}

void Group::scrollTo(Point position) {
    const Point before = scrollOffset();
    if (before == position) return;
    setScrollOffset(position);
    updateClip();
    if (mLayout) mLayout->scrollPositionChanged();
    if (!hasListeners(propertyChange.name)) return;
    const auto keepAlive = shared_from_this();
    if (before.x != position.x) dispatch(PropertyEvent("horizontalScrollPosition"));
    if (before.y != position.y) dispatch(PropertyEvent("verticalScrollPosition"));
}

}  // namespace stage
