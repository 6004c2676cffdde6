/*
 * Lets the trader tick symbols and sends the differences from the server as one bunch. Each named
 * offer becomes a record in `mItems` with a tick, the offer's row and a changed mark; the grid
 * shows them through `mDataProvider` and its filter. Taps pass a refusal check before they change
 * a tick. OK and Apply share `sendSubscription` and differ in `mStayOpen`, which decides after the
 * answer whether the dialog closes.
 */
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
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/dialogs/subscriptions/IGridController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {
namespace {

bool isSymbolTicked(const base::ItemRef& item) { return item->get("subscribed").toBoolean(); }

bool isMarkedChanged(const base::ItemRef& item) { return item->get("changed").toBoolean(); }

// The row is read anew at each call, while the "changed" mark is a stored result that stays until
// `setItemStatus` or `resetChanged` updates it.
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
        // "subscribed" starts as a copy of the offer's value and holds the trader's tick from then
        // on; the row keeps the server's side for comparison.
        mItems.push_back(std::make_shared<base::Record>(base::Record{{"name", offer->get("currency")},
                                                                     {"row", offer},
                                                                     {"offerId", offer->get("offerId")},
                                                                     {"subscribed", offer->get("subscribed")},
                                                                     {"changed", false}}));
    }
    mDataProvider = std::make_shared<base::ObservableList>(mItems);
    mGridController->setDataProvider(mDataProvider);
    // The filter reads members that the list does not watch, so each change of them needs a
    // `refresh`.
    mDataProvider->setFilter([this](const base::ItemRef& item) { return isInstrumentVisible(item); });
    mDataProvider->refresh();
    mListeners +=
        mGridController->subscribe(FXGridEvent::CLICK, [this](FXGridEvent& tap) { onGridItemClick(tap.item); });
    initializeControls();
}

void SubscriptionListDialogControllerBase::initializeControls() {
    // Label, edit box and button are optional. A limit of 0 or less means that there is none, and
    // the label is hidden.
    if (limitLabel) {
        const auto limit = dataModel().properties().subscriptionLimit();
        if (limit > 0) limitLabel->setText(base::localizedText("MsgMaxCurrencies", {std::to_string(limit)}));
        limitLabel->setVisible(limit > 0);
    }
    if (filterEdit) {
        mListeners += filterEdit->events().subscribe(stage::change,
                                                     [this](base::Event&) { setSearchText(filterEdit->text()); });
        setupFocus();
    }
    if (applyButton)
        mListeners += applyButton->events().subscribe(stage::click, [this](base::Event&) { onApplyButton(); });
    updateApplyEnabled();
}

void SubscriptionListDialogControllerBase::setupFocus() { filterEdit->setFocus(); }

void SubscriptionListDialogControllerBase::finalize() {
    mListeners.clear();
    mGridController->setDataProvider(nullptr);
    // The filter holds `this`, so it is removed in case the list outlives the controller.
    mDataProvider->setFilter({});
    CommandDialogControllerBase::finalize();
}

// ---- filters

void SubscriptionListDialogControllerBase::setShowUnsubscribed(bool show) {
    mShowUnsubscribed = show;
    // There is no list before `initialize`; the setting is then just stored for the first refresh.
    if (mDataProvider) mDataProvider->refresh();
}

void SubscriptionListDialogControllerBase::setSearchText(std::string_view text) {
    mFilter = base::toUpper(text);
    if (const auto backslash = mFilter.find('\\'); backslash != mFilter.npos) mFilter[backslash] = '/';
    if (mDataProvider) mDataProvider->refresh();
}

bool SubscriptionListDialogControllerBase::isInstrumentVisible(const base::ItemRef& item) const {
    // A symbol that was unticked but not yet sent stays visible, so the trader can still see and
    // undo the change.
    if (!mShowUnsubscribed && !isSymbolTicked(item) && !differsFromServer(item)) return false;
    auto name = base::toUpper(item->get("name").toText());
    // An empty search text is found at position 0 and so matches every name.
    if (name.find(mFilter) != name.npos) return true;
    // The second try drops the name's first slash, so that "EURUSD" finds "EUR/USD".
    if (const auto slash = name.find('/'); slash != name.npos) name.erase(slash, 1);
    return name.find(mFilter) != name.npos;
}

// ---- ticks

void SubscriptionListDialogControllerBase::onGridItemClick(const base::ItemRef& item) {
    if (!item) return;
    const bool wanted = !isSymbolTicked(item);
    if (const auto refusal = wanted ? subscribeRefusal() : unsubscribeRefusal(item); !refusal.empty())
        return environment().alerts().error(refusal);
    setItemStatus(item, wanted);
    updateApplyEnabled();
}

void SubscriptionListDialogControllerBase::selectAll(bool subscribe) {
    // The loop runs over a copy because `setItemStatus` updates the list, which could change it in
    // mid-loop.
    for (const auto& item : std::vector(mDataProvider->items())) {
        if (isSymbolTicked(item) == subscribe) continue;
        // A refused item is skipped without an alert. The limit is counted anew each time: with a
        // limit of 20 and 18 ticks, two more are set and the rest stay unticked.
        if ((subscribe ? subscribeRefusal() : unsubscribeRefusal(item)).empty()) setItemStatus(item, subscribe);
    }
    updateApplyEnabled();
}

