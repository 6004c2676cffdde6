// A dialog page with a bar of buttons at its bottom: Cancel and Submit, or the page's own.
//
// Its content has the id "content" (see ui::PhoneDialogLayout).
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/pages/DialogView.h"
#include "ui/controls/views/DialogActionGroup.h"

namespace mobile {

class PhoneActionDialogView : public DialogView {
public:
    PhoneActionDialogView();

protected:
    virtual std::vector<ui::DialogActionGroup::Item> buildActionButtons() const;
    virtual std::string_view submitButtonResourceId() const { return config::ViewResourceId::BtnSubmit; }

    void createChildren() override;

    const std::shared_ptr<ui::DialogActionGroup> actionGroup;
};

}  // namespace mobile
