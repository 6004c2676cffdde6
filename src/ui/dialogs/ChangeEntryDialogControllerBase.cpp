/*
 * Builds one change command for each selected order that the input affects and sends them together
 * as one bunch. The selection decides which fields are shown: onOrderSelectionChange() runs once
 * at the start and then at each change. onOK() applies the same two tests, isAmountEditable() and
 * isTrailingEnabled(), so a hidden field does not alter an order. Whether the rate counts as
 * changed depends on its dirty flag, not on a comparison with the orders.
 */
#include "ui/dialogs/ChangeEntryDialogControllerBase.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/ContingencyType.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/enums/PegBaseType.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/fields/stops/ITrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

using model::ContingencyType;

namespace {

bool sameAmountOrders(const std::vector<model::RowRef>& orders) {
    // An empty list gives true, and front() is then not reached.
    return std::ranges::all_of(orders,
                               [&](auto& each) { return each->getInt("lot") == orders.front()->getInt("lot"); });
}

}  // namespace

ChangeEntryDialogControllerBase::~ChangeEntryDialogControllerBase() = default;

void ChangeEntryDialogControllerBase::addDefaultOrder(std::string_view orderId) {
    const auto* orders = dataModel().orders();
    if (auto order = orders ? orders->findRow("orderId", std::string(orderId)) : nullptr)
        addDefaultOrderRow(std::move(order));
}

// ---- from its coming to its going

void ChangeEntryDialogControllerBase::initialize() {
    CommandDialogControllerBase::initialize();
    if (!mDefaultOrders.empty()) mOrderSelector->setRows(mDefaultOrders);
    if (auto filter = createOrderRowsFilter()) registerController(std::move(filter));
    // Subscribed after setRows(), so the first state is not heard as a change; the direct call
    // below shows and hides the groups for it.
    mSelection =
        mOrderSelector->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { onOrderSelectionChange(); });
    onOrderSelectionChange();
}

std::shared_ptr<IFXController> ChangeEntryDialogControllerBase::createOrderRowsFilter() {
    return std::make_shared<ChangeOrderFilter>(mOrderSelector, dataModel().properties().featureAccess());
}

// As if the trader had typed it: the order's own rate doesn't replace it.
void ChangeEntryDialogControllerBase::onInitializeComplete() {
    CommandDialogControllerBase::onInitializeComplete();
    if (mDefaultRate == 0) return;
    mRateController->setRate(mDefaultRate);
    // onOK() takes a dirty rate as changed, so OK sends this rate to all selected orders even if
    // the trader types nothing.
    mRateController->setDirty(true);
}

void ChangeEntryDialogControllerBase::finalize() {
    mSelection.end();
    CommandDialogControllerBase::finalize();
}

std::string ChangeEntryDialogControllerBase::unsentInputText() const {
    return base::localizedText("MsgChangeNotMade");
}

// ---- what can be changed

// An order that is linked with its stop and limit shares its amount with them.
bool ChangeEntryDialogControllerBase::isAmountEditable() const {
    const auto order = mOrderSelector->row();
    return order && order->getInt("contingencyType") != ContingencyType::ELS &&
           sameAmountOrders(mOrderSelector->rows());
}

bool ChangeEntryDialogControllerBase::isTrailingEnabled(const model::Row& order) const {
    // An order that trails already keeps the field even where trailing entries are not enabled;
    // otherwise its step could not be changed here.
    return entryTrailingStopEnabled() || order.getInt("trailingMinMove") != 0 ||
           (order.getInt("contingencyType") == ContingencyType::ELS && order.getBoolean("isStopOrder"));
}

void ChangeEntryDialogControllerBase::onOrderSelectionChange() {
    const auto order = mOrderSelector->row();
    for (const char* group : {"amountGroup", "amountLabel", "amountCombo"})
        dialog()->showGroup(group, isAmountEditable());
    dialog()->showGroup("trailingGroup", order && isTrailingEnabled(*order));
}

// ---- OK

void ChangeEntryDialogControllerBase::onOK() {
    const bool changesRate = mRateController->isDirty();
    const bool changesAmount = isAmountEditable() && mAmountController->isEdited();
    const bool changesTrailing = mTrailingStopController && mTrailingStopController->isChanged();
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& order : mOrderSelector->rows()) {
        const bool trails = changesTrailing && isTrailingEnabled(*order);
        // If only the trailing step was changed and just one of two selected orders may trail,
        // that one gets a command and the other is skipped.
        if (!changesRate && !changesAmount && !trails) continue;
        // An entered rate is absolute, so it ends the peg of a pegged order. If the rate is
        // untouched, the order keeps its peg type, and the rate field of the command carries its
        // peg offset in place of a rate.
        const auto pegType = changesRate ? model::PegBaseType::Undefined : order->getInt("pegBaseType");
        const auto* ownRate = pegType == model::PegBaseType::Undefined ? "rate" : "pegOffset";
        auto command = commandFactory().changeOrderRate(
            {.order = order,
             .rate = changesRate ? mRateController->rate() : order->getNumber(ownRate),
             .pegType = pegType,
             .amount = changesAmount ? mAmountController->lots() : 0,
             .trailingStep = trails ? mTrailingStopController->trailingStep() : order->getInt("trailingMinMove")});
        // The bunch is sent only after the loop, so one order without a command means that none is
        // changed, not just some of them.
        if (!command) {
            const auto text = base::localizedText("MsgCommandNotSent");
            return environment().alerts().error(text);
        }
        bunch->addCommand(std::move(command));
    }
    // Nothing was changed for these orders, so the base class decides what OK means.
    if (bunch->commandCount() == 0) return CommandDialogControllerBase::onOK();
    sendBunch(std::move(bunch));
}

}  // namespace ui
