// Turns the fields of a dialog into the command for its new order. Nothing is sent here.
//
//     MarketOrderCommandFactory factory(environment, accountId, lots, {.symbol = mSymbol, .side = mSide, ...});
//     if (!factory.createCommands(commands)) ...  // nothing to send: tell the trader
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "model/access/Feature.h"

namespace model {
class ITradingCommand;
}
namespace net {
class ICommandFactory;
struct CloseOrderTerms;
}  // namespace net

namespace ui {

class DialogEnvironment;
class IFXRateController;
class IMarketSideController;
class IOrderTypeController;
class IStopLimitEditController;
class ISymbolSelectionController;
class ITimeInForceController;
class ITrailingStopController;

struct OrderFields {
    std::shared_ptr<ISymbolSelectionController> symbol;
    std::shared_ptr<IMarketSideController> side;
    std::shared_ptr<IFXRateController> rate;
    std::shared_ptr<IStopLimitEditController> stop, limit;
    std::shared_ptr<ITrailingStopController> trailingStop;  // needed only where the stop can be set
    std::shared_ptr<ITimeInForceController> timeInForce;
    std::shared_ptr<IOrderTypeController> orderType;         // of market orders
    std::shared_ptr<ITrailingStopController> entryTrailing;  // of entry orders that trail themselves; may be absent
};

class OrderCommandFactory {
public:
    using Command = std::shared_ptr<model::ITradingCommand>;

    virtual ~OrderCommandFactory() = default;

    // Appends the command. Returns false and appends nothing if the symbol is no longer available, or the server
    // does not accept the stop or limit that the dialog shows.
    bool createCommands(std::vector<Command>& commands) const;

protected:
    OrderCommandFactory(const DialogEnvironment& environment, std::string accountId, std::int32_t lots,
                        OrderFields fields);

    virtual Command createPrimaryOrder() const = 0;
    net::ICommandFactory& commandFactory() const;
    net::CloseOrderTerms stopTerms() const;
    net::CloseOrderTerms limitTerms() const;
    const std::string& accountId() const { return mAccountId; }
    std::int32_t lots() const { return mLots; }
    const OrderFields& fields() const { return mFields; }

private:
    bool isStopLimitFeatureEnabled() const;
    bool isFeatureAvailable(model::Feature feature) const;

    const DialogEnvironment& mEnvironment;
    const std::string mAccountId;
    const std::int32_t mLots;
    const OrderFields mFields;
};

class MarketOrderCommandFactory final : public OrderCommandFactory {
public:
    MarketOrderCommandFactory(const DialogEnvironment& environment, std::string accountId, std::int32_t lots,
                              OrderFields fields)
        : OrderCommandFactory(environment, std::move(accountId), lots, std::move(fields)) {}

protected:
    Command createPrimaryOrder() const override;
};

class EntryOrderCommandFactory : public OrderCommandFactory {
public:
    EntryOrderCommandFactory(const DialogEnvironment& environment, std::string accountId, std::int32_t lots,
                             OrderFields fields)
        : OrderCommandFactory(environment, std::move(accountId), lots, std::move(fields)) {}

protected:
    Command createPrimaryOrder() const override;
};

// One of the two orders of an OCO pair. The dialog creates the bunch that holds both.
class OCOOrderCommandFactory final : public EntryOrderCommandFactory {
public:
    using EntryOrderCommandFactory::EntryOrderCommandFactory;

protected:
    Command createPrimaryOrder() const override;
};

}  // namespace ui
