/*
 * Draws a list row with a mark at the left and its label beside it, and passes taps on to the
 * list. The row never changes its item or mark on a tap.
 */
#include "mobile/lists/CheckBoxItemRenderer.h"

#include <algorithm>

#include "stage/Bitmap.h"
#include "stage/Events.h"
#include "stage/controls/List.h"
#include "stage/text/Label.h"
#include "ui/contracts/FXControllerEvent.h"

namespace mobile {

CheckBoxItemRenderer::CheckBoxItemRenderer() : mTap(subscribe(stage::click, [this](base::Event&) { onTap(); })) {
    addStyleType("CheckBoxItemRenderer");
}

void CheckBoxItemRenderer::setData(base::ItemRef data) {
    ComboListItemRenderer::setData(std::move(data));
    // Comes after the base call, because the mark's state is read from the new item.
    updateIndicator();
}

bool CheckBoxItemRenderer::isIndicatorSelected() const { return data() && data()->get("isChecked").toBoolean(); }

void CheckBoxItemRenderer::onTap() {
    // A row without an item, or outside a list, ignores the tap.
    if (auto* list = ancestor<stage::List>(); list && data()) list->dispatch(ui::FXGridEvent(data(), {}));
}

void CheckBoxItemRenderer::updateDisplayList(double width, double height) {
    ComboListItemRenderer::updateDisplayList(width, height);
    auto* mark = indicator();
    if (!mark) return;
    mark->setX(getStyle("paddingLeft").number());
    auto& text = *labelDisplay();
    // With paddings of 10, a mark 20 wide and a gap of 5, the label starts at 35. In a row 200
    // wide it gets 155, and in a very narrow one 0 instead of a negative width.
    const double left = mark->x() + mark->width() + getStyle("gap").number();
    text.setLayoutBounds(
        {left, text.y(), std::max(0.0, width - left - getStyle("paddingRight").number()), text.height()});
}

}  // namespace mobile
