// The kind of an element. Kinds are compared by identity, never by code; a host may define further ones.
#pragma once

#include <string>

namespace chart {

class ElementType {
public:
    constexpr ElementType(int code, bool visible, int zWeight)
        : mCode(code), mVisible(visible), mZWeight(zWeight) {}
    ElementType(const ElementType&) = delete;
    ElementType& operator=(const ElementType&) = delete;

    int code() const { return mCode; }
    int getSortOrder() const { return mCode; }
    bool isVisible() const { return mVisible; }  // elements of this kind count as content of an area
    int zWeight() const { return mZWeight; }     // heavier kinds come first in an area's list

    std::string toString() const;        // localized
    std::string getElementName() const;  // localized; empty for most kinds

    friend bool operator==(const ElementType& a, const ElementType& b) { return &a == &b; }

    static const ElementType UNKNOWN, LINE, HLINE, VLINE, FIBONACCI_RETRACEMENT, INDICATOR, TRADE, ENTRY,
        MARKETPRICE, LABEL, PIVOT, OHLCLINE, STOP_ENTRY, LIMIT_ENTRY, STOP_TRADE, LIMIT_TRADE, TRADING_HISTORY,
        PRICE_OVERLAY, PITCHFORK, FIBONACCI_TIMEZONES, GANN_FAN, GANN_RETRACEMENT, FIBONACCI_TIMEEXT, ELLIPSE,
        RECTANGLE, NET_TRADE, NET_STOPLIMIT, RULER, TREND_BY_ANGLE, EQUIDISTANT_CHANNEL, REGRESSION_CHANNEL, ARC,
        FIBONACCI_EXPANSION, OHLCTREND_BY_ANGLE, OHLCHLINE, OHLC_PITCHFORK, OHLC_EQUIDISTANT_CHANNEL, OHLC_GANN_FAN,
        OHLC_GANN_RETRACEMENT, OHLC_RECTANGLE, OHLC_FIBONACCI_RETRACEMENT, OHLC_FIBONACCI_TIMEXTENSION,
        FIBONACCI_FAN, FIBONACCI_CHANNEL, FIBONACCI_ARC, ARROW;

private:
    // A null id means that the kind has no such text.
    constexpr ElementType(int code, bool visible, int zWeight, const char* textId, const char* nameId = nullptr)
        : mCode(code), mVisible(visible), mZWeight(zWeight), mTextId(textId), mNameId(nameId) {}

    int mCode;
    bool mVisible;
    int mZWeight;
    const char* mTextId = "StrUnknownType";
    const char* mNameId = nullptr;
};

}  // namespace chart
