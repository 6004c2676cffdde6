// Presents a text output moved sideways and up or down.
#pragma once

#include <algorithm>
#include <utility>

#include "indicators/outputs/IIndicatorTextOutput.h"
#include "indicators/shift/Shift.h"

namespace indicators {

// Each call is converted and passed on, with nothing cached, so changes in the wrapped texts show
// at once. With a shift of 5, the text of period 10 is presented at period 15, and its price is
// raised by the value of the shift.
class ShiftedIndicatorTextOutput final : public IIndicatorTextOutput {
public:
    ShiftedIndicatorTextOutput(IndicatorTextOutputRef texts, Shift shift)
        : mTexts(std::move(texts)), mShift(shift) {}

    const std::string& getID() const override { return mTexts->getID(); }
    const std::string& getLabel() const override { return mTexts->getLabel(); }
    base::Colour getColor() const override { return mTexts->getColor(); }
    IndiTextHorzAlign getHorzAlign() const override { return mTexts->getHorzAlign(); }
    IndiTextVertAlign getVertAlign() const override { return mTexts->getVertAlign(); }
    const std::string& getFontName() const override { return mTexts->getFontName(); }
    int getFontSize() const override { return mTexts->getFontSize(); }
    int getExtent() const override { return mTexts->getExtent() + mShift.periods; }
    // Held at 0: three periods shifted by -5 give 0, not -2.
    int getLength() const override { return std::max(mTexts->getLength() + mShift.periods, 0); }
    // With a shift of -5, period -1 would turn into period 4 of the wrapped texts, so negative
    // periods are ruled out first.
    bool hasData(int period) const override { return period >= 0 && mTexts->hasData(inner(period)); }
    double getPeriodPrice(int period) const override {
        return mTexts->getPeriodPrice(inner(period)) + mShift.value;
    }
    // The string belongs to the wrapped output; the reference is passed on without a copy.
    const std::string& getPeriodLabel(int period) const override { return mTexts->getPeriodLabel(inner(period)); }
    const std::string& getPeriodTip(int period) const override { return mTexts->getPeriodTip(inner(period)); }
    bool hasPeriodColor(int period) const override { return mTexts->hasPeriodColor(inner(period)); }
    base::Colour getPeriodColor(int period) const override { return mTexts->getPeriodColor(inner(period)); }
    bool isEmpty() const override { return mTexts->isEmpty(); }

private:
    // Not range checked; the result may be negative for the first periods of a positive shift.
    int inner(int period) const { return period - mShift.periods; }

    IndicatorTextOutputRef mTexts;
    Shift mShift;
};

}  // namespace indicators
