// Receives the answer to one history request. Every request ends with exactly one `onFinish` or `onError`.
#pragma once

#include <string>

#include "prices/PriceRecord.h"

namespace prices {

class ITransportListener {
public:
    virtual ~ITransportListener() = default;

    virtual void onPrice(const PriceRecord& price) = 0;  // dates ascend
    // At most once, after all prices: the volume of the running minute, which the last price did not include.
    virtual void updateLastBarVolume(base::CivilTime utc, double volume) = 0;
    virtual void onFinish() = 0;
    virtual void onError(const std::string& message) = 0;  // the text is shown to the trader
};

}  // namespace prices
