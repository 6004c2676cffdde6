// The parts of the broker through which a protocol carries out orders.
#pragma once

#include "broker/Dealer.h"

namespace broker {

struct Desk {
    base::Loop& loop;
    Market& market;
    Book& book;
    WaitingOrders& waiting;
    Dealer& dealer;
};

}  // namespace broker
