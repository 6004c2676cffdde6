// The fields of the page that closes positions by an opposite market order.
#pragma once

#include "ui/dialogs/CloseByOpenDialogControllerBase.h"

namespace mobile {

class CloseByOpenDialogController final : public ui::CloseByOpenDialogControllerBase {
public:
    CloseByOpenDialogController() { setCloseWhenFailed(true); }

protected:
    void createControllers() override;
    void onSending(const Command& order) override;
};

}  // namespace mobile
