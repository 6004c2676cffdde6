// Notified after the list of instruments that the chart may show was rebuilt for a changed subscription.
#pragma once

namespace chart {

class IInstrumentsStatusListener {
public:
    virtual ~IInstrumentsStatusListener() = default;
    virtual void onInstrumentsStatusChanged() = 0;
};

}  // namespace chart
