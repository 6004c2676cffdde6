// The tabs of the tablet that show a table of the selected account.
#pragma once

#include "mobile/main/split/PortraitViewControllerBase.h"

namespace mobile {

class TradesPortraitViewController final : public PortraitViewControllerBase {
public:
    TradesPortraitViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override;
};

class SummaryPortraitViewController final : public PortraitViewControllerBase {
public:
    SummaryPortraitViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override;
};

class ClosedTradesPortraitViewController final : public PortraitViewControllerBase {
public:
    ClosedTradesPortraitViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override;
};

class OrdersPortraitViewController final : public PortraitViewControllerBase {
public:
    OrdersPortraitViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override;
};

}  // namespace mobile
