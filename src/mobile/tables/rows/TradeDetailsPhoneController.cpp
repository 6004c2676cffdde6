#include "mobile/tables/rows/TradeDetailsPhoneController.h"

#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/rows/TradeDetailsItemPhoneLayout.h"
#include "mobile/tables/rows/TradeDetailsListSettings.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "mobile/tables/trades/TradesHeaderController.h"
#include "model/FXDataModel.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

TradeDetailsPhoneController::TradeDetailsPhoneController(model::FXDataModel& dataModel,
                                                         std::shared_ptr<ui::DetailedListHeader> header)
    : TradeDetailsPhoneController(dataModel, std::move(header),
                                  std::make_shared<TradeDetailsItemPhoneLayout>("tradeLayout"),
                                  std::make_shared<TradeListLabelFormatter>()) {}

TradeDetailsPhoneController::TradeDetailsPhoneController(model::FXDataModel& dataModel,
                                                         std::shared_ptr<ui::DetailedListHeader> header,
                                                         std::shared_ptr<ui::IListItemLayout> layout,
                                                         std::shared_ptr<TradeListLabelFormatter> formatter)
    : mDataModel(dataModel),
      mHeader(std::move(header)),
      mLayout(std::move(layout)),
      mFormatter(std::move(formatter)) {
    mFormatter->setDateConverter(TradingApplication::instance().viewConfig().dateConverter);
}

TradeDetailsPhoneController::~TradeDetailsPhoneController() = default;

std::unique_ptr<ui::IDetailedListSettings> TradeDetailsPhoneController::createViewSettings(stage::Component& view) {
    return std::make_unique<TradeDetailsListSettings>(view, mLayout, mFormatter);
}

void TradeDetailsPhoneController::initialize() {
    if (row()) followMoves();
    RowDetailsController::initialize();
    startHeader();
}

void TradeDetailsPhoneController::followMoves() {
    mPositions = mDataModel.viewManager().getSharedView(row()->table());
    mMoves = std::make_shared<ui::TableUpDownController>(mPositions->rows(), mDataModel.loop(),
                                                         std::chrono::milliseconds(1000));
    mMoves->setFlashStatesEnabled(false);  // a rate looks the same during its flash and after it
    mMoves->initialize();
    if (auto* texts = dynamic_cast<TradeDetailsListSettings*>(settings())) texts->setFlashController(mMoves);
}

void TradeDetailsPhoneController::startHeader() {
    mHeader->setLabels(TradesHeaderController::headerLabels());
    mHeader->setLayout(mLayout);
    mHeaderController = std::make_shared<TradesHeaderController>(
        mHeader, mFormatter, TradingApplication::instance().viewConfig().amountViewFormatter);
    mHeaderController->setRow(
        std::shared_ptr<RowDetailsController>(std::shared_ptr<void>(), this));  // which owns it
    mHeaderController->initialize();
}

void TradeDetailsPhoneController::finalize() {
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    RowDetailsController::finalize();
    if (const auto moves = std::exchange(mMoves, nullptr)) moves->finalize();
    if (const auto positions = std::exchange(mPositions, nullptr))
        mDataModel.viewManager().releaseSharedView(positions);
}

}  // namespace mobile
