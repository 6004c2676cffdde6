#include "ui/controls/numbers/MobileNumberEditBox.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/Utf8.h"
#include "model/TradingCalculator.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/format/INumberValueFormatter.h"

namespace ui {

MobileNumberEditBox::MobileNumberEditBox() {
    addStyleType("MobileNumberEditBox");
    mUp = subscribe(NumberEditEvent::UP, [this](NumberEditEvent&) { moveBy(1); });
    mDown = subscribe(NumberEditEvent::DOWN, [this](NumberEditEvent&) { moveBy(-1); });
    mCommit = subscribe(NumberEditEvent::COMMIT, [this](NumberEditEvent&) { rewrite(); });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) {
        if (const auto pad = mPad) pad->close();
    });
}

MobileNumberEditBox::~MobileNumberEditBox() = default;

// ---- the number

double MobileNumberEditBox::clamped(double value) const {
    if (value < mMinimum) return mMinimum;  // an unset bound is neither above nor below
    if (value > mMaximum) return mMaximum;
    return value;
}

double MobileNumberEditBox::readText() const {
    const auto& text = mEditBox->text();
    if (mHidden && mHidden->text == text) return mHidden->value;
    return mFormatter ? mFormatter->parseNumber(text) : base::toNumber(text);
}

double MobileNumberEditBox::value() const {
    const double read = mEditBox ? readText() : mStoredValue;
    const double value = std::isnan(read) ? 0 : read;
    return mAutoValidate ? clamped(value) : value;
}

void MobileNumberEditBox::setValue(double value) {
    if (mInputStyle != NumberInputStyle::NUMBER) return;
    if (!mEditBox) {
        mStoredValue = value;
        mStoredText.reset();
        return;
    }
    const double rounded = model::TradingCalculator::round(value, mPrecision);
    auto text = mFormatter               ? mFormatter->formatNumber(value, mPrecision)
                : std::isfinite(rounded) ? base::toFixed(rounded, mPrecision)
                                         : std::string();
    constexpr std::string_view lastCharacters = "0123456789()[]";
    if (mPrecision == 0 && !text.empty() && lastCharacters.find(text.back()) == std::string_view::npos)
        text.pop_back();

    mHidden.reset();
    if (mFormatter) {
        const double shown = mFormatter->parseNumber(text), half = 0.5001 * std::pow(10, -mPrecision);
        if (std::abs(shown - value) > half) mHidden = {rounded, text};
    }
    mEditBox->setText(std::move(text));
}

std::string MobileNumberEditBox::text() const { return mEditBox ? mEditBox->text() : mStoredText.value_or(""); }

void MobileNumberEditBox::setText(std::string text) {
    if (mEditBox) {
        mHidden.reset();
        mEditBox->setText(std::move(text));
    } else {
        mStoredText = std::move(text);
    }
}

// Digits that the format hides survive only in a number that the trader has not edited.
void MobileNumberEditBox::rewrite() {
    const bool untouched = mHidden && mHidden->text == text();
    setValue(value());
    if (!untouched) mHidden.reset();
}

void MobileNumberEditBox::moveBy(int direction) {
    if (std::isnan(mStep)) return;
    const auto keepAlive = shared_from_this();
    mHidden.reset();  // the step starts from what is shown
    setValue(clamped(value() + mStep * direction));
    dispatch(base::Event(stage::change));
}

// ---- its parts

void MobileNumberEditBox::partAdded(const stage::SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    const auto click = [this](stage::Button& button, base::EventType<NumberEditEvent> type) {
        button.setEnabled(enabled());
        return button.subscribe(stage::click,
                                [this, type](stage::PointerEvent&) { dispatch(NumberEditEvent(type)); });
    };
    if (part == mUpButton) mUpClick = click(*mUpButton, NumberEditEvent::UP);
    if (part == mDownButton) mDownClick = click(*mDownButton, NumberEditEvent::DOWN);
    if (!(part == mEditBox)) return;

    mEditBox->setEditable(false);
    mEditBox->setRestrict("\\-0-9,.");
    mEditBox->setEnabled(enabled());
    mTextChange =
        mEditBox->subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(stage::change)); });
    // Digits that were typed away don't come back with the same text.
    mTextCommit = mEditBox->subscribe(stage::valueCommit, [this](base::Event&) {
        if (mHidden && mHidden->text != mEditBox->text()) mHidden.reset();
    });
    mTextKey = mEditBox->subscribe(stage::keyDown, [this](stage::KeyEvent& event) {
        if (event.key == stage::Key::enter && stage()) stage()->focus().setFocus(nullptr);
    });
    mTextTouch = mEditBox->subscribe(stage::touchBegin, [this](stage::TouchEvent&) { openPad(); });
    if (mStoredText)
        mEditBox->setText(*std::exchange(mStoredText, std::nullopt));
    else
        setValue(mStoredValue);
    if (mSelectionStart >= 0) setSelection(mSelectionStart, mSelectionEnd);
}

