#include "mobile/tables/rows/TradeDetailsPhoneController.h"

#include "mobile/tables/ListFormats.h"
#include "mobile/tables/rows/TradeDetailsItemPhoneLayout.h"
#include "mobile/tables/trades/TradesHeaderController.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

TradeDetailsPhoneController::TradeDetailsPhoneController(model::FXDataModel& dataModel,
                                                         std::shared_ptr<ui::DetailedListHeader> header)
    : TradeDetailsPhoneController(true, dataModel, std::move(header),
                                  std::make_shared<TradeDetailsItemPhoneLayout>("tradeLayout")) {}

TradeDetailsPhoneController::TradeDetailsPhoneController(bool isOpen, model::FXDataModel& dataModel,
                                                         std::shared_ptr<ui::DetailedListHeader> header,
                                                         std::shared_ptr<ui::IListItemLayout> layout)
    : TradeDetailsController(isOpen, dataModel, std::move(layout)), mHeader(std::move(header)) {}

TradeDetailsPhoneController::~TradeDetailsPhoneController() = default;

void TradeDetailsPhoneController::initialize() {
    TradeDetailsController::initialize();
    const auto amounts = ListFormats::chosen().amounts;
    mHeader->setLabels(TradesHeaderController::headerLabels(*amounts));
    mHeader->setLayout(layout());
    mHeaderController = std::make_shared<TradesHeaderController>(mHeader, formatter(), amounts);
    mHeaderController->setRow(
        {std::shared_ptr<void>(), this});  // not owning: this object owns the header controller
    mHeaderController->initialize();
}

void TradeDetailsPhoneController::finalize() {
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    TradeDetailsController::finalize();
}

}  // namespace mobile
