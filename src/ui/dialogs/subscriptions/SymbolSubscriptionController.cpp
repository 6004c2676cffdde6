/*
 * Turns the chosen subscription types into a bunch of commands. `setStatus` fills mWanted first;
 * `apply` then lets three steps correct this map in turn, and writes commands for what is left in
 * it. A symbol without an entry keeps its type, so a step cancels a change by erasing the entry.
 */
#include "ui/dialogs/subscriptions/SymbolSubscriptionController.h"

#include <algorithm>
#include <iterator>

#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"

namespace ui {
namespace {

using Subscribing = model::SymbolSubscriptionType;

std::string symbolOfOffer(const model::Offer& offer) { return offer.getString("currency"); }

}  // namespace

SymbolSubscriptionController::SymbolSubscriptionController(model::FXDataModel& model) : mModel(model) {
    const auto& offers = *model.offers();
    for (std::size_t i = 0; i < offers.rowCount(); ++i) {
        auto offer = std::static_pointer_cast<model::Offer>(offers.getRow(static_cast<std::ptrdiff_t>(i)));
        // The symbol is the key of mWanted and of the requests, so offers without one could not be
        // told apart.
        if (!symbolOfOffer(*offer).empty()) mOffers.push_back(std::move(offer));
    }
}

// The order matters: `subscribeMandatory` needs the used symbols, `unsubscribeUnused` takes a
// missing entry to mean that nothing requires the symbol, and `subscribeUsed` comes last to
// overrule the others and the trader.
std::shared_ptr<model::TradingCommandBunch> SymbolSubscriptionController::apply(net::ICommandFactory& commands,
                                                                                Requests& requests) {
    findUsedSymbols();
    subscribeMandatory();
    unsubscribeUnused();
    subscribeUsed();

    std::ranges::sort(mOffers, std::greater(), [](const auto& offer) { return offer->offerId(); });
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& offer : mOffers) {
        const auto type = wantedType(*offer);
        const auto command = type ? commands.changeSubscription(symbolOfOffer(*offer), *type) : nullptr;
        if (!command) continue;
        requests[symbolOfOffer(*offer)] = command;
        bunch->addCommand(command);
    }
    return bunch;
}

bool SymbolSubscriptionController::getSubscriptionStatus(const model::Offer& offer) const {
    return wantedType(offer).value_or(offer.subscriptionType()) != Subscribing::Unsubscribed;
}

std::optional<std::int32_t> SymbolSubscriptionController::wantedType(const model::Offer& offer) const {
    const auto found = mWanted.find(symbolOfOffer(offer));
    return found == mWanted.end() ? std::nullopt : std::optional(found->second);
}

void SymbolSubscriptionController::findUsedSymbols() {
    for (const auto* table : {mModel.openPositions(), mModel.orders()})
        for (const auto& row : table->rows().all()) mUsedSymbols.insert(row->getString("currency"));
}

bool SymbolSubscriptionController::isUsed(const model::Offer& offer) const {
    return mUsedSymbols.contains(symbolOfOffer(offer));
}

bool SymbolSubscriptionController::endsSubscribed(const model::Offer& offer) const {
    return wantedType(offer).value_or(offer.subscriptionType()) == Subscribing::Subscribed || isUsed(offer);
}

void SymbolSubscriptionController::subscribeMandatory() {
    std::vector<model::OfferRef> subscribed;
    std::ranges::copy_if(mOffers, std::back_inserter(subscribed),
                         [this](const auto& offer) { return endsSubscribed(*offer); });
    std::vector<model::RowRef> required;
    // Passes itself as the status provider, so that the calculator sees the wanted types before
    // the present ones.
    model::TradingCalculator::getRequiredSymbols(subscribed, required, *this);
    for (const auto& row : required) {
        const auto& needed = static_cast<const model::Offer&>(*row);
        // This overwrites an unsubscription too: a required symbol that the trader has unticked
        // falls back to OnlyOffers.
        if (wantedType(needed).value_or(needed.subscriptionType()) != Subscribing::Subscribed)
            mWanted[symbolOfOffer(needed)] = Subscribing::OnlyOffers;
    }
}

// For an offer that is OnlyOffers now, a missing entry becomes Unsubscribed, an entry of
// OnlyOffers is erased because nothing changes, and an entry of Subscribed stays and is sent.
void SymbolSubscriptionController::unsubscribeUnused() {
    for (const auto& offer : mOffers) {
        if (offer->subscriptionType() != Subscribing::OnlyOffers) continue;
        const auto wanted = wantedType(*offer);
        if (!wanted)
            mWanted[symbolOfOffer(*offer)] = Subscribing::Unsubscribed;
        else if (wanted == Subscribing::OnlyOffers)
            mWanted.erase(symbolOfOffer(*offer));
    }
}

void SymbolSubscriptionController::subscribeUsed() {
    for (const auto& offer : mOffers) {
        if (!isUsed(*offer)) continue;
        // If the trader unticks a used symbol that is Subscribed now, its entry is erased and no
        // command goes out.
        if (offer->subscriptionType() != Subscribing::Subscribed)
            mWanted[symbolOfOffer(*offer)] = Subscribing::Subscribed;
        else
            mWanted.erase(symbolOfOffer(*offer));
    }
}

}  // namespace ui
