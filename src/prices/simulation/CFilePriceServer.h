// A developer aid: answers history requests once a second from a sample file among the resources.
//
// No such file is shipped. Its first line is a header; the others are one-minute bars in ascending order.
#pragma once

#include <memory>
#include <vector>

#include "base/Resources.h"
#include "base/Timer.h"
#include "prices/transport/HistoryRequest.h"
#include "prices/transport/ITransportListener.h"

namespace prices {

class CFilePriceServer {
public:
    static constexpr std::string_view samplePath = "assets/AudUsd/AudUsd_minutes_history.csv";
    static constexpr std::size_t maxHistorySize = 300;

    CFilePriceServer(base::Loop& loop, const base::Resources& resources);

    // Only the request's instrument, period and dates are used. It fails unless the sample file is of that kind.
    void sentRequest(std::shared_ptr<ITransportListener> listener, HistoryRequest request);

private:
    struct QueueElement {
        std::shared_ptr<ITransportListener> listener;
        HistoryRequest request;
    };
    using Bars = std::vector<PriceRecord>;

    base::CivilTime getNow() const;
    void answerQueue();

    base::Loop& mLoop;
    std::shared_ptr<const Bars> mBars;
    std::vector<QueueElement> mQueue;
    base::Timer mTimer;
};

}  // namespace prices
