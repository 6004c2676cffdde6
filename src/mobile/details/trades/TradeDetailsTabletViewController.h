// The controllers of the tablet's panes of an open and of a closed position.
#pragma once

#include "mobile/details/trades/ClosedTradeDetailsViewController.h"
#include "mobile/details/trades/TradeDetailsViewController.h"

namespace mobile {

class TradeDetailsTabletViewController final : public TradeDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
};

class ClosedTradeDetailsTabletViewController final : public ClosedTradeDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
};

}  // namespace mobile
