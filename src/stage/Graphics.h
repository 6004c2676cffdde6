// The drawing of an object: commands that accumulate until `clear`, in the object's own coordinates.
#pragma once

#include <memory>
#include <vector>

#include "base/drawing/Drawing.h"

namespace stage {

using base::Caps;
using base::Colour;
using base::Drawing;
using base::Gradient;
using base::Image;
using base::ImageFill;
using base::Insets;
using base::Matrix;
using base::Point;
using base::Rect;
using base::Size;
using base::Stroke;
using base::TextFormat;
using base::Tint;
namespace draw = base::draw;

class DisplayObject;

class Graphics {
public:
    explicit Graphics(DisplayObject& owner) : mOwner(owner) {}

    void clear();

    void stroke(const Stroke& stroke);  // for all segments from now on
    void noStroke();

    void fill(Colour colour, double alpha = 1);
    void fill(Gradient gradient);
    void fill(ImageFill image);
    void endFill();

    void moveTo(Point to);
    void lineTo(Point to);
    void curveTo(Point control, Point to);
    void rect(Rect rect);
    void circle(Point center, double radius);
    void roundRect(Rect rect, Size cornerEllipse);  // width and height of the whole ellipse

    void text(draw::DrawText line, const base::LineMetrics& metrics);
    void image(draw::DrawImage image);

    bool empty() const { return !mDrawing || mDrawing->empty(); }
    const Rect& bounds() const { return mBounds; }  // of all that is painted, strokes included
    bool filledAt(Point point) const;               // in the box of a fill or an image; lines don't count
    std::shared_ptr<const Drawing> drawing() const { return mDrawing; }

private:
    void add(base::DrawCommand command);
    void reach(const Rect& box);
    void beginFill(draw::BeginFill fill);
    void closeBox();

    DisplayObject& mOwner;
    std::shared_ptr<Drawing> mDrawing;  // shared with snapshots; copied on write
    std::vector<Rect> mFilled;
    Rect mBounds;
    Point mPen;
    double mStrokeWidth = -1;  // negative for no stroke
    bool mFilling = false;
    bool mHasBox = false;
    double mLeft = 0, mTop = 0, mRight = 0, mBottom = 0;  // of the open fill
};

}  // namespace stage
