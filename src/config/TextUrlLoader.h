// Loads one text from an address and reports the result exactly once.
#pragma once

#include <string>

#include "base/EventDispatcher.h"
#include "base/ports/HttpClient.h"
#include "config/TextUrlLoaderEvent.h"

namespace config {

class TextUrlLoader final : public base::EventDispatcher {
public:
    static constexpr std::size_t longestText = 4u << 20;

    explicit TextUrlLoader(base::HttpClient& http) : mHttp(http) {}

    void load(std::string url);  // cancels a running load without an event

private:
    void onAnswer(const base::Result<base::HttpResponse>& answer);

    base::HttpClient& mHttp;
    base::Subscription mRequest;
};

}  // namespace config
