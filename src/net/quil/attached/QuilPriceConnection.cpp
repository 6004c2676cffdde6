/*
 * Runs a QuilTransportConnection set up for polled prices. The constructor's callback runs on a
 * connect, before the session attaches: it subscribes the owner to polled prices and hands over
 * the rate kept here. A rate set while disconnected therefore takes effect with the next session.
 */
#include "net/quil/attached/QuilPriceConnection.h"

#include "net/quil/transport/TransportSession.h"

namespace net::quil {

QuilPriceConnection::QuilPriceConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params,
                                         IChannelOwner& owner)
    : mChannel(loop, http, std::move(params), owner, priceConnectionStatusChange, priceConnectionError,
               [this, &owner](TransportSession& transport) {
                   mPolled =
                       transport.subscribe(pricesPolled, [&owner](auto& event) { owner.onPricesPolled(event); });
                   transport.setPullTradingData(false);
                   transport.setPricePullPeriod(mPriceRefreshRate);
               }) {}

PriceConnectionMaker QuilPriceConnection::maker(base::Loop& loop, base::HttpClient& http, ConnectionParams params,
                                                IChannelOwner& owner) {
    return [&loop, &http, params = std::move(params), &owner] {
        // The parameters are copied, not moved, so that the maker can be called again.
        return std::make_unique<QuilPriceConnection>(loop, http, params, owner);
    };
}

int QuilPriceConnection::priceRefreshRate() const {
    const auto& transport = mChannel.transportSession();
    // 0 means that no rate was set here: the session's own period counts while there is one.
    return mPriceRefreshRate == 0 && transport ? transport->pricePullPeriod() : mPriceRefreshRate;
}

void QuilPriceConnection::setPriceRefreshRate(int milliseconds) {
    // The exchange stores the new rate and yields the old one; an unchanged rate doesn't reach the
    // session.
    if (std::exchange(mPriceRefreshRate, milliseconds) == milliseconds) return;
    if (const auto& transport = mChannel.transportSession()) transport->setPricePullPeriod(milliseconds);
}

}  // namespace net::quil
