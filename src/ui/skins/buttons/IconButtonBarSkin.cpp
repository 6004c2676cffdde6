/*
 * Builds a bar of equal toggle buttons on the chart bar's skin, replacing its buttons' class and
 * its layout. The lines between the buttons are not drawn one by one: the skin fills its whole
 * area with the separator colour, and the layout's gap and padding leave it showing.
 */
#include "ui/skins/buttons/IconButtonBarSkin.h"

#include "ui/skins/buttons/StyledIcon.h"

namespace ui {

IconButtonBarButton::IconButtonBarButton() {
    addStyleType("IconButtonBarButton");
    // The same percentage on each button makes them equally wide.
    setPercentWidth(100);
}

void IconButtonBarButton::setSelected(bool selected) {
    ButtonBarButton::setSelected(selected);
    // The icon's colour depends on the selection, so commitProperties() has to choose the icon
    // again.
    invalidateProperties();
}

void IconButtonBarButton::commitProperties() {
    const auto name = data() ? data()->get("icon").toText() : "";
    setIcon(styledIcon(name, *this, selected() ? "selectedTextColor" : "iconColor"));
    ButtonBarButton::commitProperties();
}

void IconButtonBarSkin::createChildren() {
    ChartButtonBarSkin::createChildren();
    for (const char* part : {"firstButton", "middleButton", "lastButton"})
        offerPart(part, stage::factory<IconButtonBarButton>());
}

std::shared_ptr<stage::Layout> IconButtonBarSkin::createLayout() const {
    auto layout = std::make_shared<stage::HorizontalLayout>();
    // This one pixel is the hairline; with a gap of 0 the buttons would cover the colour behind
    // them.
    layout->setGap(1);
    layout->setPadding(getStyle("borderWidth").number());
    layout->setVerticalAlign(stage::Align::stretch);
    return layout;
}

// Visible only where the buttons leave room: as the frame and the hairlines.
void IconButtonBarSkin::drawBackground(double width, double height) {
    graphics().fill(getStyle("separatorColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
