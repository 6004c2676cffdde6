#include "net/quil/transport/HttpMessageStreamer.h"

#include <algorithm>
#include <cmath>

#include "base/AsciiCase.h"
#include "base/Base64.h"
#include "base/DetachedObjects.h"
#include "base/Lifetime.h"
#include "base/NumberText.h"
#include "base/Zlib.h"
#include "net/quil/encoding/IMessageEncoding.h"
#include "net/quil/transport/IMessageStreamerClient.h"

namespace net::quil {
namespace {

// Several times the largest real answer. Together with the limits of the tables, they bound what one answer can
// cost.
constexpr std::size_t largestAnswer = 16u << 20;
constexpr std::ptrdiff_t mostAnswerLines = 200'000;

constexpr char zlibMark = 0x78;  // neither XML nor a frame begins with it

constexpr std::string_view headerNameCharacters =
    "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789!#$%&'*+-.^_`|~";

// Names and values come from the hosts descriptor and from servers: they must not break out of their line, nor say
// how the request is to be read.
bool isHarmlessHeader(std::string_view name, std::string_view value) {
    for (const std::string_view fixed : {"host", "content-length", "transfer-encoding"}) {
        if (base::toLower(name) == fixed) return false;
    }
    return !name.empty() && name.find_first_not_of(headerNameCharacters) == name.npos &&
           value.find_first_of(std::string_view("\r\n\0", 3)) == value.npos;
}

}  // namespace

HttpMessageStreamer::HttpMessageStreamer(base::Loop& loop, base::HttpClient& http, std::string_view url,
                                         std::unique_ptr<IMessageEncoding> encoding, std::string dataFormat,
                                         Milliseconds patience)
    : mLoop(loop),
      mHttp(http),
      mUrl(std::string(url) + "?rnd="),
      mEncoding(std::move(encoding)),
      mDataFormat(std::move(dataFormat)),
      mPatience(patience) {
    addHeader("X-RIA", "Ravelin");
}

HttpMessageStreamer::~HttpMessageStreamer() = default;

void HttpMessageStreamer::addHeader(std::string_view name, std::string_view value) {
    if (name != "Accept-Encoding" && isHarmlessHeader(name, value)) mHeaders.emplace_back(name, value);
}

void HttpMessageStreamer::sendList(const MessageList& messages, Milliseconds patience, Milliseconds latest) {
    mLatestDeparture = std::min(mLatestDeparture, latest);
    mPending.insert(mPending.end(), messages.begin(), messages.end());
    mPendingPatience = std::max(mPendingPatience, patience);
    if (mProcessing.empty()) sendPending();
}

void HttpMessageStreamer::abort() {
    if (mProcessing.empty()) return;
    const auto keepAlive = shared_from_this();
    mRequest.end();
    finish(base::Error{base::httpError::network, "The request was aborted"});
}

void HttpMessageStreamer::sendPending() {
    if (mPending.empty()) return;
    mProcessing = std::exchange(mPending, {});
    mHasLeft = false;

    std::string batch;
    mEncoding->encode(mProcessing, batch, mDataFormat);
    const bool packed = batch.size() >= MAX_DEFLATED_SIZE;

    base::HttpRequest request;
    request.method = "POST";
    request.url = mUrl + base::toText(std::llround(mLoop.random() * 1e9));
    request.headers.emplace_back(packed ? "QUIL_HEADER_DEFLATE" : "QUIL_HEADER",
                                 base::toBase64(packed ? base::deflate(batch) : batch));
    request.headers.insert(request.headers.end(), mHeaders.begin(), mHeaders.end());
    request.body = "\n";
    request.maximumBody = largestAnswer;
    request.timeout = std::max(mPatience, std::exchange(mPendingPatience, Milliseconds(0)));
    request.mayLeave = [this, latest = std::exchange(mLatestDeparture, never)] {
        return mHasLeft = mLoop.now() <= latest;
    };

    mRequest =
        mHttp.send(std::move(request), base::guarded(this, [this](const auto& response) { finish(response); }));
}

void HttpMessageStreamer::finish(const base::Result<base::HttpResponse>& response) {
    const bool hasLeft = std::exchange(mHasLeft, true);  // what is told from now on is too late to stop it
    const auto answer = read(response);
    if (mClient && answer) {
        mClient->onMessages(*answer);
    } else if (mClient) {
        const auto& [code, text] = answer.error();
        const bool isUnsent = !hasLeft && code == base::httpError::network;
        mClient->onMessagesFailed(mProcessing,
                                  {isUnsent ? IMessageStreamerClient::unsent : code, "ORA-20104: " + text});
    }

    mProcessing.clear();
    sendPending();
    if (!mProcessing.empty()) return;
    base::DetachedObjects::remove(shared_from_this());
    if (mClient) mClient->onIdle();
}

base::Result<MessageList> HttpMessageStreamer::read(const base::Result<base::HttpResponse>& response) const {
    if (!response)
        return base::Error{response.error().code,
                           response.error().text.empty() ? "unknown" : response.error().text};
    const auto& [status, headers, body] = *response;
    if (status < 200 || status > 299)
        return base::Error{0, "The server answered with status " + base::toText(status)};
    auto inflated = base::inflate(body, largestAnswer);
    if (!inflated && body.starts_with(zlibMark)) return base::Error{0, "The answer is damaged or too long"};
    auto bytes = inflated ? std::move(*inflated) : body;
    if (std::ranges::count(bytes, '\n') > mostAnswerLines) return base::Error{0, "The answer is too long"};
    auto answer = mEncoding->decode(std::move(bytes), mDataFormat);
    if (!answer) return base::Error{0, "Failed to decode server response."};
    return answer;
}

void HttpMessageStreamer::finishAlone(std::shared_ptr<HttpMessageStreamer> streamer) {
    streamer->setClient(nullptr);
    if (streamer->processing().empty()) return;
    base::DetachedObjects::add(std::move(streamer));
}

}  // namespace net::quil
