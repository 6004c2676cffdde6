/*
 * Records drawing commands in a list and keeps two summaries beside it: the bounds for painting
 * and the filled boxes for hit tests. Shapes pass their box to `reach` and their command to `add`,
 * which also reports the change to the owner. The list may be shared with other holders, so it is
 * modified in place only while this object is its sole owner.
 */
#include "stage/Graphics.h"

#include <algorithm>
#include <cmath>

#include "stage/DisplayObject.h"

namespace stage {

void Graphics::clear() {
    if (!mDrawing && !mFilling) return;
    // Another holder keeps its old commands: a shared list is let go, and only an unshared one is
    // emptied for reuse.
    if (mDrawing && mDrawing.use_count() == 1)
        mDrawing->clear();
    else
        mDrawing.reset();
    mFilled.clear();
    mBounds = {};
    mPen = {};
    mStrokeWidth = -1;
    mFilling = mHasBox = false;
    mOwner.drawingChanged();
}

void Graphics::add(base::DrawCommand command) {
    if (!mDrawing)
        mDrawing = std::make_shared<Drawing>();
    else if (mDrawing.use_count() > 1)
        mDrawing = std::make_shared<Drawing>(*mDrawing);
    mDrawing->push_back(std::move(command));
    mOwner.drawingChanged();
}

void Graphics::stroke(const Stroke& stroke) {
    // Thinner pens count as one pixel in the bounds, while the command keeps the given width. A
    // negative `mStrokeWidth` means no stroke.
    mStrokeWidth = std::max(stroke.width, 1.0);
    add(draw::SetStroke{stroke});
}

void Graphics::noStroke() {
    mStrokeWidth = -1;
    add(draw::SetStroke{});
}

void Graphics::beginFill(draw::BeginFill fill) {
    // A new fill may follow without `endFill`; the box of the previous one would otherwise merge
    // into the new one.
    if (mFilling) closeBox();
    mFilling = true;
    add(std::move(fill));
}

void Graphics::fill(Colour colour, double alpha) { beginFill({base::SolidFill{colour, alpha}}); }
void Graphics::fill(Gradient gradient) { beginFill({std::move(gradient)}); }
void Graphics::fill(ImageFill image) { beginFill({std::move(image)}); }

void Graphics::endFill() {
    if (!mFilling) return;
    closeBox();
    mFilling = false;
    add(draw::EndFill{});
}

void Graphics::closeBox() {
    // One box stands for everything drawn within a fill. A triangle with corners (0, 0), (10, 0)
    // and (0, 10) is therefore also hit at (9, 9).
    if (mHasBox) mFilled.push_back({mLeft, mTop, mRight - mLeft, mBottom - mTop});
    mHasBox = false;
}

// A line has no area, so the box is kept by its edges and its bounds grow by the pen.
void Graphics::reach(const Rect& box) {
    if (mFilling) {
        if (!mHasBox) {
            mLeft = box.x, mTop = box.y, mRight = box.right(), mBottom = box.bottom();
            mHasBox = true;
        } else {
            mLeft = std::min(mLeft, box.x), mTop = std::min(mTop, box.y);
            mRight = std::max(mRight, box.right()), mBottom = std::max(mBottom, box.bottom());
        }
        // Adds the box gathered so far, not just the new piece: the edges (0, 0) to (10, 0) to
        // (10, 10) are flat one by one but span 10 by 10 together.
        mBounds = mBounds.united({mLeft, mTop, mRight - mLeft, mBottom - mTop});
    }
    // Half the pen lies outside the outline, and one more pixel is spare: a width of 3 adds 2.5 on
    // each side.
    if (mStrokeWidth >= 0) mBounds = mBounds.united(box.grown(mStrokeWidth / 2 + 1));
}

namespace {
Rect boxOf(Point a, Point b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}
}  // namespace

void Graphics::moveTo(Point to) {
    // The starting point enters the bounds only with the next line or curve, whose box begins at
    // `mPen`.
    mPen = to;
    add(draw::MoveTo{to});
}

void Graphics::lineTo(Point to) {
    reach(boxOf(mPen, to));
    mPen = to;
    add(draw::LineTo{to});
}

void Graphics::curveTo(Point control, Point to) {
    reach(boxOf(mPen, control));  // the curve lies within the three points
    reach(boxOf(control, to));
    mPen = to;
    add(draw::CurveTo{control, to});
}

void Graphics::rect(Rect rect) {
    reach(rect);
    add(draw::DrawRect{rect});
}

void Graphics::circle(Point center, double radius) {
    reach({center.x - radius, center.y - radius, 2 * radius, 2 * radius});
    add(draw::DrawCircle{center, radius});
}

void Graphics::roundRect(Rect rect, Size cornerEllipse) {
    reach(rect);
    add(draw::DrawRoundRect{rect, cornerEllipse});
}

void Graphics::text(draw::DrawText line, const base::LineMetrics& metrics) {
    // Slanted and wide letters reach over their advance.
    const double overhang = line.format.size / 4;
    mBounds = mBounds.united(Rect{line.origin.x - overhang, line.origin.y - metrics.ascent - 1,
                                  metrics.width + 2 * overhang, metrics.height + 2});
    add(std::move(line));
}

void Graphics::image(draw::DrawImage image) {
    // An image counts as filled over its whole target, with or without an open fill. Text adds to
    // the bounds alone, so it is not hit by itself.
    mFilled.push_back(image.target);
    mBounds = mBounds.united(image.target);
    add(std::move(image));
}

bool Graphics::filledAt(Point point) const {
    // A fill that is still open has no entry in `mFilled` yet, so its box is tested separately.
    if (mFilling && mHasBox && Rect{mLeft, mTop, mRight - mLeft, mBottom - mTop}.contains(point)) return true;
    return std::ranges::any_of(mFilled, [&](const Rect& box) { return box.contains(point); });
}

}  // namespace stage
