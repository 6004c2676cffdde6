/*
 * Keeps the tree of objects on the display, with their places, events and drawings. A parent owns
 * its children through `mChildren`, while `mParent` is a plain pointer that is cleared when they
 * part. Coming to the display has a fixed order: `setStage` for the whole subtree, then
 * `announce`, then `initializeTree`. Changes climb instead: `markSteps` and `changedIn` go up to
 * the root, which requests a frame from the stage. The bounds, hits and recordings first carry out
 * a postponed `redraw` through `prepareDrawing`.
 */
#include "stage/DisplayObject.h"

#include <cxxabi.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numbers>
#include <stdexcept>
#include <typeinfo>

#include "stage/Component.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/StagePainter.h"

namespace stage {

namespace {
std::uint64_t nextSerial() {
    static std::uint64_t last = 0;
    // Counts from 1 and is never used twice in a run, so a layer can be told apart from that of an
    // object destroyed earlier.
    return ++last;
}
}  // namespace

DisplayObject::DisplayObject() : mSerial(nextSerial()) {}

DisplayObject::~DisplayObject() {
    // Somebody else may still hold a child, which must not keep a pointer to a destroyed parent.
    for (auto& child : mChildren) child->mParent = nullptr;
}

std::string DisplayObject::description() const {
    int status = 0;
    char* name = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &status);
    std::string result = name ? name : typeid(*this).name();
    // The demangled name is allocated with malloc and belongs to the caller. It is null on
    // failure, which free accepts.
    std::free(name);
    auto* component = const_cast<DisplayObject*>(this)->asComponent();
    return component && !component->id().empty() ? result + " " + component->id() : result;
}

// ---- place

void DisplayObject::setPosition(Point position) {
    if (mX == position.x && mY == position.y) return;
    mX = position.x;
    mY = position.y;
    placeChanged();
}

void DisplayObject::setVisible(bool visible) {
    if (mVisible == visible) return;
    setPlace(mVisible, visible);
    if (mParent) mParent->childVisibilityChanged();
}

void DisplayObject::setScrollOffset(Point offset) { setPlace(mScrollOffset, offset); }

void DisplayObject::setOpaqueBackground(std::optional<Colour> colour) {
    if (mOpaqueBackground == colour) return;
    mOpaqueBackground = colour;
    drawingChanged();
}

Matrix DisplayObject::matrix() const {
    Matrix result{mScaleX, 0, 0, mScaleY, mX, mY};
    if (mRotation != 0) {
        // The object is scaled first and then rotated. At 90 degrees with scales 2 and 1 the first
        // four numbers become 0, 2, -1, 0.
        const double angle = mRotation * std::numbers::pi / 180, cosine = std::cos(angle), sine = std::sin(angle);
        result = {mScaleX * cosine, mScaleX * sine, -mScaleY * sine, mScaleY * cosine, mX, mY};
    }
    if (mScrollOffset != Point{}) result = result.times({1, 0, 0, 1, -mScrollOffset.x, -mScrollOffset.y});
    return result;
}

Point DisplayObject::localToGlobal(Point point) const {
    for (auto* each = this; each; each = each->mParent) point = each->matrix().apply(point);
    return point;
}

Point DisplayObject::globalToLocal(Point point) const {
    if (mParent) point = mParent->globalToLocal(point);
    // A matrix without an inverse, as with a scale of 0, gives the origin.
    auto back = matrix().inverted();
    return back ? back->apply(point) : Point{};
}

bool DisplayObject::isIn(const DisplayObject& other) const {
    for (auto* each = this; each; each = each->mParent) {
        if (each == &other) return true;
    }
    return false;
}

// ---- children

