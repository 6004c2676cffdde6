/*
 * Sends one request and turns its answer into a LOADED event with the body or a FAILED event with
 * a code and a reason.
 */
#include "config/TextUrlLoader.h"

#include "base/NumberText.h"

namespace config {

void TextUrlLoader::load(std::string url) {
    base::HttpRequest request;
    request.url = std::move(url);
    request.maximumBody = longestText;
    // The subscription replaces the previous one, which ends a load still running.
    mRequest = mHttp.send(std::move(request), [this](const auto& answer) { onAnswer(answer); });
}

void TextUrlLoader::onAnswer(const base::Result<base::HttpResponse>& answer) {
    using Event = TextUrlLoaderEvent;
    if (!answer) {
        const bool untrusted = answer.error().code == base::httpError::security;
        dispatch(
            Event(Event::FAILED, "", untrusted ? Event::ERROR_SECURITY : Event::ERROR_IO, answer.error().text));
    } else if (answer->status >= 400) {
        // The transfer itself succeeded, but an error page must not pass for the text.
        dispatch(Event(Event::FAILED, "", Event::ERROR_IO, "HTTP status " + base::toText(answer->status)));
    } else {
        dispatch(Event(Event::LOADED, answer->body));
    }
}

}  // namespace config
