// Writes the commands of the vorn family as XML documents.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "net/session/remote/RemoteCommandFactory.h"

namespace base {
class Loop;
}

namespace net::vorn {

class CommandFactory final : public RemoteCommandFactory {
public:
    static constexpr std::string_view OrderMethod = "SendOrder";
    static constexpr std::string_view OCOOrderMethod = "sendContingentOrder";
    static constexpr std::string_view SendMethod = "Send";
    static constexpr std::string_view Domain = "DEV";

    struct Login {
        std::string_view userName, password, connectionName;
        std::string_view tradingSystem, pin;  // may be empty
        std::string_view appCode, appVersion;
    };

    explicit CommandFactory(base::Loop& loop) : mLoop(loop) {}

    void init(model::FXDataModel& dataModel) { bind(dataModel); }

    Bunch createOCOBulk() override;
    Command changePassword(std::string_view oldPassword, std::string_view newPassword) override;
    Command changeSubscription(std::string_view symbol, std::int32_t subscriptionType) override;

    // This family does not have these.
    Command acceptOrder(std::string_view) override { return nullptr; }
    Command getLeverageProfiles() override { return nullptr; }
    Command getECNOrders(std::string_view, std::optional<base::CivilTime>,
                         std::optional<base::CivilTime>) override {
        return nullptr;
    }

    // The session's own commands.
    static Command login(const Login& login);
    static Command terminate();
    Command initSession();
    static Command ping();
    static Command loadInstruments();

private:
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
    Request writeOCOChange(std::string_view element, std::string_view orderId,
                           std::optional<std::int32_t> ocoId) const;

    base::Loop& mLoop;  // for its random numbers
};

}  // namespace net::vorn
