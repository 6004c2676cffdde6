// A node of the display tree: its position, its drawing and its children. Layers and shapes are plain instances.
//
// Setters mark what must be repainted; nothing here requests a layout. Create objects with `make<T>()`.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/EventDispatcher.h"
#include "stage/Graphics.h"

namespace stage {

class Component;
class Stage;

template <class T, class... Arguments>
std::shared_ptr<T> make(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

// A picture of a subtree; later changes of the subtree do not affect it. It can be used like any other image.
struct Snapshot {
    Image image;
    Rect bounds;     // what it covers, in the object's own coordinates
    Point position;  // of the bounds' corner, on the stage
};

class DisplayObject : public base::EventDispatcher, public std::enable_shared_from_this<DisplayObject> {
public:
    DisplayObject();
    ~DisplayObject() override;

    virtual Component* asComponent() { return nullptr; }
    std::string description() const;                  // class and id, for the log and for tests
    std::uint64_t serial() const { return mSerial; }  // unique in the process

    double x() const { return mX; }
    void setX(double x) { setPosition({x, mY}); }
    double y() const { return mY; }
    void setY(double y) { setPosition({mX, y}); }
    Point position() const { return {mX, mY}; }
    void setPosition(Point position);
    double scaleX() const { return mScaleX; }
    void setScaleX(double scale) { setPlace(mScaleX, scale); }
    double scaleY() const { return mScaleY; }
    void setScaleY(double scale) { setPlace(mScaleY, scale); }
    double rotation() const { return mRotation; }  // about the origin, in degrees clockwise
    void setRotation(double degrees) { setPlace(mRotation, degrees); }

    double alpha() const { return mAlpha; }  // of the object and its children, as one layer
    void setAlpha(double alpha) { setPlace(mAlpha, alpha); }
    // An invisible object is not painted or hit, but most layouts still give it its room.
    bool visible() const { return mVisible; }
    void setVisible(bool visible);
    const std::optional<Tint>& tint() const { return mTint; }
    void setTint(std::optional<Tint> tint) { setPlace(mTint, std::move(tint)); }
    const std::optional<Rect>& clip() const { return mClip; }
    void setClip(std::optional<Rect> clip) { setPlace(mClip, clip); }  // own coordinates; shifts nothing
    std::optional<Colour> opaqueBackground() const { return mOpaqueBackground; }
    void setOpaqueBackground(std::optional<Colour> colour);
    bool cachedAsBitmap() const { return mCachedAsBitmap; }
    void setCachedAsBitmap(bool cached) { setPlace(mCachedAsBitmap, cached); }

    // Whether the object itself takes pointer input. If not, what lies beneath it is hit, or else its parent.
    bool pointerEnabled() const { return mPointerEnabled; }
    void setPointerEnabled(bool enabled) { mPointerEnabled = enabled; }
    // If false, a hit on a child counts as a hit on this object.
    bool pointerChildren() const { return mPointerChildren; }
    void setPointerChildren(bool enabled) { mPointerChildren = enabled; }
    // Nothing beneath a barrier is hit, wherever the press falls: a modal popup.
    void setPointerBarrier(bool barrier) { mPointerBarrier = barrier; }

    DisplayObject* parent() const { return mParent; }
    Stage* stage() const { return mStage; }  // null while off the display; any listener may remove it from there
    template <class T>
    T* ancestor() const;                          // the nearest one of that kind above this object
    bool isIn(const DisplayObject& other) const;  // true for the object itself and for its descendants

    const std::vector<std::shared_ptr<DisplayObject>>& children() const { return mChildren; }  // lowest first
    void addChild(std::shared_ptr<DisplayObject> child) { addChildAt(std::move(child), mChildren.size()); }
    void addChildAt(std::shared_ptr<DisplayObject> child, std::size_t index);
    void removeChild(DisplayObject& child);  // does nothing if it is not a child
    void removeChildren();
    void setChildIndex(DisplayObject& child, std::size_t index);
    std::ptrdiff_t childIndex(const DisplayObject& child) const;  // -1 for no child
    void removeFromParent();

    Matrix matrix() const;  // from own coordinates to the parent's
    Point localToGlobal(Point point) const;
    Point globalToLocal(Point point) const;

    Graphics& graphics();
    std::optional<Snapshot> snapshot(double margin = 0) const;  // none when invisible or without size

    // The painted area of the object and its children, in its own coordinates.
    Rect paintedBounds() const;

    bool dispatch(base::Event& event) override;
    using base::EventDispatcher::dispatch;

protected:
    // The box that an opaque background fills.
    virtual Rect backgroundBox() const;
    // Whether a press at this point, in own coordinates, hits this object's own drawing.
    virtual bool isHit(Point point) const;
    // Called before the drawing is read, after `drawingChanged`; for objects that draw lazily.
    virtual void redraw() {}

    // The next object for bubbling events: a page that has left the display still reaches its navigator.
    virtual DisplayObject* eventParent() const;

    // Shifts all that this object draws and holds, as a scrolled view does.
    void setScrollOffset(Point offset);
    Point scrollOffset() const { return mScrollOffset; }

    virtual void enteredStage() {}  // called before "addedToStage" is dispatched
    virtual void leftStage() {}
    virtual void initializeTree();  // initializes it and its descendants, once it is on the display
    virtual void childrenChanged() {}
    // For containers that give invisible children no room. A layout that hides children itself must not listen.
    virtual void childVisibilityChanged() {}
    void drawingChanged();

private:
    friend class Graphics;
    friend class HitTest;
    friend class StagePainter;
    friend class UpdatePass;
    friend class Component;
    friend class Stage;

    struct Painted {  // as the surface last saw it
        Matrix matrix;
        Rect own;      // its drawing alone, own coordinates
        Rect content;  // with its children
        Rect bounds;   // the same, clipped
        bool shown = false;
    };
    enum Change : std::uint8_t { placeChange = 1, drawingChange = 2, changeBelow = 4 };

    template <class T>
    void setPlace(T& member, T value) {
        if (member == value) return;
        member = std::move(value);
        placeChanged();
    }
    void placeChanged();
    void changedIn();  // marks this object and its ancestors as containing a change
    void markSteps(std::uint8_t steps);
    void setStage(Stage* stage);
    void announce(base::EventType<base::Event> type);
    void unlink(DisplayObject& child);
    void removeQuietly();  // removes all children without events, when the stage is destroyed
    void prepareDrawing() const;
    Drawing background() const;
    Rect ownBounds() const;
    base::Picture::Node record() const;
    base::Layer layer(const Rect& content) const;

    const std::uint64_t mSerial;
    std::uint64_t mRevision = 0;
    DisplayObject* mParent = nullptr;
    Stage* mStage = nullptr;
    std::vector<std::shared_ptr<DisplayObject>> mChildren;
    std::unique_ptr<Graphics> mGraphics;

    double mX = 0, mY = 0, mScaleX = 1, mScaleY = 1, mRotation = 0, mAlpha = 1;
    Point mScrollOffset;
    std::optional<Rect> mClip;
    std::optional<Tint> mTint;
    std::optional<Colour> mOpaqueBackground;
    bool mVisible = true, mCachedAsBitmap = false, mPointerEnabled = true, mPointerChildren = true,
         mPointerBarrier = false;

    bool mAnnounced = false;    // "addedToStage" was dispatched since it was last added to the display
    bool mInitialized = false;  // it and its descendants were initialized since then
    bool mLeaving = false;
    bool mRedraw = false;
    std::uint8_t mSteps = 0;  // the steps of the update pass that it or a descendant is waiting for
    std::uint8_t mChanges = 0;
    Painted mPainted;
    Rect mLost;  // the area of removed children, still to be repainted
};

template <class T>
T* DisplayObject::ancestor() const {
    for (auto* each = mParent; each; each = each->mParent) {
        if (auto* found = dynamic_cast<T*>(each)) return found;
    }
    return nullptr;
}

}  // namespace stage
