// The poll: it fetches changes of the tables, messages and prices.
#pragma once

#include <optional>

#include "net/quil/transport/RecurrentJob.h"

namespace net::quil {

class JobDasMessage final : public RecurrentJob {
public:
    // The server may hold a poll open for the sticking time, until it has updates.
    JobDasMessage(IJobSession& session, Milliseconds period, Milliseconds stickingTime);

    void setPullingPeriod(Milliseconds period) { setPeriod(period); }
    Milliseconds pullingPeriod() const { return period(); }
    // The kinds of data that this poll doesn't want: bits FixDefs::CHANNEL_...
    void setMessageFlags(int flags) { mMessageFlags = flags; }
    int messageFlags() const { return mMessageFlags; }

    // Whether all polls of this client ask for the depth of the market; at first they don't.
    static void setMarketDepth(bool wanted);

    int preferredChannelIdx() const override { return pollChannel; }
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;
    // An unanswered poll doesn't end the polling.
    void onCommunicationCompleted() override { waitAgain(); }
    void onError(const std::string& text) override;  // ends the session when polls have failed for too long

private:
    MessageRef createRequest() override;
    void readNews(const MessageRef& message);

    const Milliseconds mStickingTime;
    int mMessageFlags = 0;
    std::string mRequestId;
    std::optional<Milliseconds> mFailingSince;
};

}  // namespace net::quil
