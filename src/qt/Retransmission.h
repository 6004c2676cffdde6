// Limits how long the system goes on sending what the other side does not acknowledge, also the first packet of a
// connection. Without a limit, an order from a gap in the network is carried out when the network returns, long
// after the client has given it up.
//
// Only Linux has such a limit; it gives slow lines one or two of their round trips more.
#pragma once

#include <QtGlobal>

namespace qt {

void limitRetransmission(qintptr socket);

}  // namespace qt
