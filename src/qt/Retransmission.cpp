#include "qt/Retransmission.h"

#ifdef __linux__
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#endif

namespace qt {

void limitRetransmission([[maybe_unused]] qintptr socket) {
#ifdef __linux__
    constexpr unsigned longest = 4'000;  // milliseconds
    setsockopt(static_cast<int>(socket), IPPROTO_TCP, TCP_USER_TIMEOUT, &longest, sizeof longest);
#endif
}

}  // namespace qt
