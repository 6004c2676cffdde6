// A trader with a session of any protocol family, on a phone or a tablet, who reads and dismisses each message.
#pragma once

#include <gtest/gtest.h>

#include "driver/DirectOrders.h"
#include "mobile/Families.h"
#include "mobile/ReadingTrader.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {

class TraderWithMessages : public testing::TestWithParam<Family>,
                           public ReadingTrader,
                           public driver::DirectOrders {
protected:
    TraderWithMessages() : ReadingTrader(GetParam().onTablet) {
        startWithSession(GetParam().connection);
        broker.market().setMoving(false);
        advance(2000);
    }
};

}  // namespace mobile
