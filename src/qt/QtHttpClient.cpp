#include "qt/QtHttpClient.h"

#include <QUrl>
#include <algorithm>
#include <optional>

#include "base/AsciiCase.h"
#include "base/Lifetime.h"
#include "qt/CurlTransfers.h"
#include "qt/Guarded.h"
#include "qt/Retransmission.h"
#include "qt/SystemProxy.h"

namespace qt {

namespace {

using base::httpError::network, base::httpError::security;

bool isWebAddress(const QUrl& url) {
    return url.isValid() && (url.scheme() == "http" || url.scheme() == "https") && !url.host().isEmpty();
}

// A line end in a name or value would begin a header of its own.
bool areSendable(const base::HttpHeaders& headers) {
    constexpr std::string_view forbidden{"\r\n\0", 3};
    return std::ranges::all_of(headers, [&](auto& header) {
        return !header.first.empty() && header.first.find_first_of(": \t") == std::string::npos &&
               header.first.find_first_of(forbidden) == std::string::npos &&
               header.second.find_first_of(forbidden) == std::string::npos;
    });
}

void addHeader(base::HttpHeaders& headers, std::string_view name, std::string_view value) {
    const auto same =
        std::ranges::find_if(headers, [&](auto& each) { return base::toLower(each.first) == base::toLower(name); });
    if (same == headers.end())
        headers.emplace_back(name, value);
    else
        same->second.append(", ").append(value);
}

}  // namespace

// One request in flight, kept alive by the caller's subscription.
//
// libcurl takes no calls from its callbacks, but the client may end any request in its own. So ours only note what
// happened, and `report` and `finish` tell it.
class QtHttpClient::Exchange final : public base::Subscription::Link,
                                     public CurlTransfers::Transfer,
                                     public std::enable_shared_from_this<Exchange> {
public:
    Exchange(QtHttpClient& client, base::HttpRequest request, Answer answer)
        : mLoop(client.mLoop),
          mTransfers(client.mTransfers),
          mCookies(client.mCookies),
          mRequest(std::move(request)),
          mAnswer(std::move(answer)) {}
    ~Exchange() override { stop(); }

    void end() noexcept override {
        mAnswer = nullptr;
        stop();
    }

    void start(const QUrl& url, const std::string& trustedCertificates) {
        prepare(url.toEncoded());
        if (!trustedCertificates.empty()) set(CURLOPT_CAINFO, trustedCertificates.c_str());
        setDeadline();
        findSystemProxy(url, base::guarded(this, [this](const QUrl& proxy) {
                            if (!mHandle) return;
                            set(CURLOPT_PROXY, proxy.toEncoded().constData());
                            begin();
                        }));
    }

    void failLater(base::Error error) {
        mLoop.defer(base::guarded(this, [this, error] { answer(error); }));
    }

private:
    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(mHandle.get(), option, value);
    }

