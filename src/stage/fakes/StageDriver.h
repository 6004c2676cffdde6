// Uses a stage like a trader: fingers and keys go in, and what can be seen is found by its text or id.
//
//     stage.tap(*stage.findText("Log in"));
//     stage.advance(500);
//
// Exceptions from listeners and passes are rethrown to the caller. A tap that a finger could not make throws too.
//
// Like somebody who looks before he taps or types, `tap`, `key`, `type` and `back` first wait until that counts
// (see TapGuard.h). For taps that come too early use `press` and `release`.
#pragma once

#include <algorithm>
#include <chrono>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "base/Utf8.h"
#include "base/fakes/SimulatedLoop.h"
#include "stage/HitTest.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/fakes/DrawingText.h"
#include "stage/fakes/RecordingSurface.h"
#include "stage/text/Label.h"
#include "stage/text/TextField.h"

namespace stage {

class StageDriver {
public:
    explicit StageDriver(base::SimulatedLoop& loop) : loop(loop) {}
    virtual ~StageDriver() = default;

    Stage& operator*() const { return *mStage; }
    Stage* operator->() const { return mStage.get(); }
    operator Stage&() const { return *mStage; }

    // ---- fingers and keys

    // A press and a release at its centre, then a frame. Fails when something else would be hit, and names it.
    template <class T>
    void tap(T& target) {
        const DisplayObject& object = asObject(target);
        const auto keepAlive = object.shared_from_this();
        waitUntil([&] { return mStage->taps().takesTapAt(centerOf(object)); });
        if (!object.stage()) throw std::runtime_error(object.description() + " has gone before it could be tapped");
        const Point center = centerOf(object);
        auto* hit = HitTest::find(*mStage, center);
        // A tap on a text that takes no input is meant for the control beneath it.
        const bool taken = hit && object.isIn(*hit) && (!hit->pointerChildren() || !object.pointerEnabled());
        const bool meant = taken || (hit && hit->isIn(object));
        if (!meant) {
            throw std::runtime_error("a tap on " + object.description() + " hits " +
                                     (hit ? hit->description() : "nothing"));
        }
        tap(center);
    }
    void tap(Point point) {
        waitUntil([&] { return mStage->taps().takesTapAt(point); });
        press(point);
        release();
        frame();
    }
    // Press, moves and release over the time, then a frame.
    template <class T>
    void drag(T& target, Point offset, int milliseconds = 150) {
        const Point from = centerOf(asObject(target));
        const int steps = std::max(1, milliseconds / 16);
        press(from);
        for (int i = 1; i <= steps; ++i) {
            loop.advance(std::chrono::milliseconds(milliseconds / steps));
            moveTo({from.x + offset.x * i / steps, from.y + offset.y * i / steps});
            frame();
        }
        release();
        frame();
    }
    void press(Point point, int finger = 1) { touch(Touch::Phase::begin, point, finger); }
    void moveTo(Point point, int finger = 1) { touch(Touch::Phase::move, point, finger); }
    void release(int finger = 1) { touch(Touch::Phase::end, mFingers[static_cast<std::size_t>(finger)], finger); }
    void cancel(int finger = 1) { touch(Touch::Phase::cancel, mFingers[static_cast<std::size_t>(finger)], finger); }

    void key(Key key) { keys({.key = key}); }
    void type(std::string_view text) {
        for (std::size_t i = 0; i < base::characterCount(text); ++i) {
            keys({.key = Key::character, .text = std::string(base::characters(text, i, 1))});
        }
    }
    void back() {
        waitUntil([&] { return mStage->taps().takesKeys(); });
        mStage->back();
        rethrow();
        frame();
    }

    // ---- time

    void frame() {
        surface.clear();  // afterwards it holds only what this frame paints
        loop.frame();
        showFrame();
        rethrow();
    }
    // Runs the timers, and a frame every 16 ms where one is wanted.
    void advance(int milliseconds) {
        while (milliseconds > 0) {
            const int step = std::min(milliseconds, 16);
            loop.advance(std::chrono::milliseconds(step));
            frame();
            milliseconds -= step;
        }
    }
    // Until nothing is marked, playing or deferred.
    void settle() {
        for (int waited = 0; loop.wantsFrame(); waited += 16) {
            if (waited > 2000) {
                std::string who = "after 2 s the stage still asks for frames:";
                for (auto& each : mStage->waitingFor()) who += " " + each;
                throw std::runtime_error(who);
            }
            advance(16);
        }
    }

    // ---- looking at it

