/*
 * Holds a number as the text of a skin part and converts between the two with `read` and `write`.
 * Until that part exists, a stored value or text stands in for it. Buttons, pad and dialogs act
 * through the same events, which the constructor ties to stepping, rewriting and restoring. The
 * pad's visit runs from `openPad` over `setupNumpad`, which saves the text, to `padClosed`, which
 * rewrites what was typed. `mHidden` holds a number more exact than its text, and counts only
 * while that text is unchanged.
 */
#include "ui/controls/numbers/MobileNumberEditBox.h"

#include <algorithm>
#include <utility>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "model/TradingCalculator.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/format/INumberValueFormatter.h"
#include "ui/format/MoneyText.h"

namespace ui {

using base::Convertor;

MobileNumberEditBox::MobileNumberEditBox() {
    addStyleType("MobileNumberEditBox");
    mUp = subscribe(NumberEditEvent::UP, [this](NumberEditEvent&) { moveBy(1); });
    mDown = subscribe(NumberEditEvent::DOWN, [this](NumberEditEvent&) { moveBy(-1); });
    mCommit = subscribe(NumberEditEvent::COMMIT, [this](NumberEditEvent&) { rewrite(); });
    mCancel = subscribe(NumberEditEvent::CANCEL, [this](NumberEditEvent&) { restore(); });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) {
        // A copy is held because `padClosed` resets `mPad` while the pad is still closing.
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

std::string MobileNumberEditBox::plainNumber(std::string_view text) const {
    return mIsMoney ? MoneyText::toPlainNumber(text) : Convertor::toThousandsUnseparatedNumberString(text);
}

double MobileNumberEditBox::read(std::string_view text) const {
    return mFormatter ? mFormatter->parseNumber(text) : base::toNumber(plainNumber(text));
}

double MobileNumberEditBox::value() const {
    // The sources in order: the stored value before the text part exists, the hidden number if the
    // text is still the one written for it, and otherwise the parsed text.
    const double number = !mEditBox                                      ? mStoredValue
                          : mHidden && mHidden->text == mEditBox->text() ? mHidden->value
                                                                         : read(mEditBox->text());
    // The replacement comes before the limits: with `autoValidate` and a minimum of 5, an
    // unreadable text gives 0 and then 5.
    const double value = std::isnan(number) ? 0 : number;
    return mAutoValidate ? clamped(value) : value;
}

std::string MobileNumberEditBox::write(double value) const {
    const double rounded = model::TradingCalculator::round(value, mPrecision);
    auto text = mFormatter                ? mFormatter->formatNumber(value, mPrecision)
                : !std::isfinite(rounded) ? std::string()
                : mIsMoney                ? MoneyText::format(rounded, mPrecision)
                                          : base::toFixed(rounded, mPrecision);
    constexpr std::string_view lastCharacters = "0123456789()[]";
    // Without decimals a formatted text may end in a separator: "1200." becomes "1200", while
    // "(1200)" keeps its bracket. One character is removed at most.
    if (mPrecision == 0 && !text.empty() && lastCharacters.find(text.back()) == std::string_view::npos)
        text.pop_back();
    return text;
}

void MobileNumberEditBox::setValue(double value) {
    if (mInputStyle != NumberInputStyle::NUMBER) return;
    if (!mEditBox) {
        mStoredValue = value;
        // The newer value must win: `partAdded` prefers a stored text if there is one.
        mStoredText.reset();
        return;
    }
    auto text = write(value);
    mHidden.reset();
    if (mFormatter) {
        // Finds out whether the formatter dropped digits that the precision allows. With 2
        // decimals the limit is 0.005001: for 1.23 shown as "1.2" the difference is 0.03, so 1.23
        // is kept as hidden. Shown as "1.23" it needs no such note. The little above one half
        // leaves room for floating-point error in plain rounding.
        const double shown = mFormatter->parseNumber(text), half = 0.5001 * std::pow(10, -mPrecision);
        if (std::abs(shown - value) > half) mHidden = {model::TradingCalculator::round(value, mPrecision), text};
    }
    mEditBox->setText(std::move(text));
}

std::string MobileNumberEditBox::text() const { return mEditBox ? mEditBox->text() : mStoredText.value_or(""); }

void MobileNumberEditBox::setText(std::string text) {
    if (mEditBox) {
        // A text set from outside stands for itself; hidden digits of the former number must not
        // attach to it.
        mHidden.reset();
        mEditBox->setText(std::move(text));
    } else {
        mStoredText = std::move(text);
    }
}

// Digits that the format hides survive only in a number that the trader has not edited.
void MobileNumberEditBox::rewrite() {
    if (text() == mTextBefore) return;
    // Has to be worked out before `setValue`, which replaces both the text and `mHidden`.
    const bool untouched = mHidden && mHidden->text == text();
    // Typed "1.5" with 2 decimals and no formatter becomes "1.50"; a field left empty is written
    // as 0.
    setValue(value());
    // `setValue` may have noted hidden digits again. After an edit they are dropped, so that
    // `value` reads what is shown.
    if (!untouched) mHidden.reset();
}

void MobileNumberEditBox::restore() {
    if (text() == mTextBefore) return;
    setText(mTextBefore);
    // Comes after `setText`, which clears `mHidden`.
    mHidden = mHiddenBefore;
    dispatch(base::Event(stage::change));
}

bool MobileNumberEditBox::accepts(std::string_view typed) const {
    if (mInputStyle != NumberInputStyle::NUMBER)
        return typed.find_first_not_of("0123456789") == std::string_view::npos;
    const auto digits = plainNumber(typed);
    const double number = base::toNumber(digits);
    const auto point = digits.find('.');
    const auto decimals = point == std::string::npos ? 0 : digits.size() - point - 1;
    // A double keeps any decimal number of 15 significant digits. The length tested below also
    // counts a sign and a point, so the limit is slightly stricter.
    constexpr std::size_t exactDigits = 15;
    if (digits.find_first_not_of("-.0123456789") != std::string::npos || !std::isfinite(number) ||
        digits.size() > exactDigits || decimals > static_cast<std::size_t>(std::max(mPrecision, 0)))
        return false;
    if (digits.empty()) return true;
    // An unset minimum is NaN, for which the comparison is false, so negative numbers are then
    // allowed.
    const bool hasWrongSign = number < 0 && mMinimum >= 0;
    // The number is written and read back as `rewrite` would do. With 2 decimals it may move by
    // less than 0.001: 1.25 that a formatter shows as "1.3" moves by 0.05 and is refused.
    return !hasWrongSign && std::abs(read(write(number)) - number) < 0.1 * std::pow(10, -mPrecision);
}

void MobileNumberEditBox::moveBy(int direction) {
    if (std::isnan(mStep)) return;
    const auto keepAlive = shared_from_this();
    mHidden.reset();  // the step starts from what is shown
    // Steps obey the limits even without `autoValidate`: from 9.5 with a step of 1 and a maximum
    // of 10 the result is 10.
    setValue(clamped(value() + mStep * direction));
    dispatch(base::Event(stage::change));
}

// ---- its parts

void MobileNumberEditBox::partAdded(const stage::SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    const auto click = [this](stage::Button& button, base::EventType<NumberEditEvent> type) {
        button.setEnabled(enabled());
        // The click is sent as an event instead of calling `moveBy`, so that a listener outside
        // can do the step when none is set here.
        return button.subscribe(stage::click,
                                [this, type](stage::PointerEvent&) { dispatch(NumberEditEvent(type)); });
    };
    if (part == mUpButton) mUpClick = click(*mUpButton, NumberEditEvent::UP);
    if (part == mDownButton) mDownClick = click(*mDownButton, NumberEditEvent::DOWN);
    if (!(part == mEditBox)) return;

    // Typing goes through the pad, which the touch handler below opens.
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
}

void MobileNumberEditBox::partRemoved(const stage::SkinPartBase& part) {
    SkinnableComponent::partRemoved(part);
    if (part == mUpButton) mUpClick.end();
    if (part == mDownButton) mDownClick.end();
    if (!(part == mEditBox)) return;
    // `value` still reads the part that is leaving; the next one starts from this number.
    mStoredValue = value();
    // Card and account numbers survive as text, since a number would lose leading zeros: "0012"
    // would come back as 12.
    if (mInputStyle != NumberInputStyle::NUMBER) mStoredText = mEditBox->text();
    for (auto* each : {&mTextChange, &mTextCommit, &mTextKey, &mTextTouch}) each->end();
}

void MobileNumberEditBox::setEnabled(bool enabled) {
    SkinnableComponent::setEnabled(enabled);
    for (stage::Component* each :
         {static_cast<stage::Component*>(mEditBox.get()), static_cast<stage::Component*>(mUpButton.get()),
          static_cast<stage::Component*>(mDownButton.get())}) {
        // The buttons are optional parts and may be missing.
        if (each) each->setEnabled(enabled);
    }
}

std::string MobileNumberEditBox::skinState() const {
    return !enabled() ? "disabled" : mPadAttached ? "focused" : "normal";
}

// ---- the pad

void MobileNumberEditBox::setupNumpad(NumpadControl& numpad) {
    const bool isNumber = mInputStyle == NumberInputStyle::NUMBER;
    numpad.enableKey(NumpadKey::PERIOD, isNumber && mPrecision > 0);
    numpad.enableKey(NumpadKey::COMMA, isNumber && mPrecision > 0);
    numpad.enableKey(NumpadKey::UP, isNumber);
    numpad.enableKey(NumpadKey::DOWN, isNumber);
    numpad.enableKey(NumpadKey::K, false);
    numpad.enableKey(NumpadKey::M, false);
    // Written as a negation so that an unset minimum, NaN, enables the minus key; `mMinimum < 0`
    // would disable it.
    numpad.enableKey(NumpadKey::MINUS, isNumber && !(mMinimum >= 0));
    numpad.setStepper(shared_from_this());
    numpad.setMaxLength(mMaxLength);
    numpad.setInputStyle(mInputStyle);
    constexpr int decimalsWithPips = 5;
    // Typing over the pips needs exactly five decimals, and then takes precedence over the money
    // mode.
    const bool hasPips = mTypesOverPips && mPrecision == decimalsWithPips;
    using enum NumpadControl::Typing;
    numpad.load(hasPips ? OVER_PIPS : mIsMoney ? MONEY : ANEW);
    // What `rewrite` and `restore` compare with and return to. It is saved before BEGIN, whose
    // listeners may change the field.
    mTextBefore = text();
    mHiddenBefore = mHidden;
    mPadAttached = true;
    dispatch(NumberEditEvent(NumberEditEvent::BEGIN));
    invalidateSkinState();
}

void MobileNumberEditBox::detachNumpad(NumpadControl&) { padLeft(); }

void MobileNumberEditBox::padLeft() {
    // Reached from both `detachNumpad` and `padClosed`; clearing the flag here lets END go out
    // once for each visit of the pad.
    if (!std::exchange(mPadAttached, false)) return;
    invalidateSkinState();
    dispatch(NumberEditEvent(NumberEditEvent::END));
}

void MobileNumberEditBox::openPad() {
    if (mPadAttached) return;
    const auto keepAlive = shared_from_this();
    if (!stage() || !stage()->application() || !mEditBox) return;
    const auto pad = NumericPadView::show(*stage()->application(), *mEditBox);
    if (!pad) return;
    // Stored and subscribed before `setupNumpad` dispatches BEGIN, so that a close by a listener
    // still reaches `padClosed`.
    mPad = pad;
    mPadComplete = pad->subscribe(complete, [this](base::Event&) { padClosed(); });
    setupNumpad(pad->numpad());
}

void MobileNumberEditBox::padClosed() {
    mPadComplete.end();
    mPad.reset();
    padLeft();  // outside a page the pad does not detach itself
    // Comes after END, so a listener of END may still see the text as typed unless a COMMIT has
    // rewritten it already.
    rewrite();
}

}  // namespace ui
