// One thing that the broker serves over HTTP: a protocol, a feed, a document.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/ports/HttpClient.h"

namespace broker {

// The path of an address with or without a host: "/RatesXML2" for "http://127.0.0.1:8080/RatesXML2?id=5".
std::string_view pathOf(std::string_view url);
// One value of its query, decoded; empty where there is none.
std::string queryValue(std::string_view url, std::string_view key);

// "http://host:port" under which the client found us, so that it looks for our other services here too.
std::string addressOf(const base::HttpRequest& request);
// Whatever the case of its letters; empty where there is none.
std::string_view headerOf(const base::HttpRequest& request, std::string_view name);

class Service {
public:
    using Reply = std::function<void(base::HttpResponse)>;
    static constexpr int noAnswer = 0;  // a status that cuts the connection instead of answering

    virtual ~Service() = default;

    virtual bool serves(std::string_view path) const = 0;
    // Replies once, now or later. The request is valid only during this call.
    virtual void answer(const base::HttpRequest& request, Reply reply) = 0;
};

}  // namespace broker
