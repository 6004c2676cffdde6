#include "mobile/tables/trades/TradeDetailsController.h"

#include "base/DeviceClass.h"
#include "base/ObservableList.h"
#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/RowDetailsLayout.h"
#include "mobile/tables/trades/ClosedTradeListLabelFormatter.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "mobile/tables/trades/TradeDetailedListController.h"
#include "mobile/tables/trades/TradeListItemLayout.h"
#include "mobile/tables/trades/TradeListItemPhoneLayout.h"
#include "mobile/tables/trades/TradeStyles.h"
#include "mobile/tables/trades/TradesHeaderController.h"
#include "model/FXDataModel.h"
#include "ui/fields/TableUpDownController.h"

namespace mobile {

namespace {

// In the tablet's pane a closed position has its times and rates in a line of details, and its ticket in their
// place.
std::vector<ui::ListItemDetail> textsInRow(bool isOpen) {
    if (isOpen || base::DeviceClass::current().isPhone()) return TradeDetailedListController::listDetails(isOpen);
    return rowTexts(shownColumns(tradeColumns),
                    {{TradeDetails::Side, "isBuy"}, {TradeDetails::Ticket, "tradeId", "FldTicket"}});
}

std::shared_ptr<ui::IListItemLayout> layoutInList(std::string_view style) {
    if (base::DeviceClass::current().isPhone()) return std::make_shared<TradeListItemPhoneLayout>(style);
    return std::make_shared<TradeListItemLayout>(style);
}

}  // namespace

TradeDetailsController::TradeDetailsController(bool isOpen, model::FXDataModel& dataModel,
                                               std::shared_ptr<ui::DetailedListHeader> header)
    : RowDetailsController(std::move(header)),
      mIsOpen(isOpen),
      mDataModel(dataModel),
      mFormatter(isOpen ? std::make_shared<TradeListLabelFormatter>()
                        : std::make_shared<ClosedTradeListLabelFormatter>()) {}

TradeDetailsController::~TradeDetailsController() = default;

std::unique_ptr<DefaultDetailedListSettings> TradeDetailsController::createViewSettings(stage::Component& view) {
    const std::string_view style = mIsOpen ? "tradeLayout" : "closedTradeLayout";
    const auto details = mIsOpen ? std::span<const RowDetail>(TradeDetails::openTable) : TradeDetails::closedTable;
    auto settings = std::make_unique<DefaultDetailedListSettings>(view);
    settings->setTexts(
        textsInRow(mIsOpen),
        [this](auto& position, int fieldId) {
            // The rate is compared with the one drawn before, so that its colour changes together with its text.
            if (mMoves && fieldId == TradeDetails::Close) mDrawn->update({position});
            return TradeStyles::getItemStyle(position, fieldId, mMoves.get());
        },
        details);
    settings->setLabelFormatter(mFormatter);
    settings->setItemLayout(std::make_shared<RowDetailsLayout>(layoutInList(style), LayoutStyle(style), details));
    return settings;
}

std::shared_ptr<RowListHeaderController> TradeDetailsController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<TradesHeaderController>(std::move(header), mFormatter, ListFormats::chosen().amounts);
}

void TradeDetailsController::initialize() {
    if (mIsOpen) followMoves();
    RowDetailsController::initialize();
}

void TradeDetailsController::followMoves() {
    mDrawn = std::make_shared<base::ObservableList>();
    mMoves =
        std::make_shared<ui::TableUpDownController>(mDrawn, mDataModel.loop(), std::chrono::milliseconds(1000));
    mMoves->setFlashStatesEnabled(false);  // a rate looks the same during its flash and after it
    mMoves->initialize();
}

void TradeDetailsController::finalize() {
    RowDetailsController::finalize();
    if (const auto moves = std::exchange(mMoves, nullptr)) moves->finalize();
}

}  // namespace mobile
