// A number field for a price. Its step and its valid range follow the number of decimals.
#pragma once

#include <cmath>

#include "stage/Events.h"
#include "stage/styles/Look.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"

namespace mobile {

class RateInput final : public ui::MobileNumberEditBox {
public:
    RateInput() {
        setMinimum(-1000000);
        setMaximum(1000000);
        setAutoValidate(true);
        setDigits(0);
        keep(subscribe(stage::change, [this](base::Event&) { markValidity(); }));
    }

    int digits() const { return precision(); }
    void setDigits(int digits) {
        setPrecision(digits);
        setStep(std::pow(10, -digits));
    }

    bool validate() const {
        const double highest = digits() == 5 ? 99.99999 : digits() == 3 ? 9999.999 : 10000;
        return std::abs(value()) <= highest;
    }

private:
    void markValidity() {
        if (textInput()) textInput()->setStyle("color", validate() ? stage::StyleValue() : stage::look::down);
    }
};

}  // namespace mobile
