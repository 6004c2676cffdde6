// A number field that the logic of a dialog can drive.
#pragma once

#include <utility>

#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/controls/FXControl.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"

namespace ui {

// Offers the number field through the interface that dialogs use, and adds an invalid mark and a
// notion of focus. The accessors forward to methods of the same names in the base; the class name
// in front of each call is needed, because without it the override would call itself. The invalid
// mark affects the skin state alone, not the value.
class FXNumberEditBox : public FXControl<MobileNumberEditBox, IFXNumberEditBox> {
public:
    double value() const override { return MobileNumberEditBox::value(); }
    void setValue(double value) override { MobileNumberEditBox::setValue(value); }
    std::string text() const override { return MobileNumberEditBox::text(); }
    void setText(std::string text) override { MobileNumberEditBox::setText(std::move(text)); }
    void setSelection(std::size_t start, std::size_t end) override {
        // Without a text part there is nothing to select, and the request is dropped rather than
        // stored.
        if (textInput()) textInput()->selectRange(start, end);
    }
    int precision() const override { return MobileNumberEditBox::precision(); }
    void setPrecision(int digits) override { MobileNumberEditBox::setPrecision(digits); }
    double minimum() const override { return MobileNumberEditBox::minimum(); }
    void setMinimum(double minimum) override { MobileNumberEditBox::setMinimum(minimum); }
    double maximum() const override { return MobileNumberEditBox::maximum(); }
    void setMaximum(double maximum) override { MobileNumberEditBox::setMaximum(maximum); }
    void setValueInvalid(bool invalid) override {
        // The skin is asked for a new state only if the mark really changed.
        if (std::exchange(mInvalid, invalid) != invalid) invalidateSkinState();
    }
    INumberValueFormatter* valueFormatter() const override { return MobileNumberEditBox::valueFormatter(); }
    void setValueFormatter(INumberValueFormatter* formatter) override {
        MobileNumberEditBox::setValueFormatter(formatter);
    }
    void setTypesOverPips(bool over) override { MobileNumberEditBox::setTypesOverPips(over); }
    bool isFocused() const override {
        // The attached pad counts as focus even when the stage's focus is elsewhere.
        return isPadAttached() || (stage() && textInput() && stage()->focus().focused() == textInput());
    }

protected:
    std::string skinState() const override {
        auto state = MobileNumberEditBox::skinState();
        // Only "normal" gives way: an invalid field reads "focused" while the pad edits it and
        // "invalid" once the pad has left.
        return mInvalid && state == "normal" ? "invalid" : state;
    }

private:
    bool mInvalid = false;
};

}  // namespace ui
