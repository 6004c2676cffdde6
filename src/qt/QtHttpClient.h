// HTTP and HTTPS through libcurl.
#pragma once

#include <curl/curl.h>

#include <memory>
#include <string>

#include "base/Loop.h"
#include "base/ports/HttpClient.h"

namespace qt {

class CurlTransfers;

class QtHttpClient final : public base::HttpClient {
public:
    // The file, if any, replaces the certificates that the system trusts.
    explicit QtHttpClient(base::Loop& loop, std::string trustedCertificates = {});
    ~QtHttpClient() override;

    [[nodiscard]] base::Subscription send(base::HttpRequest request, Answer answer) override;

private:
    class Exchange;

    base::Loop& mLoop;
    const std::string mTrustedCertificates;
    const std::shared_ptr<CURLSH> mCookies;
    const std::shared_ptr<CurlTransfers> mTransfers;
};

}  // namespace qt
