// Makes the commands that load the server's tables.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "net/quil/trading/TradingRequest.h"
#include "net/session/ICommandFactory.h"

namespace net::quil {

class ICommandFactorySession;

class LoadCommandFactory : public ICommandFactory {
public:
    // The factory serves one session at a time, and none after that session is destroyed.
    void init(ICommandFactorySession& session) { mSession = &session; }
    void release(const ICommandFactorySession& session) {
        if (mSession == &session) mSession = nullptr;
    }

    Command getSystemRules();
    Command getTraderAccounts();
    Command getInstruments();
    Command getOffers();
    Command getTrades();
    Command getClosedTrades();
    Command getLeverageProfiles() override;
    Command getOrdersByAccount(std::string_view accountId);
    Command getTradesByAccount(std::string_view accountId);
    // One command for each account of a trader, one for all of another user; null where a trader has no account.
    Bunch getOrders();
    Bunch getTradesForAccounts();

    bool canRefreshTable(model::TableType type) const override;
    // Empties the table at once.
    std::variant<std::monostate, Command, Bunch> refreshTable(model::TableType type) override;

    // Whose data a request is about; empty where it is about no account.
    static std::string getRequestAccountId(const model::ITradingCommand& command);

protected:
    ICommandFactorySession* session() const { return mSession; }
    model::Table* table(model::TableType type) const;  // null without a session

    static Command createCommand(TradingRequestRef request, model::CommandType type);

private:
    TradingRequestRef userRequest(std::int32_t commandId) const;
    Bunch forAccounts(std::int32_t userCommandId, std::int32_t accountCommandId);

    ICommandFactorySession* mSession = nullptr;
};

}  // namespace net::quil
