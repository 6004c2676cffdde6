#include "qt/CurlTransfers.h"

#include <utility>

namespace qt {

void CurlTransfers::DeleteLater::operator()(QSocketNotifier* notifier) const {
    notifier->setEnabled(false);  // the socket's number may be used again at once
    notifier->deleteLater();
}

CurlTransfers::CurlTransfers() : mHandle(curl_multi_init(), curl_multi_cleanup) {
    curl_multi_setopt(mHandle.get(), CURLMOPT_SOCKETFUNCTION, &CurlTransfers::watch);
    curl_multi_setopt(mHandle.get(), CURLMOPT_SOCKETDATA, this);
    curl_multi_setopt(mHandle.get(), CURLMOPT_TIMERFUNCTION, &CurlTransfers::setTimer);
    curl_multi_setopt(mHandle.get(), CURLMOPT_TIMERDATA, this);
    curl_multi_setopt(mHandle.get(), CURLMOPT_MAXCONNECTS, 50L);  // else few are kept, and orders wait for new ones
    mTimer.setSingleShot(true);
    mTimer.callOnTimeout([this] { act(CURL_SOCKET_TIMEOUT, 0); });
    mPulse.callOnTimeout([this] {
        int running = 0;
        curl_multi_socket_all(mHandle.get(), &running);
        if (running == 0) mPulse.stop();
        report();
    });
}

void CurlTransfers::add(CURL* handle, Transfer& transfer) {
    curl_easy_setopt(handle, CURLOPT_PRIVATE, &transfer);
    curl_multi_add_handle(mHandle.get(), handle);
    if (!mPulse.isActive()) mPulse.start(100);
}

void CurlTransfers::remove(CURL* handle) { curl_multi_remove_handle(mHandle.get(), handle); }

int CurlTransfers::watch(CURL*, curl_socket_t socket, int events, void* self, void*) {
    auto& transfers = *static_cast<CurlTransfers*>(self);
    transfers.mNotifiers.erase(socket);
    if (events & CURL_POLL_IN) transfers.notify(socket, QSocketNotifier::Read, CURL_CSELECT_IN);
    if (events & CURL_POLL_OUT) transfers.notify(socket, QSocketNotifier::Write, CURL_CSELECT_OUT);
    return 0;
}

void CurlTransfers::notify(curl_socket_t socket, QSocketNotifier::Type type, int event) {
    auto* notifier = mNotifiers.emplace(socket, new QSocketNotifier(socket, type))->second.get();
    QObject::connect(notifier, &QSocketNotifier::activated, [this, socket, event] { act(socket, event); });
}

int CurlTransfers::setTimer(CURLM*, long milliseconds, void* self) {
    auto& timer = static_cast<CurlTransfers*>(self)->mTimer;
    milliseconds < 0 ? timer.stop() : timer.start(static_cast<int>(milliseconds));
    return 0;
}

void CurlTransfers::act(curl_socket_t socket, int events) {
    int unused = 0;
    curl_multi_socket_action(mHandle.get(), socket, events, &unused);
    report();
}

void CurlTransfers::report() {
    int unused = 0;
    for (const auto& each : std::exchange(mReports, {})) {
        if (const auto transfer = each.lock()) transfer->report();
    }
    while (const auto* message = curl_multi_info_read(mHandle.get(), &unused)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->finish(message->data.result);
    }
}

}  // namespace qt
