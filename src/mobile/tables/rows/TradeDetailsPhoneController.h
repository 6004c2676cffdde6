// Paints one position, an open one on its page or above the dialogs that close it or set its stop and limit:
//
//     auto position = std::make_shared<TradeDetailsPhoneController>(dataModel(), header);
//     position->setRenderer(renderer);
//     position->setRow(row);
//     position->setView(*renderer);
//     registerController(position);
//
// In the column heads above it the trader chooses how amounts and profits are shown, as in the list.
#pragma once

#include "mobile/tables/rows/TradeDetailsController.h"

namespace ui {
class DetailedListHeader;
}  // namespace ui

namespace mobile {

class TradesHeaderController;

class TradeDetailsPhoneController : public TradeDetailsController {
public:
    // The data model must outlive it.
    TradeDetailsPhoneController(model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header);
    ~TradeDetailsPhoneController() override;

    void initialize() override;
    void finalize() override;

protected:
    TradeDetailsPhoneController(bool isOpen, model::FXDataModel& dataModel,
                                std::shared_ptr<ui::DetailedListHeader> header,
                                std::shared_ptr<ui::IListItemLayout> layout);

private:
    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    std::shared_ptr<TradesHeaderController> mHeaderController;
};

}  // namespace mobile
