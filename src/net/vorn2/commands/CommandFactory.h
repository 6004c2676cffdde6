// Writes the commands of the vorn2 family as messages of the schema.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>

#include "model/commands/MessageKind.h"
#include "net/session/remote/RemoteCommandFactory.h"
#include "net/session/remote/RequestFields.h"
#include "net/vorn2/codec/IMessageDecoder.h"

namespace net::vorn2 {

// The private write overrides are reached through the base class, which hands them terms, offers
// and rows. The session's own commands skip that path and are built on write directly.
class CommandFactory final : public RemoteCommandFactory {
public:
    // Single requests and the OCO bunch all go out under this one remote method, so the type of
    // the message is what tells them apart.
    static constexpr std::string_view METHOD = "Send";

    // Has to run before any command is asked for. The codec may be null, but then no request can
    // be written.
    void init(model::FXDataModel& dataModel, std::shared_ptr<const IMessageDecoder> codec);

    // The bunch comes back without members, or null if its message cannot be made. The caller adds
    // the commands.
    Bunch createOCOBulk() override;
    Command acceptOrder(std::string_view orderId) override;
    Command changePassword(std::string_view oldPassword, std::string_view newPassword) override;
    // Null if the symbol has no offer, since the message names the instrument by its offer id.
    Command changeSubscription(std::string_view symbol, std::int32_t subscriptionType) override;
    Command getLeverageProfiles() override { return makeCommand(write("GetLeverageProfilesReq")); }
    Command getECNOrders(std::string_view accountId, std::optional<base::CivilTime> from,
                         std::optional<base::CivilTime> to) override;

    // The session's own commands.
    Command login(std::string_view name, std::string_view password, std::string_view connectionName,
                  std::string_view pin, std::string_view appCode);
    Command relogin(std::string_view lostSessionId, std::int32_t messageId);
    Command logout() { return makeCommand(write("LogoffReq")); }
    // The one command here with the kind Message; the others keep the default, Request.
    Command ping() { return makeCommand(write("Ping", {}, model::MessageKind::Message)); }
    // This query and the next two carry no fields, so they name no account.
    Command getOrders() { return makeCommand(write("GetOrders")); }
    Command getOpenPositions() { return makeCommand(write("GetTrades")); }
    Command getClosedPositions() { return makeCommand(write("GetClosedTrades")); }

private:
    // The overrides from here on build a request and send nothing.
    Request writeOpenTrade(const MarketOrderTerms& terms, const model::Offer& offer) override;
    Request writeCloseTrade(const CloseTradeTerms& terms, const model::Row& position,
                            model::MarketSide side) override;
    Request writeEntryOrder(const EntryOrderTerms& terms, const model::Offer& offer) override;
    Request writeStopLimit(const StopLimitTerms& terms, model::MarketSide side, std::int32_t waitingSide) override;
    Request writeChangeOrder(const OrderRateTerms& terms) override;
    Request writeDeleteOrder(const model::Row& order) override;
    Request writeNetClose(const NetCloseOrderTerms& terms, const model::Offer& offer) override;
    Request writeNetEntry(const NetEntryOrderTerms& terms, const model::Offer& offer) override;
    Request writeAddToOCO(std::string_view orderId, std::int32_t ocoId) override;
    Request writeRemoveFromOCO(std::string_view orderId, std::int32_t ocoId) override;
    // Has an effect for LIMIT only; other executions send their range as a field of its own.
    double marketPrice(std::string_view symbol, model::MarketSide side, double rate, double marketRange,
                       model::ExecutionType execution) const override;

    // Every single request of this class passes through here. The fields are copied into the
    // message, so a temporary list is enough.
    Request write(std::string_view type, const RequestFields& fields = {},
                  model::MessageKind kind = model::MessageKind::Request) const;
    // A message about an order of the table, with its id and account; null if there is no such order.
    Request writeForOrder(std::string_view type, std::string_view orderId, RequestFields fields = {}) const;

    // Null until init; the factory shares ownership of it.
    std::shared_ptr<const IMessageDecoder> mCodec;
};

}  // namespace net::vorn2
