// Decides which taps and keys count: only those that were meant for what is under the finger now.
//
// A trader decides to tap some time before his finger arrives. Therefore
// - the second tap of a double tap hits nothing if the first has brought another control under the finger;
// - what appears by itself takes no tap and no key until it can have been seen. This includes what a box uncovers.
//   Behind another application nothing can be seen.
#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Subscription.h"
#include "base/drawing/Geometry.h"

namespace stage {

class Component;
class DisplayObject;
class Stage;

// Marks a popup whose buttons are typed on. It takes taps sooner than others after the one that has opened it.
struct TypingPopup {
    virtual ~TypingPopup() = default;
};

class TapGuard {
public:
    explicit TapGuard(Stage& stage);

    // For a popup or page that opens by itself or with a server's answer, and whenever its text changes while it is
    // open.
    void appearedByItself(Component& component);
    // For a box that has closed, with the area that it covered. It does nothing if a tap or key has just closed it.
    void uncovered(base::Rect area);

    bool takesTapAt(base::Point point) const;  // from a finger that goes down there now
    bool takesKeys() const;
    double tapRadius() const;  // a finger that moves further does not tap

private:
    friend class PointerInput;
    using Time = std::chrono::milliseconds;

    // What lies under the finger, as the trader knows it.
    struct Target {
        std::weak_ptr<DisplayObject> object;
        std::string kind, subject;  // see Component::tapSubject
        const Component* popup = nullptr;

        bool isSameAs(const Target& other) const;
    };
    // Taps in one place. The first one counted; the others count as long as the same target lies there.
    struct Burst {
        base::Point point;
        Target target;
        Time begin, end;
    };
    struct Appearance {
        std::weak_ptr<Component> component;
        Time time;
    };
    struct Uncovered {
        base::Rect area;
        Time time;
    };

    Target targetAt(base::Point point) const;
    void tapped(base::Point point, Target target);
    void dragged();
    void tapIgnored(base::Point point);
    void onReturn();
    bool isInBurst(base::Point point) const;

    Stage& mStage;
    std::optional<Burst> mBurst;
    Time mLastInput{};  // a tap, drag or key that counted
    std::vector<Appearance> mAppearances;
    std::optional<Uncovered> mUncovered;
    std::optional<Time> mAwaySince;  // while another application is in front
    base::Subscription mKeys, mAway, mReturn;
};

}  // namespace stage
