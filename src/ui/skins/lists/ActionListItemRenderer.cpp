#include "ui/skins/lists/ActionListItemRenderer.h"

namespace ui {

ActionListItemRenderer::ActionListItemRenderer() {
    addStyleType("ActionListItemRenderer");
    setMessageField("timeText");
}

void ActionListItemRenderer::createChildren() {
    IconItemRenderer::createChildren();
    messageDisplay()->setStyleName("actionTime");
}

void ActionListItemRenderer::drawBackground(double width, double height) {
    constexpr stage::Colour even = 0x30353D, odd = 0x2C3139, topLine = 0x393F48, bottomLine = 0x202429;
    const auto fill = [this](stage::Colour colour, stage::Rect area) {
        graphics().fill(colour);
        graphics().rect(area);
        graphics().endFill();
    };
    fill(itemIndex() % 2 == 0 ? even : odd, {0, 0, width, height});
    fill(topLine, {0, 0, width, 1});
    fill(bottomLine, {0, height - 1, width, 1});
}

}  // namespace ui
