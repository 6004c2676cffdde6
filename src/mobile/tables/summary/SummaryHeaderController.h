// The heads of the summary's columns: the trader chooses between net and gross profit and loss.
#pragma once

#include "mobile/tables/RowListHeaderController.h"

namespace mobile {

class SummaryHeaderController final : public RowListHeaderController {
public:
    using RowListHeaderController::RowListHeaderController;

    static std::vector<std::string> headerLabels(const ui::SymbolAmountFormatter& amounts);

    void initialize() override;

protected:
    void onListColumnClick(ui::DetailedListColumnEvent& tap) override;
    void updateHeader() override;
};

}  // namespace mobile
