#include "broker/Broker.h"

#include "broker/RatesFeed.h"
#include "broker/RuntimeConfigService.h"

namespace broker {

Broker::Broker(base::Loop& loop) : mMarket(loop), mBook(loop, mMarket) {
    mBook.addAccount("1000101", "01000101", "trader", 50'000'00);
    mBook.addAccount("1000102", "01000102", "trader", 5'000'00);
    mBook.addAccount("1000201", "01000201", "second", 10'000'00);
    add(std::make_unique<RatesFeed>(mMarket));
    add(std::make_unique<RuntimeConfigService>());
}

void Broker::answer(const base::HttpRequest& request, Service::Reply reply) {
    const auto path = pathOf(request.url);
    for (auto& service : mServices)
        if (service->serves(path))
            return service->answer(request, std::move(reply));
    reply({404, {}, "Nothing is served here."});
}

base::FakeHttpClient::Server Broker::server() {
    return [this](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
        answer(exchange->request,
               [exchange](base::HttpResponse response) { exchange->answer(std::move(response)); });
    };
}

}  // namespace broker
