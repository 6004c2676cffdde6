/*
 * Sends one request at a time and reports its body, or an error for a failed request or a status
 * from 400.
 */
#include "mobile/feeds/sources/HttpTransport.h"

#include "base/NumberText.h"

namespace mobile {

void HttpTransport::loadNews(std::string_view url, Done done) {
    if (std::exchange(mIsLoading, true)) return;
    base::HttpRequest request;
    request.url = url;
    request.maximumBody = 8u << 20;  // decoding runs on the loop that also shows prices
    mRequest = mHttp.send(std::move(request), [this, done = std::move(done)](auto answer) mutable {
        // Cleared before the report, so that the callback can start the next fetch.
        mIsLoading = false;
        // Moved to a local, which stays valid if the callback destroys the transport.
        const auto report = std::move(done);
        if (!answer)
            report(answer.error());
        else if (answer->status >= 400)
            report(base::Error{answer->status, "HTTP status " + base::toText(answer->status)});
        else
            report(std::move(answer->body));
    });
}

}  // namespace mobile
