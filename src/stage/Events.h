// The events of the display: what they carry, where they are dispatched and whether they bubble.
//
// Pointer and key events bubble from their target up to the stage.
#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "base/Event.h"
#include "base/drawing/Geometry.h"

namespace stage {

class DisplayObject;

// Plain controls and scrollers use the mouse events, which the first finger also causes.
struct PointerEvent : base::Event {
    template <class E>
    PointerEvent(base::EventType<E> type, base::Point point, bool bubbles = true, bool cancelable = false)
        : Event(type, bubbles, cancelable), point(point) {}

    base::Point point;                       // on the stage
    std::chrono::milliseconds time{0};       // of the loop's clock
    std::shared_ptr<DisplayObject> related;  // "out" and "rollOut": the object entered; "rollOver": the one left
    double wheel = 0;                        // "mouseWheel": whole notches, up is positive
    double way = 0;                          // "mouseWheel": the pixels that the content moves down
};

struct TouchEvent : PointerEvent {
    TouchEvent(base::EventType<TouchEvent> type, base::Point point, int finger)
        : PointerEvent(type, point), finger(finger) {}

    int finger;  // increases with every new finger and is never reused
};

enum class Key {
    character,  // the character is in `text`
    enter,
    escape,
    tab,
    backspace,
    remove,
    left,
    right,
    up,
    down,
    home,
    end,
    pageUp,
    pageDown,
    space
};

struct KeyEvent : base::Event {
    KeyEvent(base::EventType<KeyEvent> type, Key key, std::string text = {})
        : Event(type, true, true), key(key), text(std::move(text)) {}

    Key key;
    std::string text;
    bool shift = false, control = false, alt = false;
};

struct FocusEvent : base::Event {
    FocusEvent(base::EventType<FocusEvent> type, std::shared_ptr<DisplayObject> related)
        : Event(type, true), related(std::move(related)) {}

    std::shared_ptr<DisplayObject> related;  // "focusIn": what lost the focus; "focusOut": what gets it; or none
};

struct PropertyEvent : base::Event {
    explicit PropertyEvent(std::string name);

    std::string name;
};

// On the object under that finger.
inline constexpr base::EventType<TouchEvent> touchBegin{"touchBegin"}, touchMove{"touchMove"}, touchEnd{"touchEnd"},
    touchOut{"touchOut"};

// On the object under the first finger. "click" follows a "mouseUp" that nobody prevented; the release of a finger
// that has moved is prevented from the start.
inline constexpr base::EventType<PointerEvent> mouseDown{"mouseDown"}, mouseMove{"mouseMove"}, mouseUp{"mouseUp"},
    mouseOut{"mouseOut"}, click{"click"}, doubleClick{"doubleClick"}, mouseWheel{"mouseWheel"};

// On each object that is entered or left as a whole; these don't bubble. A finger that has moved enters nothing.
inline constexpr base::EventType<PointerEvent> rollOver{"rollOver"}, rollOut{"rollOut"};

// On the focused component, else on the application.
inline constexpr base::EventType<KeyEvent> keyDown{"keyDown"}, keyUp{"keyUp"};
inline constexpr base::EventType<FocusEvent> focusIn{"focusIn"}, focusOut{"focusOut"};

// On the component itself; these don't bubble. "resize" is also the window's, on the stage.
inline constexpr base::EventType<base::Event> addedToStage{"addedToStage"}, removedFromStage{"removedFromStage"},
    removed{"removed"}, initialize{"initialize"}, creationComplete{"creationComplete"}, resize{"resize"};

// On the stage only. "laidOut" ends the layout of each frame: a native surface then follows its component.
inline constexpr base::EventType<base::Event> activate{"activate"}, deactivate{"deactivate"}, laidOut{"laidOut"};

// "change": by the trader. "valueCommit": every change, code included.
inline constexpr base::EventType<base::Event> change{"change"}, valueCommit{"valueCommit"};

// On a scroller, bubbling: the content starts to follow the finger; the content has stopped moving.
inline constexpr base::EventType<base::Event> touchInteractionStart{"touchInteractionStart"},
    touchInteractionEnd{"touchInteractionEnd"};

// On a group in a scroller, with the name "verticalScrollPosition", "horizontalScrollPosition" or "contentHeight".
inline constexpr base::EventType<PropertyEvent> propertyChange{"propertyChange"};

// On a skin: a change of state, with its fade if there is one, is over.
inline constexpr base::EventType<base::Event> stateChangeComplete{"stateChangeComplete"};

inline PropertyEvent::PropertyEvent(std::string name) : Event(propertyChange), name(std::move(name)) {}

}  // namespace stage
