// Paints one entry order, on its page or above the dialogs that change it or set its stop and limit:
//
//     auto order = std::make_shared<OrderDetailsPhoneController>(header);
//     order->setView(*renderer);
//     order->setRenderer(renderer);
//     order->setRow(row);
//     registerController(order);
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace ui {
class DetailedListHeader;
class IListItemLayout;
}  // namespace ui

namespace mobile {

class RowListHeaderController;

class OrderDetailsPhoneController final : public RowDetailsController {
public:
    explicit OrderDetailsPhoneController(std::shared_ptr<ui::DetailedListHeader> header);
    ~OrderDetailsPhoneController() override;

    void initialize() override;
    void finalize() override;

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;

private:
    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    const std::shared_ptr<ui::IListItemLayout> mLayout;
    std::shared_ptr<RowListHeaderController> mHeaderController;
};

}  // namespace mobile
