// Places the canvas of an area, the rules around it and the corners between them in a grid of three by three.
// The rules are as thick as they measure and the canvas takes the rest; a missing or hidden rule takes no room.
#pragma once

#include <initializer_list>
#include <memory>

#include "stage/Component.h"

namespace chart {

class AreaLayout {
public:
    using Piece = std::shared_ptr<stage::Component>;

    explicit AreaLayout(stage::Component& area) : mArea(area) {}

    void createChildren();  // the two corners on the right

    // Each piece becomes a child of the area; null removes it.
    const Piece& topLeftCorner() const { return mTopLeftCorner; }
    void setTopLeftCorner(Piece piece) { replace(mTopLeftCorner, std::move(piece)); }
    const Piece& horzSeparatorRule() const { return mHorzSeparatorRule; }
    void setHorzSeparatorRule(Piece piece) { replace(mHorzSeparatorRule, std::move(piece)); }
    const Piece& overlayRule() const { return mOverlayRule; }
    void setOverlayRule(Piece piece) { replace(mOverlayRule, std::move(piece)); }
    const Piece& chart() const { return mChart; }
    void setChart(Piece piece) { replace(mChart, std::move(piece)); }
    const Piece& verticalRule() const { return mVRule; }
    void setVerticalRule(Piece piece) { replace(mVRule, std::move(piece)); }
    const Piece& bottomLeftCorner() const { return mBottomLeftCorner; }
    void setBottomLeftCorner(Piece piece) { replace(mBottomLeftCorner, std::move(piece)); }
    const Piece& horizontalRule() const { return mHRule; }
    void setHorizontalRule(Piece piece) { replace(mHRule, std::move(piece)); }
    const Piece& topRightCorner() const { return mTopRightCorner; }
    const Piece& bottomRightCorner() const { return mBottomRightCorner; }

    double y() const { return mOffsetY; }  // added to the place of every piece
    void setY(double offset);

    void showTopRow(bool show) { showRow({&mTopLeftCorner, &mHorzSeparatorRule, &mTopRightCorner}, show); }
    void showBottomRow(bool show) { showRow({&mBottomLeftCorner, &mHRule, &mBottomRightCorner}, show); }
    void showCorners(bool show);  // those on the right

    void updateDisplayList(double width, double height);

private:
    void replace(Piece& held, Piece piece);
    void showRow(std::initializer_list<const Piece*> pieces, bool show);
    void placeCorners(double width, double height);

    stage::Component& mArea;
    double mOffsetY = 0;
    Piece mTopLeftCorner, mHorzSeparatorRule, mTopRightCorner;
    Piece mOverlayRule, mChart, mVRule;
    Piece mBottomLeftCorner, mHRule, mBottomRightCorner;
};

}  // namespace chart
