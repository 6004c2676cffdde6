// Limits how long the system goes on sending what the other side does not acknowledge. Without a limit, an order
// from a gap in the network is carried out when the network returns, long after the client has given it up.
//
// Only Linux has such a limit; it gives slow lines one or two of their round trips more.
#pragma once

#include <QtGlobal>

namespace qt {

void limitRetransmission(qintptr socket);
// Of all connections of this process, because Qt hides the sockets of its HTTP requests. The display's is left out:
// the client would end whenever a remote display stalls.
void limitRetransmissions();

// Call it before connecting: all attempts of this process then repeat their first packet every 3 s at the latest.
// By itself the system makes ever longer pauses, so that a connection comes up to 16 s after the end of a gap.
void hastenConnecting();

}  // namespace qt
