// The page on which the trader chooses the push notifications of an account.
#pragma once

#include "mobile/screens/FormDialogView.h"

namespace mobile::phone {

class NotificationsSettingsView final : public FormDialogView {
public:
    NotificationsSettingsView();

protected:
    std::string_view submitButtonResourceId() const override;
};

}  // namespace mobile::phone
