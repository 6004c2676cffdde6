// Whatever a stored chart or a template holds, reading it ends, and what was read can be stored and read again
// without a further change.
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "base/XmlNode.h"
#include "chart/elements/indicators/IndicatorConfigSerializer.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/elements/settings/ShapeSettings.h"

namespace {

// Rewrites a parsed document through the chart serializers and aborts when a second rewrite
// differs from the first. The entry point gives each chart-element child to six settings types,
// whichever type it was stored from, and then gives the root to the indicator serializer. The two
// kinds of rewriting share one signature, so checkStable takes either as a plain function pointer.
template <class Settings>
base::XmlNodeRef rewriteSettings(const base::XmlNode& node) {
    Settings settings;
    settings.loadFromXml(node);
    auto written = base::XmlNode::element("chart-element");
    settings.saveToXml(*written);
    return written;
}

base::XmlNodeRef rewriteIndicators(const base::XmlNode& parent) {
    auto written = base::XmlNode::element("view");
    written->add(
        chart::IndicatorConfigSerializer::saveToXML(chart::IndicatorConfigSerializer::loadFromXML(parent)));
    return written;
}

void checkStable(const base::XmlNode& node, base::XmlNodeRef (*rewrite)(const base::XmlNode&)) {
    const auto first = rewrite(node);
    // The first rewrite may drop or normalise what it read, so it is compared with its own rewrite
    // and not with the input node. That comparison works on trees only, so the text form is parsed
    // as well to show that it is well-formed.
    if (!rewrite(*first)->equals(*first) || !base::XmlNode::parse(first->toText())) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const base::Context context;  // keeps the indicator registry, which is slow to build
    const auto document = base::XmlNode::parse({reinterpret_cast<const char*>(data), size});
    if (!document) return 0;

    using namespace chart;
    for (const auto& node : (*document)->elements("chart-element")) {
        for (const auto rewrite : {rewriteSettings<LineSettings>, rewriteSettings<HorzLineSettings>,
                                   rewriteSettings<VertLineSettings>, rewriteSettings<OHLCRectangleSettings>,
                                   rewriteSettings<ArrowSettings>, rewriteSettings<FibonacciExpansionSettings>})
            checkStable(*node, rewrite);
    }
    checkStable(**document, rewriteIndicators);
    return 0;
}
