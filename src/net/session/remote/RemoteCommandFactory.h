// What the command factories of vorn and vorn2 share: finding the rows that an operation needs, making the command
// and recording it in the actions log. A family only writes the requests.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "net/session/ICommandFactory.h"

namespace model {
class CommandHistoryRegistry;
class FXDataModel;
class Offer;
}  // namespace model

namespace net {

class RemoteCommandFactory : public ICommandFactory {
public:
    // Unbinds the factory if it serves this data model. An unbound factory makes no trading commands.
    void release(const model::FXDataModel& dataModel);

    Command openTrade(const MarketOrderTerms& terms) override;
    Command closeTrade(const CloseTradeTerms& terms) override;
    Command createEntryOrder(const EntryOrderTerms& terms) override;
    Command changeStopLimit(const StopLimitTerms& terms) override;
    Command deleteStopLimit(const model::RowRef& row, bool isStop) override;
    Command changeOrderRate(const OrderRateTerms& terms) override;
    Command deleteOrder(const model::RowRef& order) override;
    Command createNetCloseOrder(const NetCloseOrderTerms& terms) override;
    Command createNetEntryOrder(const NetEntryOrderTerms& terms) override;
    Bunch modifyOCOBulk(std::int32_t) override { return std::make_shared<model::TradingCommandBunch>(); }
    Command addOrderToOCO(std::string_view orderId, std::int32_t ocoId) override;
    Command removeOrderFromOCO(std::string_view orderId, std::int32_t ocoId) override;

    // As `changeOrderRate`, without a record in the actions log.
    Command createChangeRateCommand(const OrderRateTerms& terms);

    // Neither family has these.
    Bunch createELSBunch() override { return nullptr; }
    void initELSRequest(const Command&, const Command&, const Command&, std::int32_t, std::int32_t,
                        std::int32_t) override {}
    void initSecondaryELSOrder(const Command&, std::string_view, std::int32_t) override {}
    void setContingencyType(const Command&, std::int32_t) override {}
    Command sendMessage(std::string_view, std::string_view, std::int32_t, std::int32_t, std::string_view) override {
        return nullptr;
    }
    // Only their row limit makes tables incomplete.
    bool canRefreshTable(model::TableType) const override { return false; }
    std::variant<std::monostate, Command, Bunch> refreshTable(model::TableType) override { return {}; }

protected:
    using Request = std::shared_ptr<model::ITradingRequest>;  // null where it cannot be written

    virtual Request writeOpenTrade(const MarketOrderTerms& terms, const model::Offer& offer) = 0;
    // `side` is that of the new order, here and below.
    virtual Request writeCloseTrade(const CloseTradeTerms& terms, const model::Row& position,
                                    model::MarketSide side) = 0;
    virtual Request writeEntryOrder(const EntryOrderTerms& terms, const model::Offer& offer) = 0;
    // `waitingSide` is 1 for an order that waits above the market, -1 for one below.
    virtual Request writeStopLimit(const StopLimitTerms& terms, model::MarketSide side,
                                   std::int32_t waitingSide) = 0;
    virtual Request writeChangeOrder(const OrderRateTerms& terms) = 0;
    virtual Request writeDeleteOrder(const model::Row& order) = 0;
    virtual Request writeNetClose(const NetCloseOrderTerms& terms, const model::Offer& offer) = 0;
    virtual Request writeNetEntry(const NetEntryOrderTerms& terms, const model::Offer& offer) = 0;
    virtual Request writeAddToOCO(std::string_view orderId, std::int32_t ocoId) = 0;
    virtual Request writeRemoveFromOCO(std::string_view orderId, std::int32_t ocoId) = 0;
    // The price that a market order names.
    virtual double marketPrice(std::string_view /*symbol*/, model::MarketSide, double rate, double /*marketRange*/,
                               model::ExecutionType) const {
        return rate;
    }

    void bind(model::FXDataModel& dataModel) { mDataModel = &dataModel; }
    static Command makeCommand(Request request, model::CommandType type = model::CommandType::Private);
    // Makes the command and, if there is one, calls `record(log, command)`.
    Command makeRecorded(Request request, model::CommandType type,
                         const std::function<void(model::CommandHistoryRegistry&, const Command&)>& record) const;

    std::shared_ptr<model::Offer> findOffer(std::string_view symbol) const;
    model::RowRef findOrder(std::string_view orderId) const;
    static bool isAboveMarket(const model::Offer& offer, model::MarketSide side, double rate);
    static std::string passwordDigest(std::string_view password);
    static std::string pinDigest(std::string_view pin);

private:
    model::FXDataModel* mDataModel = nullptr;
};

}  // namespace net
