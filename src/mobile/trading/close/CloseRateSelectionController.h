// The rate at which the selected position would be closed now.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace mobile {

// Keeps no copy of the rate: each call reads the row selected at that time, so a changed selection
// or an updated row shows at once.
class CloseRateSelectionController final : public ui::BaseController, public virtual ui::IFXRateController {
public:
    explicit CloseRateSelectionController(std::shared_ptr<ui::IRowSelectionController> positions)
        : mPositions(std::move(positions)) {}

    double rate() const override {
        const auto position = mPositions->row();
        // Zero means that no position is selected, so a caller must not take it for a price.
        return position ? position->getNumber("close") : 0;
    }
    void setRate(double) override {}  // read-only

private:
    const std::shared_ptr<ui::IRowSelectionController> mPositions;
};

}  // namespace mobile