void DisplayObject::addChildAt(std::shared_ptr<DisplayObject> child, std::size_t index) {
    // `isIn` is also true for the object itself, so this refuses both itself and any of its
    // ancestors, which would close a loop in the tree.
    if (!child || isIn(*child)) throw std::logic_error("an object cannot be put into itself, nor can nothing");
    if (child->mParent == this) return setChildIndex(*child, index);
    if (child->mParent) child->mParent->removeChild(*child);
    // `removeChild` returns at once for a child that is already leaving, for instance when a
    // listener of its removal adds it elsewhere. It is then unlinked here without further events.
    if (child->mParent) child->mParent->unlink(*child);  // it was being removed already

    // The index is limited only now, since listeners of the removal above may have changed the
    // number of children.
    mChildren.insert(mChildren.begin() + static_cast<std::ptrdiff_t>(std::min(index, mChildren.size())), child);
    child->mParent = this;
    child->mPainted.shown = false;
    child->placeChanged();
    // Steps that were marked while the child was elsewhere have to be known to its new ancestors,
    // or the update would not find them.
    markSteps(child->mSteps);
    childrenChanged();

    if (!mStage) return;
    child->setStage(mStage);
    child->announce(addedToStage);
    // A listener of `addedToStage` may have taken the child off the display again.
    if (child->mStage) child->initializeTree();
}

void DisplayObject::removeChild(DisplayObject& child) {
    // A listener that removes the child again during its removal ends up here, so the events are
    // not sent twice.
    if (child.mParent != this || child.mLeaving) return;
    struct Leaving {  // the child is removed even if one of its listeners throws
        DisplayObject& parent;
        std::shared_ptr<DisplayObject> child;
        ~Leaving() {
            child->mLeaving = false;
            if (child->mParent == &parent) parent.unlink(*child);
        }
    } leaving{*this, child.shared_from_this()};
    child.mLeaving = true;
    // The events go out while the child is still linked, so listeners can reach its parent and
    // stage. `leaving` unlinks it at the end, unless it has another parent by then.
    if (mStage) child.announce(removedFromStage);
    child.dispatch(base::Event(removed));
}

void DisplayObject::removeChildren() {
    auto children = mChildren;
    for (auto& child : children) removeChild(*child);
}

void DisplayObject::removeFromParent() {
    if (mParent) mParent->removeChild(*this);
}

void DisplayObject::unlink(DisplayObject& child) {
    auto found = std::ranges::find(mChildren, &child, &std::shared_ptr<DisplayObject>::get);
    // Erasing may drop the last reference to the child, which is still used below. The child must
    // be in the list: there is no check for it.
    auto alive = *found;
    mChildren.erase(found);
    // The area to repaint is where the child was last painted, not where it is now: it may have
    // moved since.
    if (child.mPainted.shown) mLost = mLost.united(child.mPainted.matrix.bounds(child.mPainted.bounds));
    child.mPainted.shown = false;
    child.mParent = nullptr;
    changedIn();
    if (mStage) child.setStage(nullptr);
    childrenChanged();
}

// Sends no events and notes no area to repaint. The list is emptied first, so nothing called from
// `setStage` finds the children in it.
void DisplayObject::removeQuietly() {
    for (auto& child : std::exchange(mChildren, {})) {
        child->mParent = nullptr;
        child->setStage(nullptr);
    }
}

void DisplayObject::setChildIndex(DisplayObject& child, std::size_t index) {
    const auto from = childIndex(child);
    if (from < 0) return;
    const auto to = static_cast<std::ptrdiff_t>(std::min(index, mChildren.size() - 1));
    if (from == to) return;
    const auto begin = mChildren.begin();
    // Moves one child and shifts those in between by one place. In a b c d, moving a to 2 gives b
    // c a d, and moving c to 0 gives c a b d.
    if (from < to)
        std::rotate(begin + from, begin + from + 1, begin + to + 1);
    else
        std::rotate(begin + to, begin + from, begin + from + 1);
    child.placeChanged();
    childrenChanged();
}

std::ptrdiff_t DisplayObject::childIndex(const DisplayObject& child) const {
    auto found = std::ranges::find(mChildren, &child, &std::shared_ptr<DisplayObject>::get);
    return found == mChildren.end() ? -1 : found - mChildren.begin();
}

// ---- coming to the display and leaving it

