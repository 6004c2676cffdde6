#include "ui/dialogs/CreateOrderDialogControllerBase.h"

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"
#include "ui/fields/stops/IStopLimitEditController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

using model::Feature;
using model::FeatureContext;
using model::FeatureStatus;

CreateOrderDialogControllerBase::CreateOrderDialogControllerBase(bool isMarketOrder, std::string_view okButtonId,
                                                                 std::string_view cancelButtonId)
    : CommandDialogControllerBase(okButtonId, cancelButtonId), mIsMarketOrder(isMarketOrder) {}

CreateOrderDialogControllerBase::~CreateOrderDialogControllerBase() = default;

std::string_view CreateOrderDialogControllerBase::settingsProfileId() const {
    return mIsMarketOrder ? DefaultSettingsProfile::OpenTrade : DefaultSettingsProfile::EntryOrder;
}

DefaultSettingsProfile& CreateOrderDialogControllerBase::profile() const {
    return environment().config().defaults().getProfile(settingsProfileId());
}

std::int32_t CreateOrderDialogControllerBase::selectedOfferId() const {
    const auto offer = mFields.symbol->row();
    return offer ? offer->getInt("offerId") : -1;
}

void CreateOrderDialogControllerBase::tell(std::string_view textId) const {
    environment().alerts().error(base::localizedText(textId));
}

// ---- start

void CreateOrderDialogControllerBase::initialize() {
    mStopLimitFactory =
        std::make_unique<StopLimitEditControllerFactory>(dataModel(), environment().rateFormatter());
    CommandDialogControllerBase::initialize();
    const auto access = dataModel().properties().featureAccess();
    registerController(std::make_shared<SymbolPermissionFilter>(
        mFields.symbol, access, mIsMarketOrder ? Feature::OpenPosition : Feature::CreateEntryOrder));

    Defaults defaults = mDefaults;
    const auto& last = profile();
    if (!defaults.timeInForce) defaults.timeInForce = last.timeInForce;
    if (!defaults.orderType) defaults.orderType = last.orderType;
    if (defaults.atMarket == -1) defaults.atMarket = last.atMarket;
    applyDefaults(defaults);

    if (access->check(Feature::AnyStopLimit, FeatureContext::Global()) == FeatureStatus::Hidden) {
        dialog()->showGroup(ControlGroupId::StopLimit, false);
    }
    onContextChange();
    const auto follow = [this](FXChangeEvent&) { onContextChange(); };
    mAccountChange = mAccountSelector->subscribe(FXChangeEvent::CHANGE, follow);
    mSymbolChange = mFields.symbol->subscribe(FXChangeEvent::CHANGE, follow);
}

// Before the fields start: each of them then begins with its default.
void CreateOrderDialogControllerBase::applyDefaults(const Defaults& defaults) {
    if (!defaults.accountId.empty()) mAccountSelector->setAccountId(defaults.accountId);
    if (!defaults.symbol.empty()) mFields.symbol->setSymbol(defaults.symbol);
    if (defaults.side) mFields.side->setMarketSide(*defaults.side);
    if (defaults.timeInForce) mFields.timeInForce->setTimeInForce(*defaults.timeInForce);
    if (!mIsMarketOrder) return;
    if (defaults.orderType) mFields.orderType->setOrderType(*defaults.orderType);
    if (defaults.atMarket != -1) mFields.orderType->setAtMarket(defaults.atMarket);
}

void CreateOrderDialogControllerBase::onInitializeComplete() {
    if (mDefaults.rate != 0) {  // only now its field has the decimals of the symbol
        mFields.rate->setRate(mDefaults.rate);
        // The market doesn't move it any more.
        if (auto* edit = dynamic_cast<IFXRateEditController*>(mFields.rate.get())) edit->setDirty(true);
    }
    double amount = mDefaults.amount;
    if (amount == 0) {
        amount =
            environment().config().defaults().getDefaultAmount(mAccountSelector->accountId(), selectedOfferId());
    }
    if (amount != 0) mAmountSelector->setAmountK(amount);
}

