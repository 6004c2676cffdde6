// Lets the trader choose one of the trading sessions that the broker offers.
#pragma once

#include <optional>
#include <vector>

#include "net/session/TradingSessionDesc.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class ChooseSessionDialogController final : public ui::DialogControllerBase {
public:
    std::vector<net::TradingSessionDesc> sessions;           // before it is shown
    std::optional<net::TradingSessionDesc> selectedSession;  // none when nothing was chosen

protected:
    void initialize() override;
    void onOK() override;

private:
    base::Subscription mChosen;
};

}  // namespace mobile
