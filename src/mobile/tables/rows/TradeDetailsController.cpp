#include "mobile/tables/rows/TradeDetailsController.h"

#include "mobile/tables/rows/ClosedTradeDetailsListSettings.h"
#include "mobile/tables/rows/TabletDetailsItemLayouts.h"
#include "mobile/tables/trades/ClosedTradeListLabelFormatter.h"
#include "model/FXDataModel.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

namespace {

std::shared_ptr<ui::IListItemLayout> tabletTradeLayout(bool isOpen) {
    if (isOpen) return std::make_shared<TradeDetailsItemLayout>("tradeLayout");
    return std::make_shared<ClosedTradeDetailsItemLayout>("closedTradeLayout");
}

}  // namespace

TradeDetailsController::TradeDetailsController(bool isOpen, model::FXDataModel& dataModel,
                                               std::shared_ptr<ui::IListItemLayout> layout)
    : mIsOpen(isOpen),
      mDataModel(dataModel),
      mLayout(layout ? std::move(layout) : tabletTradeLayout(isOpen)),
      mFormatter(isOpen ? std::make_shared<TradeListLabelFormatter>()
                        : std::make_shared<ClosedTradeListLabelFormatter>()) {}

TradeDetailsController::~TradeDetailsController() = default;

std::unique_ptr<ui::IDetailedListSettings> TradeDetailsController::createViewSettings(stage::Component& view) {
    if (mIsOpen) return std::make_unique<TradeDetailsListSettings>(view, mLayout, mFormatter);
    return std::make_unique<ClosedTradeDetailsListSettings>(view, mLayout, mFormatter);
}

void TradeDetailsController::initialize() {
    if (mIsOpen && row()) followMoves();
    RowDetailsController::initialize();
}

void TradeDetailsController::followMoves() {
    mPositions = mDataModel.viewManager().getSharedView(row()->table());
    mMoves = std::make_shared<ui::TableUpDownController>(mPositions->rows(), mDataModel.loop(),
                                                         std::chrono::milliseconds(1000));
    mMoves->setFlashStatesEnabled(false);  // a rate looks the same during its flash and after it
    mMoves->initialize();
    if (auto* texts = dynamic_cast<TradeDetailsListSettings*>(settings())) texts->setFlashController(mMoves);
}

void TradeDetailsController::finalize() {
    RowDetailsController::finalize();
    if (const auto moves = std::exchange(mMoves, nullptr)) moves->finalize();
    if (const auto positions = std::exchange(mPositions, nullptr))
        mDataModel.viewManager().releaseSharedView(positions);
}

}  // namespace mobile
