// Runs libcurl's transfers on Qt's event loop.
#pragma once

#include <curl/curl.h>

#include <QSocketNotifier>
#include <QTimer>
#include <map>
#include <memory>
#include <vector>

namespace qt {

class CurlTransfers final {
public:
    class Transfer {
    public:
        virtual ~Transfer() = default;
        virtual void report() = 0;  // what its callbacks have noted
        virtual void finish(CURLcode result) = 0;
    };

    CurlTransfers();

    // CURLOPT_PRIVATE is set here. The transfer must be removed before it or the handle is destroyed.
    void add(CURL* handle, Transfer& transfer);
    void remove(CURL* handle);

    // For libcurl's callbacks of a transfer, from which nobody may call libcurl: it reports as soon as they are
    // over.
    void reportSoon(std::weak_ptr<Transfer> transfer) { mReports.push_back(std::move(transfer)); }

private:
    // It may be deleted by its own signal.
    struct DeleteLater {
        void operator()(QSocketNotifier* notifier) const;
    };

    static int watch(CURL*, curl_socket_t socket, int events, void* self, void*);
    static int setTimer(CURLM*, long milliseconds, void* self);
    void notify(curl_socket_t socket, QSocketNotifier::Type type, int event);
    void act(curl_socket_t socket, int events);
    void report();

    std::multimap<curl_socket_t, std::unique_ptr<QSocketNotifier, DeleteLater>> mNotifiers;
    QTimer mTimer;
    QTimer mPulse;  // libcurl 7.88 goes on to a server's next address only when it is called again
    std::vector<std::weak_ptr<Transfer>> mReports;
    const std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)>
        mHandle;  // the last, because it calls back when it is destroyed
};

}  // namespace qt
