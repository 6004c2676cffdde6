// A field of a dialog that holds a number.
#pragma once

#include "ui/contracts/IFXEditBox.h"

namespace ui {

class INumberValueFormatter;

class IFXNumberEditBox : public IFXEditBox {
public:
    virtual double value() const = 0;
    virtual void setValue(double value) = 0;
    virtual int precision() const = 0;  // digits behind the point
    virtual void setPrecision(int digits) = 0;
    virtual double minimum() const = 0;
    virtual void setMinimum(double minimum) = 0;
    virtual double maximum() const = 0;
    virtual void setMaximum(double maximum) = 0;

    // For prices: up to three digits typed over one with five decimals replace only its last pips.
    virtual void setTypesOverPips(bool over) = 0;

    virtual void setValueInvalid(bool invalid) = 0;  // only marks it

    // Converts between value and text; if null, the box does it itself. Unset it before the formatter is destroyed.
    virtual INumberValueFormatter* valueFormatter() const = 0;
    virtual void setValueFormatter(INumberValueFormatter* formatter) = 0;
};

}  // namespace ui
