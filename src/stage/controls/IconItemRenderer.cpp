/*
 * Adds an icon and a message line to the label row. commitProperties() fills both from the item,
 * and measure() and updateDisplayList() leave out the space of whichever is absent. The two must
 * use the same paddings and gap, or the texts would not fit the measured width.
 */
#include "stage/controls/IconItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"

namespace stage {

IconItemRenderer::IconItemRenderer() { addStyleType("IconItemRenderer"); }

void IconItemRenderer::setIconFunction(IconFunction function) {
    mIconFunction = std::move(function);
    invalidateProperties();
}

void IconItemRenderer::setMessageField(std::string field) {
    mMessageField = std::move(field);
    invalidateProperties();
}

void IconItemRenderer::createChildren() {
    LabelItemRenderer::createChildren();
    mIconDisplay = make<Bitmap>();
    mMessageDisplay = make<Label>();
    mMessageDisplay->setStyleName("message");
    for (const std::shared_ptr<Component>& each :
         {std::shared_ptr<Component>(mIconDisplay), std::shared_ptr<Component>(mMessageDisplay)}) {
        each->setPointerEnabled(false);
        addChild(each);
    }
}

std::string IconItemRenderer::message() const {
    return data() && !mMessageField.empty() ? data()->get(mMessageField).toText() : "";
}

void IconItemRenderer::commitProperties() {
    LabelItemRenderer::commitProperties();
    // Without a function or an item the value is blank, and the empty image below clears the icon
    // of a renderer that is used again.
    const auto icon = mIconFunction && data() ? mIconFunction(data()) : StyleValue();
    const auto* image = icon.image();
    mIconDisplay->setImage(image ? Image{image->name, nullptr} : Image{}, image ? image->slices : std::nullopt);
    mMessageDisplay->setText(message());
    // Visibility decides whether textHeight() and measure() count this line, so it has to follow
    // the text.
    mMessageDisplay->setVisible(!mMessageDisplay->text().empty());
}

double IconItemRenderer::textHeight() const {
    return labelDisplay()->preferredHeight() +
           (mMessageDisplay->visible() ? mMessageDisplay->preferredHeight() : 0);
}

void IconItemRenderer::measure() {
    LabelItemRenderer::measure();
    const double icon = mIconDisplay->preferredWidth();
    const double texts = std::max(labelDisplay()->preferredWidth(),
                                  mMessageDisplay->visible() ? mMessageDisplay->preferredWidth() : 0);
    const double sides = getStyle("paddingLeft").number() + getStyle("paddingRight").number();
    const double around = 2 * getStyle("verticalPadding").number();
    // With paddings of 10, an icon of 24, a gap of 8 and texts of 100 and 80, the width is 20 + 24
    // + 8 + 100 = 152. The height is never below the one the base class measured.
    setMeasuredSize(sides + icon + (icon > 0 ? getStyle("gap").number() : 0) + texts,
                    std::max({measuredHeight(), textHeight() + around, mIconDisplay->preferredHeight() + around}));
}

void IconItemRenderer::updateDisplayList(double width, double height) {
    // Draws the background and also places the label, which is placed anew below.
    LabelItemRenderer::updateDisplayList(width, height);
    // Rounds to whole units: a size of 20 in a height of 45 starts at 13, not 12.5.
    const auto middle = [height](double size) { return std::floor((height - size) / 2 + 0.5); };
    const double iconWidth = mIconDisplay->preferredWidth(), iconHeight = mIconDisplay->preferredHeight();
    double left = getStyle("paddingLeft").number();
    mIconDisplay->setLayoutBounds({left, middle(iconHeight), iconWidth, iconHeight});
    if (iconWidth > 0) left += iconWidth + getStyle("gap").number();

    // Label and message are centred as one block. In a height of 60, lines of 20 and 16 start at
    // 12 and 32.
    const double room = std::max(0.0, width - left - getStyle("paddingRight").number()), top = middle(textHeight());
    const double labelHeight = labelDisplay()->preferredHeight();
    labelDisplay()->setLayoutBounds({left, top, room, labelHeight});
    mMessageDisplay->setLayoutBounds({left, top + labelHeight, room, mMessageDisplay->preferredHeight()});
}

}  // namespace stage
