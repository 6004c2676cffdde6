#include "net/vorn2/ECNTradingSession.h"

#include "model/offer/Offer.h"
#include "model/tables/Table.h"

namespace net::vorn2 {

void ECNTradingSession::connect(const ConnectionParams& trading,
                                const std::optional<ConnectionParams>& chartTerminal,
                                const std::optional<ConnectionParams>& priceTerminal, bool relogin) {
    TradingSession::connect(trading, chartTerminal, priceTerminal, relogin);  // resets the time-out
    model::Offer::setExpirationTimeout(OFFER_EXPIRATION_TIMEOUT);
}

void ECNTradingSession::logout() {
    model::Offer::setExpirationTimeout({});
    TradingSession::logout();
}

void ECNTradingSession::fillInitCommands(std::vector<CommandRef>& commands) {
    const auto& accounts = *dataModel().accounts();
    const auto filter = accounts.createDefaultFilter();
    for (const auto& account : accounts.rows().all()) {
        if (filter->isRowVisible(*account))
            commands.push_back(commandFactory().getECNOrders(account->getString("accountId"), {}, {}));
    }
    commands.push_back(commandFactory().getOpenPositions());
    commands.push_back(commandFactory().getClosedPositions());
}

}  // namespace net::vorn2
