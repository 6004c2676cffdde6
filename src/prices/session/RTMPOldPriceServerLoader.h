// One history load over the trading session. It asks for older data until it has the minimum count, then hands all
// prices to the listener in one run, with the instrument's markups added.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "prices/session/ChartRequestChannel.h"
#include "prices/transport/HistoryRequest.h"
#include "prices/transport/ITransportListener.h"

namespace prices {

class RTMPOldPriceServerLoader final : public std::enable_shared_from_this<RTMPOldPriceServerLoader> {
public:
    RTMPOldPriceServerLoader(ChartRequestChannel& channel, std::shared_ptr<ITransportListener> listener,
                             HistoryRequest request);

    void start() { send(mRequest.from, mRequest.to); }  // the open request keeps the loader alive

private:
    struct RunningMinute {
        base::CivilTime utc;
        double volume;
    };

    void send(std::optional<base::CivilTime> from, std::optional<base::CivilTime> to);
    void onAnswer(const net::ChartHistoryResponseData& answer);
    void takeRunningMinute(const net::ChartHistoryResponseData& answer);
    void addMarkups();
    void deliver();

    ChartRequestChannel& mChannel;
    std::shared_ptr<ITransportListener> mListener;
    HistoryRequest mRequest;
    std::vector<PriceRecord> mPrices;  // of all answers so far, oldest first
    std::size_t mReceivedCount = 0;    // with the duplicates
    std::optional<RunningMinute> mRunningMinute;
};

}  // namespace prices
