// The root of what is on the screen: the application, above it the popups.
//
// The window calls `touch`, `key`, `back`, `activate` and `resize`. Invalidated objects request a frame from the
// loop; the frame updates them, runs the deferred calls and paints. There are no frames while nothing is invalid,
// animated or deferred. An exception from a listener or a step aborts that call and is passed to `onError` once.
#pragma once

#include <chrono>
#include <deque>
#include <exception>
#include <functional>
#include <memory>
#include <vector>

#include "base/Loop.h"
#include "base/ports/Ports.h"
#include "stage/Animation.h"
#include "stage/DisplayObject.h"
#include "stage/Events.h"
#include "stage/PointerInput.h"
#include "stage/styles/StyleSheet.h"

namespace base {
class ResourceManager;
class Surface;
}  // namespace base

namespace stage {

class FocusManager;
class PopupManager;
class SkinnableComponent;

struct KeyPress {
    Key key = Key::character;
    std::string text;  // of a character
    bool down = true;
    bool shift = false, control = false, alt = false;
};

// A handle that keeps a lock or cover in effect until it is destroyed.
using Hold = base::Subscription;

class Stage final : public DisplayObject {
public:
    Stage(const base::Ports& ports, base::ResourceManager& resources, StyleSheet& styles);
    ~Stage() override;

    void setApplication(std::shared_ptr<SkinnableComponent> application);
    SkinnableComponent* application() const { return mApplication.get(); }

    // ---- from the window, in its pixels
    void touch(Touch touch);
    void wheel(Point point, double notches);  // up is positive
    void scroll(Point point, double way);     // of two fingers on a touchpad; down is positive
    void key(const KeyPress& press);
    void back();  // dispatches "backPressed" on the stage, or on the newest popup while the application is locked
    void activate(bool active);
    void resize(Size size);
    void setKeyboardHeight(double height);

    // ---- frames
    void frame();  // the loop calls it
    void requestFrame();
    void setSurface(base::Surface* surface);  // painted at the end of each frame that changed something
    void paint(base::Surface& surface);       // what has changed since the last time
    void paint(base::Surface& surface, const Rect& pixels);  // this part, as the last frame left it
    void paintAll() { placeChanged(); }                      // the next painting covers everything
    std::function<void(std::exception_ptr)> onError;

    // ---- what it offers to all in it
    PopupManager& popups() const { return *mPopups; }
    FocusManager& focus() const { return *mFocus; }
    StyleSheet& styles() const { return mStyles; }
    base::ResourceManager& resources() const { return mResources; }
    base::TextMeasurer& measurer() const { return mPorts.measurer; }
    const base::Ports& ports() const { return mPorts; }
    base::Loop& loop() const { return mPorts.loop; }
    std::chrono::milliseconds now() const { return mPorts.loop.now(); }

    // Claims the drag of the first finger. False if another object has claimed it since the press.
    bool claimDrag(const DisplayObject& taker) { return mPointer.claimDrag(taker); }
    Point pointer() const { return mPointer.position(); }  // of the first finger, where it was last
    TapGuard& taps() { return mPointer.taps(); }
    double width() const { return mSize.width; }
    double height() const { return mSize.height; }
    double keyboardHeight() const { return mDevice.keyboardHeight; }
    int density() const { return mDevice.density; }  // 160, 240 or 320
    // Window pixels per stage pixel; needed for native surfaces only.
    double densityScale() const { return mScale; }
    bool phoneLayout() const { return mDevice.isPhone(); }
    void setPhoneLayout(bool phone);  // before the application is shown

    [[nodiscard]] Hold lock();   // the application view is disabled while one is held
    [[nodiscard]] Hold cover();  // a native page lies above the drawing while one is held
    bool isLocked() const { return mLocks->held > 0; }
    bool isCovered() const { return mCovers->held > 0; }
    bool isHandlingInput() const { return mInputs > 0; }  // a touch or a key of the trader

    // ---- for components and managers
    DisplayObject& popupLayer() const { return *mPopupLayer; }
    void callLater(std::shared_ptr<Component> component, std::function<void()> call);
    // Calls once in the third step of this frame or the next, when everything has its size. The outermost component
    // is called first.
    void afterUpdate(const std::shared_ptr<Component>& component, std::function<void()> call);
    // The last update of a frame: a page made now would be painted before its transition can begin.
    bool isLastUpdate() const { return mLastUpdate; }
    void addAnimation(std::shared_ptr<Animation::Run> run);
    void laidOutFirst(Component& component);
    std::vector<std::string> waitingFor() const;  // what still requests frames, for tests and the log

protected:
    Rect backgroundBox() const override { return {0, 0, width(), height()}; }
    bool isHit(Point) const override { return false; }  // the stage is the target only if nothing else is hit

private:
    friend class StagePainter;

    struct Holds {
        int held = 0;
        std::function<void()> changed;
    };
    class HoldLink;
    struct Later {
        std::shared_ptr<Component> component;
        std::function<void()> call;
    };
    static Hold hold(const std::shared_ptr<Holds>& holds);
    template <class Entry>
    void guarded(const Entry& entry);
    template <class Entry>
    void handleInput(const Entry& entry);
    void runAnimations();
    void update();
    void runPageSteps();
    void runLater(std::size_t count);
    void placePopups();
    void invalidateLayouts();
    bool isWaiting() const;
    void stylesChanged(base::Event&);

    const base::Ports mPorts;
    base::ResourceManager& mResources;
    StyleSheet& mStyles;
    base::Surface* mSurface = nullptr;
    base::Subscription mFrame, mStyleChange;
    bool mFrameWanted = false, mLastUpdate = false;
    bool mResized = false;  // since the popups were placed
    int mInputs = 0;

    Size mSize;
    double mScale = 1;
    base::DeviceClass& mDevice = base::DeviceClass::current();

    std::shared_ptr<Holds> mLocks = std::make_shared<Holds>(), mCovers = std::make_shared<Holds>();
    std::vector<std::shared_ptr<Animation::Run>> mAnimations;
    std::deque<Later> mLater;
    std::vector<Later> mPageSteps;
    std::vector<std::weak_ptr<Component>> mLaidOutFirst;

    std::shared_ptr<DisplayObject> mPopupLayer;
    std::shared_ptr<SkinnableComponent> mApplication;
    std::unique_ptr<PopupManager> mPopups;
    std::unique_ptr<FocusManager> mFocus;
    PointerInput mPointer{*this};
};

// On the stage: the device's back key. The navigator of the application listens.
inline constexpr base::EventType<base::Event> backPressed{"backPressed"};

}  // namespace stage
