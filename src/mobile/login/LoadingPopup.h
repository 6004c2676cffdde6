// Shows what the application is waiting for, with one button to cancel.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/controls/views/TradingDialogView.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class LoadingPopup : public ui::TradingDialogView {
protected:
    struct Texts {
        std::string_view labelResourceId, buttonResourceId, cancelButtonId;
    };
    explicit LoadingPopup(const Texts& texts);
};

class ReconnectingPopup final : public LoadingPopup {
public:
    ReconnectingPopup();
};

class LoadingTraderInfoPopup final : public LoadingPopup {
public:
    LoadingTraderInfoPopup();
};

// Its button logs out. The application closes it when the connection is back.
class ReconnectingPopupController final : public ui::DialogControllerBase, private ApplicationAccess {
protected:
    void onOK() override;
};

}  // namespace mobile
