// A field with a number between a button that lowers and one that raises it. It is typed into with the number pad,
// which opens at a touch of its text.
//
// `value` is always the number that is shown: when the pad leaves the field, the typed text is parsed and rewritten
// with the field's decimals. Only a formatter may hide digits; they are kept until the trader edits the number.
// A typed number that would change by that is refused.
#pragma once

#include <cmath>
#include <limits>
#include <memory>
#include <optional>
#include <string>

#include "stage/controls/Button.h"
#include "stage/text/TextInput.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/controls/numbers/INumpadTarget.h"
#include "ui/controls/numbers/NumberInputStyle.h"

namespace ui {

class INumberValueFormatter;
class NumericPadView;

class MobileNumberEditBox : public stage::SkinnableComponent, public INumpadTarget {
public:
    static constexpr double unset = std::numeric_limits<double>::quiet_NaN();

    MobileNumberEditBox();
    ~MobileNumberEditBox() override;

    double value() const;         // 0 if the text is not a number
    void setValue(double value);  // ignored for card and account numbers, whose value is their text
    std::string text() const;
    void setText(std::string text);

    int precision() const { return mPrecision; }  // decimals; the next value is written with them
    void setPrecision(int digits) { mPrecision = digits; }
    double minimum() const { return mMinimum; }  // limits steps, and typed numbers only with `autoValidate`
    void setMinimum(double minimum) { mMinimum = minimum; }
    double maximum() const { return mMaximum; }
    void setMaximum(double maximum) { mMaximum = maximum; }
    double step() const { return mStep; }  // if unset, a listener of the step events must change the value
    void setStep(double step) { mStep = step; }
    bool autoValidate() const { return mAutoValidate; }
    void setAutoValidate(bool validate) { mAutoValidate = validate; }
    std::size_t maxLength() const { return mMaxLength; }  // on the pad; 0 for the default
    void setMaxLength(std::size_t length) { mMaxLength = length; }
    NumberInputStyle inputStyle() const { return mInputStyle; }
    void setInputStyle(NumberInputStyle style) { mInputStyle = style; }
    bool showButtons() const { return mShowButtons; }  // before it is displayed
    void setShowButtons(bool show) { mShowButtons = show; }
    // Unset it before the formatter is destroyed.
    INumberValueFormatter* valueFormatter() const { return mFormatter; }
    void setValueFormatter(INumberValueFormatter* formatter) { mFormatter = formatter; }

    // For prices: up to three digits typed over one with five decimals replace only its last pips.
    bool typesOverPips() const { return mTypesOverPips; }
    void setTypesOverPips(bool over) { mTypesOverPips = over; }
    // Shows and reads the separators of the trader's language.
    bool isMoney() const { return mIsMoney; }
    void setIsMoney(bool isMoney) { mIsMoney = isMoney; }
    void setEnabled(bool enabled) override;

    stage::TextInput* textInput() const override { return mEditBox.get(); }
    void setupNumpad(NumpadControl& numpad) override;
    void detachNumpad(NumpadControl& numpad) override;
    bool accepts(std::string_view typed) const override;
    bool isPadAttached() const { return mPadAttached; }

protected:
    std::string skinState() const override;  // "focused" while the pad edits it
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

    stage::SkinPart<stage::TextInput> mEditBox{*this, "editBox", stage::Required};
    stage::SkinPart<stage::Button> mUpButton{*this, "upButton", stage::Optional};
    stage::SkinPart<stage::Button> mDownButton{*this, "downButton", stage::Optional};

private:
    struct Hidden {  // a number whose last digits its text doesn't show
        double value;
        std::string text;
    };

    std::string plainNumber(std::string_view text) const;
    double read(std::string_view text) const;
    std::string write(double value) const;
    double clamped(double value) const;
    void moveBy(int direction);
    void rewrite();
    void restore();
    void openPad();
    void padClosed();
    void padLeft();

    double mStoredValue = 0;  // used until the text part exists
    std::optional<std::string> mStoredText;
    std::optional<Hidden> mHidden;
    std::string mTextBefore;  // the pad came, and the digits that it hid
    std::optional<Hidden> mHiddenBefore;
    double mMinimum = unset, mMaximum = unset, mStep = unset;
    int mPrecision = 0;
    std::size_t mMaxLength = 0;
    NumberInputStyle mInputStyle = NumberInputStyle::NUMBER;
    bool mAutoValidate = false, mShowButtons = true, mPadAttached = false, mTypesOverPips = false, mIsMoney = false;
    INumberValueFormatter* mFormatter = nullptr;
    std::shared_ptr<NumericPadView> mPad;  // the one that it opened
    base::Subscription mUp, mDown, mCommit, mCancel, mRemoved, mPadComplete;
    base::Subscription mTextChange, mTextCommit, mTextKey, mTextTouch, mUpClick, mDownClick;
};

}  // namespace ui