    void prepare(const QByteArray& url) {
        mHandle.reset(curl_easy_init());
        set(CURLOPT_URL, url.constData());
        set(CURLOPT_PATH_AS_IS, 1L);
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_HTTP_VERSION, static_cast<long>(CURL_HTTP_VERSION_1_1));  // it keeps the names as written
        set(CURLOPT_ACCEPT_ENCODING, "");                                     // all that libcurl can unpack
        set(CURLOPT_USERAGENT, "Mozilla/5.0");
        set(CURLOPT_ERRORBUFFER, mProblem);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_MAXAGE_CONN, 10L);  // seconds: a connection that died unnoticed while unused loses an order
        set(CURLOPT_QUICK_EXIT, 1L);    // else a request can't end before the look-up of its server's name
        // libcurl keeps the certificates of a file, but would read those of a folder again for each connection,
        // which freezes the screen for some 30 ms. Some systems have only the folder.
        if (curl_version_info(CURLVERSION_NOW)->cainfo) set(CURLOPT_CAPATH, static_cast<const char*>(nullptr));
        set(CURLOPT_SOCKOPTFUNCTION, &Exchange::prepareSocket);
        set(CURLOPT_SOCKOPTDATA, this);
        set(CURLOPT_PREREQFUNCTION, &Exchange::beforeSending);
        set(CURLOPT_PREREQDATA, this);
        set(CURLOPT_HEADERFUNCTION, &Exchange::receiveHeader);
        set(CURLOPT_HEADERDATA, this);
        set(CURLOPT_WRITEFUNCTION, &Exchange::receive);
        set(CURLOPT_WRITEDATA, this);
        if (mRequest.cookies) {
            set(CURLOPT_COOKIEFILE, "");  // none, but without it no cookie is read
            set(CURLOPT_SHARE, mCookies.get());
        }
        setMethod();
        setHeaders();
    }

    void setMethod() {
        if (isPost()) {
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(mRequest.body.size()));
            set(CURLOPT_POSTFIELDS, mRequest.body.data());
        } else {
            set(CURLOPT_NOBODY, mRequest.method == "HEAD" ? 1L : 0L);
            set(CURLOPT_FOLLOWLOCATION, 1L);
            set(CURLOPT_MAXREDIRS, 10L);
        }
    }

    void setHeaders() {
        base::HttpHeaders joined;
        for (const auto& [name, value] : mRequest.headers) addHeader(joined, name, value);
        auto* list = curl_slist_append(nullptr, "Expect:");  // libcurl's own, which would delay long requests
        for (const auto& [name, value] : joined)
            list = curl_slist_append(list, (value.empty() ? name + ";" : name + ": " + value).c_str());
        mHeaders.reset(list);
        set(CURLOPT_HTTPHEADER, list);
    }

    bool isPost() const { return mRequest.method == "POST"; }

    static int prepareSocket(void* exchange, curl_socket_t socket, curlsocktype) {
        limitRetransmission(socket);
        return static_cast<Exchange*>(exchange)->mayConnect() ? CURL_SOCKOPT_OK : CURL_SOCKOPT_ERROR;
    }

    // When a kept connection ends without an answer, libcurl would send again, but the server may have taken the
    // order.
    bool mayConnect() {
        return !mIsSent || !isPost() || refuse({network, "The connection was closed before the answer"});
    }

    static int beforeSending(void* exchange, char*, char*, int, int) {
        return static_cast<Exchange*>(exchange)->maySend() ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
    }

    bool maySend() {
        const char* url = "";
        curl_easy_getinfo(mHandle.get(), CURLINFO_EFFECTIVE_URL, &url);
        const bool isSecure = QUrl::fromEncoded(url).scheme() == "https";
        if (!mayConnect()) return false;
        if (mIsSecure && !isSecure)
            return refuse({security, "The server redirects to an address that isn't secure"});
        if (const auto mayLeave = std::exchange(mRequest.mayLeave, nullptr); mayLeave && !mayLeave())
            return refuse({network, "It is too late to send the request"});
        mIsSecure = isSecure;
        return mIsSent = true;
    }

    static std::size_t receiveHeader(char* bytes, std::size_t, std::size_t size, void* exchange) {
        static_cast<Exchange*>(exchange)->addLine({bytes, size});
        return size;
    }

    void addLine(std::string_view line) {
        while (line.ends_with('\n') || line.ends_with('\r')) line.remove_suffix(1);
        if (line.starts_with("HTTP/")) mResponse.headers.clear();  // of a redirection
        const auto colon = line.find(':');
        if (colon == line.npos) return;
        const auto value = std::min(line.find_first_not_of(" \t", colon + 1), line.size());
        addHeader(mResponse.headers, line.substr(0, colon), line.substr(value));
    }

    static std::size_t receive(char* bytes, std::size_t, std::size_t size, void* exchange) {
        return static_cast<Exchange*>(exchange)->addBody({bytes, size}) ? size : 0;
    }

    bool addBody(std::string_view bytes) {
        if (mResponse.body.size() + bytes.size() > mRequest.maximumBody)
            return refuse({network, "The answer is too long"});
        mResponse.body.append(bytes);
        mTransfers->reportSoon(weak_from_this());
        return true;
    }

    // Why a callback ends the transfer.
    bool refuse(base::Error reason) {
        mRefusal = std::move(reason);
        return false;
    }

    void report() override {
        if (!mHandle) return;
        if (mRequest.isDownload) setDeadline();
        if (mRequest.onProgress)
            guarded(mLoop, [&] { mRequest.onProgress(mResponse.body.size(), announcedSize()); });
    }

    // 0 if it is not known. The length of a compressed body says nothing about the bytes that libcurl delivers.
    std::size_t announcedSize() const {
        curl_off_t size = -1;
        curl_easy_getinfo(mHandle.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
        return mResponse.header("Content-Encoding").empty() && size > 0 ? static_cast<std::size_t>(size) : 0;
    }

    void finish(CURLcode result) override {
        const auto keepAlive = shared_from_this();
        if (mRefusal) return answer(*mRefusal);
        long status = 0;
        curl_easy_getinfo(mHandle.get(), CURLINFO_RESPONSE_CODE, &status);
        // The line can also be lost while the name is looked up or the connection is being encrypted.
        const bool isSlow = mLoop.now() - mBegun >= std::chrono::seconds(4);
        const bool hasStalled =
            result == CURLE_OPERATION_TIMEDOUT ||
            (isSlow && (result == CURLE_COULDNT_RESOLVE_HOST || result == CURLE_COULDNT_RESOLVE_PROXY ||
                        result == CURLE_SSL_CONNECT_ERROR));
        if (hasStalled && (!mIsSent || !isPost())) return connectAgain();
        if (result != CURLE_OK || status == 0) {
            const bool isDistrusted = result == CURLE_PEER_FAILED_VERIFICATION;
            return answer(
                base::Error{isDistrusted ? security : network, *mProblem ? mProblem : curl_easy_strerror(result)});
        }
        mResponse.status = static_cast<int>(status);
        answer(std::move(mResponse));
    }

    // The system gives an attempt up after some seconds, and would have repeated its first packet ever more rarely.
    void connectAgain() {
        mTransfers->remove(mHandle.get());
        mIsSecure = false;  // a redirection is followed anew
        mResponse = {};
        begin();
    }

    void begin() {
        mBegun = mLoop.now();
        mTransfers->add(mHandle.get(), *this);
    }

    // For the whole answer; a download has as much time again whenever something arrives.
    void setDeadline() {
        const auto timeout =
            std::clamp(mRequest.timeout, std::chrono::milliseconds(1), std::chrono::milliseconds(3'600'000));
        mDeadline = mLoop.after(timeout, base::guarded(this, [this] {
                                    answer(base::Error{network, "The server did not answer in time"});
                                }));
    }

    void answer(base::Result<base::HttpResponse> result) {
        stop();
        if (const auto call = std::exchange(mAnswer, nullptr)) guarded(mLoop, [&] { call(std::move(result)); });
    }

    void stop() {
        mDeadline.end();
        if (const auto handle = std::exchange(mHandle, nullptr)) mTransfers->remove(handle.get());
    }

    struct Free {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    };

    base::Loop& mLoop;
    const std::shared_ptr<CurlTransfers> mTransfers;
    const std::shared_ptr<CURLSH> mCookies;
    base::HttpRequest mRequest;
    Answer mAnswer;
    base::HttpResponse mResponse;
    std::unique_ptr<curl_slist, Free> mHeaders;
    char mProblem[CURL_ERROR_SIZE] = {};
    std::unique_ptr<CURL, Free> mHandle;  // while it waits for an answer
    std::optional<base::Error> mRefusal;
    bool mIsSent = false, mIsSecure = false;
    base::Loop::Milliseconds mBegun{0};
    base::Subscription mDeadline;
};

QtHttpClient::QtHttpClient(base::Loop& loop, std::string trustedCertificates)
    : mLoop(loop),
      mTrustedCertificates(std::move(trustedCertificates)),
      mCookies(curl_share_init(), curl_share_cleanup),
      mTransfers(std::make_shared<CurlTransfers>()) {
    curl_share_setopt(mCookies.get(), CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
}

QtHttpClient::~QtHttpClient() = default;

base::Subscription QtHttpClient::send(base::HttpRequest request, Answer answer) {
    const auto url = QUrl::fromEncoded(QByteArray::fromStdString(request.url));
    const bool isSendable = isWebAddress(url) && areSendable(request.headers);
    auto exchange = std::make_shared<Exchange>(*this, std::move(request), std::move(answer));
    if (isSendable)
        exchange->start(url, mTrustedCertificates);
    else
        exchange->failLater({base::httpError::request, "The request is malformed"});
    return base::Subscription(std::move(exchange));
}

}  // namespace qt
