// The base class of events, and the typed constants that name event types.
#pragma once

#include <string_view>

namespace base {

class EventDispatcher;

// Event types are constants, so that a listener knows its payload:
//     inline constexpr EventType<TouchEvent> touchBegin{"touchBegin"};
// The text is what dispatchers compare: two constants of one text name one type.
template <class E>
struct EventType {
    const char* name;

    friend constexpr bool operator==(EventType a, EventType b) { return std::string_view(a.name) == b.name; }
};

class Event {
public:
    template <class E>
    explicit Event(EventType<E> type, bool bubbles = false, bool cancelable = false)
        : mType(type.name), mBubbles(bubbles), mCancelable(cancelable) {}
    virtual ~Event() = default;

    std::string_view type() const { return mType; }
    bool bubbles() const { return mBubbles; }
    bool cancelable() const { return mCancelable; }

    EventDispatcher* target() const { return mTarget; }                // where it was raised
    EventDispatcher* currentTarget() const { return mCurrentTarget; }  // whose listener runs now

    void stop() { mStopped = true; }  // the event reaches no further object
    // Like `stop`, and also skips the remaining listeners of this object.
    void stopAtOnce() { mStopped = mStoppedAtOnce = true; }
    void preventDefault() { mPrevented = mPrevented || mCancelable; }

    bool stopped() const { return mStopped; }
    bool defaultPrevented() const { return mPrevented; }

private:
    friend class EventDispatcher;

    std::string_view mType;
    EventDispatcher* mTarget = nullptr;
    EventDispatcher* mCurrentTarget = nullptr;
    bool mBubbles;
    bool mCancelable;
    bool mStopped = false;
    bool mStoppedAtOnce = false;
    bool mPrevented = false;
};

}  // namespace base
