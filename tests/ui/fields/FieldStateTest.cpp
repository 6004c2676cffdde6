/*
 * Plays short editing stories against a FieldState and checks its state and the number left on the
 * screen. ShownField stands for the field: it offers values as callbacks, reports keys through
 * edit() and sends the pad's events through a dispatcher that the state listens to. A table holds
 * one story per row, each run on a new field, and a second test follows the entry number through
 * typing and Escape.
 */
#include "ui/fields/FieldState.h"

#include <gtest/gtest.h>

#include "base/EventDispatcher.h"
#include "ui/contracts/NumberEditEvent.h"

namespace ui {
namespace {

struct ShownField {
    void offer(int value) {
        // The value is captured by copy because the state may run the callback later, when the pad
        // closes, or drop it.
        state.offer([=, this] { shown = value; });
    }
    void open() {
        before = shown;
        send(NumberEditEvent::BEGIN);
    }
    void type(int value) {
        shown = value;
        state.edit();
    }
    void done() { send(NumberEditEvent::END); }
    void escape() {
        // The old number must return before the events go out, because a waiting offer is applied
        // by them. In the Escape story 7 becomes 1 and then 2; restored last, 1 would hide the 2.
        shown = before;
        send(NumberEditEvent::CANCEL);
        done();
    }
    void send(base::EventType<NumberEditEvent> type) { events.dispatch(NumberEditEvent(type)); }

    // Declared before the state, which takes it in its initializer and is destroyed first.
    base::EventDispatcher events;
    FieldState state{events};
    int shown = 1, before = 0;
};

TEST(FieldState, SaysWhatBecomesOfANewValue) {
    using F = ShownField;
    const struct {
        const char* name;
        void (*happens)(F&);
        FieldState::State state;
        int shown;
    } cases[] = {
        {"nobody edits", [](F& f) { f.offer(2); }, FieldState::following, 2},
        {"under the pad",
         [](F& f) {
             f.open();
             f.offer(2);
         },
         FieldState::editing, 1},
        {"Done without a key",
         [](F& f) {
             f.open();
             f.offer(2);
             // Two offers wait at once and only the later one counts, so Done shows 3.
             f.offer(3);
             f.done();
         },
         FieldState::following, 3},
        {"Escape",
         [](F& f) {
             f.open();
             f.type(7);
             f.offer(2);
             f.escape();
         },
         FieldState::following, 2},
        {"typed",
         [](F& f) {
             f.open();
             f.offer(2);
             // Typing drops the 2 that was waiting, and the edited state also turns away the 3
             // after Done.
             f.type(7);
             f.done();
             f.offer(3);
         },
         FieldState::edited, 7},
        {"typed, then Escape from another number",
         [](F& f) {
             f.open();
             f.type(7);
             f.done();
             f.open();
             // The second session begins at 7 in the edited state. Escape takes back only the 8
             // and returns to that state, so neither 2 nor 3 gets through.
             f.type(8);
             f.offer(2);
             f.escape();
             f.offer(3);
         },
         FieldState::edited, 7},
        {"picked, without the pad",
         [](F& f) {
             f.type(7);
             f.offer(2);
         },
         FieldState::edited, 7},
        {"another row",
         [](F& f) {
             f.type(7);
             // follow() gives up the typed 7, so the next offer is shown at once.
             f.state.follow();
             f.offer(2);
         },
         FieldState::following, 2},
        {"another row under the pad",
         [](F& f) {
             f.type(7);
             f.open();
             f.offer(2);
             // Under an open pad the offer still has to wait. Escape first puts back 7, the number
             // at opening, and then the waiting 3 replaces it.
             f.state.follow();
             f.offer(3);
             f.escape();
         },
         FieldState::following, 3},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        F field;
        each.happens(field);
        EXPECT_EQ(field.state.state(), each.state);
        EXPECT_EQ(field.shown, each.shown);
    }
}

TEST(FieldState, IdentifiesWhatWasEntered) {
    ShownField field;
    EXPECT_EQ(field.state.entry(), 0);
    field.type(7);
    const int first = field.state.entry();
    field.open();
    field.type(7);
    EXPECT_NE(field.state.entry(), first) << "also the same number is another entry";
    // Cancelling brings back the number of the entry before the pad was opened, so work tied to
    // that entry still matches.
    field.escape();
    EXPECT_EQ(field.state.entry(), first);
}

}  // namespace
}  // namespace ui
