// Whatever the option "chartsConfig" holds, reading it ends, and what was read can be written and read again.
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/store/ChartElementsConfig.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    using mobile::ChartElementsConfig;
    static const base::Context context;  // keeps the indicator registry, which is slow to build
    mobile::registerChartElements();

    const auto root = base::XmlNode::parse({reinterpret_cast<const char*>(data), size});
    if (!root.ok()) return 0;
    const auto config = ChartElementsConfig::deserialize(*root.value());
    const auto written = base::XmlNode::parse(config.serialize()->toText());
    if (!written.ok()) std::abort();
    if (ChartElementsConfig::deserialize(*written.value()).views().size() != config.views().size()) std::abort();
    return 0;
}
