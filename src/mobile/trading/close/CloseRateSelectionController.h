// The rate at which a position would be closed now.
#pragma once

#include "model/rows/Row.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/rates/IFXRateController.h"

namespace mobile {

class CloseRateSelectionController final : public ui::BaseController, public virtual ui::IFXRateController {
public:
    explicit CloseRateSelectionController(model::RowRef position) : mPosition(std::move(position)) {}

    double rate() const override { return mPosition ? mPosition->getNumber("close") : 0; }
    void setRate(double) override {}  // read-only

private:
    const model::RowRef mPosition;
};

}  // namespace mobile
