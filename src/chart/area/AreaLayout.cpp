/*
 * Keeps the area's rules, canvas and corners as children of one component and gives them their
 * bounds. The setters go through replace(), which swaps the child and asks for a new display pass;
 * updateDisplayList() then measures the rules, sizes the canvas from what is left and places the
 * corners last. Hiding a row detaches its pieces but keeps them held here, so showing it again
 * brings back the same objects.
 */
#include "chart/area/AreaLayout.h"

#include <algorithm>

#include "chart/area/ChartCorner.h"

namespace chart {

namespace {
using Piece = AreaLayout::Piece;

// A rule that has measured nothing keeps its size.
double columnWidth(const Piece& rule) {
    return !rule ? 0 : rule->preferredWidth() > 0 ? rule->preferredWidth() : rule->width();
}
double rowHeight(const Piece& rule) {
    return !rule ? 0 : rule->preferredHeight() > 0 ? rule->preferredHeight() : rule->height();
}
// A hidden rule gives up its room but still gets its full thickness as bounds, so only the canvas
// grows.
double roomOf(const Piece& rule, double thickness) { return rule && rule->visible() ? thickness : 0; }
}  // namespace

void AreaLayout::createChildren() {
    mTopRightCorner = stage::make<ChartCorner>(ChartCorner::LOCATION_TOPRIGHT);
    mArea.addChild(mTopRightCorner);
    mBottomRightCorner = stage::make<ChartCorner>(ChartCorner::LOCATION_BOTTOMRIGHT);
    mArea.addChild(mBottomRightCorner);
}

void AreaLayout::replace(Piece& held, Piece piece) {
    if (held == piece) return;
    if (held) mArea.removeChild(*held);
    held = std::move(piece);
    if (held) mArea.addChild(held);
    // A child added last lies above the others, so the right-hand corners go back to the end of
    // the list. The parent check skips corners that showRow() has detached.
    for (const Piece& corner : {mTopRightCorner, mBottomRightCorner}) {
        if (corner && corner->parent() == &mArea) mArea.setChildIndex(*corner, mArea.children().size() - 1);
    }
    mArea.invalidateDisplay();
}

void AreaLayout::setY(double offset) {
    if (mOffsetY == offset) return;
    mOffsetY = offset;
    mArea.invalidateDisplay();
}

void AreaLayout::showRow(std::initializer_list<const Piece*> pieces, bool show) {
    for (const Piece* each : pieces) {
        const Piece& piece = *each;
        // Showing takes only pieces without a parent and hiding only those in the area, so a
        // repeated call changes no child.
        if (!piece || piece->parent() != (show ? nullptr : &mArea)) continue;
        piece->setVisible(show);
        if (show)
            mArea.addChild(piece);
        else
            mArea.removeChild(*piece);
    }
    mArea.invalidateDisplay();
}

void AreaLayout::showCorners(bool show) {
    for (const Piece& corner : {mTopRightCorner, mBottomRightCorner}) {
        if (corner) corner->setVisible(show);
    }
}

void AreaLayout::updateDisplayList(double width, double height) {
    if (width <= 0 || height <= 0) return;
    const double leftWidth = columnWidth(mOverlayRule), rightWidth = columnWidth(mVRule);
    const double topHeight = rowHeight(mHorzSeparatorRule), bottomHeight = rowHeight(mHRule);
    const double left = roomOf(mOverlayRule, leftWidth), top = roomOf(mHorzSeparatorRule, topHeight);
    // In an area of 400 by 300 with a right rule of 50, a top one of 10 and a bottom one of 20,
    // the canvas is 350 by 270 at (0, 10).
    const base::Rect canvas{left, top + mOffsetY, std::max(0.0, width - left - roomOf(mVRule, rightWidth)),
                            std::max(0.0, height - top - roomOf(mHRule, bottomHeight))};

    if (mHorzSeparatorRule) mHorzSeparatorRule->setLayoutBounds({left, mOffsetY, canvas.width, topHeight});
    if (mHRule) mHRule->setLayoutBounds({left, height - bottomHeight + mOffsetY, canvas.width, bottomHeight});
    if (mVRule) mVRule->setLayoutBounds({width - rightWidth, canvas.y, rightWidth, canvas.height});
    if (mOverlayRule) mOverlayRule->setLayoutBounds({0, canvas.y, leftWidth, canvas.height});
    if (mChart) mChart->setLayoutBounds(canvas);
    placeCorners(width, height);
}

// Reads width() and height() of the rules themselves, so their bounds must be set first.
void AreaLayout::placeCorners(double width, double height) {
    const auto place = [&](const Piece& corner, const Piece& column, const Piece& row) {
        if (!corner || !column || !row || (row == mHRule && row->height() == 0)) return;
        const base::Size size{corner->measuredWidth(), corner->measuredHeight()};
        // The corner touches the canvas: beside a left column of 50, a corner 16 wide starts at
        // 34; with a right column of 50 in a width of 400, it starts at 350.
        const double x = column == mVRule ? width - column->width() : column->width() - size.width;
        const double y = row == mHRule ? height - row->height() : row->height() - size.height;
        corner->setLayoutBounds({x, y + mOffsetY, size.width, size.height});
    };
    place(mTopLeftCorner, mOverlayRule, mHorzSeparatorRule);
    place(mTopRightCorner, mVRule, mHorzSeparatorRule);
    place(mBottomLeftCorner, mOverlayRule, mHRule);
    place(mBottomRightCorner, mVRule, mHRule);
}

}  // namespace chart
