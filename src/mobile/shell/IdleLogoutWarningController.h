// Tells the trader that the session was logged out because the application stayed in the background.
#pragma once

#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class IdleLogoutWarningController final : public ui::DialogControllerBase {
public:
    static bool isRequired();  // the trader hasn't switched it off

protected:
    void finalize() override;
};

}  // namespace mobile
