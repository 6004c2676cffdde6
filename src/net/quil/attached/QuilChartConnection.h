// The channel to a dedicated chart host. Dispatches chartConnectionStatusChange and chartConnectionError.
#pragma once

#include "net/quil/attached/QuilTransportConnection.h"

namespace net::quil {

class QuilChartConnection final : public QuilTransportConnection {
public:
    QuilChartConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params, IChannelOwner& owner);
};

}  // namespace net::quil
