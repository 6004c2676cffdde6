// The HTTP client of everything that concerns a payment. It refuses unsafe addresses, gives up after 30 seconds,
// and replaces the text of each error, which may quote the address, with one that can be logged.
#pragma once

#include <chrono>
#include <string>

#include "base/Loop.h"
#include "base/ports/HttpClient.h"

namespace mobile {

class PaymentHttp final : public base::HttpClient {
public:
    static constexpr std::chrono::milliseconds KWDWS_TIMEOUT{30'000};

    PaymentHttp(base::HttpClient& http, base::Loop& loop, std::string practiceBroker)
        : mHttp(http), mLoop(loop), mPracticeBroker(std::move(practiceBroker)) {}

    // True for https, whose certificates are always checked, and for the practice broker named at the start if it
    // runs on this machine.
    bool allows(std::string_view address) const;

    base::Subscription send(base::HttpRequest request, Answer answer) override;

private:
    base::HttpClient& mHttp;
    base::Loop& mLoop;
    std::string mPracticeBroker;  // usually empty
};

}  // namespace mobile
