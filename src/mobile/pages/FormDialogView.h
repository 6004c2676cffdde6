// A dialog page whose content is one scrolling column of fields.
#pragma once

#include "mobile/pages/PhoneActionDialogView.h"
#include "mobile/screens/FormColumn.h"

namespace mobile {

class FormDialogView : public PhoneActionDialogView {
public:
    void setBusy(bool busy) override;  // Cancel stays enabled

protected:
    FormDialogView(const std::shared_ptr<FormColumn>& form, std::string_view submitTextId);

    std::string_view submitButtonResourceId() const override { return mSubmitTextId; }

private:
    const std::string_view mSubmitTextId;
};

}  // namespace mobile
