// Controls and a dialog without a screen, for the tests of all dialog logic.
//
//     FakeDialog dialog;                                  // a shared_ptr from make_shared, as hosts are
//     auto amount = dialog.add<FakeEdit>("amount");
//     amount->raise(stage::change);
#pragma once

#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "stage/Events.h"
#include "ui/contracts/ComboPickEvent.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXAmountInput.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/dialogs/FXDialogBase.h"

namespace ui {

// Holds in plain members what the control contracts have in common, so one template serves for
// labels, buttons and edits. The setters here just store and dispatch nothing; a test raises the
// events itself.
template <class Contract>
class FakeControl : public Contract {
public:
    explicit FakeControl(std::string id) : mId(std::move(id)) {}

    const std::string& id() const override { return mId; }
    bool enabled() const override { return mEnabled; }
    void setEnabled(bool enabled) override { mEnabled = enabled; }
    bool visible() const override { return mVisible; }
    void setVisible(bool visible) override { mVisible = visible; }
    bool isFocused() const override { return focused; }
    // Nothing here clears the flag again, even when another control takes the focus.
    void setFocus() override { focused = true; }
    base::EventDispatcher& events() override { return mEvents; }

    // What the trader does: raise(stage::click).
    template <class E>
    void raise(base::EventType<E> type) {
        // Goes out even if the control is disabled or hidden, so a test that cares about this has
        // to check enabled() or visible().
        mEvents.dispatch(base::Event(type));
    }
    // Listeners for pointer events expect a stage::PointerEvent, which the template above would
    // not give them. For such a type this overload wins, because it is not a template.
    void raise(base::EventType<stage::PointerEvent> type) { mEvents.dispatch(stage::PointerEvent(type, {})); }

    bool focused = false;

private:
    std::string mId;
    bool mEnabled = true, mVisible = true;
    base::EventDispatcher mEvents;
};

template <class Contract>
class FakeText : public FakeControl<Contract> {
public:
    using FakeControl<Contract>::FakeControl;
    // Takes the return type from the contract, since an override has to match it whether it is a
    // value or a reference.
    decltype(std::declval<const Contract&>().text()) text() const override { return mText; }
    void setText(std::string text) override { mText = std::move(text); }

private:
    std::string mText;
};

using FakeLabel = FakeText<IFXLabel>;
using FakeButton = FakeText<IFXButton>;

class FakeCheck final : public FakeControl<IFXCheckBox> {
public:
    using FakeControl::FakeControl;
    bool checked() const override { return mChecked; }
    // Dispatches valueCommit just for a real change: setting true twice raises it once. The new
    // state is stored before the event, so listeners already read it.
    void setChecked(bool checked) override {
        if (std::exchange(mChecked, checked) != checked) raise(stage::valueCommit);
    }
    // Raises valueCommit and then change, whereas a call of setChecked() from code raises no
    // change. This lets a test tell the trader's action from the program's.
    void tap() {
        setChecked(!mChecked);
        raise(stage::change);
    }

private:
    bool mChecked = false;
};

template <class Contract>
class FakeEditBox : public FakeText<Contract> {
public:
    using FakeText<Contract>::FakeText;
    // Stores the range as given, without fitting it to the length of the text.
    void setSelection(std::size_t start, std::size_t end) override { selection = {start, end}; }

    std::pair<std::size_t, std::size_t> selection;
};
using FakeEdit = FakeEditBox<IFXEditBox>;

// Keeps the value itself; `formatter` is kept and not used.
class FakeNumberEdit final : public FakeEditBox<IFXNumberEditBox> {
public:
    using FakeEditBox::FakeEditBox;
    double value() const override { return mValue; }
    // Brings the text in line with the value, but neither limits it to minimum and maximum nor
    // rounds it to the precision. setText() does not work the other way: it leaves the value as it
    // was.
    void setValue(double value) override {
        mValue = value;
        setText(base::toText(value));
    }
    int precision() const override { return mPrecision; }
    void setPrecision(int digits) override { mPrecision = digits; }
    double minimum() const override { return mMinimum; }
    void setMinimum(double minimum) override { mMinimum = minimum; }
    double maximum() const override { return mMaximum; }
    void setMaximum(double maximum) override { mMaximum = maximum; }
    void setTypesOverPips(bool) override {}
    void setValueInvalid(bool invalid) override { markedInvalid = invalid; }
    INumberValueFormatter* valueFormatter() const override { return mFormatter; }
    void setValueFormatter(INumberValueFormatter* formatter) override { mFormatter = formatter; }

    void type(double value) {  // as the trader does
        setValue(value);
        raise(stage::change);
    }

