// Shows the profit or loss of a position if it were closed at the stop or limit in the dialog.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"

namespace model {
class FXDataModel;
}

namespace ui {

class IFXLabel;
class IRowSelectionController;
class IStopLimitEditController;

class StopLimitProfitLabelController final : public BaseController {
public:
    using Label = std::shared_ptr<IFXLabel>;

    // The label for the rate may be absent.
    StopLimitProfitLabelController(std::shared_ptr<IStopLimitEditController> editor,
                                   std::shared_ptr<IRowSelectionController> positions, Label title, Label profit,
                                   Label rate, const model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

private:
    void update();

    const std::shared_ptr<IStopLimitEditController> mEditor;
    const std::shared_ptr<IRowSelectionController> mPositions;
    const Label mTitle, mProfit, mRate;
    const model::FXDataModel& mModel;
    base::Subscription mChange;
};

}  // namespace ui
