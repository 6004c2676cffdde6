/*
 * Hosts one of two child controls, chosen by the mode, and joins it to the number pad. `setMode`
 * leads to `commitProperties`, which replaces the child when it doesn't fit the mode; the child's
 * changes are dispatched again from here. For the combo box this class opens the pad itself, saves
 * the text in `setupNumpad` and cleans up in `detachNumpad`. The number box does its own pad work,
 * so those calls are handed to it. Commit and cancel travel from here down to the child.
 */
#include "ui/controls/numbers/FXAmountInput.h"

#include <cmath>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "config/texts/CommonDialogResourceId.h"
#include "ui/contracts/ComboPickEvent.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace ui {

FXAmountInput::FXAmountInput() {
    addStyleType("FXAmountInput");
    // The priority puts this ahead of the controller's listener, which then finds the child's text
    // already committed.
    mCommit = subscribe(NumberEditEvent::COMMIT, [this](NumberEditEvent&) { commit(); }, {.priority = 1});
    mCancel = subscribe(NumberEditEvent::CANCEL, [this](NumberEditEvent&) { restore(); });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) {
        // The local copy keeps the pad alive through `close`, since the handler of its completion
        // empties `mPad`.
        if (const auto pad = mPad) pad->close();
    });
}

FXAmountInput::~FXAmountInput() = default;

std::shared_ptr<IFXComboBox> FXAmountInput::comboBox() const { return mComboBox; }
std::shared_ptr<IFXNumberEditBox> FXAmountInput::inputBox() const { return mInputBox; }

// ---- the child of the mode

void FXAmountInput::setMode(AmountMode mode) {
    // The mode starts unset, so the first call gets past this test whatever mode it brings.
    if (mMode == mode) return;
    mMode = mode;
    invalidateProperties();
    // Done at once, so that `comboBox` and `inputBox` already fit the new mode when this returns.
    validateProperties();
    invalidateSize();
}

void FXAmountInput::commitProperties() {
    // An unset mode compares unequal, so a control displayed before `setMode` gets the combo box.
    const bool isMoney = mMode == AmountMode::PointTrade;
    if (isMoney && !mInputBox) showInputBox();
    if (!isMoney && !mComboBox) showComboBox();
}

void FXAmountInput::removeChildren() {
    if (const auto pad = mPad) pad->close();  // the pad's field is about to be removed
    mChildEvents.clear();
    mTouch.end();
    // `child` looks at the two pointers, so the removal has to come before they are reset.
    if (auto* old = child()) removeChild(*old);
    mComboBox.reset();
    mInputBox.reset();
}

void FXAmountInput::showInputBox() {
    removeChildren();
    mInputBox = stage::make<FXNumberEditBox>();
    mChildEvents += mInputBox->subscribe(stage::change, [this](base::Event&) { childChanged(); });
    // COMMIT and CANCEL are left out on purpose: they go from this control to the box, and sending
    // them back up would make `commit` and `restore` call themselves without end.
    for (const auto type :
         {NumberEditEvent::UP, NumberEditEvent::DOWN, NumberEditEvent::BEGIN, NumberEditEvent::END})
        mChildEvents +=
            mInputBox->subscribe(type, [this, type](NumberEditEvent&) { dispatch(NumberEditEvent(type)); });
    mInputBox->setStyleName(styleName());
    mInputBox->setEnabled(enabled());
    addChild(mInputBox);
}

void FXAmountInput::showComboBox() {
    removeChildren();
    mComboBox = stage::make<FXComboBox>();
    mChildEvents += mComboBox->subscribe(stage::change, [this](base::Event&) { childChanged(); });
    // Runs early, while the text is still the one that the entry will replace; `childChanged`
    // needs it if the entry leaves the field empty.
    mChildEvents += mComboBox->subscribe(
        ComboPickEvent::PICK, [this](ComboPickEvent&) { mTextAtPick = mComboBox->text(); }, {.priority = 1});
    // The text field may not exist before the combo box is initialized. The subscription is made
    // before `addChild`, which could bring that about.
    mChildEvents += mComboBox->subscribe(stage::initialize, [this](base::Event&) {
        if (!textInput()) return;
        textInput()->setEditable(false);
        mTouch = textInput()->subscribe(stage::touchBegin, [this](stage::TouchEvent&) { openPad(); });
    });
    mComboBox->setEnabled(enabled());
    mComboBox->setEditable(true);
    mComboBox->setCaption(base::localizedText(config::CommonDialogResourceId::LbAmount));
    addChild(mComboBox);
}

stage::Component* FXAmountInput::child() const {
    return mComboBox ? static_cast<stage::Component*>(mComboBox.get()) : mInputBox.get();
}

void FXAmountInput::setEnabled(bool enabled) {
    FXControl::setEnabled(enabled);
    if (auto* each = child()) each->setEnabled(enabled);
}

void FXAmountInput::setStyleName(std::string name) {
    // The child comes first, because the next call moves the string away.
    if (auto* each = child()) each->setStyleName(name);
    FXControl::setStyleName(std::move(name));
}

void FXAmountInput::measure() {
    if (const auto* each = child()) setMeasuredSize(each->preferredWidth(), each->preferredHeight());
}

void FXAmountInput::updateDisplayList(double width, double height) {
    if (auto* each = child()) each->setLayoutBounds({0, 0, width, height});
}

