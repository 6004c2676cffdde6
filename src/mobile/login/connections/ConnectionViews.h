// The two pages of the connection editor.
#pragma once

#include <vector>

#include "mobile/pages/PhoneActionDialogView.h"

namespace mobile {

class EditConnectionsDialogView final : public PhoneActionDialogView {
public:
    EditConnectionsDialogView();

protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override;
};

class ConnectionDialogView final : public PhoneActionDialogView {
public:
    ConnectionDialogView();
};

}  // namespace mobile
