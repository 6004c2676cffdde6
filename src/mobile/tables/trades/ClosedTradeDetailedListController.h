// The list of closed positions in the columns of a wide screen.
#pragma once

#include "mobile/tables/trades/TradeDetailedListController.h"

namespace mobile {

class ClosedTradeDetailedListController final : public TradeDetailedListController {
public:
    using TradeDetailedListController::TradeDetailedListController;

protected:
    void setupSorting(TableListSortingController& sorting) override;
    std::vector<ui::ListItemDetail> createDetails() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
};

}  // namespace mobile
