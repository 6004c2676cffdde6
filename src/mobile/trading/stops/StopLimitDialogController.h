// Edits either the stop or the limit of one open position or entry order: sets, changes or deletes it.
//
// Its page or popup has the fields of one of the two; the other is not changed.
#pragma once

#include "model/enums/CloseOrderType.h"
#include "ui/dialogs/StopLimitDialogControllerBase.h"

namespace ui {
class IFlagController;
struct StopLimitControls;
}  // namespace ui

namespace mobile {

class StopLimitDialogController : public ui::StopLimitDialogControllerBase {
public:
    using StopLimitDialogControllerBase::StopLimitDialogControllerBase;

protected:
    using Editor = std::shared_ptr<ui::IStopLimitEditController>;

    void initialize() override;
    void finalize() override;
    void onBunchFailed(model::BunchStatusEvent& event) override;
    void createControllers() override;

    virtual Editor createEditor(model::CloseOrderType kind, ui::StopLimitControls controls) = 0;
    model::RowRef selectedRow() const { return selectedRows().empty() ? nullptr : selectedRows().front(); }
    const Editor& editor() const { return isStopChecked() ? mStopRateController : mLimitRateController; }
    const std::shared_ptr<ui::IRowSelectionController>& selector() const { return mTradeSelector; }

private:
    void nameItself();
    void onDelete();

    std::shared_ptr<ui::IFlagController> mFlag;  // whether it is set
    base::Subscription mDelete;
};

}  // namespace mobile
