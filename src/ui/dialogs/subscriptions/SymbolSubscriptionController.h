// Completes the trader's subscription changes with what the system needs, and writes them as commands.
//
// Symbols through which a subscribed symbol's profit is converted keep their prices (`OnlyOffers`), such symbols
// that nothing needs any more are unsubscribed, and symbols with positions or orders stay subscribed.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <unordered_set>
#include <vector>

#include "model/offer/ISubscriptionStatusProvider.h"

namespace model {
class FXDataModel;
class ITradingCommand;
class TradingCommandBunch;
}  // namespace model
namespace net {
class ICommandFactory;
}

namespace ui {

class SymbolSubscriptionController final : public model::ISubscriptionStatusProvider {
public:
    using Requests = std::map<std::string, std::shared_ptr<model::ITradingCommand>>;  // by symbol

    explicit SymbolSubscriptionController(model::FXDataModel& model);

    void setStatus(const std::string& symbol, std::int32_t type) { mWanted[symbol] = type; }
    // Once, after all `setStatus`. The highest offer id comes first; the bunch may be empty.
    std::shared_ptr<model::TradingCommandBunch> apply(net::ICommandFactory& commands, Requests& requests);

    bool getSubscriptionStatus(const model::Offer& offer) const override;

private:
    std::optional<std::int32_t> wantedType(const model::Offer& offer) const;
    void findUsedSymbols();
    bool isUsed(const model::Offer& offer) const;
    bool endsSubscribed(const model::Offer& offer) const;
    void subscribeMandatory();
    void unsubscribeUnused();
    void subscribeUsed();

    model::FXDataModel& mModel;
    std::vector<std::shared_ptr<model::Offer>> mOffers;
    std::unordered_set<std::string> mUsedSymbols;  // those with positions or orders
    std::map<std::string, std::int32_t> mWanted;   // SymbolSubscriptionType by symbol; others stay as they are
};

}  // namespace ui
