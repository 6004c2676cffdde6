#include "qt/QtHttpClient.h"

#include <QNetworkCookieJar>
#include <QNetworkProxy>
#include <QNetworkReply>
#include <QNetworkRequest>
#include <QPointer>
#include <algorithm>
#include <optional>

#include "base/Lifetime.h"
#include "qt/Guarded.h"
#include "qt/ProcessMemory.h"
#include "qt/Retransmission.h"
#include "qt/UnrepeatableBody.h"

namespace qt {

namespace {

constexpr const char* answerTooLate = "The server did not answer in time";
constexpr const char* answerTooLong = "The answer is too long";

constexpr std::chrono::milliseconds memoryCheckPeriod{50};
constexpr std::size_t largestHiddenAnswer = 128u << 20;  // far more than the application itself grows by meanwhile
// The growth may be due to a request of the other client, which must be given up first.
constexpr std::size_t largestHiddenOfSeparate = 4 * largestHiddenAnswer;

QByteArray httpBytes(std::string_view text) { return {text.data(), static_cast<qsizetype>(text.size())}; }

// A line end in a name or value would begin a header of its own.
bool isSendable(const base::HttpHeaders& headers) {
    constexpr std::string_view forbidden{"\r\n\0", 3};
    return std::ranges::all_of(headers, [&](auto& header) {
        return !header.first.empty() && header.first.find_first_of(": \t") == std::string::npos &&
               header.first.find_first_of(forbidden) == std::string::npos &&
               header.second.find_first_of(forbidden) == std::string::npos;
    });
}

// Qt keeps one value for a name, and setting it again moves it to the end.
void addHeaders(QNetworkRequest& to, const base::HttpHeaders& headers) {
    QList<std::pair<QByteArray, QByteArray>> joined;
    for (const auto& [name, value] : headers) {
        const auto key = httpBytes(name);
        const auto same = std::ranges::find_if(
            joined, [&](auto& each) { return each.first.compare(key, Qt::CaseInsensitive) == 0; });
        if (same == joined.end()) {
            joined.append({key, httpBytes(value)});
        } else {
            same->second += ", " + httpBytes(value);
        }
    }
    for (const auto& [name, value] : joined) to.setRawHeader(name, value);
}

int timeoutOf(const base::HttpRequest& request) {
    return static_cast<int>(std::clamp<std::int64_t>(request.timeout.count(), 1, 3'600'000));
}

std::optional<QNetworkRequest> networkRequest(const base::HttpRequest& request) {
    const auto url = QUrl::fromEncoded(httpBytes(request.url));
    const bool web = url.scheme() == "http" || url.scheme() == "https";
    if (!url.isValid() || !web || url.host().isEmpty() || !isSendable(request.headers)) return std::nullopt;

    QNetworkRequest result(url);
    addHeaders(result, request.headers);
    if (request.method == "POST" && !result.hasRawHeader("Content-Type")) {
        result.setRawHeader("Content-Type", "application/x-www-form-urlencoded");
    }
    // Only HTTP/1.1 keeps the letter case of names, and it has no limit on the length of a header.
    result.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    result.setAttribute(QNetworkRequest::CacheLoadControlAttribute, QNetworkRequest::AlwaysNetwork);
    // Qt would repeat a redirected POST with all its headers, and these carry orders and logins.
    const auto redirects = request.method == "POST" ? QNetworkRequest::ManualRedirectPolicy
                                                    : QNetworkRequest::NoLessSafeRedirectPolicy;
    result.setAttribute(QNetworkRequest::RedirectPolicyAttribute, redirects);
    result.setMaximumRedirectsAllowed(10);
    const auto cookies = request.cookies ? QNetworkRequest::Automatic : QNetworkRequest::Manual;
    result.setAttribute(QNetworkRequest::CookieLoadControlAttribute, cookies);
    result.setAttribute(QNetworkRequest::CookieSaveControlAttribute, cookies);
    if (request.isDownload) result.setTransferTimeout(timeoutOf(request));
    return result;
}

// Qt calls it an error when a server answers with a status from 400 on; for us that is an answer.
bool isAnswer(QNetworkReply::NetworkError error) {
    if (error == QNetworkReply::ContentReSendError) return false;
    return error == QNetworkReply::NoError ||
           (error >= QNetworkReply::ContentAccessDenied && error <= QNetworkReply::UnknownContentError) ||
           (error >= QNetworkReply::InternalServerError && error <= QNetworkReply::UnknownServerError) ||
           error == QNetworkReply::ProtocolInvalidOperationError;
}

// Where there is no proxy, Qt reads a header byte by byte from an unbuffered socket, and while bytes keep coming
// its thread does nothing else, not even abort the request. The socket of a "default proxy" is buffered. It
// connects directly too.
class BufferedSockets final : public QNetworkProxyFactory {
    QList<QNetworkProxy> queryProxy(const QNetworkProxyQuery& query) override {
        auto proxies = proxyForQuery(query);
        for (auto& proxy : proxies) {
            if (proxy.type() == QNetworkProxy::NoProxy) proxy = QNetworkProxy(QNetworkProxy::DefaultProxy);
        }
        return proxies;
    }
};

bool isSecurityError(QNetworkReply::NetworkError error) {
    return error == QNetworkReply::SslHandshakeFailedError || error == QNetworkReply::InsecureRedirectError;
}

}  // namespace

// One request in flight, kept alive by the caller's subscription.
class QtHttpClient::Exchange final : public base::Subscription::Link,
                                     public std::enable_shared_from_this<Exchange> {
public:
    Exchange(base::Loop& loop, Answer answer, const base::HttpRequest& request, std::size_t largestHidden)
        : mLoop(loop),
          mAnswer(std::move(answer)),
          mOnSent(request.onSent),
          mOnProgress(request.onProgress),
          mLargestHidden(largestHidden),
          mMaximumBody(request.maximumBody),
          mIsDownload(request.isDownload) {}

    void end() noexcept override {
        mAnswer = nullptr;
        stop();
    }

    void follow(QNetworkReply* reply) {
        mReply = reply;
        const auto listen = [&](auto signal, auto call) {
            mConnections.push_back(QObject::connect(reply, signal, reply, std::move(call)));
        };
        listen(&QNetworkReply::requestSent, [this] {
            if (mReply->operation() == QNetworkAccessManager::PostOperation) limitRetransmissions();
            if (const auto call = std::exchange(mOnSent, nullptr)) guarded(mLoop, call);
        });
        listen(&QNetworkReply::metaDataChanged, [this] {
            if (mIsDownload) mDeadline.end();
        });
        listen(&QNetworkReply::readyRead, base::Loop::Call(base::guarded(this, [this] { receive(); })));
        listen(&QNetworkReply::finished, base::Loop::Call(base::guarded(this, [this] { finish(); })));
        watchMemory();
    }

    // For the whole answer, but only for the header of a download.
    void setDeadline(std::chrono::milliseconds timeout) {
        mDeadline =
            mLoop.after(timeout, base::guarded(this, [this] { fail(base::httpError::network, answerTooLate); }));
    }

    void answer(base::Result<base::HttpResponse> result) {
        if (auto call = std::exchange(mAnswer, nullptr)) {
            guarded(mLoop, [&] { call(std::move(result)); });
        }
    }

private:
    // Qt buffers the whole body of a 401 or 407 answer in its own thread, without limit and without any signal. The
    // growth of the process while no headers have been reported is the only sign of it.
    void watchMemory() {
        const auto check = [this, limit = privateMemory() + mLargestHidden] {
            if (!mReply || mReply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt() == 200)
                mMemoryCheck.end();
            else if (privateMemory() > limit)
                fail(base::httpError::network, answerTooLong);
        };
        mMemoryCheck = mLoop.every(memoryCheckPeriod, base::guarded(this, check));
    }

    void receive() {
        const auto bytes = mReply->readAll();
        if (mBody.size() + static_cast<std::size_t>(bytes.size()) > mMaximumBody)
            return fail(base::httpError::network, answerTooLong);
        mBody.append(bytes.constData(), static_cast<std::size_t>(bytes.size()));
        if (mOnProgress) guarded(mLoop, [this] { mOnProgress(mBody.size(), announcedSize()); });
    }

    // 0 if it is not known. The length of a compressed body says nothing about the bytes that Qt delivers.
    std::size_t announcedSize() const {
        return mReply->hasRawHeader("Content-Encoding") ? 0 : mReply->rawHeader("Content-Length").toULongLong();
    }

    void finish() {
        if (!mReply) return;
        if (mReply->bytesAvailable() > 0) receive();
        if (!mReply) return;
        const auto error = mReply->error();
        const int status = mReply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        if (isSecurityError(error)) {
            fail(base::httpError::security, mReply->errorString().toStdString());
        } else if (error == QNetworkReply::OperationCanceledError) {
            fail(base::httpError::network, answerTooLate);
        } else if (!isAnswer(error) || status == 0) {
            fail(base::httpError::network, mReply->errorString().toStdString());
        } else if (isCutOff()) {
            fail(base::httpError::network, "The answer is cut off");
        } else {
            base::HttpResponse response{status, {}, std::move(mBody)};
            for (const auto& [name, value] : mReply->rawHeaderPairs()) {
                response.headers.emplace_back(name.toStdString(), value.toStdString());
            }
            stop();
            answer(std::move(response));
        }
    }

    bool isCutOff() const {
        const bool hasBody = mReply->operation() != QNetworkAccessManager::HeadOperation;
        return hasBody && announcedSize() > mBody.size();
    }

    void fail(int code, std::string text) {
        stop();
        answer(base::Error{code, std::move(text)});
    }

    // Releases the reply. Qt's own connections to it must stay: only through them does the abort reach the request,
    // which else would still be sent as soon as there is a connection.
    void stop() {
        mDeadline.end();
        mMemoryCheck.end();
        for (const auto& each : std::exchange(mConnections, {})) QObject::disconnect(each);
        if (auto* reply = mReply.data()) {
            mReply = nullptr;
            reply->abort();
            reply->deleteLater();
        }
    }

    base::Loop& mLoop;
    Answer mAnswer;
    decltype(base::HttpRequest::onSent) mOnSent;
    const decltype(base::HttpRequest::onProgress) mOnProgress;
    const std::size_t mLargestHidden, mMaximumBody;
    const bool mIsDownload;
    QPointer<QNetworkReply> mReply;
    std::vector<QMetaObject::Connection> mConnections;
    std::string mBody;
    base::Subscription mDeadline, mMemoryCheck;
};

QtHttpClient::QtHttpClient(base::Loop& loop) : mLoop(loop), mLargestHidden(largestHiddenAnswer) {
    mManager.setProxyFactory(new BufferedSockets);
}

QtHttpClient::~QtHttpClient() = default;

base::HttpClient& QtHttpClient::separate() {
    if (!mSeparate) {
        mSeparate = std::make_unique<QtHttpClient>(mLoop);
        mSeparate->mLargestHidden = largestHiddenOfSeparate;
        auto* cookies = mManager.cookieJar();
        mSeparate->mManager.setCookieJar(cookies);
        cookies->setParent(&mManager);  // they stay ours
    }
    return *mSeparate;
}

QNetworkReply* QtHttpClient::start(const QNetworkRequest& prepared, const base::HttpRequest& request) {
    if (request.method == "HEAD") return mManager.head(prepared);
    if (request.method != "POST") return mManager.get(prepared);
    auto* body = new UnrepeatableBody(httpBytes(request.body));
    auto* reply = mManager.post(prepared, body);
    body->setParent(reply);
    return reply;
}

base::Subscription QtHttpClient::send(base::HttpRequest request, Answer answer) {
    auto exchange = std::make_shared<Exchange>(mLoop, std::move(answer), request, mLargestHidden);
    const auto prepared = networkRequest(request);
    if (!prepared) {
        mLoop.defer([weak = std::weak_ptr(exchange)] {
            if (auto self = weak.lock())
                self->answer(base::Error{base::httpError::request, "The request is malformed"});
        });
        return base::Subscription(std::move(exchange));
    }
    hastenConnecting();
    exchange->follow(start(*prepared, request));
    exchange->setDeadline(std::chrono::milliseconds(timeoutOf(request)));
    return base::Subscription(std::move(exchange));
}

}  // namespace qt
