/*
 * Turns what the window reports into events in stage units and brings invalid objects up to date
 * frame by frame. A frame steps the animations, updates, runs page steps and deferred calls,
 * updates again, places the popups after a resize and paints; whatever is still open then requests
 * another. Input and frames run through guarded, which passes an exception to one handler. Locks
 * and covers are counted, and their callbacks run when the first hold begins and the last one
 * ends. The constructor publishes the text measurer and style sheet, and the destructor withdraws
 * them if they are still its own.
 */
#include "stage/Stage.h"

#include <algorithm>
#include <cmath>

#include "base/Context.h"
#include "base/Lifetime.h"
#include "base/ports/Device.h"
#include "stage/CoverEvents.h"
#include "stage/FirstError.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/SkinnableComponent.h"
#include "stage/StagePainter.h"
#include "stage/TextLines.h"
#include "stage/UpdatePass.h"
#include "stage/styles/CurrentStyleSheet.h"
#include "stage/styles/Look.h"

namespace stage {

namespace {
struct CurrentMeasurer {
    base::TextMeasurer* measurer = nullptr;
};

// Each limit belongs to the class above it: 199 dpi gives 160, 200 gives 240 and 280 gives 320.
int densityOf(double dpi) { return dpi < 200 ? 160 : dpi < 280 ? 240 : 320; }
// At 400 dpi the scale is 1.25, so a window 1000 pixels wide is a stage 800 units wide.
double scaleOf(double dpi) { return dpi >= 440 ? 1.5 : dpi >= 380 ? 1.25 : 1; }

int depthOf(const DisplayObject& object) {
    int depth = 0;
    for (auto* each = object.parent(); each; each = each->parent()) ++depth;
    return depth;
}
}  // namespace

base::TextMeasurer& textMeasurer() {
    auto* measurer = base::Context::current().get<CurrentMeasurer>().measurer;
    if (!measurer) throw std::logic_error("texts are measured before there is a stage");
    return *measurer;
}

Stage::Stage(const base::Ports& ports, base::ResourceManager& resources, StyleSheet& styles)
    : mPorts(ports),
      mResources(resources),
      mStyles(styles),
      mPopupLayer(make<DisplayObject>()),
      mPopups(std::make_unique<PopupManager>(*this)),
      mFocus(std::make_unique<FocusManager>(*this)) {
    const double dpi = ports.device.dotsPerInch();
    // mDevice refers to the shared DeviceClass, so this is seen wherever the current one is read.
    // It must be set before deviceChanged is called below.
    mDevice = {densityOf(dpi), mDevice.layout};
    mScale = scaleOf(dpi);
    base::Context::current().get<CurrentMeasurer>().measurer = &ports.measurer;
    CurrentStyleSheet::instance().sheet = &styles;
    mStyles.deviceChanged();
    mStyleChange = mStyles.subscribe(styleSheetChange, this, &Stage::stylesChanged);
    mStage = this;
    setOpaqueBackground(look::ground);
    addChild(mPopupLayer);
    // Called when the first lock begins and when the last one ends. The application follows at
    // once, but the event is deferred and tests again, so a lock taken in the meantime suppresses
    // it.
    mLocks->changed = [this] {
        if (mApplication) mApplication->setEnabled(!isLocked());
        mPorts.loop.defer(base::guarded(this, [this] {
            if (!isLocked()) dispatch(base::Event(unlocked));
        }));
    };
    mCovers->changed = [this] {
        mPorts.loop.defer(base::guarded(this, [this] {
            if (!isCovered()) dispatch(base::Event(uncovered));
        }));
    };
}

// Drops animations, popups, the application and deferred calls without events; nothing calls back afterwards.
Stage::~Stage() {
    mSurface = nullptr;  // it may have been destroyed already
    // Another stage may have set its own sheet by now, and that one must stay.
    if (base::Context::exists() && CurrentStyleSheet::instance().sheet == &mStyles)
        CurrentStyleSheet::instance().sheet = nullptr;
    // A Hold shares ownership of its counter and may outlive the stage. Its end must then find no
    // callback that captures the stage.
    mLocks->changed = mCovers->changed = nullptr;
    for (auto& run : mAnimations) {
        if (run->owner) run->owner->stop();
    }
    mPopupLayer->removeQuietly();
    removeQuietly();
    mPageSteps.clear();
    mLater.clear();
    if (!base::Context::exists()) return;
    auto& current = base::Context::current().get<CurrentMeasurer>();
    if (current.measurer == &mPorts.measurer) current.measurer = nullptr;
}

void Stage::setApplication(std::shared_ptr<SkinnableComponent> application) {
    if (mApplication) removeChild(*mApplication);
    mApplication = std::move(application);
    if (!mApplication) return;
    // A lock that began before there was an application could not disable it. The end of the last
    // lock enables it again.
    if (isLocked()) mApplication->setEnabled(false);
    mApplication->setLayoutSize(width(), height());
    // Index 0 keeps the application beneath the popup layer.
    addChildAt(mApplication, 0);
}

void Stage::setPhoneLayout(bool phone) {
    mDevice.layout = phone ? stage::phoneLayout : tabletLayout;
    mStyles.deviceChanged();
}

void Stage::stylesChanged(base::Event&) {
    // A copy that owns its entries, so a popup that closes while styles change does not upset the
    // loop. The application comes first.
    auto tops = mPopupLayer->children();
    if (mApplication) tops.insert(tops.begin(), mApplication);
    for (auto& each : tops) {
        auto* component = each->asComponent();
        if (!component) continue;
        component->regenerateStyleCache(true);
        component->styleChanged({});
        component->notifyStyleChangeInChildren({}, true);
    }
}

// ---- from the window

template <class Entry>
void Stage::guarded(const Entry& entry) {
    // The stage's own handler is preferred to the loop's. With neither, the exception goes on to
    // the caller.
    try {
        entry();
    } catch (...) {
        if (onError)
            onError(std::current_exception());
        else if (mPorts.loop.onError)
            mPorts.loop.onError(std::current_exception());
        else
            throw;
    }
}

template <class Entry>
void Stage::handleInput(const Entry& entry) {
    // A count and not a flag: if a listener causes another input, isHandlingInput stays true until
    // the outer one ends. The destructor counts down even when guarded rethrows.
    struct Count {
        int& inputs;
        ~Count() { --inputs; }
    } count{++mInputs};
    guarded(entry);
}

void Stage::touch(Touch touch) {
    // From window pixels to stage units: at a scale of 1.5 the point (300, 150) becomes (200,
    // 100).
    touch.point = {touch.point.x / mScale, touch.point.y / mScale};
    // A time of zero counts as not given.
    if (touch.time.count() == 0) touch.time = now();
    handleInput([&] {
        mPointer.touch(touch);
        mFocus->check();
    });
}

void Stage::wheel(Point point, double notches) { scroll(point, notches * mPointer.notch() * mScale); }

void Stage::scroll(Point point, double way) {
    guarded([&] { mPointer.scroll({point.x / mScale, point.y / mScale}, way / mScale); });
}

void Stage::key(const KeyPress& press) {
    handleInput([&] {
        // Without a focused component the application gets the key; without an application the key
        // is dropped.
        Component* target = mFocus->focused() ? mFocus->focused() : mApplication.get();
        if (!target) return;
        KeyEvent event(press.down ? keyDown : keyUp, press.key, press.text);
        event.shift = press.shift;
        event.control = press.control;
        event.alt = press.alt;
        target->dispatch(event);
        mFocus->check();
    });
}

void Stage::back() {
    handleInput([&] {
        // While the stage is locked and has no popup, the key has no effect.
        if (!taps().takesKeys()) return;
        if (!isLocked())
            dispatch(base::Event(backPressed));
        else if (const auto popups = mPopups->popups(); !popups.empty())
            popups.back()->dispatch(base::Event(backPressed));
    });
}

void Stage::activate(bool active) {
    guarded([&] {
        if (!active) mPointer.cancelAll();
        dispatch(base::Event(active ? stage::activate : deactivate));
    });
}

void Stage::resize(Size size) {
    size = {size.width / mScale, size.height / mScale};
    if (mSize == size) return;
    // The old size is empty only for the first real size, which is no change that the taps need to
    // hear of.
    const bool isFirst = std::exchange(mSize, size) == Size{};
    mDevice.width = size.width;
    mDevice.height = size.height;
    mResized = true;
    if (!isFirst) taps().resized();
    placeChanged();
    // Requested before the guarded part, so the frame comes even if a listener of the resize
    // throws.
    requestFrame();
    guarded([&] {
        if (mApplication) mApplication->setLayoutSize(width(), height());
        invalidateLayouts();
        dispatch(base::Event(stage::resize));
    });
}

// The window need not change its size at the same time.
void Stage::setKeyboardHeight(double height) {
    // Both sides are in stage units. An unchanged height marks nothing and so costs no new layout.
    if (std::exchange(mDevice.keyboardHeight, height / mScale) != height / mScale) invalidateLayouts();
}

// Any component may have measured or laid out something by the size of the window.
void Stage::invalidateLayouts() {
    // A lambda cannot name itself, so it receives itself as the argument self.
    const auto invalidate = [](const auto& self, DisplayObject& object) -> void {
        if (auto* component = object.asComponent()) component->mark(Component::allSteps);
        for (const auto& child : object.children()) self(self, *child);
    };
    invalidate(invalidate, *this);
}

// ---- frames

void Stage::requestFrame() {
    if (mFrameWanted) return;
    mFrameWanted = true;
    mFrame = mPorts.loop.nextFrame([this] { frame(); });
}

void Stage::setSurface(base::Surface* surface) {
    mSurface = surface;
    paintAll();
    if (surface) requestFrame();
}

void Stage::frame() {
    // Cleared first, so that a request made during this frame registers the next one instead of
    // being taken for this one.
    mFrameWanted = false;
    // Calls deferred during this frame are not counted and wait for the next; otherwise a call
    // that defers itself again would never let the frame end.
    const std::size_t askedBefore = mLater.size();
    guarded([&] {
        runAnimations();
        update();
        runPageSteps();
        runLater(askedBefore);
        // Lets components see through isLastUpdate that the deferred calls are over and painting
        // follows.
        mLastUpdate = true;
        update();
        placePopups();
        mFocus->check();
        dispatch(base::Event(laidOut));
    });
    mLastUpdate = false;
    // A block of its own, so that a failed step whose error was handled does not prevent the
    // painting.
    guarded([&] {
        if (mSurface) paint(*mSurface);
    });
    if (isWaiting()) requestFrame();
}

void Stage::paint(base::Surface& surface) { StagePainter::paint(*this, surface); }

// What is painted between a change and its frame would be missed by the next paintings, so the frame comes first.
void Stage::paint(base::Surface& surface, const Rect& pixels) {
    if (mSurface && mChanges) frame();
    StagePainter::paint(*this, surface, pixels);
}

bool Stage::isWaiting() const {
    // Changes count only with a surface. Without one nothing would clear them, and frames would be
    // requested for ever.
    return mSteps || !mLater.empty() || !mPageSteps.empty() || !mLaidOutFirst.empty() || !mAnimations.empty() ||
           (mSurface && mChanges);
}

void Stage::addAnimation(std::shared_ptr<Animation::Run> run) {
    mAnimations.push_back(std::move(run));
    requestFrame();
}

void Stage::runAnimations() {
    const auto time = now();
    // A copy, because a step may add animations; those begin with the next frame. The owner is
    // tested for each, as an earlier step may have stopped a later run.
    auto playing = mAnimations;
    for (auto& run : playing) {
        if (run->owner) run->owner->step(time);
    }
    std::erase_if(mAnimations, [](auto& run) { return !run->owner; });
}

void Stage::update() {
    UpdatePass::run(*this);
    if (mLaidOutFirst.empty()) return;
    std::vector<std::pair<int, std::shared_ptr<Component>>> complete;
    // The list is emptied first, so components laid out because of these events are collected for
    // the next update. Those destroyed or off the stage by now are passed over.
    for (auto& each : std::exchange(mLaidOutFirst, {})) {
        if (auto component = each.lock(); component && component->stage())
            complete.emplace_back(depthOf(*component), component);
    }
    // Deepest first, so a component is complete after those inside it: depths 2, 4 and 3 are
    // called as 4, 3, 2. Equal depths keep their order.
    std::ranges::stable_sort(complete, std::greater(), &std::pair<int, std::shared_ptr<Component>>::first);
    FirstError errors;  // the others are complete all the same
    for (auto& [depth, component] : complete) {
        // Asked again, since the listener of an earlier component may have removed this one.
        if (component->stage()) errors.run([&] { component->dispatch(base::Event(creationComplete)); });
    }
    errors.rethrow();
}

void Stage::laidOutFirst(Component& component) {
    mLaidOutFirst.push_back(std::static_pointer_cast<Component>(component.shared_from_this()));
}

void Stage::afterUpdate(const std::shared_ptr<Component>& component, std::function<void()> call) {
    mPageSteps.push_back({component, std::move(call)});
    requestFrame();
}

void Stage::runPageSteps() {
    // Taken out as a whole: a step that asks for another one gets it in the next frame.
    auto steps = std::exchange(mPageSteps, {});
    std::ranges::stable_sort(steps, std::less(), [](auto& each) { return depthOf(*each.component); });
    FirstError errors;
    for (auto& each : steps) errors.run(each.call);
    errors.rethrow();
}

void Stage::callLater(std::shared_ptr<Component> component, std::function<void()> call) {
    mLater.push_back({std::move(component), std::move(call)});
    requestFrame();
}

void Stage::runLater(std::size_t count) {
    for (; count > 0 && !mLater.empty(); --count) {
        // Taken from the queue before it runs, so a call that throws is not repeated while those
        // behind it stay for the next frame. The local copy also keeps the component alive during
        // its call.
        const Later next = std::move(mLater.front());
        mLater.pop_front();
        next.call();
    }
}

// After the pages, because a popup may lie beside something on them. A page that changes itself for its new size
// has its layout only when nothing is marked any more.
void Stage::placePopups() {
    if (!mResized) return;
    // Stays set while work is left, so the popups are placed again in the next frame until the
    // pages have settled.
    mResized = mSteps || !mLater.empty();
    mPopups->placeAll();
    // Placing may have marked the popups, and they need their layout before this frame paints.
    update();
}

std::vector<std::string> Stage::waitingFor() const {
    std::vector<std::string> names;
    const std::function<void(const DisplayObject&)> walk = [&](const DisplayObject& object) {
        auto* component = const_cast<DisplayObject&>(object).asComponent();
        if (component && component->mMarks) names.push_back(component->description() + " is marked");
        for (auto& child : object.mChildren) {
            if (child->mSteps) walk(*child);
        }
    };
    walk(*this);
    for (auto& each : mLater) names.push_back(each.component->description() + " waits for a deferred call");
    for (auto& each : mPageSteps) names.push_back(each.component->description() + " waits for a page change");
    if (!mAnimations.empty()) names.push_back(std::to_string(mAnimations.size()) + " animations play");
    return names;
}

// ---- holds

class Stage::HoldLink final : public base::Subscription::Link {
public:
    explicit HoldLink(std::shared_ptr<Holds> holds) : mHolds(std::move(holds)) {}
    void end() noexcept override {
        // The exchange makes a second call do nothing. Of two locks, the end of the first only
        // lowers the count from 2 to 1; the end of the other calls changed.
        if (auto holds = std::exchange(mHolds, nullptr); holds && --holds->held == 0 && holds->changed)
            holds->changed();
    }

private:
    std::shared_ptr<Holds> mHolds;
};

Hold Stage::hold(const std::shared_ptr<Holds>& holds) {
    if (++holds->held == 1 && holds->changed) holds->changed();
    return Hold(std::make_shared<HoldLink>(holds));
}

Hold Stage::lock() { return hold(mLocks); }
Hold Stage::cover() { return hold(mCovers); }

}  // namespace stage
