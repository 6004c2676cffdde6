// A dialog page whose content is one scrolling column of fields.
#pragma once

#include "mobile/screens/FormColumn.h"
#include "mobile/screens/PhoneActionDialogView.h"

namespace mobile {

class FormDialogView : public PhoneActionDialogView {
public:
    void setBusy(bool busy) override;  // Cancel stays enabled

protected:
    FormDialogView();

    std::shared_ptr<Component> checkBox(std::string_view id, std::string_view labelId);

    const std::shared_ptr<FormColumn> form = stage::make<FormColumn>();
};

}  // namespace mobile
