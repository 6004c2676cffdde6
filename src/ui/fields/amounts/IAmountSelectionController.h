// The amount of an order, as the other fields of its dialog see it.
#pragma once

#include <cstdint>
#include <memory>

#include "ui/contracts/IFXController.h"

namespace ui {

class AmountFormatter;

class IAmountSelectionController : public virtual IFXController {
public:
    virtual std::int32_t lots() const = 0;  // contracts of the instrument
    virtual void setLots(std::int32_t lots) = 0;
    virtual void followLots(std::int32_t lots) = 0;  // of a row: shown until the trader enters another amount
    virtual double amountK() const = 0;              // the same in thousands of units
    virtual void setAmountK(double amountK) = 0;
    virtual bool isEdited() const = 0;         // by the trader
    virtual std::int32_t maxLots() const = 0;  // 0: no bound
    virtual void setMaxLots(std::int32_t lots) = 0;

    virtual const AmountFormatter& amountFormatter() const = 0;
};

}  // namespace ui
