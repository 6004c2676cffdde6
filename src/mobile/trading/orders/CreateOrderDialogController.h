// The controllers of the pages for new orders. Symbol and account are fixed; the trader sets everything else.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/CreateOrderDialogControllerBase.h"

namespace ui {
class IFlagController;
struct StopLimitControls;
}  // namespace ui

namespace mobile {

class OrderFieldFactory;

class CreateOrderDialogController : public ui::CreateOrderDialogControllerBase, protected ApplicationAccess {
public:
    using CreateOrderDialogControllerBase::CreateOrderDialogControllerBase;

protected:
    void createControllers() override;
    void onOK() override;
    void onRowSelectorEvent(ui::RowSelectorEvent& event) override;

private:
    void addWhatIsTraded(const OrderFieldFactory& fields);
    void addStopAndLimit(const OrderFieldFactory& fields);
    std::shared_ptr<ui::IStopLimitEditController> addEditor(ui::StopLimitControls controls, bool isStop);
};

// In German the market order page also shows the cost disclosure.
class CreateMarketOrderDialogController final : public CreateOrderDialogController {
public:
    CreateMarketOrderDialogController() : CreateOrderDialogController(true) {}

protected:
    void initialize() override;
};

class CreateEntryOrderDialogController final : public CreateOrderDialogController {
public:
    CreateEntryOrderDialogController() : CreateOrderDialogController(false) {}
};

}  // namespace mobile
