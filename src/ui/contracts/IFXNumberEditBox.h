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

    virtual void setValueInvalid(bool invalid) = 0;  // a hint that a view may pass over

    // Turns the value into its text and back; none: the box does it. Whoever sets one takes it back before it goes.
    virtual INumberValueFormatter* valueFormatter() const = 0;
    virtual void setValueFormatter(INumberValueFormatter* formatter) = 0;
};

}  // namespace ui
