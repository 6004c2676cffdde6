// The fields in which the trader chooses the push notifications of an account.
#pragma once

#include "mobile/pages/FormDialogView.h"
#include "mobile/screens/TabletDialogView.h"

namespace mobile {

class NotificationsForm final : public FormColumn {
public:
    NotificationsForm();
};

namespace phone {
struct NotificationsSettingsView final : FormDialogView {
    NotificationsSettingsView()
        : FormDialogView(stage::make<NotificationsForm>(), config::ViewResourceId::BtnUpdate) {}
};
}  // namespace phone

namespace tablet {
struct NotificationsSettingsView final : TabletDialogView {
    NotificationsSettingsView() {
        setForm(stage::make<NotificationsForm>());
        addCancelAndSubmit(config::ViewResourceId::BtnUpdate);
    }
};
}  // namespace tablet

}  // namespace mobile
