#include "mobile/tables/rows/SummaryDetailsPhoneController.h"

#include <utility>

#include "mobile/tables/ListFormats.h"
#include "mobile/tables/rows/SummaryDetailsItemPhoneLayout.h"
#include "mobile/tables/rows/SummaryDetailsListSettings.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "mobile/tables/summary/SummaryHeaderController.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

SummaryDetailsPhoneController::SummaryDetailsPhoneController(std::shared_ptr<ui::DetailedListHeader> header,
                                                             bool hedging)
    : mHeader(std::move(header)),
      mHedging(hedging),
      mLayout(std::make_shared<SummaryDetailsItemPhoneLayout>(SummaryDetailsListSettings::layoutStyleName(hedging),
                                                              hedging)) {}

std::unique_ptr<ui::IDetailedListSettings> SummaryDetailsPhoneController::createViewSettings(
    stage::Component& view) {
    return std::make_unique<SummaryDetailsListSettings>(view, mHedging, mLayout);
}

void SummaryDetailsPhoneController::initialize() {
    RowDetailsController::initialize();
    const auto amounts = ListFormats::chosen().amounts;
    mHeader->setLabels(SummaryHeaderController::headerLabels(*amounts));
    mHeader->setLayout(mLayout);
    mHeaderController = std::make_shared<SummaryHeaderController>(mHeader, shownColumns(summaryColumns), amounts);
    mHeaderController->setRow(
        {std::shared_ptr<void>(), this});  // not owning: this object owns the header controller
    mHeaderController->initialize();
}

void SummaryDetailsPhoneController::finalize() {
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    RowDetailsController::finalize();
}

}  // namespace mobile
