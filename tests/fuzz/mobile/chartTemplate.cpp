// Whatever a template file holds, reading it ends, and a template that was read can be saved and read again.
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/levels/FibonacciExpansion.h"
#include "chart/elements/lines/HLine.h"
#include "mobile/chart/templates/ChartTemplateXMLSerializer.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    using namespace chart;
    using Format = mobile::ChartTemplateXMLSerializer;
    static const base::Context context;  // keeps the indicator registry, which is slow to build
    auto& registry = ChartElementTypeRegistry::instance();
    registry.registerElement(ElementType::HLINE, elementClass<HLine>(), "HLine2");
    registry.registerElement(ElementType::FIBONACCI_EXPANSION, elementClass<FibonacciExpansion>(),
                             "FibonacciExpansion");

    const auto read = Format::readTemplate({reinterpret_cast<const char*>(data), size});
    const auto written = read ? Format::writeTemplate(*read) : std::nullopt;
    if (written && !Format::readTemplate(*written)) std::abort();
    return 0;
}
