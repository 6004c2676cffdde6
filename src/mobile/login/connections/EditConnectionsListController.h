// Lists the stored connections. A tap opens one; ticked ones can be deleted, but those that come with the client
// cannot be ticked.
#pragma once

#include <string>

#include "ui/lists/EditableListController.h"

namespace mobile {

class EditConnectionsListController final : public ui::EditableListController {
public:
    using EditableListController::EditableListController;

    void initialize() override;
    void removeSelected();            // the ticked connections, with their saved passwords
    std::string selectedKey() const;  // empty without a selection

protected:
    void setupListControl() override;
};

}  // namespace mobile