void DisplayObject::setStage(Stage* stage) {
    // Released before `mStage` changes, while the object still belongs to the stage it was painted
    // on.
    if (mStage) StagePainter::release(*this);
    mStage = stage;
    // Reset so that the next stay on the display is announced and initialized anew.
    mAnnounced = mInitialized = false;
    for (auto& child : mChildren) child->setStage(stage);
    if (stage)
        enteredStage();
    else
        leftStage();
}

// Downwards, over copies: a listener may add and remove whatever it likes.
void DisplayObject::announce(base::EventType<base::Event> type) {
    const bool adding = type == addedToStage;
    // Skips an object that has heard this already, such as a child that a listener has just added,
    // and one that has left the display in the meantime.
    if (!mStage || mAnnounced == adding) return;
    mAnnounced = adding;
    dispatch(base::Event(type));
    auto children = mChildren;
    for (auto& child : children) {
        if (child->mParent == this) child->announce(type);
    }
}

void DisplayObject::initializeTree() {
    mInitialized = true;
    auto children = mChildren;
    for (auto& child : children) {
        if (child->mStage && !child->mInitialized) child->initializeTree();
    }
}

void DisplayObject::markSteps(std::uint8_t steps) {
    for (auto* each = this; each && steps; each = each->mParent) {
        // A step marked on an object is marked on its ancestors too, so only steps that are new to
        // an ancestor go on. With steps 7 and an ancestor that has 2, only 5 climbs further; when
        // none is left the walk ends.
        steps &= static_cast<std::uint8_t>(~each->mSteps);
        each->mSteps |= steps;
        if (!each->mParent && each->mStage && steps) each->mStage->requestFrame();
    }
}

// ---- events

DisplayObject* DisplayObject::eventParent() const { return mParent; }

bool DisplayObject::dispatch(base::Event& event) {
    setTarget(event, this);
    bool heard = false;
    // Most of the work is saved when nobody on the way listens: no list of shared pointers is
    // built.
    for (auto* each = this; each && !heard; each = each->eventParent()) heard = each->hasListeners(event.type());
    if (!heard) return !event.defaultPrevented();

    std::vector<std::shared_ptr<DisplayObject>> way;  // fixed now, and alive until it has been walked
    for (auto* each = this; each; each = each->eventParent()) way.push_back(each->shared_from_this());
    for (auto i = way.size(); i-- > 0;) {
        way[i]->deliver(event, Phase::capture);
        // Stopping on the way down ends the dispatch, except at the target itself: its bubble
        // listeners are still delivered to, and the loop below stops after them.
        if (event.stopped() && i > 0) return !event.defaultPrevented();
    }
    for (std::size_t i = 0; i < (event.bubbles() ? way.size() : 1); ++i) {
        way[i]->deliver(event, Phase::bubble);
        if (event.stopped()) break;
    }
    return !event.defaultPrevented();
}

// ---- drawing

Graphics& DisplayObject::graphics() {
    if (!mGraphics) mGraphics = std::make_unique<Graphics>(*this);
    return *mGraphics;
}

void DisplayObject::placeChanged() {
    mChanges |= placeChange;
    // The parent's revision changes and not the object's own: a move leaves the object's content
    // as it was, but alters the picture of its parent.
    if (mParent) mParent->changedIn();
}

void DisplayObject::drawingChanged() {
    mChanges |= drawingChange;
    mRedraw = true;
    changedIn();
}

void DisplayObject::changedIn() {
    // An object that is already marked has marked its ancestors before, so the walk can stop
    // there. The revision thus rises once per mark, not once per change.
    for (auto* each = this; each && !(each->mChanges & changeBelow); each = each->mParent) {
        each->mChanges |= changeBelow;
        ++each->mRevision;
        if (!each->mParent && each->mStage) each->mStage->requestFrame();
    }
}

