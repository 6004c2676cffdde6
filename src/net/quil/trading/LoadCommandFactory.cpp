/*
 * Builds the commands that load tables: each is a TradingRequest with a command id and a few text
 * parameters, wrapped in a TradingCommand. Nothing is sent here; the caller receives a command or
 * a bunch. A request names the user (userRequest), one account (accountCommand) or neither, and
 * forAccounts picks between the first two by the kind of user. The session given to init supplies
 * the user id, the kind of user and the tables, so init has to come first.
 */
#include "net/quil/trading/LoadCommandFactory.h"

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/quil/trading/CommandId.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/session/HistorySize.h"
#include "net/session/RowLimit.h"
#include "net/session/TradingCommand.h"

namespace net::quil {

namespace {

ICommandFactory::Command accountCommand(std::int32_t commandId, std::string_view accountId) {
    auto request = std::make_shared<TradingRequest>(commandId);
    // getRequestAccountId reads this same key back, so the two must change together.
    request->setParameter("AcctID", accountId);
    return std::make_shared<TradingCommand>(std::move(request), model::CommandType::Private);
}

}  // namespace

model::Table* LoadCommandFactory::table(model::TableType type) const {
    return mSession ? mSession->dataModel().mainGroup().getTable(type) : nullptr;
}

ICommandFactory::Command LoadCommandFactory::createCommand(TradingRequestRef request, model::CommandType type) {
    return std::make_shared<TradingCommand>(std::move(request), type);
}

TradingRequestRef LoadCommandFactory::userRequest(std::int32_t commandId) const {
    auto request = std::make_shared<TradingRequest>(commandId);
    // The id is known only from the login's answer, so these requests are to be built after it.
    // Without a session 0 is written.
    request->setParameter("TraderID", base::toText(mSession ? mSession->userId() : 0));
    return request;
}

ICommandFactory::Command LoadCommandFactory::getSystemRules() {
    return createCommand(std::make_shared<TradingRequest>(CommandId::GetSystemRules), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getTraderAccounts() {
    return createCommand(userRequest(CommandId::GetTraderAccounts), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getInstruments() {
    return createCommand(userRequest(CommandId::GetInstruments), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getOffers() {
    return createCommand(std::make_shared<TradingRequest>(CommandId::GetOffers), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getTrades() {
    return createCommand(userRequest(CommandId::GetTrades), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getClosedTrades() {
    auto request = userRequest(CommandId::GetClosedTrades);
    request->setParameter("size", base::toText(HistorySize::current()));
    return createCommand(std::move(request), model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getLeverageProfiles() {
    return createCommand(std::make_shared<TradingRequest>(CommandId::GetLeverageProfiles),
                         model::CommandType::Private);
}

ICommandFactory::Command LoadCommandFactory::getOrdersByAccount(std::string_view accountId) {
    return accountCommand(CommandId::GetOrdersByAccount, accountId);
}

ICommandFactory::Command LoadCommandFactory::getTradesByAccount(std::string_view accountId) {
    return accountCommand(CommandId::GetTradesByAccount, accountId);
}

ICommandFactory::Bunch LoadCommandFactory::getOrders() {
    return forAccounts(CommandId::GetOrders, CommandId::GetOrdersByAccount);
}

ICommandFactory::Bunch LoadCommandFactory::getTradesForAccounts() {
    return forAccounts(CommandId::GetTrades, CommandId::GetTradesByAccount);
}

ICommandFactory::Bunch LoadCommandFactory::forAccounts(std::int32_t userCommandId, std::int32_t accountCommandId) {
    if (!mSession) return nullptr;
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    // An unknown kind, an empty optional, also differs from Trader and so takes this branch with
    // its single request for the user.
    if (mSession->userKind() != model::UserKind::Trader) {
        bunch->addCommand(createCommand(userRequest(userCommandId), model::CommandType::Private));
        return bunch;
    }
    const auto* accounts = table(model::TableType::Accounts);
    // A trader's requests each name an account, so the Accounts table must be loaded before this
    // is called.
    if (accounts->rowCount() == 0) return nullptr;
    bunch->setBunchResponseRequired(true);
    const auto filter = accounts->createDefaultFilter();
    for (const auto& row : accounts->rows().all()) {
        // Without a filter every row counts. With three accounts of which one is hidden, the bunch
        // gets two commands.
        if (filter && !filter->isRowVisible(*row)) continue;
        bunch->addCommand(accountCommand(accountCommandId, row->getObject("accountId").toText()));
    }
    return bunch;
}

bool LoadCommandFactory::canRefreshTable(model::TableType type) const {
    using enum model::TableType;
    const bool isReloadable = type == ClosedPositions || type == Orders || type == OpenPositions;
    // The session is tested before the table, because table() returns null without one and the
    // result is dereferenced.
    return isReloadable && mSession && !isFull(*table(type));
}

std::variant<std::monostate, ICommandFactory::Command, ICommandFactory::Bunch> LoadCommandFactory::refreshTable(
    model::TableType type) {
    std::variant<std::monostate, Command, Bunch> result;
    if (!mSession) return result;
    if (type == model::TableType::ClosedPositions) {
        result = getClosedTrades();
    } else if (type == model::TableType::Orders || type == model::TableType::OpenPositions) {
        auto bunch = type == model::TableType::Orders ? getOrders() : getTradesForAccounts();
        // A null bunch must not be stored: the variant would then no longer count as empty, and
        // the table would be cleared with nothing to load it again.
        if (bunch) result = std::move(bunch);
    }
    // Index 0 is monostate, nothing to load, and then the rows stay. Otherwise they are gone
    // before the command is even sent, so the caller has to send what it gets.
    if (result.index() != 0) mSession->dataModel().clearTable(type);
    return result;
}

std::string LoadCommandFactory::getRequestAccountId(const model::ITradingCommand& command) {
    const auto request = std::dynamic_pointer_cast<TradingRequest>(command.request());
    // Empty for another kind of request, and for one that names the user instead of an account.
    return request ? request->getParameter("AcctID").value_or("") : "";
}

}  // namespace net::quil