void CreateOrderDialogControllerBase::finalize() {
    mAccountChange.end();
    mSymbolChange.end();
    CommandDialogControllerBase::finalize();
}

// ---- stop and limit

bool CreateOrderDialogControllerBase::isAccountStopLimitEnabled(const std::string& accountId) const {
    const auto access = dataModel().properties().featureAccess();
    return access->check(Feature::AnyStopLimit, FeatureContext(accountId, selectedOfferId())) ==
           FeatureStatus::Enabled;
}

bool CreateOrderDialogControllerBase::isStopLimitEnabled() const {
    return isAccountStopLimitEnabled(mAccountSelector->accountId());
}

void CreateOrderDialogControllerBase::onContextChange() {
    if (storeStopLimitDistance()) {
        const auto& remembered = environment().config().defaults().distances(mFields.symbol->symbol());
        mFields.stop->setMarketDistance(remembered.stop);
        mFields.limit->setMarketDistance(remembered.limit);
    }
    const bool enabled = isStopLimitEnabled();
    mFields.stop->enableAccess(enabled);
    mFields.limit->enableAccess(enabled);
}

// ---- OK

bool CreateOrderDialogControllerBase::validate() {
    if (const auto offer = mFields.symbol->row()) {
        const bool buys = mFields.side->marketSide() == model::MarketSide::BUY;
        if (!offer->getBoolean(buys ? "buyTradable" : "sellTradable")) {
            tell("MsgNonTradablePrice");
            return false;
        }
    }
    return CommandDialogControllerBase::validate();
}

void CreateOrderDialogControllerBase::onOK() {
    const std::string account = mAccountSelector->accountId();
    if (account.empty()) return tell("MsgOrderWithoutAccount");
    const bool queued = queueOrderCommand(account, mAmountSelector->lots());
    sendQueue();
    if (queued) return;
    // What the trader asked for would not be what is sent.
    const bool closes = mFields.stop->enabled() || mFields.limit->enabled();
    tell(closes && mFields.symbol->row() ? "MsgOrderWithoutStopLimit" : "MsgOrderNotPossible");
}

bool CreateOrderDialogControllerBase::queueOrderCommand(const std::string& accountId, std::int32_t lots) {
    if (mIsMarketOrder)
        return MarketOrderCommandFactory(environment(), accountId, lots, mFields).createCommands(mQueue);
    return EntryOrderCommandFactory(environment(), accountId, lots, mFields).createCommands(mQueue);
}

// The trader's choices are remembered whatever becomes of the order. Its answer may come inside the send, and with
// it the end of the dialog.
void CreateOrderDialogControllerBase::sendQueue() {
    auto refused = environment().config().defaults().rememberOrder(mAccountSelector->accountId(), selectedOfferId(),
                                                                   [this] { saveSettings(); });
    const auto commands = std::exchange(mQueue, {});
    if (commands.empty()) return;
    if (commands.size() == 1) return sendCommand(commands.front(), std::move(refused));
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& command : commands) bunch->addCommand(command);
    sendBunch(std::move(bunch), std::move(refused));
}

// ---- what is remembered

void CreateOrderDialogControllerBase::saveSettings() {
    auto& defaults = environment().config().defaults();
    if (storeStopLimitDistance()) {
        auto& distances = defaults.distances(mFields.symbol->symbol());
        if (mFields.stop->enabled()) distances.stop = mFields.stop->marketDistance();
        if (mFields.limit->enabled()) distances.limit = mFields.limit->marketDistance();
    }
    saveDefaultAmount();
    auto& last = profile();
    if (timeInForceEnabled()) last.timeInForce = mFields.timeInForce->timeInForce();
    if (!mIsMarketOrder) return;
    last.orderType = mFields.orderType->orderType();
    if (last.orderType == model::ExecutionType::MARKETRANGE) last.atMarket = mFields.orderType->atMarket();
}

void CreateOrderDialogControllerBase::saveDefaultAmount() {
    if (mAmountSelector->validate().isError) return;
    environment().config().defaults().setDefaultAmount(mAccountSelector->accountId(), selectedOfferId(),
                                                       mAmountSelector->amountK());
}

}  // namespace ui
