#include "qt/Retransmission.h"

#ifdef __linux__
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <QDir>
#endif

namespace qt {

#ifdef __linux__

namespace {

// 0 if it is not connected, or has no port.
int peerPort(int socket) {
    sockaddr_storage peer{};
    socklen_t size = sizeof peer;
    if (getpeername(socket, reinterpret_cast<sockaddr*>(&peer), &size) != 0) return 0;
    if (peer.ss_family == AF_INET) return ntohs(reinterpret_cast<const sockaddr_in&>(peer).sin_port);
    if (peer.ss_family == AF_INET6) return ntohs(reinterpret_cast<const sockaddr_in6&>(peer).sin6_port);
    return 0;
}

bool isDisplay(int port) { return port >= 6000 && port <= 6063; }

}  // namespace

void limitRetransmission(qintptr socket) {
    constexpr unsigned longest = 4'000;  // milliseconds
    setsockopt(static_cast<int>(socket), IPPROTO_TCP, TCP_USER_TIMEOUT, &longest, sizeof longest);
}

void limitRetransmissions() {
    for (const auto& name : QDir("/proc/self/fd").entryList(QDir::Files | QDir::System)) {
        const int descriptor = name.toInt();
        const int port = peerPort(descriptor);
        if (port != 0 && !isDisplay(port)) limitRetransmission(descriptor);  // all but TCP refuses it
    }
}

#else

void limitRetransmission(qintptr) {}
void limitRetransmissions() {}

#endif

}  // namespace qt
