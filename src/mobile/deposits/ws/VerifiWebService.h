// Posts a card to the payment gateway, which answers with a redirect that carries a token.
//
// The post charges nothing: only the back office does, when it is given the token. So a post that fails or is
// abandoned has certainly cost no money.
#pragma once

#include <string>

#include "base/EventDispatcher.h"
#include "base/ports/HttpClient.h"
#include "mobile/deposits/records/CreditCard.h"

namespace mobile {

struct VerifiWebServiceEvent : base::Event {
    static constexpr base::EventType<VerifiWebServiceEvent> COMPLETE{"verifiComplete"};
    static constexpr base::EventType<VerifiWebServiceEvent> FAILED{"verifiFailed"};

    explicit VerifiWebServiceEvent(base::EventType<VerifiWebServiceEvent> type) : Event(type) {}

    std::string tokenId;  // a secret
    std::string message;  // for the log
};

class VerifiWebService final : public base::EventDispatcher {
public:
    explicit VerifiWebService(base::HttpClient& http) : mHttp(http) {}

    // The card must have an expiry date. One event follows, unless this object is destroyed first.
    void postPayment(const std::string& formURL, const CreditCard& card);

private:
    void onAnswer(const base::Result<base::HttpResponse>& response);

    base::HttpClient& mHttp;
    base::Subscription mPost;
};

}  // namespace mobile
