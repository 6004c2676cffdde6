/*
 * Sends card data as a form and turns the gateway's redirect into one event. `postPayment` keeps
 * the request in `mPost`, `onAnswer` receives the answer, and `gatewayToken` extracts the token or
 * says why there is none. Transport errors, wrong statuses and a missing token all end in FAILED.
 */
#include "mobile/deposits/ws/VerifiWebService.h"

#include "base/Convertor.h"
#include "base/CrashReport.h"
#include "base/FormText.h"
#include "base/NumberText.h"

namespace mobile {
namespace {

base::Result<std::string> gatewayToken(const base::Result<base::HttpResponse>& response) {
    if (!response) return response.error();
    const auto target = response->header("location");
    // Success is a redirect: a 200 is a failure here, and so is a 302 that names no target.
    if (response->status != 302 || target.empty()) {
        return base::Error{0,
                           "Your Deposit Session has expired!\n\nNo Transaction was made during this time.\n\n"
                           "You will now be directed back to Step 1, where you can re-enter your personal "
                           "information."};
    }
    constexpr std::string_view key = "token-id=";
    const auto at = target.find(key);
    // The second test refuses a target that ends right after the key, so a COMPLETE event never
    // has an empty token.
    if (at == target.npos || at + key.size() == target.size()) return base::Error{0, "No token id in response"};
    // From "/step?token-id=AB12&a=1" this returns "AB12&a=1".
    return std::string(target.substr(at + key.size()));  // to the end, with any further parameters
}

}  // namespace

void VerifiWebService::postPayment(const std::string& formURL, const CreditCard& card) {
    base::HttpRequest request{
        .method = "POST",
        .url = formURL,
        .headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
        .body = base::encodeForm({{"billing-cc-number", card.number},
                                  {"billing-cc-exp", base::Convertor::toDateTimeString(card.expireDate, "MMYY")},
                                  {"billing-cvv", card.cvc}})};
    // The closure uses `this`, so the subscription is a member and does not outlive the object.
    mPost = mHttp.send(std::move(request), [this](auto response) { onAnswer(response); });
}

void VerifiWebService::onAnswer(const base::Result<base::HttpResponse>& response) {
    // Only the status: the headers contain the token.
    if (response) base::CrashReport::log("Verifi status: " + base::toText(response->status));
    const auto token = gatewayToken(response);
    VerifiWebServiceEvent event(token ? VerifiWebServiceEvent::COMPLETE : VerifiWebServiceEvent::FAILED);
    if (token)
        event.tokenId = *token;
    else
        event.message = token.error().text;
    dispatch(event);
}

}  // namespace mobile
