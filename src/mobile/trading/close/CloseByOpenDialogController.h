// The fields of the page that closes positions by an opposite market order.
#pragma once

#include "ui/dialogs/CloseByOpenDialogControllerBase.h"

namespace mobile {

class CloseByOpenDialogController final : public ui::CloseByOpenDialogControllerBase {
public:
    CloseByOpenDialogController() { setCloseWhenFailed(true); }

    // The position from which the dialog was opened; it is shown at the top of the page.
    const model::RowRef& trade() const { return mTrade; }
    void setTrade(model::RowRef position) { mTrade = std::move(position); }

protected:
    void createControllers() override;

private:
    model::RowRef mTrade;
};

}  // namespace mobile
