#include "net/quil/transport/CommunicationChannel.h"

#include <algorithm>

#include "net/quil/encoding/EncodingFactory.h"
#include "net/quil/transport/HttpMessageStreamer.h"
#include "net/quil/transport/Job.h"
#include "net/quil/transport/TransportParams.h"

namespace net::quil {
namespace {

using std::chrono_literals::operator""s;

// A connection that stalls must not block its channel for good.
constexpr base::Loop::Milliseconds usualPatience = 30s;

bool isCarried(const Job& job, const MessageList& messages) {
    return std::ranges::find(messages, job.request()) != messages.end();
}

// "NAME:VALUE" with a single colon.
void addOptionalHeader(HttpMessageStreamer& streamer, std::string_view text) {
    const auto colon = text.find(':');
    if (colon == text.npos || text.find(':', colon + 1) != text.npos) return;
    streamer.addHeader(text.substr(0, colon), text.substr(colon + 1));
}

std::shared_ptr<HttpMessageStreamer> makeStreamer(base::Loop& loop, base::HttpClient& http,
                                                  const TransportParams& params) {
    auto letter = params.text(option::serialization);
    auto encoding = EncodingFactory::create(letter);
    if (!encoding) encoding = EncodingFactory::create(letter = SERIALIZATION_XML);
    const auto sticking = base::Loop::Milliseconds(std::max(params.number(option::stickingTime), 0));

    auto streamer = std::make_shared<HttpMessageStreamer>(
        loop, http, params.host + params.text(option::servletPath), std::move(encoding),
        params.text(option::dataFormat), usualPatience + sticking);
    addOptionalHeader(*streamer, params.text(option::httpHeader));
    streamer->addHeader("nisk_response-format", SIMPLE_RESPONSE_FORMAT);
    streamer->addHeader("nisk_serialization", letter);
    return streamer;
}

}  // namespace

CommunicationChannel::CommunicationChannel(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                                           IMessageStreamerClient& client)
    : mClient(client), mStreamer(makeStreamer(loop, http, params)) {
    mStreamer->setClient(this);
}

CommunicationChannel::~CommunicationChannel() {
    if (mStreamer) mStreamer->setClient(nullptr);
}

bool CommunicationChannel::queueJob(const JobRef& job) {
    if (!mStreamer) return false;
    const auto request = job->nextRequest();
    if (!request) return false;
    mQueued.push_back(request);
    mPatience = std::max(mPatience, job->timeout());
    if (std::ranges::find(mJobs, job) == mJobs.end()) mJobs.push_back(job);
    return true;
}

void CommunicationChannel::send() {
    if (!mStreamer || mQueued.empty()) return;
    // The job's own time-out comes first: its text says what happened.
    const auto patience = std::exchange(mPatience, {}) + 10s;
    mStreamer->sendList(std::exchange(mQueued, {}), patience);
}

bool CommunicationChannel::withdraw(const MessageRef& message) {
    if (!mStreamer || !mStreamer->withdraw(message)) return false;
    std::erase_if(mJobs, [&](const JobRef& job) { return job->request() == message; });
    return true;
}

void CommunicationChannel::setParam(std::string_view name, std::string_view value) {
    if (mStreamer && (name.starts_with("quil_") || name.starts_with("nisk_"))) mStreamer->addHeader(name, value);
}

void CommunicationChannel::close() {
    if (mStreamer) HttpMessageStreamer::finishAlone(std::exchange(mStreamer, nullptr));
    mJobs.clear();
}

void CommunicationChannel::endExchange() {
    const auto& carried = mStreamer->processing();
    std::erase_if(mJobs, [&](const JobRef& job) {
        const bool over = isCarried(*job, carried);
        if (over) job->onCommunicationCompleted();
        return over;
    });
}

void CommunicationChannel::onMessages(const MessageList& messages) {
    endExchange();
    mClient.onMessages(messages);
}

void CommunicationChannel::onMessagesFailed(const MessageList& messages, const std::string& text) {
    endExchange();
    mClient.onMessagesFailed(messages, text);
}

}  // namespace net::quil
