// An amount that a test has chosen.
#pragma once

#include <stdexcept>

#include "ui/contracts/BaseController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"

namespace ui {

// Only setAmountK announces a change. The lot setters store silently and leave the amount in
// thousands untouched, so the two numbers can differ after them.
struct ChosenAmount final : BaseController, virtual IAmountSelectionController {
    std::int32_t lots() const override { return chosenLots; }
    void setLots(std::int32_t lots) override { chosenLots = lots; }
    void followLots(std::int32_t lots) override { chosenLots = lots; }
    double amountK() const override { return chosen; }
    void setAmountK(double amountK) override {
        chosen = amountK;
        // Thousands become lots here, so 10 gives 10000 and 0.003 gives 3; a fraction of a lot is
        // cut off toward zero.
        chosenLots = static_cast<std::int32_t>(amountK * 1000);
        dispatchChange(true);
    }
    bool isEdited() const override { return chosenLots != 0; }
    std::int32_t maxLots() const override { return 0; }
    void setMaxLots(std::int32_t) override {}
    // Throws so that a test fails at once if a controller under test starts to use a formatter.
    const AmountFormatter& amountFormatter() const override { throw std::logic_error("nobody asks"); }

    double chosen = 0;
    std::int32_t chosenLots = 0;
};

}  // namespace ui
