// The poll: it fetches changes of the tables, messages and prices.
#pragma once

#include <optional>

#include "net/quil/transport/RecurrentJob.h"

namespace net::quil {

class JobDasMessage final : public RecurrentJob {
    using Cursor = IJobSession::Cursor;

public:
    // The server may hold a poll open for the sticking time, until it has updates.
    JobDasMessage(IJobSession& session, Milliseconds period, Milliseconds stickingTime);

    // With another period than before, the next poll is due at once.
    void setPullingPeriod(Milliseconds period);
    Milliseconds pullingPeriod() const { return period(); }
    // The kinds of data that this poll doesn't want: bits FixDefs::CHANNEL_...
    void setMessageFlags(int flags) { mMessageFlags = flags; }
    int messageFlags() const { return mMessageFlags; }

    // Whether all polls of this client ask for the depth of the market; at first they don't.
    static void setMarketDepth(bool wanted);

    // The server will have news after this delay: the next poll is due then, or so long after the answer to the
    // present one.
    void expectNews(Milliseconds delay);

    RequestKind kind() const override { return RequestKind::poll; }
    void onRequestSent() override;
    Remedy remedy(Milliseconds answeredSentTime) override;
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;
    void onCommunicationCompleted(bool isAnswered) override;
    void onError(const base::Error& error) override;  // ends the session when polls have failed for too long
    void onRequestCompleted() override { continuePolling(); }

private:
    MessageRef createRequest() override;
    void readNews(const MessageRef& message);
    void continuePolling();

    static constexpr Milliseconds usualPatience{2000};

    const Milliseconds mStickingTime;
    int mMessageFlags = 0;
    std::string mRequestId;
    Cursor mSentCursor;
    Milliseconds mExpected{0};               // the time by which a healthy server has answered
    Milliseconds mPatience = usualPatience;  // beyond that
    std::optional<Milliseconds> mNextDelay;  // from the answer to the next poll
    std::optional<Milliseconds> mNewsDue;    // until a later poll has been answered
    std::optional<Milliseconds> mFailingSince;
};

}  // namespace net::quil
