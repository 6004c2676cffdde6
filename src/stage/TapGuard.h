// Decides which taps and keys count: only those that were meant for what is under the finger now.
//
// A trader decides to tap some time before his finger arrives. Therefore
// - quick taps in one place are a series, and hit only what lay there at its first tap. Who still taps a second
//   after the last change means what is there now. On a page that the first tap has opened this takes longer,
//   because its buttons may send an order. The same holds where the first tap has closed a popup, unless the finger
//   has clearly moved towards the middle of a button.
// - what appears by itself takes no tap and no key until it can have been seen. This includes what a box or a page
//   uncovers, and what a new size of the window has moved. Behind another application nothing can be seen. A finger
//   that was down when a popup changed does not tap either.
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

class TapGuard {
public:
    explicit TapGuard(Stage& stage);

    // For a popup that opens by itself or with a server's answer, and whenever its text changes while it is open.
    void appearedByItself(Component& component);
    // For a page or form that is about to open. False if it opens by itself, not by the trader's last tap or key.
    bool opensPage();
    // For a box or page that has closed, and the place where it was. It does nothing if the trader has closed it.
    void uncovered(const Component& place);
    void resized();  // the window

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
        bool takesText = false;
        Time time{};  // of the press

        bool isSameAs(const Target& other) const;
    };
    struct Series {
        base::Point point;
        Target target;  // at the first tap; none if that came too early
        Time end{};
        bool opensPage = false;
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
    bool hasChanged(const Target& pressed) const;   // by itself, since the press
    bool tapped(base::Point point, Target target);  // false if the tap does not count
    void tapIgnored(base::Point point, const Target& target);
    void onReturn();
    void uncover(base::Rect area);
    bool isTraderActing() const;
    bool isInSeries(base::Point point) const;
    bool isUncoveredByTap(const DisplayObject& hit, base::Point point) const;

    Stage& mStage;
    std::optional<Series> mSeries;
    Time mLastInput{};   // a tap or key that counted
    Time mLastChange{};  // that tap, or something that appeared or was uncovered
    std::vector<Appearance> mAppearances;
    std::optional<Uncovered> mUncovered;
    std::optional<Time> mAwaySince;  // while another application is in front
    base::Subscription mKeys, mAway, mReturn;
};

}  // namespace stage
