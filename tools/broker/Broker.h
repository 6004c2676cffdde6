// The practice broker as one object: its market, book, dealer and services. It has no threads, sockets or clock of
// its own; its owner passes requests in and gets answers.
//
//   base::SimulatedLoop loop;
//   broker::Broker broker(loop);
//   base::FakeHttpClient http(loop, broker.server());
//   base::FakeSockets sockets(loop, broker.sockets());   // then log in at "http://broker/" as "trader", "practice"
#pragma once

#include <memory>
#include <vector>

#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "broker/Book.h"
#include "broker/Dealer.h"
#include "broker/Faults.h"
#include "broker/MarginWatch.h"
#include "broker/Market.h"
#include "broker/PriceServer.h"
#include "broker/Service.h"
#include "broker/Users.h"
#include "broker/WaitingOrders.h"

namespace broker {

class HostsDescriptor;
class VersionService;
namespace quil {
class Server;
}

namespace vorn {
class Server;
}

class Broker {
public:
    explicit Broker(base::Loop& loop);
    ~Broker();

    Market& market() { return mMarket; }
    Book& book() { return mBook; }
    WaitingOrders& waiting() { return mWaiting; }
    Dealer& dealer() { return mDealer; }
    Users& users() { return mUsers; }
    Faults& faults() { return mFaults; }
    quil::Server& quil() { return *mQuil; }
    vorn::Server& vorn() { return *mVorn; }  // and vorn2
    PriceServer& prices() { return *mPrices; }
    HostsDescriptor& hosts() { return *mHosts; }
    VersionService& versions() { return *mVersions; }

    // In all protocol families. "ORA-20103: ..." the session has expired, "ORA-20175: ..." the server shuts down,
    // "ORA-20176: ..." please log in again.
    void endSessions(std::string_view reason);
    std::size_t sessions() const;
    void dropLines();  // all RTMP connections, for prices and for trading

    // Replies once, now or later; 404 for what nobody serves.
    void answer(const base::HttpRequest& request, Service::Reply reply);

    // The same for a client in this process.
    base::FakeHttpClient::Server server();
    base::FakeSockets::Server sockets();

private:
    template <class T, class... Arguments>
    T* add(Arguments&&... arguments);

    Market mMarket;
    Book mBook;
    WaitingOrders mWaiting;
    Dealer mDealer;
    MarginWatch mMarginWatch;
    Users mUsers;
    Faults mFaults;
    std::vector<std::unique_ptr<Service>> mServices;
    HostsDescriptor* mHosts;
    VersionService* mVersions;
    quil::Server* mQuil;
    std::unique_ptr<vorn::Server> mVorn;
    std::unique_ptr<PriceServer> mPrices;
};

}  // namespace broker
