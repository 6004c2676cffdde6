// Writes what a trader wants to do as the quil server's commands.
#pragma once

#include "net/quil/trading/LoadCommandFactory.h"

namespace model {
class CommandHistoryRegistry;
class Offer;
}  // namespace model

namespace net::quil {

// Builds commands without sending them and keeps no state of its own: tables and log are reached
// through the session each time. Except for the two bunch makers for OCO and the one for ELS, a
// method that returns a command may return null, for instance when an offer or order is not found.
class CommandFactory final : public LoadCommandFactory {
public:
    Command openTrade(const MarketOrderTerms& terms) override;
    Command closeTrade(const CloseTradeTerms& terms) override;
    Command createEntryOrder(const EntryOrderTerms& terms) override;

    Command changeStopLimit(const StopLimitTerms& terms) override;
    Command deleteStopLimit(const model::RowRef& row, bool isStop) override;
    Command changeOrderRate(const OrderRateTerms& terms) override;
    Command deleteOrder(const model::RowRef& order) override;
    Command acceptOrder(std::string_view orderId) override;

    Command createNetCloseOrder(const NetCloseOrderTerms& terms) override;
    Command createNetEntryOrder(const NetEntryOrderTerms& terms) override;

    Bunch createOCOBulk() override;
    // The id has no effect; the commands put into the bunch say which group they mean.
    Bunch modifyOCOBulk(std::int32_t ocoId) override;
    Command addOrderToOCO(std::string_view orderId, std::int32_t ocoId) override;
    Command removeOrderFromOCO(std::string_view orderId, std::int32_t ocoId) override;

    Bunch createELSBunch() override;
    // Changes the requests inside the given commands, so these must not have been sent yet.
    void initELSRequest(const Command& primary, const Command& stop, const Command& limit, std::int32_t stopPegType,
                        std::int32_t limitPegType, std::int32_t contingencyType) override;
    // Use this instead of initELSRequest when the primary order already has an id.
    void initSecondaryELSOrder(const Command& command, std::string_view primaryOrderId,
                               std::int32_t pegType) override;
    void setContingencyType(const Command& command, std::int32_t contingencyType) override;

    Command changePassword(std::string_view oldPassword, std::string_view newPassword) override;
    Command changeSubscription(std::string_view symbol, std::int32_t subscriptionType) override;
    Command sendMessage(std::string_view to, std::string_view text, std::int32_t type, std::int32_t feature,
                        std::string_view subject) override;

    // This family has no such orders.
    Command getECNOrders(std::string_view, std::optional<base::CivilTime>,
                         std::optional<base::CivilTime>) override {
        return nullptr;
    }

private:
    // Null for an unknown or empty symbol.
    std::shared_ptr<model::Offer> findOffer(std::string_view symbol) const;
    model::RowRef findOrder(std::string_view orderId) const;  // null for none
    // Null also when the row names an order that is not in the table.
    model::RowRef findStopLimitOrder(const model::Row& row, bool isStop) const;
    model::CommandHistoryRegistry& log() const;

    // Does not test for an existing stop or limit, so go through changeStopLimit, which also logs.
    Command createStopLimit(const StopLimitTerms& terms) const;
    // Does not log; a null result means that the order was not found.
    Command createOCOCommand(std::string_view orderId, std::int32_t contingencyType, std::int32_t ocoId,
                             model::CommandType type) const;
};

}  // namespace net::quil
