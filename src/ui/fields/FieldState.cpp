/*
 * Follows the number pad through the field's events. While it is open, only the newest offered
 * write is kept.
 */
#include "ui/fields/FieldState.h"

#include <utility>

#include "base/EventDispatcher.h"
#include "ui/contracts/NumberEditEvent.h"

namespace ui {

FieldState::FieldState(base::EventDispatcher& field) {
    mPad += field.subscribe(NumberEditEvent::BEGIN, [this](NumberEditEvent&) { begin(); });
    mPad += field.subscribe(NumberEditEvent::CANCEL, [this](NumberEditEvent&) { cancel(); });
    mPad += field.subscribe(NumberEditEvent::END, [this](NumberEditEvent&) { end(); });
}

void FieldState::offer(Write write) {
    if (state() == following) return write();
    if (state() == editing) mOffered = std::move(write);
}

void FieldState::restore(int entry) {
    mEntry = entry;
    // Otherwise Escape would bring back the old row's entry.
    if (mBefore) mBefore = entry;
    mOffered = nullptr;  // it may belong to another row
}

void FieldState::begin() {
    if (!mBefore) mBefore = mEntry;
}

void FieldState::cancel() {
    if (mBefore) mEntry = *mBefore;
}

void FieldState::end() {
    mBefore.reset();
    const auto write = std::exchange(mOffered, nullptr);
    // From entry 0, typing gives 1 and Escape 0 again, so the write runs; without Escape it is
    // dropped.
    if (write && !isEdited()) write();
}

}  // namespace ui
