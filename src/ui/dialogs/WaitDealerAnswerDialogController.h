// Shown while the dealer holds orders. Its one button withdraws them all; it closes itself when the dealer holds
// none any more.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/dialogs/DealerDialogControllerBase.h"

namespace ui {

class WaitDealerAnswerDialogController : public DealerDialogControllerBase {
public:
    explicit WaitDealerAnswerDialogController(std::string_view buttonId = {})
        : DealerDialogControllerBase(buttonId, buttonId) {}

    void addOrderId(std::string id) { mOrders.push_back(std::move(id)); }
    bool isWaitingFor(std::string_view id) const;
    void cancelWaiting(std::string_view id);      // the dealer has answered
    bool isTakenBack(std::string_view id) const;  // by the trader

protected:
    void onOK() override;
    void onCancel() override { onOK(); }
    void onAnswerFailed() override { mTakenBack.clear(); }

private:
    std::vector<std::string> mOrders, mTakenBack;
};

}  // namespace ui