    bool markedInvalid = false;

private:
    // The limits are just remembered for the getters, so a test can type -50 although the minimum
    // starts at 0.
    double mValue = 0, mMinimum = 0, mMaximum = std::numeric_limits<double>::max();
    int mPrecision = 0;
    INumberValueFormatter* mFormatter = nullptr;
};

// Like the real one, it dispatches "change" for every new selection, but not for new items.
class FakeCombo final : public FakeText<IFXComboBox> {
public:
    using FakeText::FakeText;
    std::shared_ptr<base::ObservableList> items() const override { return mItems; }
    // Drops the selection without an event, even if the new list holds the same item.
    void setItems(std::shared_ptr<base::ObservableList> items) override {
        mItems = std::move(items);
        mSelected.reset();
    }
    base::ItemRef selectedItem() const override { return mSelected; }
    void setSelectedItem(base::ItemRef item) override {
        // Ignores the item already selected, an item missing from the list, and any item while
        // there is no list. Null passes and clears an existing selection, with a change event. As
        // the selection is stored before the event, a listener that sets the same item again ends
        // here.
        if (item == mSelected || (item && (!mItems || mItems->indexOf(item) < 0))) return;
        mSelected = std::move(item);
        raise(stage::change);
    }
    int visibleCount() const override { return 0; }
    void setVisibleCount(int) override {}

    // Reads the label from the selected item, so it can differ from text(), which returns what
    // setText() stored.
    std::string shown() const { return mSelected ? mSelected->get("label").toText() : ""; }
    std::vector<std::string> labels() const {
        std::vector<std::string> result;
        if (mItems) {
            for (auto& item : mItems->items()) result.push_back(item->get("label").toText());
        }
        return result;
    }
    // Takes the first item with this label. ComboPickEvent goes out first, and the selection
    // follows only if dispatch returns true. An unknown label does nothing, and a list must have
    // been set.
    void pick(std::string_view label) {  // as the trader does
        // Loops over a copy, because a listener may change the list while the event is dispatched.
        for (auto& item : std::vector(mItems->items())) {
            if (item->get("label").toText() != label) continue;
            if (events().dispatch(ComboPickEvent(item))) setSelectedItem(item);
            return;
        }
    }

private:
    std::shared_ptr<base::ObservableList> mItems;
    base::ItemRef mSelected;
};

class FakeDialog : public FXDialogBase {
public:
    template <class Control>
    std::shared_ptr<Control> add(std::string id) {
        // The id is copied here and moved into the map afterwards. Adding a second control under
        // the same id replaces the first in the map.
        auto control = std::make_shared<Control>(id);
        mOffered[std::move(id)] = control;
        return control;
    }

    // Counts the requests, including refused ones. It does not dispatch FINALIZE, so a test has to
    // do that to finish the view.
    bool close() override {
        ++closed;
        return !vetoed;
    }
    void show(stage::DisplayObject*) override { shown = true; }
    void showGroup(std::string_view id, bool visible) override { groups[std::string(id)] = visible; }
    std::string title() const override { return mTitle; }
    void setTitle(std::string title) override { mTitle = std::move(title); }
    using FXDialogBase::reset;

    int closed = 0, made = 0;
    bool vetoed = false, shown = false;
    std::map<std::string, bool> groups;

protected:
    // Counts just the ids it can serve, so made tells how often the base lacked a control. After a
    // reset the same object is handed out again with its state.
    std::shared_ptr<IFXControl> createControl(std::string_view id) override {
        auto found = mOffered.find(id);
        if (found == mOffered.end()) return nullptr;
        ++made;
        return found->second;
    }

private:
    // The transparent comparison lets find() take a string_view without building a string.
    std::map<std::string, std::shared_ptr<IFXControl>, std::less<>> mOffered;
    std::string mTitle;
};

// Keeps each message open until the test presses one of its buttons.
class FakeAlerts final : public IAlertFactory {
public:
    struct Shown {
        std::string text;
        CloseHandler closed;
        bool isQuestion;
    };

    // Drops the third argument and leaves the same trace as information(), so shown cannot tell
    // the two apart.
    void error(std::string text, CloseHandler closed = {}, std::string = {}) override {
        show(std::move(text), std::move(closed), false);
    }
    void information(std::string text, CloseHandler closed = {}, std::string = {}) override {
        show(std::move(text), std::move(closed), false);
    }
    void confirmation(std::string text, CloseHandler closed = {}) override {
        show(std::move(text), std::move(closed), true);
    }

    // Answers the message that came last.
    void press(AlertResult::Flags button) {
        // Takes the message off the list before its handler runs, so the handler may show another
        // one. There must be an open message, as back() is undefined on an empty vector.
        auto last = std::move(shown.back());
        shown.pop_back();
        if (last.closed) last.closed(button);
    }

    std::vector<Shown> shown;

private:
    void show(std::string text, CloseHandler closed, bool isQuestion) {
        // A message without text is not kept, and its handler is never called.
        if (!text.empty()) shown.push_back({std::move(text), std::move(closed), isQuestion});
    }
};

}  // namespace ui
