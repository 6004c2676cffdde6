/*
 * Defines the built-in kinds of elements and looks up their texts. Each kind is a single object
 * whose address is its identity, so other code refers to these constants and cannot copy them.
 * Their constructors are constexpr, so the constants are ready before any dynamic initialization
 * runs. The text ids are resolved at each call, not stored as finished text.
 */
#include "chart/elements/ElementType.h"

#include "chart/host/ChartsBundle.h"

namespace chart {

// code, counts as content, weight, text of the kind, text of an element
const ElementType ElementType::UNKNOWN{0, true, 0};
// The code is also the sort order, so changing a number changes where the kind is sorted.
const ElementType ElementType::LINE{1, true, 1, "StrLineType", "StrLineElement"};
// Shares its element text with LINE, VLINE and OHLCLINE; the four differ in the text of the kind.
const ElementType ElementType::HLINE{2, true, 1, "StrHLineType", "StrLineElement"};
const ElementType ElementType::VLINE{3, true, 1, "StrVLineType", "StrLineElement"};
const ElementType ElementType::FIBONACCI_RETRACEMENT{4, true, 1, "StrFibonacciRetracementType",
                                                     "StrFibonacciElement"};
// With weight 2 it comes before drawings in an area's list: an INDICATOR precedes a LINE of weight
// 1, which precedes a RECTANGLE of weight 0.
const ElementType ElementType::INDICATOR{5, true, 2, "StrIndicatorType", "StrIndicatorElement"};
// Does not count as content of an area. The name id is left out, so getElementName returns an
// empty string.
const ElementType ElementType::TRADE{6, false, 0, "StrTradeType"};
const ElementType ElementType::ENTRY{7, false, 0, "StrEntryType"};
// The heaviest of these kinds. The explicit null makes toString return an empty string, which
// differs from leaving the id out.
const ElementType ElementType::MARKETPRICE{8, false, 3, nullptr};
const ElementType ElementType::LABEL{9, true, 1, "StrLabeleType", "StrLabelElement"};
const ElementType ElementType::PIVOT{10, true, 1, "StrPivotType", "StrPivotElement"};
const ElementType ElementType::OHLCLINE{11, true, 1, "StrOHLCLineType", "StrLineElement"};
// Without a text id the public constructor applies, and the member default "StrUnknownType" stays
// in place. So toString looks up that text and does not return an empty string.
const ElementType ElementType::STOP_ENTRY{12, false, 0};
const ElementType ElementType::LIMIT_ENTRY{13, false, 0};
const ElementType ElementType::STOP_TRADE{14, false, 0};
const ElementType ElementType::LIMIT_TRADE{15, false, 0};
const ElementType ElementType::TRADING_HISTORY{16, false, 0};
// Counts as content although its weight is 0; the two values are independent.
const ElementType ElementType::PRICE_OVERLAY{17, true, 0, "StrPriceOverlayType"};
const ElementType ElementType::PITCHFORK{18, true, 0, "StrPitchforkType"};
const ElementType ElementType::FIBONACCI_TIMEZONES{19, true, 0, "StrFibonacciTimeZoneType"};
const ElementType ElementType::GANN_FAN{20, true, 0, "StrGannFanType"};
const ElementType ElementType::GANN_RETRACEMENT{21, true, 0, "StrGannRetracementType"};
const ElementType ElementType::FIBONACCI_TIMEEXT{22, true, 0, "StrFibonacciTimeExtType"};
const ElementType ElementType::ELLIPSE{23, true, 0, "StrEllipseType"};
const ElementType ElementType::RECTANGLE{24, true, 0, "StrRectangleType"};
const ElementType ElementType::NET_TRADE{25, false, 0};
const ElementType ElementType::NET_STOPLIMIT{26, false, 0};
const ElementType ElementType::RULER{27, false, 0};
const ElementType ElementType::TREND_BY_ANGLE{28, true, 0, "StrTrendByAngleType"};
const ElementType ElementType::EQUIDISTANT_CHANNEL{29, true, 0, "StrEquidistantChannelType"};
const ElementType ElementType::REGRESSION_CHANNEL{30, true, 0, "StrRegressionChannelType"};
const ElementType ElementType::ARC{31, true, 0, "StrArcType"};
const ElementType ElementType::FIBONACCI_EXPANSION{32, true, 1, "StrFibonacciExpansionType"};
const ElementType ElementType::OHLCTREND_BY_ANGLE{33, true, 0, "StrOHLCLTrendByAngleType"};
// Unlike HLINE it has no name id, so getElementName returns an empty string.
const ElementType ElementType::OHLCHLINE{34, true, 1, "StrOHLCHLineType"};
const ElementType ElementType::OHLC_PITCHFORK{35, true, 0, "StrOHLCPitchforkType"};
const ElementType ElementType::OHLC_EQUIDISTANT_CHANNEL{36, true, 0, "StrOHLCEquidistantChannelType"};
const ElementType ElementType::OHLC_GANN_FAN{37, true, 0, "StrOHLCGannFanType"};
const ElementType ElementType::OHLC_GANN_RETRACEMENT{38, true, 0, "StrOHLCGannRetracementType"};
const ElementType ElementType::OHLC_RECTANGLE{39, true, 0, "StrOHLCRectangleType"};
const ElementType ElementType::OHLC_FIBONACCI_RETRACEMENT{40, true, 1, "StrOHLCFibonacciRetracementType"};
const ElementType ElementType::OHLC_FIBONACCI_TIMEXTENSION{41, true, 1, "StrOHLCFibonacciTimeExtType"};
const ElementType ElementType::FIBONACCI_FAN{42, true, 1, "StrOHLCFibonacciExpansionType"};
// Null here, because toString answers for this kind and the next with a fixed name.
const ElementType ElementType::FIBONACCI_CHANNEL{43, true, 1, nullptr};
const ElementType ElementType::FIBONACCI_ARC{44, true, 1, nullptr};
const ElementType ElementType::ARROW{45, true, 1};

std::string ElementType::toString() const {
    // These two checks must precede the lookup: both kinds have a null id and would otherwise give
    // an empty string. Their names are returned as they stand, without localization.
    if (*this == FIBONACCI_CHANNEL) return "FIBONACCI_CHANNEL";
    if (*this == FIBONACCI_ARC) return "FIBONACCI_ARC";
    return mTextId ? ChartsBundle::text(mTextId) : "";
}

// The null test keeps kinds without an element text away from the bundle.
std::string ElementType::getElementName() const { return mNameId ? ChartsBundle::text(mNameId) : ""; }

}  // namespace chart
