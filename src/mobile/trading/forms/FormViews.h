// The views that show a trading form: a page on the phone, a dialog over the application on the tablet.
#pragma once

#include "mobile/screens/TabletDialogView.h"
#include "mobile/trading/forms/FieldRows.h"
#include "mobile/trading/forms/PhoneDialogView.h"

namespace mobile {

namespace phone {
template <class Fields, class Frame = PhoneDialogView>
struct FormPage final : Frame {
    FormPage() { this->setFields(stage::make<Fields>()); }
};
}  // namespace phone

namespace tablet {
template <class Fields>
struct FormDialog final : TabletDialogView {
    FormDialog() {
        setForm(stage::make<Fields>());
        addCancelAndSubmit();
    }
};
}  // namespace tablet

}  // namespace mobile
