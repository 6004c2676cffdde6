#include "qt/Retransmission.h"

#ifdef __linux__
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>
#include <vector>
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

constexpr unsigned longest = 4'000;  // milliseconds

void setLimit(int socket, unsigned milliseconds) {
    setsockopt(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, sizeof milliseconds);
}

// Those of this process, not only of sockets.
std::vector<int> descriptors() {
    std::vector<int> result;
    for (const auto& name : QDir("/proc/self/fd").entryList(QDir::Files | QDir::System))
        result.push_back(name.toInt());
    return result;
}

// The limit of an attempt to connect counts from its first packet. The system repeats the packet at the limit at
// the latest, and gives up there unless the limit has been moved by then. So it is kept 2 to 3 s ahead. Returns
// whether the socket is connecting.
bool moveLimit(int socket, unsigned sinceLastMove) {
    tcp_info info{};
    unsigned limit = 0;
    socklen_t infoSize = sizeof info, limitSize = sizeof limit;
    if (getsockopt(socket, IPPROTO_TCP, TCP_INFO, &info, &infoSize) != 0 ||
        getsockopt(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &limit, &limitSize) != 0)
        return false;
    if (info.tcpi_state != TCP_SYN_SENT) {
        if (limit != 0 && limit != longest) setLimit(socket, 0);  // it has connected meanwhile
        return false;
    }
    // Without a limit the pauses are 1, 2, 4... s at most, so the first packet was sent less than 1, 3, 7... s ago.
    setLimit(socket, limit == 0 ? (2'000u << info.tcpi_retransmits) + 1'000 : limit + sinceLastMove);
    constexpr int mostPackets = 127;  // that the system allows; by default too few for half a minute
    setsockopt(socket, IPPROTO_TCP, TCP_SYNCNT, &mostPackets, sizeof mostPackets);
    return true;
}

}  // namespace

void limitRetransmission(qintptr socket) { setLimit(static_cast<int>(socket), longest); }

void limitRetransmissions() {
    for (const int descriptor : descriptors()) {
        const int port = peerPort(descriptor);
        if (port != 0 && !isDisplay(port)) limitRetransmission(descriptor);  // all but TCP refuses it
    }
}

void hastenConnecting() {
    static QPointer<QTimer> timer;
    static QElapsedTimer lastMove, lastCall;
    lastCall.start();
    if (!timer) {
        timer = new QTimer(QCoreApplication::instance());
        timer->callOnTimeout([] {
            const auto sinceLastMove = static_cast<unsigned>(lastMove.restart());
            bool isConnecting = false;
            for (const int descriptor : descriptors()) isConnecting |= moveLimit(descriptor, sinceLastMove);
            if (!isConnecting && lastCall.hasExpired(60'000)) timer->stop();  // a name's look-up may take long
        });
    }
    if (timer->isActive()) return;
    lastMove.start();
    timer->start(500);
}

#else

void limitRetransmission(qintptr) {}
void limitRetransmissions() {}
void hastenConnecting() {}

#endif

}  // namespace qt
