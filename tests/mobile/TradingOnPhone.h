// A client with a session on a quiet market, and orders that come from elsewhere than its pages.
#pragma once

#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"

namespace mobile {

class TradingOnPhone : public testing::Test {
protected:
    TradingOnPhone() {
        phone.startWithSession();
        phone.broker.market().setMoving(false);
    }

    static net::ITradingSession& session() { return *TradingApplication::instance().session(); }
    static net::ICommandFactory& commands() {
        return TradingApplication::instance().lastLogin().platform->commandFactory();
    }
    static std::shared_ptr<model::ITradingCommand> order(int units = 1) {
        auto& model = session().dataModel();
        const auto accountId = model.accounts()->getRow(0)->getString("accountId");
        const auto offer = model.mainGroup().get<model::OffersTable>()->findOffer("EUR/USD");
        net::MarketOrderTerms terms;
        terms.accountId = accountId;
        terms.symbol = "EUR/USD";
        terms.side = model::MarketSide::BUY;
        terms.rate = offer->buy();
        terms.amount = units * offer->tradingUnitSize();
        terms.execution = model::ExecutionType::ATBEST;
        terms.timeInForce = model::TimeInForceType::GTC;
        return commands().openTrade(terms);
    }
    void buy(int count = 1, int units = 1) {
        auto bunch = std::make_shared<model::TradingCommandBunch>();
        for (int i = 0; i < count; ++i) bunch->addCommand(order(units));
        session().sendBunch(bunch);
        phone.advance(1000);
    }
    static std::size_t positions() { return session().dataModel().openPositions()->rowCount(); }
    static std::size_t orders() { return session().dataModel().orders()->rowCount(); }

    ClientOnPhone phone;
};

}  // namespace mobile
