/*
 * Paints an account row in layers: ground, column separators, mark in the last column, then the
 * line below the row. Whether the row is selected picks the style names for the first three
 * layers.
 */
#include "mobile/accounts/AccountBarListRenderer.h"

#include <cmath>

#include "mobile/accounts/AccountPopupItemLayout.h"
#include "stage/Bitmap.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/SkinImage.h"

namespace mobile {

void AccountBarListRenderer::renderBackground(double width, double height) {
    graphics().clear();
    if (!settings()) return;
    // The cast to a reference throws std::bad_cast for another kind of layout.
    const auto& layout = dynamic_cast<const AccountPopupItemLayout&>(*settings()->itemLayout());
    fill(selected() ? "selectionColor" : "backgroundColor", {0, 0, width - 1, height});

    double x = width;
    // Walks from the right edge and skips column 0, which has no separator on its left. With a
    // width of 300 and columns of 200, 60 and 40, the pairs start at 260 and 200.
    for (int column = layout.columnCount - 1; column > 0; --column) {
        x -= layout.getColumnWidth(column);
        fill(selected() ? "columnSelSeparatorShadowColor" : "columnSeparatorShadowColor", {x, 0, 1, height});
        fill(selected() ? "columnSelSeparatorColor" : "columnSeparatorColor", {x + 1, 0, 1, height});
    }
    if (const auto icon = stage::Bitmap::of(getStyle(selected() ? "selectedIcon" : "normalIcon"))) {
        const auto size = icon->naturalSize();
        const double column = layout.getColumnWidth(layout.columnCount - 1);
        // Centres the mark in the last column: with a width of 300, a column of 40 and an icon of
        // 20, it starts at 270.
        ui::drawSkin(graphics(), *icon,
                     {std::round(width - (column + size.width) / 2), std::round((height - size.height) / 2)});
    }
    if (isLastRow()) return;
    fill("rowSeparatorShadowColor", {0, height - 2, width - 1, 1});
    fill("rowSeparatorColor", {0, height - 1, width - 1, 1});
}

void AccountBarListRenderer::fill(std::string_view colourStyle, stage::Rect area) {
    graphics().fill(getStyle(colourStyle).colour());
    graphics().rect(area);
    graphics().endFill();
}

bool AccountBarListRenderer::isLastRow() const {
    const auto* list = dynamic_cast<const ui::DetailedList*>(settings());
    // The index counts from zero, so in a list of five the last row has index 4.
    return list && list->dataProvider() && itemIndex() + 1 == std::ssize(list->dataProvider()->items());
}

}  // namespace mobile
