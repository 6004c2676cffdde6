// HTTP and HTTPS through Qt, with everything that Qt leaves open decided: time-outs, limits, redirects, header
// names.
//
// All requests of one client share a thread, which Qt can keep busy with a single answer.
#pragma once

#include <QNetworkAccessManager>
#include <memory>

#include "base/Loop.h"
#include "base/ports/HttpClient.h"

namespace qt {

class QtHttpClient final : public base::HttpClient {
public:
    explicit QtHttpClient(base::Loop& loop);
    ~QtHttpClient() override;

    [[nodiscard]] base::Subscription send(base::HttpRequest request, Answer answer) override;
    HttpClient& separate() override;

private:
    class Exchange;
    QNetworkReply* start(const QNetworkRequest& prepared, const base::HttpRequest& request);

    base::Loop& mLoop;
    std::size_t mLargestHidden;  // answer, in bytes, that Qt may collect without announcing it
    QNetworkAccessManager mManager;
    std::unique_ptr<QtHttpClient> mSeparate;
};

}  // namespace qt