void DisplayObject::prepareDrawing() const {
    if (!mRedraw) return;
    auto* self = const_cast<DisplayObject*>(this);  // what is drawn late was decided before
    // Also after an exception, which would come again and again.
    const struct Drawn {
        // The flag is reset after `redraw`, so a `drawingChanged` caused by the drawing itself
        // does not make it run again.
        bool& redraw;
        ~Drawn() { redraw = false; }
    } drawn{self->mRedraw};
    self->redraw();
}

Rect DisplayObject::backgroundBox() const {
    Rect box = mGraphics ? mGraphics->bounds() : Rect{};
    for (auto& child : mChildren) {
        if (child->mVisible) box = box.united(child->matrix().bounds(child->paintedBounds()));
    }
    return box;
}

Rect DisplayObject::ownBounds() const {
    prepareDrawing();
    const Rect drawn = mGraphics ? mGraphics->bounds() : Rect{};
    return mOpaqueBackground ? drawn.united(backgroundBox()) : drawn;
}

Rect DisplayObject::paintedBounds() const {
    // The clip is in own coordinates, so each child's box is brought there by its matrix before it
    // is cut. With a clip 100 wide, a child from 0 to 150 counts up to 100.
    const auto clipped = [this](const Rect& box) { return mClip ? box.intersected(*mClip) : box; };
    Rect all = clipped(ownBounds());
    for (auto& child : mChildren) {
        if (child->mVisible) all = all.united(clipped(child->matrix().bounds(child->paintedBounds())));
    }
    return all;
}

bool DisplayObject::isHit(Point point) const {
    // Drawing may have been postponed, and the test must see the current shapes. Children are not
    // asked here.
    prepareDrawing();
    return (mGraphics && mGraphics->filledAt(point)) || (mOpaqueBackground && backgroundBox().contains(point));
}

base::Layer DisplayObject::layer(const Rect& content) const {
    return {matrix(), mClip, mAlpha, mTint, mSerial, mRevision, mCachedAsBitmap, content};
}

Drawing DisplayObject::background() const {
    if (!mOpaqueBackground) return {};
    return {draw::SetStroke{}, draw::BeginFill{base::SolidFill{*mOpaqueBackground, 1}},
            draw::DrawRect{backgroundBox()}, draw::EndFill{}};
}

base::Picture::Node DisplayObject::record() const {
    prepareDrawing();
    base::Picture::Node node{layer({}), mGraphics ? mGraphics->drawing() : nullptr, {}};
    node.layer.cached = false;  // pictures that surfaces keep are those of the living object
    node.layer.bounds.reset();
    if (mOpaqueBackground) {
        auto both = std::make_shared<Drawing>(background());
        // The background comes first so that it lies beneath the object's own drawing. The copy
        // leaves the shared drawing unchanged.
        if (node.drawing) both->insert(both->end(), node.drawing->begin(), node.drawing->end());
        node.drawing = std::move(both);
    }
    for (auto& child : mChildren) {
        // A fully transparent child is left out of the recording, though `paintedBounds` still
        // counts its area.
        if (child->mVisible && child->mAlpha > 0) node.children.push_back(child->record());
    }
    return node;
}

std::optional<Snapshot> DisplayObject::snapshot(double margin) const {
    const Rect painted = paintedBounds();
    if (!mVisible || painted.empty()) return std::nullopt;
    // On whole pixels, so that it can be shown without being scaled.
    const Rect wanted = painted.grown(margin);
    // Rounded outwards: from 10.3 to 20.6 becomes 10 with a width of 11.
    const double left = std::floor(wanted.x), top = std::floor(wanted.y);
    const Rect bounds{left, top, std::ceil(wanted.right()) - left, std::ceil(wanted.bottom()) - top};
    auto picture = std::make_shared<base::Picture>();
    picture->root = record();
    // The picture is in the object's own coordinates, so its place and transparency must not be
    // applied within it. Where it was on the display is given by the last value of the snapshot.
    picture->root.layer.place = {};
    picture->root.layer.alpha = 1;
    picture->bounds = bounds;
    return Snapshot{Image{{}, std::move(picture)}, bounds, localToGlobal(bounds.origin())};
}

}  // namespace stage
