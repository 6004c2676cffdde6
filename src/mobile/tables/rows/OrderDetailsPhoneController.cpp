#include "mobile/tables/rows/OrderDetailsPhoneController.h"

#include "mobile/tables/ListFormats.h"
#include "mobile/tables/RowListHeaderController.h"
#include "mobile/tables/orders/OrderColumns.h"
#include "mobile/tables/rows/OrderDetailsItemPhoneLayout.h"
#include "mobile/tables/rows/OrderDetailsListSettings.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

OrderDetailsPhoneController::OrderDetailsPhoneController(std::shared_ptr<ui::DetailedListHeader> header)
    : mHeader(std::move(header)), mLayout(std::make_shared<OrderDetailsItemPhoneLayout>("orderLayout")) {}

OrderDetailsPhoneController::~OrderDetailsPhoneController() = default;

std::unique_ptr<ui::IDetailedListSettings> OrderDetailsPhoneController::createViewSettings(stage::Component& view) {
    return std::make_unique<OrderDetailsListSettings>(view, mLayout);
}

void OrderDetailsPhoneController::initialize() {
    RowDetailsController::initialize();
    const auto columns = shownColumns(orderColumns);
    const auto amounts = ListFormats::chosen().amounts;
    mHeader->setLabels(columnHeads(columns, amounts.get()));
    mHeader->setLayout(mLayout);
    mHeaderController = std::make_shared<RowListHeaderController>(mHeader, columns, amounts);
    // The head belongs to this one.
    mHeaderController->setRow(std::shared_ptr<RowDetailsController>(std::shared_ptr<void>(), this));
    mHeaderController->initialize();
}

void OrderDetailsPhoneController::finalize() {
    if (const auto header = std::exchange(mHeaderController, nullptr)) header->finalize();
    RowDetailsController::finalize();
}

}  // namespace mobile
