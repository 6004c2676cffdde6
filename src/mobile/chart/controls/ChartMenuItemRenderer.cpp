/*
 * Builds a menu row from a text, an icon and an arrow, and paints its share of the frame around a
 * block of rows. The frame is not drawn as a line: a box in the border colour is covered by a
 * smaller one in the fill colour, and the rim stays visible. The place in the block decides which
 * edges and corners the row contributes.
 */
#include "mobile/chart/controls/ChartMenuItemRenderer.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "ui/skins/buttons/StyledIcon.h"

namespace mobile {

ChartMenuItemRenderer::ChartMenuItemRenderer(std::string_view labelId, std::string_view icon) {
    addStyleType("ChartMenuItemRenderer");
    setPercentWidth(100);
    setLabel(base::localizedText(labelId));
    setData(std::make_shared<base::Record>(base::Record{{"icon", std::string(icon)}}));
    setIconFunction(
        [this](const base::ItemRef& item) { return ui::styledIcon(item->get("icon").toText(), *this); });
    setNavigationIconFunction([this](const base::ItemRef&) { return ui::styledIcon("icons/right", *this); });
}

void ChartMenuItemRenderer::setPlaceInBlock(bool isFirst, bool isLast) {
    mIsFirst = isFirst;
    mIsLast = isLast;
    invalidateDisplay();
}

// The line between two rows belongs to the upper one.
void ChartMenuItemRenderer::drawBackground(double width, double height) {
    // For a row of 300 by 40, the inner box is 298 by 39 at the top edge, or 298 by 38 one unit
    // lower if the row is first.
    const double top = mIsFirst ? 1 : 0;
    fillBox({0, 0, width, height}, getStyle("borderColor").colour());
    fillBox({1, top, width - 2, height - top - 1},
            getStyle(pressed() && showsPress() ? "selectionColor" : "backgroundColor").colour());
}

// Only the corners at the ends of the block are round.
void ChartMenuItemRenderer::fillBox(stage::Rect box, base::Colour colour) {
    const double radius = getStyle("cornerRadius").number();
    // The second fill squares off the ends that must stay straight. With radius 4, a first row 40
    // high is filled round, then covered from 4 to 40, so only its upper corners remain round.
    const double top = mIsFirst ? radius : 0, bottom = mIsLast ? radius : 0;
    if (radius > 0) {
        graphics().fill(colour);
        graphics().roundRect(box, {2 * radius, 2 * radius});
        graphics().endFill();
    }
    graphics().fill(colour);
    graphics().rect({box.x, box.y + top, box.width, box.height - top - bottom});
    graphics().endFill();
}

}  // namespace mobile
