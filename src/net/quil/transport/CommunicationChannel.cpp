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
                                           IMessageStreamerClient& client, std::function<void()> idle)
    : mClient(client), mIdle(std::move(idle)), mStreamer(makeStreamer(loop, http, params)) {
    mStreamer->setClient(this);
}

CommunicationChannel::~CommunicationChannel() {
    if (mStreamer) mStreamer->setClient(nullptr);
}

bool CommunicationChannel::isIdle() const { return mStreamer && mStreamer->processing().empty(); }

void CommunicationChannel::send(const std::vector<JobRef>& jobs) {
    if (!mStreamer) return;
    MessageList requests;
    base::Loop::Milliseconds timeout{0}, latest = HttpMessageStreamer::never;
    for (const auto& job : jobs) {
        if (job->kind() == RequestKind::command) latest = std::min(latest, job->sentTime() + latestDeparture);
        requests.push_back(job->request());
        timeout = std::max(timeout, job->timeout());
    }
    mJobs.insert(mJobs.end(), jobs.begin(), jobs.end());
    // The job's own time-out comes first: its text says what happened.
    mStreamer->sendList(requests, timeout + 10s, latest);
    for (const auto& job : jobs) job->onRequestSent();
}

bool CommunicationChannel::carries(const MessageRef& message) const {
    return std::ranges::find(mJobs, message, &Job::request) != mJobs.end();
}

bool CommunicationChannel::hasLeft() const { return !mStreamer || mStreamer->hasLeft(); }

void CommunicationChannel::abort() {
    if (mStreamer) mStreamer->abort();
}

void CommunicationChannel::abortIfAnswered() {
    const auto isAnswered = [](const JobRef& job) { return job->status() == JobStatus::Completed; };
    if (!mJobs.empty() && std::ranges::all_of(mJobs, isAnswered)) abort();
}

void CommunicationChannel::setParam(std::string_view name, std::string_view value) {
    if (mStreamer && (name.starts_with("quil_") || name.starts_with("nisk_"))) mStreamer->addHeader(name, value);
}

void CommunicationChannel::close() {
    if (mStreamer) HttpMessageStreamer::finishAlone(std::exchange(mStreamer, nullptr));
    mJobs.clear();
}

void CommunicationChannel::endExchange(bool isAnswered) {
    for (const auto& job : std::exchange(mJobs, {})) job->onCommunicationCompleted(isAnswered);
}

void CommunicationChannel::onMessages(const MessageList& messages) {
    endExchange(true);
    mClient.onMessages(messages);
}

void CommunicationChannel::onMessagesFailed(const MessageList& messages, const base::Error& error) {
    endExchange(false);
    mClient.onMessagesFailed(messages, error);
}

}  // namespace net::quil