// Single ticks are not flipped. If some ticked item can be unticked, all that can are; otherwise
// all are ticked. Ticks held by orders or positions don't count, or the call would do nothing when
// only those are left.
void SubscriptionListDialogControllerBase::invertSelection() {
    selectAll(std::ranges::none_of(mDataProvider->items(), [this](const base::ItemRef& item) {
        return isSymbolTicked(item) && unsubscribeRefusal(item).empty();
    }));
}

std::string SubscriptionListDialogControllerBase::unsubscribeRefusal(const base::ItemRef& item) const {
    const auto offerId = item->get("offerId");
    // Orders are looked up first, so a symbol with both orders and positions gives the message
    // about orders.
    if (dataModel().orders()->findRow("offerId", offerId)) return base::localizedText("MsgCurrencyHasOrders");
    if (dataModel().openPositions()->findRow("offerId", offerId))
        return base::localizedText("MsgCurrencyHasTrades");
    return {};
}

std::string SubscriptionListDialogControllerBase::subscribeRefusal() const {
    const auto limit = dataModel().properties().subscriptionLimit();
    // Counts hidden items as well. With a limit of 20 the twentieth tick passes, since 19 are set,
    // and the next one is refused.
    if (limit <= 0 || std::ranges::count_if(mItems, isSymbolTicked) < limit) return {};
    return base::localizedText("MsgSubscriptionLimitViolation", {std::to_string(limit)});
}

void SubscriptionListDialogControllerBase::setItemStatus(const base::ItemRef& item, bool subscribed) {
    item->set("subscribed", subscribed);
    // Going back to the server's state clears the mark, so two taps on one item leave nothing to
    // apply.
    item->set("changed", differsFromServer(item));
    mDataProvider->update({item});
}

// Clears marks but leaves the ticks alone. Without a predicate it takes all marked items.
void SubscriptionListDialogControllerBase::resetChanged(
    const std::function<bool(const base::ItemRef&)>& isApplied) {
    std::vector<base::ItemRef> reset;
    for (const auto& item : mItems) {
        if (!isMarkedChanged(item) || (isApplied && !isApplied(item))) continue;
        item->set("changed", false);
        reset.push_back(item);
    }
    mDataProvider->update(std::move(reset));
    updateApplyEnabled();
}

void SubscriptionListDialogControllerBase::updateApplyEnabled() {
    if (applyButton) applyButton->setEnabled(std::ranges::any_of(mItems, isMarkedChanged));
}

// ---- sending

void SubscriptionListDialogControllerBase::onOK() {
    // Set before the check, so OK pressed while an Apply is under way sends nothing new but makes
    // the dialog close after that answer.
    mStayOpen = false;
    if (!isCommandProcessing() && !sendSubscription()) CommandDialogControllerBase::onOK();
}

void SubscriptionListDialogControllerBase::onApplyButton() {
    mStayOpen = true;
    // With nothing to send, marks left from an earlier state are cleared, which disables the
    // button.
    if (!isCommandProcessing() && !sendSubscription()) resetChanged();
}

bool SubscriptionListDialogControllerBase::sendSubscription() {
    if (std::ranges::none_of(mItems, differsFromServer)) return false;
    using Type = model::SymbolSubscriptionType;
    SymbolSubscriptionController changes(dataModel());
    for (const auto& item : mItems) {
        if (differsFromServer(item))
            changes.setStatus(item->get("name").toText(),
                              isSymbolTicked(item) ? Type::Subscribed : Type::Unsubscribed);
    }
    // Emptied for each bunch, because `onBunchFailed` must find only the requests of the one that
    // failed.
    mRequests.clear();
    auto bunch = changes.apply(commandFactory(), mRequests);
    // If the differences yield no command, the callers treat this like no change.
    if (bunch->commandCount() == 0) return false;
    sendBunch(std::move(bunch));
    return true;
}

void SubscriptionListDialogControllerBase::onCommandCompleted(base::Event& event) {
    // The profiles are replaced when the answer arrives. Emptying the table now would leave margins wrong if the
    // request failed.
    const bool subscriptionsChanged = !currentCommand();
    // Runs twice after a success. The bunch leaves no current command, so the profiles are
    // requested; when that request completes it is the current command, which keeps it from being
    // sent again.
    const auto reload = subscriptionsChanged ? commandFactory().getLeverageProfiles() : nullptr;
    if (reload) return sendCommand(reload);
    // The base class may close the dialog and drop the last outside reference, but members are
    // still used after its call.
    const auto keepAlive = shared_from_this();
    setCloseRequested(!mStayOpen);
    CommandDialogControllerBase::onCommandCompleted(event);
    if (mStayOpen) resetChanged();
}

void SubscriptionListDialogControllerBase::onBunchFailed(model::BunchStatusEvent& event) {
    const auto keepAlive = shared_from_this();
    CommandDialogControllerBase::onBunchFailed(event);
    // A bunch can fail in part. Symbols whose request completed lose their mark; the others, and
    // those without a request, keep it, so Apply stays enabled for another try.
    resetChanged([this](const base::ItemRef& item) {
        const auto request = mRequests.find(item->get("name").toText());
        return request != mRequests.end() && request->second->status() == model::CommandStatus::COMPLETED;
    });
}

}  // namespace ui
