// Shown while the dealer holds orders. Its one button withdraws them all; it closes itself when the dealer holds
// none any more.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class WaitDealerAnswerDialogController : public CommandDialogControllerBase {
public:
    explicit WaitDealerAnswerDialogController(std::string_view buttonId = {})
        : CommandDialogControllerBase(buttonId, buttonId) {}

    void addOrderId(std::string id) { mOrders.push_back(std::move(id)); }  // before it is shown
    void cancelWaiting(std::string_view id);                               // the dealer has answered
    bool isTakenBack(std::string_view id) const;                           // by the trader

protected:
    void onOK() override;
    void onCancel() override { onOK(); }
    void onBunchFailed(model::BunchStatusEvent& event) override;

private:
    std::vector<std::string> mOrders, mTakenBack;
};

}  // namespace ui
