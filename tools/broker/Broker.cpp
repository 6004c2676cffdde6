/*
 * Builds the practice broker's parts around one market, book and user list, and passes on whatever
 * its owner brings in. An HTTP request goes to the first service that serves its path; a socket
 * goes by its port to the trading server or the price server. The quil server is one of the
 * services in the list, while mVorn and mPrices are owned apart, so calls that concern sessions
 * must address both trading servers.
 */
#include "broker/Broker.h"

#include "broker/BackOffice.h"
#include "broker/DemoSignUp.h"
#include "broker/HostsDescriptor.h"
#include "broker/MarketVolumeService.h"
#include "broker/NewsService.h"
#include "broker/PriceArchive.h"
#include "broker/PushService.h"
#include "broker/RatesFeed.h"
#include "broker/RemoteControl.h"
#include "broker/RuntimeConfigService.h"
#include "broker/UserGuide.h"
#include "broker/VersionService.h"
#include "broker/deposits/DepositOffice.h"
#include "broker/quil/Server.h"
#include "broker/vorn/Server.h"

namespace broker {

// The returned pointer stays valid while mServices grows, because the vector moves only the owning
// pointers, not the services themselves.
template <class T, class... Arguments>
T* Broker::add(Arguments&&... arguments) {
    auto service = std::make_unique<T>(std::forward<Arguments>(arguments)...);
    auto known = service.get();
    mServices.push_back(std::move(service));
    return known;
}

// The order of the members in the header matters here: mServices must exist before mHosts,
// mVersions and mQuil, whose initializers already add to it. mPrices comes last and so is
// destroyed first, while both servers that its callback asks still exist.
Broker::Broker(base::Loop& loop)
    : mMarket(loop),
      mBook(loop, mMarket),
      mWaiting(loop, mMarket, mBook),
      mDealer(loop, mMarket, mBook, mWaiting),
      mMarginWatch(loop, mBook),
      mHosts(add<HostsDescriptor>(mUsers)),
      mVersions(add<VersionService>()),
      mQuil(add<quil::Server>(Desk{loop, mMarket, mBook, mWaiting, mDealer}, mUsers, mFaults)),
      mVorn(std::make_unique<vorn::Server>(Desk{loop, mMarket, mBook, mWaiting, mDealer}, mUsers, mFaults)),
      mPrices(std::make_unique<PriceServer>(
          loop, mMarket, [this](auto id) { return mQuil->isLoggedIn(id) || mVorn->isLoggedIn(id); })) {
    add<RatesFeed>(mMarket);
    add<PriceArchive>(loop, mMarket);
    add<MarketVolumeService>(loop, mMarket, [this](auto id) { return mQuil->isLoggedIn(id); });
    add<NewsService>(loop);
    add<RuntimeConfigService>();
    add<DemoSignUp>(mUsers, mBook);
    add<UserGuide>();
    add<PushService>();
    const auto userOf = [this](auto id) { return mQuil->isLoggedIn(id) ? mQuil->userOf(id) : mVorn->userOf(id); };
    add<BackOffice>(mBook, userOf);
    // The inner add runs first, so the gateway stands before the office in the list and is owned
    // by it like the other services.
    add<deposits::DepositOffice>(loop, mBook, *add<deposits::CardGateway>(loop), userOf);
    add<RemoteControl>(*this);
    // Amounts are in cents, with the last two digits set apart: 50'000'00 is 50,000.00.
    mBook.addAccount({"1000101", "01000101", "trader", 50'000'00});
    mBook.addAccount({"1000102", "01000102", "trader", 5'000'00});
    mBook.addAccount({"1000201", "01000201", "second", 10'000'00});
    // One account of each kind
    mBook.addAccount({"1000301", "01000301", "several", 20'000'00});
    mBook.addAccount({"1000302", "01000302", "several", 20'000'00, '0'});
    mBook.addAccount({"1000303", "01000303", "several", 20'000'00, 'D'});
    mBook.addAccount({"1000304", "01000304", "several", 1'000'000'00, 'Y', "36"});
    mBook.addAccount({"1000305", "01000305", "several", 0, 'Y', "38"});
    mBook.addAccount({"1000306", "01000306", "several", 2'000'00, 'Y', "40", 200});
    mBook.addAccount({"1000401", "01000401", "customer", 30'000'00});
    mBook.addAccount({.id = "1000501",
                      .name = "01000501",
                      .login = "fifo",
                      .balance = 25'000'00,
                      .hedging = '0',
                      .firstInFirstOut = true});
}

// Defaulted here and not in the header, where vorn::Server is only declared and its unique_ptr
// could not delete it.
Broker::~Broker() = default;

void Broker::endSessions(std::string_view reason) {
    mQuil->endSessions(reason);
    mVorn->endSessions(reason);
}

std::size_t Broker::sessions() const { return mQuil->sessions() + mVorn->sessions(); }

void Broker::dropLines() {
    mPrices->dropLines();
    mVorn->dropLines();
}

void Broker::answer(const base::HttpRequest& request, Service::Reply reply) {
    const auto path = pathOf(request.url);
    if (mHosts->serves(path)) mVorn->setHttpAddress(addressOf(request));  // every login begins there
    // Services are asked in the order they were added. The reply is moved only on the way out, so
    // it is still intact for the 404 below.
    for (auto& service : mServices)
        if (service->serves(path)) return service->answer(request, std::move(reply));
    reply({404, {}, "Nothing is served here."});
}

base::FakeHttpClient::Server Broker::server() {
    return [this](std::shared_ptr<base::FakeHttpClient::Exchange> exchange) {
        answer(exchange->request, [exchange](base::HttpResponse response) {
            // This status is never shown to the client, which sees a broken connection instead.
            if (response.status == Service::noAnswer)
                exchange->fail("The connection was closed");
            else
                exchange->answer(std::move(response));
        });
    };
}

base::FakeSockets::Server Broker::sockets() {
    return [this](std::shared_ptr<base::FakeSockets::Peer> peer) {
        // The peer keeps the line alive through its received callback. If the functions given to
        // the line held the peer strongly, the two could keep each other alive for good.
        std::weak_ptr<base::FakeSockets::Peer> weak = peer;
        const auto send = [weak](std::string_view bytes) {
            if (auto open = weak.lock()) open->send(std::string(bytes));
        };
        const auto close = [weak] {
            if (auto open = weak.lock()) open->close();
        };
        const bool isTrading = peer->address.port == vorn::Server::usualPort;
        const auto line = isTrading ? mVorn->connect(send, close) : mPrices->connect(send, close);
        peer->received = [line](std::string_view bytes) { line->receive(bytes); };
        peer->closed = [weak] {
            if (auto closed = weak.lock()) closed->received = nullptr;  // and the line with it
        };
        // Accepted last, when both callbacks are in place.
        peer->accept();
    };
}

}  // namespace broker
