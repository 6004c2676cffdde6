// Shows what the application is waiting for, with one button to cancel.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "stage/text/Label.h"
#include "ui/controls/views/TradingDialogView.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class LoadingPopup : public ui::TradingDialogView {
public:
    void setNote(std::string note);  // below the message; may be empty

protected:
    struct Texts {
        std::string_view labelResourceId, buttonResourceId, cancelButtonId;
    };
    explicit LoadingPopup(const Texts& texts);
    void commitProperties() override;

private:
    const std::shared_ptr<stage::Label> mNote;
};

class ReconnectingPopup final : public LoadingPopup {
public:
    ReconnectingPopup();
};

class LoadingTraderInfoPopup final : public LoadingPopup {
public:
    LoadingTraderInfoPopup();
};

// Its button logs out. The application closes it when the connection is back. Meanwhile it shows what the server
// says to each attempt.
class ReconnectingPopupController final : public ui::DialogControllerBase, private ApplicationAccess {
protected:
    void initialize() override;
    void finalize() override;
    void onOK() override;

private:
    base::Subscription mFaults;
};

}  // namespace mobile
