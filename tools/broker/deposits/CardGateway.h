// The card gateway. The back office opens a form, the client posts a card to it and gets a token in a redirect, and
// the back office redeems the token. Of a card, only its outcome is kept.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "broker/deposits/Silence.h"
#include "broker/deposits/TestNumbers.h"

namespace broker::deposits {

class CardGateway final : public Service {
public:
    static constexpr std::string_view path = "/gateway/";
    static constexpr std::chrono::minutes formLifetime{15};

    explicit CardGateway(base::Loop& loop) : mLoop(loop), mSilence(loop) {}

    bool serves(std::string_view asked) const override { return asked.starts_with(path); }
    void answer(const base::HttpRequest& request, Reply reply) override;

    void openForm(const std::string& orderId, std::string redirectUrl);  // at `path` followed by the order's id
    // None unless it is the latest token of that order. A form is closed by its redemption.
    std::optional<Outcome> redeem(std::string_view orderId, std::string_view token);

private:
    struct Form {
        std::string redirectUrl;
        base::Instant opened;
        std::string token = {};
        Outcome outcome = Outcome::declined;
    };

    base::Loop& mLoop;
    Silence mSilence;
    std::map<std::string, Form, std::less<>> mForms;
    int mTokens = 0;
};

}  // namespace broker::deposits
