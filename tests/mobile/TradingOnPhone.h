// A client with a session on a quiet market, and orders that are sent without using its screens.
#pragma once

#include "driver/DirectOrders.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"

namespace mobile {

class TradingOnPhone : public TraderOnPhone, public driver::DirectOrders {
protected:
    // A market that is quiet from the start keeps rates from changing between an order and the
    // check of it.
    TradingOnPhone() {
        phone.startWithSession();
        phone.broker.market().setMoving(false);
    }

    static Command order(int units = 1) { return marketBuy(units); }
    // All orders travel in one bunch: `buy(3, 2)` sends three market orders of two units each with
    // a single `sendBunch`. The second that passes leaves time for the answer, so the counts below
    // can be read afterwards.
    void buy(int count = 1, int units = 1) {
        auto bunch = std::make_shared<model::TradingCommandBunch>();
        for (int i = 0; i < count; ++i) bunch->addCommand(order(units));
        session().sendBunch(bunch);
        phone.advance(1000);
    }
    // Counted in the client's own model, not in the broker's book.
    static std::size_t positions() { return session().dataModel().openPositions()->rowCount(); }
    static std::size_t orders() { return session().dataModel().orders()->rowCount(); }
};

}  // namespace mobile
