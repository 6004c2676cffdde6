// Edits either the net stop or the net limit of an account in a symbol, on a page or in a popup over the chart.
#pragma once

#include <memory>

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/NetStopLimitDialogControllerBase.h"

namespace ui {
class IFlagController;
}

namespace mobile {

class NetStopLimitDialogController final : public ui::NetStopLimitDialogControllerBase, private ApplicationAccess {
protected:
    void createControllers() override;
    void initialize() override;
    void finalize() override;
    void onBunchFailed(model::BunchStatusEvent& event) override;

private:
    void labelPopup(bool exists);  // whether there is such an order already
    void offerDelete();

    std::shared_ptr<ui::IFlagController> mFlag;  // off means that the order is to be deleted
    base::Subscription mDelete;
};

}  // namespace mobile
