/*
 * Turns the link's address into a login address, posts to it, and reads the answer's body as the
 * address to open. Success and failure both end in a COMPLETE event, the latter with an empty
 * address and an error text. The session id goes into the request but is removed from error texts.
 */
#include "mobile/links/QOMBLoginLinkCommand.h"

#include <algorithm>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/UrlText.h"
#include "base/WebAddress.h"

namespace mobile {
namespace {

// Lives in the context and not in the command, so the count goes on from one command to the next:
// "rnd=0", then "rnd=1".
struct ExternalLoginCounter {
    int next = 0;
};

}  // namespace

void QOMBLoginLinkCommand::execute() {
    const int number = base::Context::current().get<ExternalLoginCounter>().next++;
    // The number is appended with "&", so the link's address must already contain a query.
    mRequest = mHttp.send({.method = "POST", .url = loginUrl() + "&rnd=" + base::toText(number)},
                          [this](const auto& answer) { onAnswer(answer); });
}

// In one pass, so that a value is never taken for a placeholder.
std::string QOMBLoginLinkCommand::loginUrl() const {
    // A parameter is dropped from this copy once used. With SID as 7, "x=%SID%&y=%SID%" becomes
    // "x=7&y=%SID%".
    auto unused = mParameters;
    std::string url;
    // Cuts the prefix off without checking it. The factory creates this command only for addresses
    // that have it.
    for (auto rest = std::string_view(link().url()).substr(urlPrefix.size()); !rest.empty();) {
        const auto found = std::ranges::find_if(
            unused, [rest](const auto& parameter) { return rest.starts_with('%' + parameter.first + '%'); });
        if (found == unused.end()) {
            url += rest.front();
            rest.remove_prefix(1);
        } else {
            url += base::percentEncode(found->second);
            rest.remove_prefix(found->first.size() + 2);
            unused.erase(found);
        }
    }
    return url;
}

void QOMBLoginLinkCommand::onAnswer(const base::Result<base::HttpResponse>& answer) {
    if (!answer) {
        const bool isNetwork = answer.error().code == base::httpError::network;
        return fail(isNetwork ? "The format of response is incorrect." : answer.error().text);
    }
    const std::string text(base::StringUtils::trim(answer->body));
    // A body that is no web address is taken as the server's own message and shown as the reason.
    if (!base::isWebAddress(text)) return fail(text.empty() ? "Incorrect login response" : text);
    dispatch(LinkCommandEvent(text));
}

// The detail may quote the request. It is shown and logged, so the session id is taken out.
void QOMBLoginLinkCommand::fail(std::string detail) {
    for (const auto& [name, value] : mParameters) {
        if (name != "SID" || value.empty()) continue;
        // loginUrl() writes the id percent-encoded, so a quoted request may hold that form instead
        // of the plain one.
        for (const auto& form : {value, base::percentEncode(value)})
            detail = base::StringUtils::replaceAll(detail, form, "***");
    }
    dispatch(LinkCommandEvent("", "Login to external server failed. " + detail));
}

}  // namespace mobile
