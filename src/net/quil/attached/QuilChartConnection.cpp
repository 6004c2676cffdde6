#include "net/quil/attached/QuilChartConnection.h"

#include "net/quil/attached/ChartConnectionStatusEvent.h"
#include "net/quil/transport/TransportSession.h"

namespace net::quil {

QuilChartConnection::QuilChartConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params,
                                         IChannelOwner& owner)
    : QuilTransportConnection(loop, http, std::move(params), owner, chartConnectionStatusChange,
                              chartConnectionError,
                              [](TransportSession& transport) { transport.setPullPriceData(false); }) {}

}  // namespace net::quil
