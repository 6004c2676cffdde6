/*
 * Finds the areas that changed since the last painting and draws only those. collect walks the
 * marked objects and gathers their old and new places as damage, while refresh and measure renew
 * the remembered mPainted values from the children upwards. The damage is then widened to whole
 * pixels, and draw walks the tree by the remembered values. Since the first walk clears marks as
 * it goes, it must be finished before anything is drawn.
 */
#include "stage/StagePainter.h"

#include <cmath>

#include "stage/Stage.h"

namespace stage {

namespace {
constexpr std::size_t mostRectangles = 6;

double area(const Rect& rect) { return rect.width * rect.height; }
}  // namespace

// Rectangles that lie close together are painted as one: each costs a walk through the tree.
void StagePainter::damage(const Rect& rect, const Rect& limit) {
    Rect added = rect.grown(1).intersected(limit);  // smoothed edges reach into the next pixel
    if (added.empty()) return;
    for (std::size_t i = 0; i < mDamage.size();) {
        const Rect both = mDamage[i].united(added);
        // Kept apart if the union is over 1.3 times the sum. Two squares of 10 by 10 with a gap of
        // 2 unite to 220, below 260, and merge; with a gap of 10 they unite to 300 and stay apart.
        // A full list merges in any case, so it never grows beyond its limit.
        if (area(both) > 1.3 * (area(mDamage[i]) + area(added)) && mDamage.size() < mostRectangles) {
            ++i;
            continue;
        }
        added = both;
        mDamage.erase(mDamage.begin() + static_cast<std::ptrdiff_t>(i));
        // The larger rectangle may now lie close to one that was passed over, so the search starts
        // again.
        i = 0;
    }
    mDamage.push_back(added);
}

void StagePainter::measure(DisplayObject& object) {
    if (object.mChanges & DisplayObject::drawingChange) object.mPainted.own = object.ownBounds();
    auto& painted = object.mPainted;
    const auto& clip = object.mClip;
    // content leaves out this object's own clip and serves the layer; bounds respects it and
    // serves damage and hit tests of areas. The children must have been measured before.
    painted.content = painted.own;
    painted.bounds = clip ? painted.own.intersected(*clip) : painted.own;
    for (auto& child : object.mChildren) {
        if (!child->mPainted.shown) continue;
        const Rect box = child->mPainted.matrix.bounds(child->mPainted.bounds);
        painted.content = painted.content.united(box);
        painted.bounds = painted.bounds.united(clip ? box.intersected(*clip) : box);
    }
    object.mLost = {};
    object.mChanges = 0;
}

// For an object that is painted anew as a whole.
void StagePainter::refresh(DisplayObject& object) {
    object.mPainted.shown = object.mVisible && object.mAlpha > 0;
    object.mPainted.matrix = object.matrix();
    if (!object.mPainted.shown) {  // what changed in it counts when it is shown again
        object.mChanges &= static_cast<std::uint8_t>(~DisplayObject::placeChange);
        return;
    }
    for (auto& child : object.mChildren) {
        if (child->mChanges) refresh(*child);
    }
    measure(object);
}

void StagePainter::collect(DisplayObject& object, const Matrix& around, const Rect& limit) {
    if (!object.mChanges) return;
    auto& painted = object.mPainted;
    const bool shown = object.mVisible && object.mAlpha > 0;
    if ((object.mChanges & DisplayObject::placeChange) || shown != painted.shown) {
        // The old place is damaged before refresh overwrites it, the new one after. An object
        // moved from x 0 to x 100 leaves damage at both.
        if (painted.shown) damage(around.times(painted.matrix).bounds(painted.bounds), limit);
        refresh(object);
        if (shown) damage(around.times(painted.matrix).bounds(painted.bounds), limit);
        return;
    }
    // Hidden before and now, so nothing visible changed. Its marks stay until it is shown.
    if (!shown) return;
    const Matrix here = around.times(painted.matrix);
    const Rect inside = object.mClip ? limit.intersected(here.bounds(*object.mClip)) : limit;
    if (object.mChanges & DisplayObject::drawingChange) {
        // painted.own still holds the bounds of the last painting, because measure renews them
        // only at the end.
        damage(here.bounds(painted.own), inside);
        damage(here.bounds(object.ownBounds()), inside);
    }
    if (!object.mLost.empty()) damage(here.bounds(object.mLost), inside);
    for (auto& child : object.mChildren) collect(*child, here, inside);
    measure(object);
}

// A surface that keeps a picture of a layer needs the layer whole.
void StagePainter::draw(const DisplayObject& object, const Matrix& around, const Rect& changed, bool whole) {
    auto& painted = object.mPainted;
    if (!painted.shown) return;
    const Matrix here = around.times(painted.matrix);
    if (!whole && !here.bounds(painted.bounds).intersects(changed)) return;
    // When push returns false the content is left out, but the pop below is due all the same.
    if (mSurface.push(object.layer(painted.content))) {
        whole = whole || object.mCachedAsBitmap;
        if (whole || here.bounds(painted.own).intersects(changed)) {
            if (object.mOpaqueBackground) mSurface.draw(object.background());
            if (object.mGraphics && !object.mGraphics->empty()) mSurface.draw(*object.mGraphics->drawing());
        }
        for (auto& child : object.mChildren) draw(*child, here, changed, whole);
    }
    mSurface.pop();
}

void StagePainter::release(const DisplayObject& leavingTheStage) {
    if (auto* surface = leavingTheStage.stage()->mSurface) surface->release(leavingTheStage.serial());
}

void StagePainter::paint(Stage& stage, base::Surface& surface) {
    StagePainter painter(surface);
    const Rect screen{0, 0, stage.width(), stage.height()};
    if (stage.mChanges & DisplayObject::placeChange) {
        refresh(stage);
        painter.mDamage = {screen};
    } else {
        try {
            painter.collect(stage, {}, screen);
        } catch (...) {
            stage.paintAll();  // some changes are not marked any more
            throw;
        }
    }
    const double scale = stage.densityScale();
    for (auto& each : painter.mDamage) {
        // Rounded outwards to whole pixels: at a scale of 1.5, x 10.3 and width 5.2 reach from
        // 15.45 to 23.25 and become left 15 and width 9.
        const double left = std::floor(each.x * scale), top = std::floor(each.y * scale);
        const Rect pixels{left, top, std::ceil(each.right() * scale) - left,
                          std::ceil(each.bottom() * scale) - top};
        if (surface.paintsNow(pixels)) paint(stage, surface, pixels);
    }
}

void StagePainter::paint(Stage& stage, base::Surface& surface, const Rect& pixels) {
    const double scale = stage.densityScale();
    // Back in stage units and one unit larger, so objects whose smoothed edges just reach into the
    // area are drawn too.
    const Rect part =
        Rect{pixels.x / scale, pixels.y / scale, pixels.width / scale, pixels.height / scale}.grown(1);
    surface.begin(pixels);
    const struct Ending {  // also after an exception
        base::Surface& surface;
        ~Ending() { surface.end(); }
    } ending{surface};
    if (scale != 1) surface.push({.place = {scale, 0, 0, scale, 0, 0}});
    StagePainter(surface).draw(stage, {}, part, false);
    if (scale != 1) surface.pop();
}

}  // namespace stage
