// Fetches one feed document at a time. Destroying it cancels the fetch.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "base/ports/HttpClient.h"

namespace mobile {

class HttpTransport {
public:
    // Called once for each fetch, never inside `loadNews`. It may destroy the transport.
    using Done = std::function<void(const base::Result<std::string>& body)>;

    explicit HttpTransport(base::HttpClient& http) : mHttp(http) {}

    void loadNews(std::string_view url, Done done);  // does nothing while a fetch is running
    bool isLoading() const { return mIsLoading; }

private:
    base::HttpClient& mHttp;
    base::Subscription mRequest;
    bool mIsLoading = false;
};

}  // namespace mobile
