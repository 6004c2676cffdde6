// The heads of the summary's columns: the trader chooses between net and gross profit and loss.
#pragma once

#include "mobile/tables/RowListHeaderController.h"

namespace mobile {

class SummaryHeaderController final : public RowListHeaderController {
public:
    using RowListHeaderController::RowListHeaderController;

    void initialize() override;

protected:
    void onListColumnClick(ui::DetailedListColumnEvent& tap) override;
    std::vector<std::string> heads() const override;
};

}  // namespace mobile
