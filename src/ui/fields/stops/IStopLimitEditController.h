// The stop or the limit of a dialog. It is entered as a rate or, pegged, as a distance in pips, which counts in the
// direction of profit: stops are negative, limits positive.
//
// While it isn't set (`enabled` is false), all its values read 0.
#pragma once

#include <memory>

#include "ui/contracts/IFXController.h"

namespace ui {

class RateFormatter;

class IStopLimitEditController : public virtual IFXController {
public:
    virtual double rate() const = 0;         // as the field shows it: a rate or pips
    virtual double serverRate() const = 0;   // the same as servers take it: their pips always count upward
    virtual double regularRate() const = 0;  // always as a rate
    virtual void setRegularRate(double rate) = 0;
    virtual double peggedRate() const = 0;  // always as pips
    virtual void setPeggedRate(double pips) = 0;
    // In the field's unit; it no longer follows the prices afterwards.
    virtual void setDefaultRate(double rate) = 0;

    virtual bool isPegged() const = 0;
    virtual void setPegged(bool isPegged) = 0;
    virtual bool isChanged() const = 0;  // the trader wants another one than the order or position has now
    virtual bool exists() const = 0;     // the order or position has one now
    // Somebody else, or the market, has removed the one that there was. It is switched off then, and set again only
    // if the trader switches it on.
    virtual bool isLost() const = 0;
    virtual bool enabled() const = 0;
    virtual void setEnabled(
        bool enabled) = 0;  // switching off may be refused, because it would delete an existing one

    virtual double marketDistance() const = 0;        // in pips, for the next dialog
    virtual void setMarketDistance(double pips) = 0;  // of the proposed value; before `initialize`

    virtual std::shared_ptr<RateFormatter> rateFormatter() const = 0;
    virtual void setRateFormatter(std::shared_ptr<RateFormatter> formatter) = 0;
};

}  // namespace ui
