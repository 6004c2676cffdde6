// The tables of the main screen on the phone, one class for each tab.
#pragma once

#include "mobile/main/PhoneTradingViewController.h"

namespace mobile {

class SymbolsPhoneViewController final : public PhoneTradingViewController {
public:
    SymbolsPhoneViewController();

    void onInitializeComplete() override;
    void finalize() override;

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createRowViewController() override;
    void viewRow(const model::RowRef& row) override;

private:
    void showLaunchedSymbol();

    base::Subscription mInvoke;
};

class TradesPhoneViewController final : public PhoneTradingViewController {
public:
    TradesPhoneViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createRowViewController() override;
};

class SummaryPhoneViewController final : public PhoneTradingViewController {
public:
    SummaryPhoneViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createRowViewController() override;
};

class ClosedTradesPhoneViewController final : public PhoneTradingViewController {
public:
    ClosedTradesPhoneViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createRowViewController() override;
};

class OrdersPhoneViewController final : public PhoneTradingViewController {
public:
    OrdersPhoneViewController();

protected:
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createRowViewController() override;
};

}  // namespace mobile
