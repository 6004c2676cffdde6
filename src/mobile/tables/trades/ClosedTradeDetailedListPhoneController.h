// The list of closed positions on the phone.
#pragma once

#include "mobile/tables/trades/TradeDetailedListPhoneController.h"

namespace mobile {

// Differs from its base in the option that keeps the order, the texts of a row and their
// formatter; layout, styles and head stay those of the phone's list.
class ClosedTradeDetailedListPhoneController final : public TradeDetailedListPhoneController {
public:
    using TradeDetailedListPhoneController::TradeDetailedListPhoneController;

protected:
    void setupSorting(TableListSortingController& sorting) override;
    std::vector<ui::ListItemDetail> createDetails() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
};

}  // namespace mobile
