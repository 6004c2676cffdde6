// Lets the trader enter stop and limit in pips while at least one of them is set.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"

namespace model {
class FXDataModel;
}

namespace ui {

class IFXCheckBox;

class NewOrderPipsCheckController final : public BaseController {
public:
    using Check = std::shared_ptr<IFXCheckBox>;

    NewOrderPipsCheckController(Check stop, Check limit, Check inPips, const model::FXDataModel& model)
        : mStop(std::move(stop)), mLimit(std::move(limit)), mInPips(std::move(inPips)), mModel(model) {}
    void initialize() override;
    void finalize() override;

private:
    void update();

    const Check mStop, mLimit, mInPips;
    const model::FXDataModel& mModel;
    base::Subscription mStopCommit, mLimitCommit;
};

}  // namespace ui
