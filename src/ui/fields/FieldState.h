// Whether a field of an order page shows the value of its row (or of the market) or what the trader has entered.
//
// - following: a new value is written at once.
// - editing: the number pad is open on the field, which stands still.
// - edited: the field keeps what the trader entered until he changes it himself.
//
// Escape, and Done without a key, return to the state before, with the newest value.
#pragma once

#include <functional>
#include <optional>

#include "base/Subscriptions.h"

namespace base {
class EventDispatcher;
}

namespace ui {

class FieldState {
public:
    enum State { following, editing, edited };
    using Write = std::function<void()>;

    FieldState() = default;  // of a control that the number pad does not edit
    explicit FieldState(base::EventDispatcher& field);

    State state() const { return mBefore ? editing : isEdited() ? edited : following; }
    bool isEdited() const { return mEntry != 0; }  // also while he is typing

    // There is a new value. `write` is called now, when the pad leaves an unedited field, or never.
    void offer(Write write);
    void edit() { mEntry = ++mEntries; }  // the trader has typed, stepped or picked
    void follow() { restore(0); }         // for another row, symbol or account, and when the field is finalized

    // Identifies what he has entered; 0 for nothing. Each edit gives another number, and Escape restores the old
    // one.
    int entry() const { return mEntry; }
    void restore(int entry);

    // The pad opens, gives up what was typed, and closes. Called by the field's own events.
    void begin();
    void cancel();
    void end();

private:
    int mEntry = 0, mEntries = 0;
    std::optional<int> mBefore;  // the entry when the pad opened
    Write mOffered;              // since then
    base::Subscriptions mPad;
};

}  // namespace ui
