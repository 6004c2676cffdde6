// Announces positions that were opened, and positions that were closed.
#pragma once

#include "mobile/notifications/TableNotificationCenter.h"

namespace mobile {

// Adds no behaviour of its own: the base class counts and announces the rows added to the open
// positions.
class TradesNotificationCenter final : public TableNotificationCenter {
public:
    TradesNotificationCenter(net::ITradingSession& session, model::Table& openPositions,
                             GlobalNotificationCenter& globalCenter);
};

// Each closed part is a row with its own lot and close time, so one position can be counted more
// than once.
class ClosedTradesNotificationCenter final : public TableNotificationCenter {
public:
    ClosedTradesNotificationCenter(net::ITradingSession& session, model::Table& closedPositions,
                                   GlobalNotificationCenter& globalCenter);
};

}  // namespace mobile
