/*
 * Translates between kinds of elements, the names they are stored under and the functions that
 * create them. The two directions are filled at different times: the constructor loads the names
 * from the table, while the creating functions arrive later through registerElement. Until then a
 * kind such as LINE already has its name "Line2", but looking up that name yields null.
 */
#include "chart/elements/ChartElementTypeRegistry.h"

#include "base/Context.h"
#include "chart/elements/ElementType.h"

namespace chart {

namespace {

// Stored charts and templates contain these names.
constexpr std::pair<const ElementType*, const char*> storedClassNames[]{
    {&ElementType::LINE, "Line2"},
    {&ElementType::HLINE, "HLine2"},
    {&ElementType::VLINE, "VLine2"},
    {&ElementType::OHLCLINE, "OHLCLine"},
    {&ElementType::OHLCHLINE, "OHLCHline"},
    {&ElementType::TREND_BY_ANGLE, "TrendByAngle"},
    {&ElementType::FIBONACCI_RETRACEMENT, "FibonacciRetracement"},
    {&ElementType::PITCHFORK, "Pitchfork"},
    {&ElementType::FIBONACCI_TIMEZONES, "FibonacciTimeZones"},
    {&ElementType::GANN_FAN, "GannFan"},
    {&ElementType::GANN_RETRACEMENT, "GannRetracement"},
    {&ElementType::FIBONACCI_TIMEEXT, "FibonacciTimeExt"},
    {&ElementType::ELLIPSE, "Ellipse"},
    {&ElementType::RECTANGLE, "Rectangle"},
    {&ElementType::EQUIDISTANT_CHANNEL, "EquidistantChannel"},
    {&ElementType::REGRESSION_CHANNEL, "RegressionChannel"},
    {&ElementType::ARC, "Arc"},
    {&ElementType::OHLCTREND_BY_ANGLE, "OHLCTrendByAngleLine"},
    {&ElementType::OHLC_PITCHFORK, "OHLCAndrewsPitchfork"},
    {&ElementType::OHLC_EQUIDISTANT_CHANNEL, "OHLCEquidistantChannel"},
    {&ElementType::OHLC_GANN_FAN, "OHLCGannFan"},
    {&ElementType::OHLC_GANN_RETRACEMENT, "OHLCGannRetracement"},
    {&ElementType::OHLC_RECTANGLE, "OHLCRectangle"},
    {&ElementType::OHLC_FIBONACCI_RETRACEMENT, "OHLCFibonacciRetracement"},
    {&ElementType::OHLC_FIBONACCI_TIMEXTENSION, "OHLCFibonacciTimeExtension"},
    {&ElementType::FIBONACCI_EXPANSION, "FibonacciExpansion"},
    {&ElementType::FIBONACCI_FAN, "FibonacciFan"},
    {&ElementType::FIBONACCI_CHANNEL, "FibonacciChannel"},
    {&ElementType::FIBONACCI_ARC, "FibonacciArc"},
    {&ElementType::ARROW, "Arrow"},
};

}  // namespace

// Copies the table, so a later registration can replace a name for this registry without touching
// the table.
ChartElementTypeRegistry::ChartElementTypeRegistry()
    : mClassNames(std::begin(storedClassNames), std::end(storedClassNames)) {}

ChartElementTypeRegistry& ChartElementTypeRegistry::instance() {
    return base::Context::current().get<ChartElementTypeRegistry>();
}

void ChartElementTypeRegistry::registerElement(const ElementType& type, ElementClass elementClass,
                                               std::string className) {
    // The name is copied here and moved in the next line; swapping the two would use an emptied
    // string as the key. Registering a kind again under another name leaves the earlier name in
    // this map, so both names still create an element.
    mClasses[className] = elementClass;
    mClassNames[&type] = std::move(className);
}

std::string ChartElementTypeRegistry::getClassName(const ElementType& type) const {
    // The key is the address of the kind, in line with its comparison by identity. Two kinds with
    // equal codes remain separate entries.
    const auto found = mClassNames.find(&type);
    return found == mClassNames.end() ? "" : found->second;
}

ElementClass ChartElementTypeRegistry::getClassByName(std::string_view name) const {
    // The map's transparent comparator accepts the view directly, without building a string. The
    // match is exact and depends on case.
    const auto found = mClasses.find(name);
    return found == mClasses.end() ? nullptr : found->second;
}

}  // namespace chart
