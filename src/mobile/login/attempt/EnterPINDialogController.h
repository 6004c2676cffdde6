// Asks for the PIN of a trading session.
#pragma once

#include <optional>
#include <string>

#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class EnterPINDialogController final : public ui::DialogControllerBase {
public:
    std::optional<std::string> PIN;  // none when the trader cancelled

protected:
    void onInitializeComplete() override;
    void onOK() override;

private:
    base::Subscription mShown;
};

}  // namespace mobile