    // By id; visible ones, popups first.
    template <class T>
    T* find(std::string_view id) const {
        return dynamic_cast<T*>(search([&](DisplayObject& object) {
            auto* component = object.asComponent();
            return component && component->id() == id && dynamic_cast<T*>(component);
        }));
    }
    DisplayObject* findText(std::string_view text) const {
        return search([&](DisplayObject& object) {
            if (auto* label = dynamic_cast<Label*>(&object)) return label->text() == text;
            auto* field = dynamic_cast<TextField*>(&object);
            return field && field->text() == text;
        });
    }
    // For steps that need the object: these throw when it is not on the screen.
    template <class T = Component>
    T& control(std::string_view id) const {
        auto* found = find<T>(id);
        if (!found) throwMissing("control " + std::string(id));
        return *found;
    }
    DisplayObject& visibleText(std::string_view text) const {
        auto* found = findText(text);
        if (!found) throwMissing("\"" + std::string(text) + "\"");
        return *found;
    }
    // The texts that can be read, in order of drawing.
    std::vector<std::string> everything() const { return visibleTexts(*mStage); }
    std::vector<std::string> visibleTexts(const DisplayObject& object) const {
        std::vector<std::string> result;
        walk(const_cast<DisplayObject&>(object), [&](DisplayObject& each) {
            if (auto* label = dynamic_cast<Label*>(&each); label && !label->text().empty())
                result.push_back(label->text());
            if (auto* field = dynamic_cast<TextField*>(&each); field && !field->text().empty())
                result.push_back(field->text());
            return false;
        });
        return result;
    }
    // One command a line, with all in it.
    std::vector<std::string> drawing(const DisplayObject& object) const {
        auto snapshot = object.snapshot();
        return snapshot ? DrawingText::of(snapshot->image.picture->root) : std::vector<std::string>();
    }

    base::SimulatedLoop& loop;
    RecordingSurface surface;

protected:
    void drive(std::shared_ptr<Stage> stage) {
        mStage = std::move(stage);
        mStage->onError = [this](std::exception_ptr error) { mError = error; };
        loop.onError = mStage->onError;
        mStage->setSurface(&surface);
    }
    virtual void showFrame() {}     // in a window, if there is one
    void end() { mStage.reset(); }  // call it before the stage's ports are destroyed
    [[noreturn]] void throwMissing(const std::string& what) const {
        std::string message = "There is no " + what + " on the screen, which shows:";
        for (const auto& text : everything()) message += " \"" + text + "\"";
        throw std::runtime_error(message);
    }

private:
    template <class T>
    static const DisplayObject& asObject(const T& target) {
        if constexpr (std::is_base_of_v<DisplayObject, T>)
            return target;
        else
            return dynamic_cast<const DisplayObject&>(target);
    }
    static Point centerOf(const DisplayObject& object) {
        auto* component = const_cast<DisplayObject&>(object).asComponent();
        const Rect box = component ? Rect{0, 0, component->width(), component->height()} : object.paintedBounds();
        return object.localToGlobal(box.center());
    }
    void touch(Touch::Phase phase, Point point, int finger) {
        mFingers.resize(std::max(mFingers.size(), static_cast<std::size_t>(finger) + 1));
        mFingers[static_cast<std::size_t>(finger)] = point;
        mStage->touch({finger, phase, point, mStage->now()});
        rethrow();
    }
    template <class Condition>
    void waitUntil(const Condition& isTrue) {
        for (int waited = 0; !isTrue() && waited < 3000; waited += 16) advance(16);
    }
    void keys(KeyPress press) {
        waitUntil([&] { return mStage->taps().takesKeys(); });
        mStage->key(press);
        press.down = false;
        mStage->key(press);
        rethrow();
        frame();
    }
    void rethrow() {
        if (auto error = std::exchange(mError, nullptr)) std::rethrow_exception(error);
    }
    template <class Call>
    static DisplayObject* walk(DisplayObject& object, const Call& call) {
        if (!object.visible()) return nullptr;
        if (call(object)) return &object;
        for (auto& child : object.children()) {
            if (auto* found = walk(*child, call)) return found;
        }
        return nullptr;
    }
    template <class Call>
    DisplayObject* search(const Call& call) const {
        auto popups = mStage->popups().popups();
        for (auto popup = popups.rbegin(); popup != popups.rend(); ++popup) {
            if (auto* found = walk(**popup, call)) return found;
        }
        return walk(*mStage, call);
    }

    std::exception_ptr mError;
    std::vector<Point> mFingers{2};
    std::shared_ptr<Stage> mStage;
};

}  // namespace stage
