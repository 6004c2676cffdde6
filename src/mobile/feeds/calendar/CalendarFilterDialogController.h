// Edits the stored calendar filter. There is no cancel: however the page closes, what its rows show is stored.
#pragma once

#include "ui/dialogs/DialogControllerBase.h"
#include "ui/lists/AdvancedListGroup.h"

namespace mobile {

class CalendarFilterDialogController final : public ui::DialogControllerBase {
public:
    void initialize() override;
    void finalize() override;

private:
    std::shared_ptr<ui::AdvancedListGroup> mReminders, mImportances, mSymbols;
};

}  // namespace mobile
