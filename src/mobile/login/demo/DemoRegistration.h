// Asks the broker's sign-up service for a demo account. Each request ends with exactly one DemoRegistrationEvent,
// unless this object is destroyed first.
#pragma once

#include <string>

#include "base/EventDispatcher.h"
#include "base/ports/HttpClient.h"

namespace mobile {

struct DemoRegistrationEvent : base::Event {
    static constexpr base::EventType<DemoRegistrationEvent> COMPLETE{"demoRegistrationComplete"};
    static constexpr base::EventType<DemoRegistrationEvent> FAILED{"demoRegistrationFailed"};
    static constexpr int ERROR_NETWORK = 1;  // the service was not reached
    static constexpr int ERROR_YELT = 2;     // it refused, or its reply makes no sense

    explicit DemoRegistrationEvent(base::EventType<DemoRegistrationEvent> type) : Event(type) {}

    std::string login, password;  // when complete
    std::string error;            // when failed
    int errorCode = 0;
};

class DemoRegistration final : public base::EventDispatcher {
public:
    struct Application {
        std::string db, rb;  // of the account type
        std::string firstName, familyName, email, phone, countryId;
        bool emailConsent = false, smsConsent = false;
    };

    explicit DemoRegistration(base::HttpClient& http) : mHttp(http) {}

    base::Result<void> createAccount(std::string serviceUrl, const Application& application);  // one at a time

private:
    void onReply(const base::Result<base::HttpResponse>& reply);
    void fail(int code, std::string text);

    base::HttpClient& mHttp;
    base::Subscription mRequest;
};

}  // namespace mobile
