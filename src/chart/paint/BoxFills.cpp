/*
 * Turns a run of boxes into fills, holding one back at a time. add() either merges a box into the
 * pending one or draws the pending one and stores the new box, so finish() must follow the last
 * add() or that last box is not drawn. finish() also ends the fill and leaves the object ready for
 * another run.
 */
#include "chart/paint/BoxFills.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/paint/DrawUtils.h"
#include "chart/paint/PaintRange.h"

namespace chart {

BoxFills::BoxFills(stage::Graphics& target, const IConverter& converter)
    : mTarget(target), mHeight(converter.height()), mCrowded(isCrowded(converter)) {}

void BoxFills::add(double left, double width, double top, double bottom, base::Colour colour) {
    // Written as a negated test so that NaN, which fails each of these comparisons, is turned away
    // too.
    if (!(top < mHeight && bottom > 0 && top < bottom) || !std::isfinite(left + width)) return;
    top = std::max(top, DrawUtils::OVERRUN_MIN);
    bottom = std::min(bottom, mHeight);

    if (mCrowded && mPending && mPending->left == left && top <= mPending->bottom + 1 &&
        bottom >= mPending->top - 1) {
        // Compares single boxes, not the merged height: red from 10 to 14 and blue from 15 to 30
        // become 10 to 30 in blue, as 15 beats 4.
        if (bottom - top > mPending->tallest) {
            mPending->tallest = bottom - top;
            mPending->colour = colour;
        }
        mPending->top = std::min(mPending->top, top);
        mPending->bottom = std::max(mPending->bottom, bottom);
        return;
    }
    drawPending();
    mPending = {left, width, top, bottom, colour, bottom - top};
}

// Each box is a fill of its own, because overlapping figures of one fill cancel each other.
void BoxFills::drawPending() {
    const auto box = std::exchange(mPending, {});
    if (!box) return;
    if (!std::exchange(mFilling, true)) mTarget.noStroke();
    mTarget.fill(box->colour);
    mTarget.rect({box->left, box->top, box->width, box->bottom - box->top});
}

void BoxFills::finish() {
    drawPending();
    if (std::exchange(mFilling, false)) mTarget.endFill();
}

}  // namespace chart
