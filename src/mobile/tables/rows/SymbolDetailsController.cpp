#include "mobile/tables/rows/SymbolDetailsController.h"

#include "mobile/tables/rates/RatesDetailedListController.h"
#include "mobile/tables/rows/RateDetailsItemLayouts.h"
#include "mobile/tables/rows/RateDetailsItemTabletLayout.h"
#include "mobile/tables/rows/RateDetailsListSettings.h"
#include "model/FXDataModel.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

SymbolDetailsController::SymbolDetailsController(model::FXDataModel& dataModel,
                                                 std::shared_ptr<ui::DetailedListHeader> header,
                                                 const ItemLayoutFactory& layout)
    : mDataModel(dataModel), mHeader(std::move(header)), mLayout(layout.newInstance()) {}

SymbolDetailsController::~SymbolDetailsController() = default;

// The row asks for the moves while it is bound.
void SymbolDetailsController::initialize() {
    if (!mExternalMoves) {
        mOffers = mDataModel.viewManager().createDefaultView(*mDataModel.offers());
        mOffers->setUpdatePeriod(updatePeriod());
        mMoves = std::make_shared<ui::TableUpDownController>(mOffers->rows(), mDataModel.loop(), updatePeriod());
        mMoves->setFlashStatesEnabled(false);  // a price looks the same during its flash and after it
        mMoves->initialize();
    }
    RowDetailsController::initialize();
    if (!mHeader) return;
    mHeader->setLabels(RatesDetailedListController::headerLabels());
    mHeader->setLayout(mLayout);
}

void SymbolDetailsController::finalize() {
    RowDetailsController::finalize();
    if (const auto moves = std::exchange(mMoves, nullptr)) moves->finalize();
    if (const auto offers = std::exchange(mOffers, nullptr)) mDataModel.viewManager().removeView(offers);
    mExternalMoves.reset();
}

void SymbolDetailsController::activate() {
    RowDetailsController::activate();
    if (mOffers) mOffers->resumeUpdates();
}

void SymbolDetailsController::deactivate() {
    RowDetailsController::deactivate();
    if (mOffers) mOffers->suspendUpdates();
}

// ---- its variants

SymbolDetailsPhoneController::SymbolDetailsPhoneController(model::FXDataModel& dataModel,
                                                           std::shared_ptr<ui::DetailedListHeader> header)
    : SymbolDetailsController(dataModel, std::move(header),
                              ItemLayoutFactory::of<RateDetailsItemPhoneLayout>("instrumentLayout")) {}

std::unique_ptr<ui::IDetailedListSettings> SymbolDetailsPhoneController::createViewSettings(
    stage::Component& view) {
    return std::make_unique<RateDetailsListSettings>(view, *this, itemLayout());
}

SymbolDetailsTabletController::SymbolDetailsTabletController(model::FXDataModel& dataModel)
    : SymbolDetailsController(dataModel, nullptr,
                              ItemLayoutFactory::of<RateDetailsItemTabletLayout>("instrumentLayout")) {}

std::unique_ptr<ui::IDetailedListSettings> SymbolDetailsTabletController::createViewSettings(
    stage::Component& view) {
    return std::make_unique<RateDetailsListSettings>(view, *this, itemLayout());
}

SymbolDialogDetailsPhoneController::SymbolDialogDetailsPhoneController(
    model::FXDataModel& dataModel, std::shared_ptr<ui::DetailedListHeader> header)
    : SymbolDetailsController(dataModel, std::move(header),
                              ItemLayoutFactory::of<SymbolDialogRowLayout>("instrumentLayout")) {}

std::unique_ptr<ui::IDetailedListSettings> SymbolDialogDetailsPhoneController::createViewSettings(
    stage::Component& view) {
    return std::make_unique<RateExtendedDetailsSettings>(view, *this, itemLayout());
}

}  // namespace mobile
