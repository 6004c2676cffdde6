#include "stage/controls/Button.h"

#include "stage/Events.h"
#include "stage/Stage.h"

namespace stage {

Button::Button() {
    addStyleType("Button");
    setPointerChildren(false);
    mPress = subscribe(mouseDown, [this](PointerEvent& event) { press(event); });
    mRollOver = subscribe(rollOver, [this](PointerEvent&) { roll(true); });
    mRollOut = subscribe(rollOut, [this](PointerEvent&) { roll(false); });
}

Button::~Button() = default;

void Button::setLabel(std::string label) {
    if (mLabel == label) return;
    mLabel = std::move(label);
    invalidateProperties();
}

void Button::setIcon(StyleValue image) {
    if (mIcon == image) return;
    mIcon = std::move(image);
    invalidateProperties();
}

void Button::partAdded(const SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (part == mLabelDisplay || part == mIconDisplay) invalidateProperties();
}

void Button::commitProperties() {
    SkinnableComponent::commitProperties();
    if (mLabelDisplay) mLabelDisplay->setText(mLabel);
    if (!mIconDisplay) return;
    const StyleValue style = mIcon ? mIcon : getStyle("icon");
    const auto* image = style.image();
    mIconDisplay->setImage(image ? Image{image->name, nullptr} : Image{}, image ? image->slices : std::nullopt);
}

std::string Button::skinState() const {
    return !enabled() ? "disabled" : isDown() ? "down" : mOver ? "over" : "up";
}

// The release may come anywhere, and a scroller may take the finger for itself.
void Button::press(base::Event&) {
    mDown = true;
    invalidateSkinState();
    if (!stage()) return;
    mFinger.follow(*stage(), {}, [this](PointerEvent*) { release(); });
    mScroll = stage()->subscribe(touchInteractionStart, [this](base::Event&) { release(); }, {.capture = true});
}

void Button::release() {
    mDown = false;
    mFinger.end();
    mScroll.end();
    invalidateSkinState();
}

void Button::roll(bool over) {
    mOver = over;
    invalidateSkinState();
}

}  // namespace stage
