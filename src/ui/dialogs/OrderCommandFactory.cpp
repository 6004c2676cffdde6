/*
 * Builds one order command from the controls of a dialog and hands it back unsent.
 * `createCommands` first checks that a shown stop or limit is permitted, then calls the virtual
 * `createPrimaryOrder`, where the subclass picks the platform's call for a market or an entry
 * order. Both kinds read the controls at that moment and take their closing terms from `stopTerms`
 * and `limitTerms`. The OCO variant reuses the entry order and adds only the contingency type.
 */
#include "ui/dialogs/OrderCommandFactory.h"

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/ContingencyType.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/rates/IFXRateController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/stops/IStopLimitEditController.h"
#include "ui/fields/stops/ITrailingStopController.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

using model::PegBaseType;

// The environment is held by reference and must outlive the factory. The controls are shared, so
// they live at least as long as it does.
OrderCommandFactory::OrderCommandFactory(const DialogEnvironment& environment, std::string accountId,
                                         std::int32_t lots, OrderFields fields)
    : mEnvironment(environment), mAccountId(std::move(accountId)), mLots(lots), mFields(std::move(fields)) {}

net::ICommandFactory& OrderCommandFactory::commandFactory() const {
    return mEnvironment.platform()->commandFactory();
}

// An order never goes out without the stop or limit that its dialog shows.
bool OrderCommandFactory::createCommands(std::vector<Command>& commands) const {
    // One enabled editor is enough to need the permission; with both off the features are not
    // asked about.
    const bool hasStopLimit = mFields.stop->enabled() || mFields.limit->enabled();
    if (hasStopLimit && !isStopLimitFeatureEnabled()) return false;
    auto command = createPrimaryOrder();
    if (!command) return false;
    commands.push_back(std::move(command));
    return true;
}

// Either feature is enough: with ELS enabled and CreateStopLimit not, a stop or limit still
// passes.
bool OrderCommandFactory::isStopLimitFeatureEnabled() const {
    return isFeatureAvailable(model::Feature::CreateStopLimit) || isFeatureAvailable(model::Feature::ELS);
}

bool OrderCommandFactory::isFeatureAvailable(model::Feature feature) const {
    // Without a selected row the question is put for any offer, so a missing symbol does not fail
    // here by itself. `createCommands` then relies on the null command.
    const auto offer = mFields.symbol->row();
    const model::FeatureContext context(mAccountId,
                                        offer ? offer->getInt("offerId") : model::FeatureContext::anyOffer);
    const auto access = mEnvironment.session()->dataModel().properties().featureAccess();
    return access->check(feature, context) == model::FeatureStatus::Enabled;
}

// Pegged stops count from the rate at which the position would close, pegged limits from that at which it opens.
net::CloseOrderTerms OrderCommandFactory::stopTerms() const {
    const auto& stop = *mFields.stop;
    // An editor that is off gives default terms, whatever rate it still holds.
    if (!stop.enabled()) return {};
    return {stop.serverRate(), stop.isPegged() ? PegBaseType::Close : PegBaseType::Undefined,
            mFields.trailingStop ? mFields.trailingStop->trailingStep() : 0};
}

net::CloseOrderTerms OrderCommandFactory::limitTerms() const {
    const auto& limit = *mFields.limit;
    if (!limit.enabled()) return {};
    // The step is a fixed 0 because only stops trail.
    return {limit.serverRate(), limit.isPegged() ? PegBaseType::Open : PegBaseType::Undefined, 0};
}

OrderCommandFactory::Command MarketOrderCommandFactory::createPrimaryOrder() const {
    const auto symbol = fields().symbol->symbol();
    // `orderType` is read without a check, so a market dialog has to fill it; entry orders don't
    // use it.
    return commandFactory().openTrade({.accountId = accountId(),
                                       .symbol = symbol,
                                       .side = fields().side->marketSide(),
                                       .rate = fields().rate->rate(),
                                       .amount = lots(),
                                       .stop = stopTerms(),
                                       .limit = limitTerms(),
                                       .marketRange = fields().orderType->atMarket(),
                                       .execution = fields().orderType->orderType(),
                                       .timeInForce = fields().timeInForce->timeInForce()});
}

OrderCommandFactory::Command EntryOrderCommandFactory::createPrimaryOrder() const {
    const auto symbol = fields().symbol->symbol();
    // Two steps can go out together: this one trails the entry order itself, the one inside
    // `stopTerms` trails its stop.
    return commandFactory().createEntryOrder(
        {.accountId = accountId(),
         .symbol = symbol,
         .side = fields().side->marketSide(),
         .rate = fields().rate->rate(),
         .amount = lots(),
         .trailingStep = fields().entryTrailing ? fields().entryTrailing->trailingStep() : 0,
         .stop = stopTerms(),
         .limit = limitTerms(),
         .timeInForce = fields().timeInForce->timeInForce(),
         .expiry = fields().timeInForce->expirationDate()});
}

OrderCommandFactory::Command OCOOrderCommandFactory::createPrimaryOrder() const {
    auto command = EntryOrderCommandFactory::createPrimaryOrder();
    // A null command passes through unmarked, so `createCommands` still sees the failure.
    if (command) commandFactory().setContingencyType(command, model::ContingencyType::OCO);
    return command;
}

}  // namespace ui
