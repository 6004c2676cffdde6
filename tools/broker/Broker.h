// The practice broker as one object: its market, its book and all that it serves. It has no threads, sockets or
// clock of its own; whoever holds it brings requests and gets answers.
#pragma once

#include <memory>
#include <vector>

#include "base/fakes/FakeHttpClient.h"
#include "broker/Book.h"
#include "broker/Market.h"
#include "broker/Service.h"

namespace broker {

class Broker {
public:
    explicit Broker(base::Loop& loop);

    Market& market() { return mMarket; }
    Book& book() { return mBook; }

    void add(std::unique_ptr<Service> service) { mServices.push_back(std::move(service)); }

    // Replies once, now or later; 404 for what nobody serves.
    void answer(const base::HttpRequest& request, Service::Reply reply);

    // The same for a client in this process: `http.server = broker.server();`
    base::FakeHttpClient::Server server();

private:
    Market mMarket;
    Book mBook;
    std::vector<std::unique_ptr<Service>> mServices;
};

}  // namespace broker