void MobileNumberEditBox::partRemoved(const stage::SkinPartBase& part) {
    SkinnableComponent::partRemoved(part);
    if (part == mUpButton) mUpClick.end();
    if (part == mDownButton) mDownClick.end();
    if (!(part == mEditBox)) return;
    mStoredValue = value();
    if (mInputStyle != NumberInputStyle::NUMBER) mStoredText = mEditBox->text();
    for (auto* each : {&mTextChange, &mTextCommit, &mTextKey, &mTextTouch}) each->end();
}

void MobileNumberEditBox::setEnabled(bool enabled) {
    SkinnableComponent::setEnabled(enabled);
    for (stage::Component* each :
         {static_cast<stage::Component*>(mEditBox.get()), static_cast<stage::Component*>(mUpButton.get()),
          static_cast<stage::Component*>(mDownButton.get())}) {
        if (each) each->setEnabled(enabled);
    }
}

void MobileNumberEditBox::setSelection(int start, int end) {
    mSelectionStart = start;
    mSelectionEnd = end;
    if (mEditBox)
        mEditBox->selectRange(static_cast<std::size_t>(std::max(start, 0)),
                              static_cast<std::size_t>(std::max(end, 0)));
}

std::string MobileNumberEditBox::skinState() const {
    return !enabled() ? "disabled" : mPadAttached ? "focused" : "normal";
}

// ---- the pad

void MobileNumberEditBox::setupNumpad(NumpadControl& numpad) {
    const bool isNumber = mInputStyle == NumberInputStyle::NUMBER;
    numpad.setSelection(mSelectionStart, mSelectionEnd);
    numpad.enableKey(NumpadKey::PERIOD, isNumber && mPrecision > 0);
    numpad.enableKey(NumpadKey::COMMA, isNumber && mPrecision > 0);
    numpad.enableKey(NumpadKey::UP, isNumber);
    numpad.enableKey(NumpadKey::DOWN, isNumber);
    numpad.enableKey(NumpadKey::K, false);
    numpad.enableKey(NumpadKey::M, false);
    numpad.enableKey(NumpadKey::MINUS, isNumber && !(mMinimum >= 0));
    numpad.setStepper(shared_from_this());
    numpad.setMaxLength(mMaxLength);
    numpad.setInputStyle(mInputStyle);
    // A number that is longer than usual can be typed as it stands, also while it is selected.
    const auto length = base::characterCount(text());
    if (mMaxLength == 0 && isNumber) numpad.setMaxLength(std::max(numpad.maxLength(), length + 1));
    mPadAttached = true;
    invalidateSkinState();
}

void MobileNumberEditBox::detachNumpad(NumpadControl&) {
    mPadAttached = false;
    invalidateSkinState();
}

void MobileNumberEditBox::openPad() {
    if (mPadAttached) return;
    const auto keepAlive = shared_from_this();
    dispatch(base::Event(stage::change));
    if (!stage() || !stage()->application() || !mEditBox) return;
    const auto pad = NumericPadView::show(*stage()->application(), *mEditBox);
    mPad = pad;
    mPadComplete = pad->subscribe(complete, [this](base::Event&) { padClosed(); });
    setupNumpad(pad->numpad());
}

void MobileNumberEditBox::padClosed() {
    mPadComplete.end();
    mPad.reset();
    mPadAttached = false;  // outside a page the pad does not detach itself
    invalidateSkinState();
    rewrite();
}

}  // namespace ui
