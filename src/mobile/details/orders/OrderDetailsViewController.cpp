/*
 * Offers the commands for one entry order and starts the dialogs or the removal behind them. One
 * table ties each command to the feature it needs, and a button is enabled only while that feature
 * is and the order is still waiting. The buttons are built once for a row; updateContent then
 * renews their texts and states from the same helpers, so both stay in step. The phone variant
 * reuses the list of buttons, reorders it for its rows, and adds the title and a controller that
 * knows the page's header.
 */
#include "mobile/details/orders/OrderDetailsViewController.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/orders/OrderDetailsController.h"
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"
#include "mobile/trading/entries/RemoveOrderController.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/access/Feature.h"
#include "model/commands/ContingencyType.h"
#include "model/enums/PegBaseType.h"
#include "model/order/OrderStatus.h"
#include "model/tables/Table.h"

namespace mobile {

using config::ViewResourceId;
using model::ContingencyType;

namespace {

constexpr std::string_view changeOrderCommand = "changeCmd", orderStopCommand = "stopCmd",
                           orderLimitCommand = "limitCmd", deleteOrderCommand = "deleteCmd";

// Each command id used by this page needs an entry here: isCommandEnabled looks its feature up,
// and updateContent walks the table to renew the buttons. Stop and limit share one feature.
constexpr std::pair<std::string_view, model::Feature> orderCommands[] = {
    {changeOrderCommand, model::Feature::ChangeEntryOrder},
    {orderStopCommand, model::Feature::AnyStopLimit},
    {orderLimitCommand, model::Feature::AnyStopLimit},
    {deleteOrderCommand, model::Feature::DeleteOrder},
};

}  // namespace

OrderDetailsViewController::OrderDetailsViewController() : RowDetailsViewController(TradingViewId::DetailsOrder) {}

// ---- the buttons

// In some groups the page has no buttons for them.
bool OrderDetailsViewController::canChangeStopLimit(bool isStop) const {
    return isCommandEnabled(isStop ? orderStopCommand : orderLimitCommand);
}

bool OrderDetailsViewController::isCommandEnabled(std::string_view commandId) const {
    // The result of the search is used without a test for the end, so the id must be in the table.
    // A row must be present too. With the status WAITING the feature decides; with another status
    // the command is off, whatever the feature.
    const auto* command = std::ranges::find(orderCommands, commandId, [](auto& each) { return each.first; });
    return row()->getString("status") == model::OrderStatus::WAITING && isFeatureEnabled(command->second);
}

RowDetailsViewController::CommandButtons OrderDetailsViewController::buildControlButtons() {
    CommandButtons buttons;
    // Without a row there is nothing to read the status or rates from, so the page gets no
    // buttons.
    if (!row()) return buttons;
    const auto add = [&](std::string_view id, std::string label) {
        buttons.push_back({std::string(id), isCommandEnabled(id), std::move(label)});
    };
    add(changeOrderCommand, base::localizedText(ViewResourceId::BtnChangeOrder));
    const auto type = row()->getInt("contingencyType");
    // Other contingency types keep just Change and Delete. The list thus has four buttons or two,
    // and the phone's layout counts on an even number.
    if (type == ContingencyType::NoContingency || type == ContingencyType::OCO) {
        add(orderStopCommand, stopLimitText(true));
        add(orderLimitCommand, stopLimitText(false));
    }
    buttons.push_back({std::string(deleteOrderCommand), isCommandEnabled(deleteOrderCommand),
                       base::localizedText(ViewResourceId::BtnDelete)});
    return buttons;
}

// A pegged rate is an offset from the trader's side of the market, in pips.
std::string OrderDetailsViewController::stopLimitText(bool stop) const {
    const double value = row()->getNumber(stop ? "stop" : "limit");
    // Zero stands for no stop or limit, so the button offers a new one and shows no rate.
    if (value == 0)
        return base::localizedText(stop ? ViewResourceId::BtnNewTradeStop : ViewResourceId::BtnNewTradeLimit);
    // The limit is settled first, so it can't get the trailing text. A stop with a
    // stopTrailingMinMove of 10 is labelled as trailing, one with 0 as a plain stop.
    const auto id = !stop                                       ? ViewResourceId::BtnChangeTradeLimit
                    : row()->getInt("stopTrailingMinMove") != 0 ? ViewResourceId::BtnChangeTradeTrailingStop
                                                                : ViewResourceId::BtnChangeTradeStop;
    if (row()->getInt(stop ? "stopPegBaseType" : "limitPegBaseType") == model::PegBaseType::Undefined)
        return base::localizedText(id, {formatRate(value)});
    const auto side = row()->getBoolean("isBuy") ? model::MarketSide::BUY : model::MarketSide::SELL;
    const double offset = model::TradingCalculator::convertPegFromServerToUI(value, side);
    return base::localizedText(id, {base::Convertor::toPriceString(offset, 1)});
}

// The order may have begun to execute, and can't be changed any more.
void OrderDetailsViewController::updateContent() {
    RowDetailsViewController::updateContent();
    if (!row()) return;
    // The two texts are set even for a contingency type that has no such buttons, so
    // setControlButtonText also gets ids for which none was built.
    setControlButtonText(orderStopCommand, stopLimitText(true));
    setControlButtonText(orderLimitCommand, stopLimitText(false));
    for (const auto& [id, feature] : orderCommands) detailsView().enableControlButton(id, isCommandEnabled(id));
}

// ---- what they do

void OrderDetailsViewController::executeCommand(std::string_view commandId) {
    if (commandId == changeOrderCommand) return showChangeOrder();
    if (commandId == orderStopCommand || commandId == orderLimitCommand)
        return showStopLimit(commandId == orderStopCommand);
    // Whatever is not matched above is taken as the deletion, so a new command needs its own test
    // before this line.
    mRemoval = std::make_shared<RemoveOrderController>(environment(), *this);
    // Set before the call: if the answer came during removeOrder, setting it afterwards would
    // leave the flag on for good. The callback ignores its argument, so either answer ends the
    // removal.
    mRemoving = true;
    mRemoval->removeOrder(row(), [this](bool) { mRemoving = false; });
}

void OrderDetailsViewController::showStopLimit(bool stop) {
    const auto dialog = stop ? viewFactory().entryStop() : viewFactory().entryLimit();
    // The dialog gets its order before it is shown.
    dialog->addSelectedRow(row());
    showDialog(dialog);
}

void OrderDetailsViewController::showChangeOrder() {
    const auto dialog = viewFactory().changeEntryOrder();
    dialog->addDefaultOrderRow(row());
    showDialog(dialog);
}

// ---- the phone

std::shared_ptr<RowDetailsController> OrderDetailsPhoneViewController::createController() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(detailsView());
    auto controller = std::make_shared<OrderDetailsController>(page.header);
    controller->setView(page);
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> OrderDetailsPhoneViewController::createLayoutController() {
    return std::make_shared<RowDetailsPhoneLayoutController>(*this, base::localizedText(ViewResourceId::TabOrders),
                                                             describeWithId);
}

void OrderDetailsPhoneViewController::setupRowContent() {
    if (row()) setTitle(base::localizedText(ViewResourceId::TitleOrderDetails, {row()->getString("orderId")}));
}

// The order itself is one row, its stop and limit are the next.
RowDetailsViewController::CommandButtons OrderDetailsPhoneViewController::buildControlButtons() {
    auto buttons = OrderDetailsViewController::buildControlButtons();
    // Change, Stop, Limit, Delete become Change, Delete, Stop, Limit. The partition must be stable
    // to keep Stop before Limit.
    std::ranges::stable_partition(
        buttons, [](auto& each) { return each.id != orderStopCommand && each.id != orderLimitCommand; });
    // Two buttons to a row: four give {2, 2}, two give {2}, and a page without a row gives an
    // empty layout.
    dynamic_cast<PhoneRowDetailsView&>(detailsView())
        .setButtonLayout(std::vector<std::size_t>(buttons.size() / 2, std::size_t(2)));
    return buttons;
}

}  // namespace mobile
