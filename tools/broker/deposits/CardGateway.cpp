/*
 * Plays the card form of a deposit: openForm registers it under an order, a complete card posted
 * to it fixes an outcome and a token, and the redirect carries that token to the client for
 * redeem. Opening the form again drops the token it had.
 */
#include "broker/deposits/CardGateway.h"

#include "base/FormText.h"
#include "base/NumberText.h"
#include "broker/WebPage.h"

namespace broker::deposits {

void CardGateway::openForm(const std::string& orderId, std::string redirectUrl) {
    mForms[orderId] = {std::move(redirectUrl), mLoop.wallClock()};
}

void CardGateway::answer(const base::HttpRequest& request, Reply reply) {
    const auto found = mForms.find(pathOf(request.url).substr(path.size()));
    if (found == mForms.end() || mLoop.wallClock() - found->second.opened > formLifetime)
        return reply(webPage("Card payment", "<p>This form has expired.</p>"));

    std::map<std::string, std::string> card;
    // Of a field that is sent twice, the first counts.
    for (const auto& field : base::decodeForm(request.body).value_or(base::FormFields())) card.insert(field);
    if (request.method != "POST" || card["billing-cc-exp"].size() != 4 || card["billing-cvv"].empty())
        return reply({400, {}, "The card is incomplete."});

    auto& form = found->second;
    form.outcome = outcomeOf(testCards, card["billing-cc-number"]);
    if (form.outcome == Outcome::gatewaySilent) return mSilence.ignore(std::move(reply));
    form.token = "cardtoken" + base::toText(++mTokens);
    reply({302, {{"Location", form.redirectUrl + "?token-id=" + form.token}}, {}});
}

std::optional<Outcome> CardGateway::redeem(std::string_view orderId, std::string_view token) {
    const auto found = mForms.find(orderId);
    // An empty token is refused by itself, because a form has an empty one until a card is posted.
    if (found == mForms.end() || token.empty() || found->second.token != token) return std::nullopt;
    return mForms.extract(found).mapped().outcome;
}

}  // namespace broker::deposits
