#include "ui/dialogs/subscriptions/SubscriptionListDialogControllerBase.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "base/LocalizedText.h"
#include "base/Record.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/rows/Row.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/dialogs/subscriptions/IGridController.h"
#include "ui/dialogs/subscriptions/SymbolSubscriptionController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {
namespace {

bool isSymbolTicked(const base::ItemRef& item) { return item->get("subscribed").toBoolean(); }

bool differsFromServer(const base::ItemRef& item) {
    return isSymbolTicked(item) != item->get("row").object<base::Item>()->get("subscribed").toBoolean();
}

}  // namespace

SubscriptionListDialogControllerBase::SubscriptionListDialogControllerBase(std::shared_ptr<IGridController> grid)
    : mGridController(std::move(grid)) {}

void SubscriptionListDialogControllerBase::createControllers() { registerController(mGridController); }

void SubscriptionListDialogControllerBase::initialize() {
    CommandDialogControllerBase::initialize();
    mItems.clear();
    const auto& offers = *dataModel().offers();
    for (std::size_t i = 0; i < offers.rowCount(); ++i) {
        const auto offer = offers.getRow(static_cast<std::ptrdiff_t>(i));
        if (offer->getString("currency").empty()) continue;
        mItems.push_back(std::make_shared<base::Record>(base::Record{{"name", offer->get("currency")},
                                                                     {"row", offer},
                                                                     {"offerId", offer->get("offerId")},
                                                                     {"subscribed", offer->get("subscribed")}}));
    }
    mDataProvider = std::make_shared<base::ObservableList>(mItems);
    mGridController->setDataProvider(mDataProvider);
    mDataProvider->setFilter([this](const base::ItemRef& item) { return isInstrumentVisible(item); });
    mDataProvider->refresh();
    mGridClick =
        mGridController->subscribe(FXGridEvent::CLICK, [this](FXGridEvent& tap) { onGridItemClick(tap.item); });
}

void SubscriptionListDialogControllerBase::finalize() {
    mGridClick.end();
    mGridController->setDataProvider(nullptr);
    mDataProvider->setFilter({});
    CommandDialogControllerBase::finalize();
}

// ---- filters

void SubscriptionListDialogControllerBase::setShowUnsubscribed(bool show) {
    mShowUnsubscribed = show;
    if (mDataProvider) mDataProvider->refresh();
}

void SubscriptionListDialogControllerBase::setSearchText(std::string_view text) {
    mFilter = base::toUpper(text);
    if (const auto backslash = mFilter.find('\\'); backslash != mFilter.npos) mFilter[backslash] = '/';
    if (mDataProvider) mDataProvider->refresh();
}

bool SubscriptionListDialogControllerBase::isInstrumentVisible(const base::ItemRef& item) const {
    if (!mShowUnsubscribed && !isSymbolTicked(item) && !differsFromServer(item)) return false;
    auto name = base::toUpper(item->get("name").toText());
    if (name.find(mFilter) != name.npos) return true;
    if (const auto slash = name.find('/'); slash != name.npos) name.erase(slash, 1);
    return name.find(mFilter) != name.npos;
}

// ---- ticks

void SubscriptionListDialogControllerBase::onGridItemClick(const base::ItemRef& item) {
    const bool wanted = !isSymbolTicked(item);
    if (const auto refusal = wanted ? subscribeRefusal() : unsubscribeRefusal(item); !refusal.empty())
        return environment().alerts().error(refusal);
    setItemStatus(item, wanted);
}

std::string SubscriptionListDialogControllerBase::unsubscribeRefusal(const base::ItemRef& item) const {
    const auto offerId = item->get("offerId");
    if (dataModel().orders()->findRow("offerId", offerId)) return base::localizedText("MsgCurrencyHasOrders");
    if (dataModel().openPositions()->findRow("offerId", offerId))
        return base::localizedText("MsgCurrencyHasTrades");
    return {};
}

std::string SubscriptionListDialogControllerBase::subscribeRefusal() const {
    const auto limit = dataModel().properties().subscriptionLimit();
    if (limit <= 0 || std::ranges::count_if(mItems, isSymbolTicked) < limit) return {};
    return base::localizedText("MsgSubscriptionLimitViolation", {std::to_string(limit)});
}

void SubscriptionListDialogControllerBase::setItemStatus(const base::ItemRef& item, bool subscribed) {
    item->set("subscribed", subscribed);
    mDataProvider->update({item});
}

// ---- sending

void SubscriptionListDialogControllerBase::onOK() {
    if (isCommandProcessing()) return;
    if (std::ranges::none_of(mItems, differsFromServer)) return CommandDialogControllerBase::onOK();
    using Type = model::SymbolSubscriptionType;
    SymbolSubscriptionController changes(dataModel());
    for (const auto& item : mItems) {
        if (differsFromServer(item))
            changes.setStatus(item->get("name").toText(),
                              isSymbolTicked(item) ? Type::Subscribed : Type::Unsubscribed);
    }
    auto bunch = changes.apply(commandFactory());
    if (bunch->commandCount() == 0) return CommandDialogControllerBase::onOK();
    sendBunch(std::move(bunch));
}

void SubscriptionListDialogControllerBase::onCommandCompleted(base::Event& event) {
    // The profiles are replaced when the answer arrives. Emptying the table now would leave margins wrong if the
    // request failed.
    const bool subscriptionsChanged = !currentCommand();
    const auto reload = subscriptionsChanged ? commandFactory().getLeverageProfiles() : nullptr;
    if (!reload) return CommandDialogControllerBase::onCommandCompleted(event);
    sendCommand(reload);
}

}  // namespace ui
