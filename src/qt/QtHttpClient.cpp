#include "qt/QtHttpClient.h"

#include <QNetworkReply>
#include <QNetworkRequest>
#include <QPointer>
#include <algorithm>
#include <optional>

#include "qt/Guarded.h"
#include "qt/UnrepeatableBody.h"

namespace qt {

namespace {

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
    result.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::NoLessSafeRedirectPolicy);
    result.setMaximumRedirectsAllowed(10);
    const auto cookies = request.cookies ? QNetworkRequest::Automatic : QNetworkRequest::Manual;
    result.setAttribute(QNetworkRequest::CookieLoadControlAttribute, cookies);
    result.setAttribute(QNetworkRequest::CookieSaveControlAttribute, cookies);
    result.setTransferTimeout(static_cast<int>(std::clamp<std::int64_t>(request.timeout.count(), 1, 3'600'000)));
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

bool isSecurityError(QNetworkReply::NetworkError error) {
    return error == QNetworkReply::SslHandshakeFailedError || error == QNetworkReply::InsecureRedirectError;
}

}  // namespace

// One request on its way, kept alive by the caller's subscription.
class QtHttpClient::Exchange final : public base::Subscription::Link {
public:
    Exchange(base::Loop& loop, Answer answer, std::size_t maximumBody)
        : mLoop(loop), mAnswer(std::move(answer)), mMaximumBody(maximumBody) {}

    void end() noexcept override {
        mAnswer = nullptr;
        stop();
    }

    static void follow(const std::shared_ptr<Exchange>& exchange, QNetworkReply* reply) {
        exchange->mReply = reply;
        const std::weak_ptr weak(exchange);
        QObject::connect(reply, &QNetworkReply::readyRead, reply, [weak] {
            if (auto self = weak.lock()) self->receive();
        });
        QObject::connect(reply, &QNetworkReply::finished, reply, [weak] {
            if (auto self = weak.lock()) self->finish();
        });
    }

    void answer(base::Result<base::HttpResponse> result) {
        if (auto call = std::exchange(mAnswer, nullptr)) {
            guarded(mLoop, [&] { call(std::move(result)); });
        }
    }

private:
    void receive() {
        const auto bytes = mReply->readAll();
        if (mBody.size() + static_cast<std::size_t>(bytes.size()) > mMaximumBody) {
            stop();
            answer(base::Error{base::httpError::network, "The answer is too long"});
            return;
        }
        mBody.append(bytes.constData(), static_cast<std::size_t>(bytes.size()));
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
            fail(base::httpError::network, "The server did not answer in time");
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
        const bool plain = !mReply->hasRawHeader("Content-Encoding");
        const bool hasBody = mReply->operation() != QNetworkAccessManager::HeadOperation;
        return plain && hasBody && mReply->rawHeader("Content-Length").toULongLong() > mBody.size();
    }

    void fail(int code, std::string text) {
        stop();
        answer(base::Error{code, std::move(text)});
    }

    // Lets the reply go; it says nothing more.
    void stop() {
        if (auto* reply = mReply.data()) {
            mReply = nullptr;
            reply->disconnect();
            reply->abort();
            reply->deleteLater();
        }
    }

    base::Loop& mLoop;
    Answer mAnswer;
    const std::size_t mMaximumBody;
    QPointer<QNetworkReply> mReply;
    std::string mBody;
};

QtHttpClient::QtHttpClient(base::Loop& loop) : mLoop(loop) {}

QtHttpClient::~QtHttpClient() = default;

QNetworkReply* QtHttpClient::start(const QNetworkRequest& prepared, const base::HttpRequest& request) {
    if (request.method == "HEAD") return mManager.head(prepared);
    if (request.method != "POST") return mManager.get(prepared);
    auto* body = new UnrepeatableBody(httpBytes(request.body));
    auto* reply = mManager.post(prepared, body);
    body->setParent(reply);
    return reply;
}

base::Subscription QtHttpClient::send(base::HttpRequest request, Answer answer) {
    auto exchange = std::make_shared<Exchange>(mLoop, std::move(answer), request.maximumBody);
    const auto prepared = networkRequest(request);
    if (!prepared) {
        mLoop.defer([weak = std::weak_ptr(exchange)] {
            if (auto self = weak.lock())
                self->answer(base::Error{base::httpError::request, "The request is malformed"});
        });
        return base::Subscription(std::move(exchange));
    }
    Exchange::follow(exchange, start(*prepared, request));
    return base::Subscription(std::move(exchange));
}

}  // namespace qt
