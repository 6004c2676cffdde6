// Which instruments and periods the server has price histories of.
#pragma once

#include "net/quil/trading/InputObject.h"
#include "net/session/ChartResponseData.h"

namespace net::quil {

class InitChartsResponse final : public InputObject {
public:
    explicit InitChartsResponse(const FieldGroup& message);

    // Only the pointer is const: the constructor fills the list behind it, and whoever copies the
    // pointer shares that same list.
    const std::shared_ptr<ChartInstrumentResponseData> instruments =
        std::make_shared<ChartInstrumentResponseData>();
    const std::shared_ptr<ChartPeriodResponseData> periods = std::make_shared<ChartPeriodResponseData>();
    // Stays false unless the server sends the parameter with a value that begins with t or y.
    bool tickVolumeSupported = false;

private:
    void readParameter(std::string_view name, std::string_view value);
    void addPeriod(ChartPeriodData period);
};

}  // namespace net::quil