// ---- what the trader does

// An entry of the list that leaves the field empty asks for another amount. Without one, the field returns to what
// it held.
void FXAmountInput::childChanged() {
    // A listener of "change" may drop the last other reference to this control.
    const auto keepAlive = shared_from_this();
    dispatch(base::Event(stage::change));
    if (mPadAttached || !stage() || !textInput() || !mComboBox || mComboBox->selectedItem() ||
        !mComboBox->text().empty())
        return;
    stage()->focus().setFocus(textInput());
    openPad();
    // Must follow `openPad`, where `setupNumpad` has saved the text that is now empty. If "250"
    // stood there before the pick, this puts "250" back as the text to restore on cancel.
    mTextBefore = mTextAtPick;
}

// Before the controller reads it: what was typed counts, whatever entry has the same label.
void FXAmountInput::commit() {
    if (mComboBox) mComboBox->commitChanges();
    if (mInputBox) mInputBox->dispatch(NumberEditEvent(NumberEditEvent::COMMIT));
}

void FXAmountInput::restore() {
    if (mInputBox) mInputBox->dispatch(NumberEditEvent(NumberEditEvent::CANCEL));
    if (!mComboBox || textInput()->text() == mTextBefore) return;
    textInput()->setText(mTextBefore);
    textInput()->dispatch(base::Event(stage::change));
}

// ---- the pad

stage::TextInput* FXAmountInput::textInput() const {
    return mComboBox ? mComboBox->valueEdit() : mInputBox ? mInputBox->textInput() : nullptr;
}

void FXAmountInput::setupNumpad(NumpadControl& numpad) {
    // `mPadAttached` stays false here for the number box, which keeps its own flag and dispatches
    // its own BEGIN, relayed by `showInputBox`.
    if (mInputBox) return mInputBox->setupNumpad(numpad);
    numpad.enableKey(NumpadKey::MINUS, false);
    for (const auto* key :
         {&NumpadKey::COMMA, &NumpadKey::PERIOD, &NumpadKey::K, &NumpadKey::M, &NumpadKey::UP, &NumpadKey::DOWN})
        numpad.enableKey(*key, true);
    numpad.setStepper(nullptr);
    numpad.setMaxLength(0);
    numpad.setInputStyle(NumberInputStyle::NUMBER);
    numpad.load(mCountsThousands ? NumpadControl::Typing::THOUSANDS : NumpadControl::Typing::ANEW);
    mTextBefore = textInput() ? textInput()->text() : std::string();
    // Set before BEGIN goes out, so that a change made by a listener can't open a second pad
    // through `childChanged`.
    mPadAttached = true;
    if (mComboBox) mComboBox->setDisplayFocus(true);
    dispatch(NumberEditEvent(NumberEditEvent::BEGIN));
}

void FXAmountInput::detachNumpad(NumpadControl& numpad) {
    if (mInputBox) mInputBox->detachNumpad(numpad);
    // Taking the flag and clearing it in one step makes a second detach do nothing. With the
    // number box the flag was never set, and its own END is relayed instead.
    if (!std::exchange(mPadAttached, false)) return;
    if (mComboBox) mComboBox->setDisplayFocus(false);
    // The pad was opened and left with nothing entered. CANCEL brings back the saved text through
    // `restore`, and goes out before END so that listeners of END find it in place.
    if (!numpad.isEdited() && textInput() && textInput()->text().empty())
        dispatch(NumberEditEvent(NumberEditEvent::CANCEL));
    dispatch(NumberEditEvent(NumberEditEvent::END));
}

// Its controller checks the amount itself.
bool FXAmountInput::accepts(std::string_view typed) const {
    if (mInputBox) return mInputBox->accepts(typed);
    for (const auto* key : {&NumpadKey::K, &NumpadKey::M}) {
        const auto suffix = key->text();
        // A suffix with no amount before it is left in place, to be judged by the test below.
        if (typed.size() > suffix.size() && typed.ends_with(suffix)) typed.remove_suffix(suffix.size());
    }
    const auto digits = base::Convertor::toThousandsUnseparatedNumberString(typed);
    // No sign is in the list, so negative amounts are refused; the second test refuses text that
    // doesn't read as a finite number.
    return digits.find_first_not_of("0123456789.") == std::string::npos && std::isfinite(base::toNumber(digits));
}

void FXAmountInput::openPad() {
    if (mPadAttached || !mComboBox || !mComboBox->enabled()) return;
    const auto keepAlive = shared_from_this();
    if (!stage() || !stage()->application() || !textInput()) return;
    const auto pad = NumericPadView::show(*stage()->application(), *textInput());
    if (!pad) return;
    // The pad is stored and its completion subscribed before `setupNumpad` dispatches BEGIN, so a
    // listener that closes the pad at once still leads to a proper detach.
    mPad = pad;
    mPadComplete = pad->subscribe(complete, [this](base::Event&) {
        mPadComplete.end();
        // `mPad` is emptied before the detach dispatches events, while `closed` keeps the pad
        // alive for as long as its numpad is used.
        if (const auto closed = std::exchange(mPad, nullptr)) detachNumpad(closed->numpad());
    });
    setupNumpad(pad->numpad());
}

}  // namespace ui
