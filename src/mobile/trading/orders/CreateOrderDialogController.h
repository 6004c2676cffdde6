// The fields of the pages for new orders. One symbol and one account stand fast; the trader sets all else.
#pragma once

#include "ui/dialogs/CreateOrderDialogControllerBase.h"

namespace ui {
class IFlagController;
struct StopLimitControls;
}  // namespace ui

namespace mobile {

class OrderFieldFactory;

class CreateOrderDialogController : public ui::CreateOrderDialogControllerBase {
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

// A German trader reads beside his market order what it costs.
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
