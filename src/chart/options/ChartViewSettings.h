// What one chart control shows and allows. Nothing of it is stored.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/drawing/Drawing.h"
#include "chart/options/ChartOptionId.h"
#include "chart/options/OptionSettingsCollection.h"

namespace chart {

class ChartViewSettings final : public OptionSettingsCollection {
public:
    using Id = std::string_view;

    static constexpr Id SHOW_TRADES = "chartsShowOpenPos";
    static constexpr Id SHOW_TRADE_STOP = "chartsShowStopOrder";
    static constexpr Id SHOW_TRADE_LIMIT = "chartsShowLimitOrder";
    static constexpr Id SHOW_ORDERS = "chartsShowEntryOrder";
    static constexpr Id SHOW_ORDER_STOP = "chartsShowEStopOrder";
    static constexpr Id SHOW_ORDER_LIMIT = "chartsShowELimitOrder";
    static constexpr Id SHOW_HISTORY = "chartsHistoryVisible";
    static constexpr Id HIDDEN_ORDERS = "chartsHiddenOrders";
    static constexpr Id HIDDEN_TRADES = "chartsHiddenTrades";
    static constexpr Id SHOW_NET_LONG_TRADE = "chartsShowLongNetPosition";
    static constexpr Id SHOW_NET_SHORT_TRADE = "chartsShowShortNetPosition";
    static constexpr Id SHOW_MARKET_PRICE = "chartShowMarketPrice";
    static constexpr Id SHOW_TRADING = "chartsShowTrading";
    static constexpr Id SHOW_CURSOR = "chartsShowCursor";
    static constexpr Id SHOW_CURSOR_INFO = "chartsShowCursorInfo";
    static constexpr Id SHOW_RULE_UNITS = "chartsShowRuleUnits";
    static constexpr Id SHOW_GRID_BORDER = "chartsShowGridBorder";
    static constexpr Id VIEW_MODE = "_chartMode";
    static constexpr Id PRICE_TYPE = "_priceType";

    // ---- Settings that notify the listeners and, until they are set, follow the option of the same id

    bool showTrades() const { return getBoolean(SHOW_TRADES); }
    void setShowTrades(bool show) { setBoolean(SHOW_TRADES, show); }
    bool showTradeStop() const { return getBoolean(SHOW_TRADE_STOP); }
    void setShowTradeStop(bool show) { setBoolean(SHOW_TRADE_STOP, show); }
    bool showTradeLimit() const { return getBoolean(SHOW_TRADE_LIMIT); }
    void setShowTradeLimit(bool show) { setBoolean(SHOW_TRADE_LIMIT, show); }
    bool showOrders() const { return getBoolean(SHOW_ORDERS); }
    void setShowOrders(bool show) { setBoolean(SHOW_ORDERS, show); }
    bool showOrderStop() const { return getBoolean(SHOW_ORDER_STOP); }
    void setShowOrderStop(bool show) { setBoolean(SHOW_ORDER_STOP, show); }
    bool showOrderLimit() const { return getBoolean(SHOW_ORDER_LIMIT); }
    void setShowOrderLimit(bool show) { setBoolean(SHOW_ORDER_LIMIT, show); }
    bool showHistory() const { return getBoolean(SHOW_HISTORY); }
    void setShowHistory(bool show) { setBoolean(SHOW_HISTORY, show); }
    bool showNetLongTrade() const { return getBoolean(SHOW_NET_LONG_TRADE); }
    void setShowNetLongTrade(bool show) { setBoolean(SHOW_NET_LONG_TRADE, show); }
    bool showNetShortTrade() const { return getBoolean(SHOW_NET_SHORT_TRADE); }
    void setShowNetShortTrade(bool show) { setBoolean(SHOW_NET_SHORT_TRADE, show); }
    bool showMarketPrice() const { return getBoolean(SHOW_MARKET_PRICE); }
    void setShowMarketPrice(bool show) { setBoolean(SHOW_MARKET_PRICE, show); }

    // The size of a grid cell in pixels.
    int horzCellSize() const { return getInt(ChartOptionId::HorzCellSize); }
    void setHorzCellSize(int size) { setInt(ChartOptionId::HorzCellSize, size); }
    int vertCellSize() const { return getInt(ChartOptionId::VertCellSize); }
    void setVertCellSize(int size) { setInt(ChartOptionId::VertCellSize, size); }

    // The ids of orders and positions that are not drawn. No option backs them, and the stored text is read once.
    std::vector<std::string> hiddenOrders() const { return readIds(HIDDEN_ORDERS, mHiddenOrders); }
    void setHiddenOrders(std::vector<std::string> ids) { writeIds(HIDDEN_ORDERS, mHiddenOrders, std::move(ids)); }
    std::vector<std::string> hiddenTrades() const { return readIds(HIDDEN_TRADES, mHiddenTrades); }
    void setHiddenTrades(std::vector<std::string> ids) { writeIds(HIDDEN_TRADES, mHiddenTrades, std::move(ids)); }

    // ---- Plain settings: no listener is notified and no option backs them

    bool isContextMenuEnabled = true;
    bool isTradingEnabled = true;     // a click on the price axis opens an order dialog
    bool showLabel = true;            // the legend lists the indicators
    bool showInstrumentLabel = true;  // the legend's first line names the instrument
    bool showMarkers = true;          // the price area has the marker strip
    bool isHistoryExtendable = true;  // scrolling past the first bar loads older ones
    bool showTooltip = true;
    bool wrapLegendLabel = false;
    int defaultHistoryDepth = 0;      // bars asked for by an extension; 0 is the history manager's default
    bool autoScaleIndicators = true;  // fitting the price area includes the indicators
    base::Image watermark;            // drawn centred in every canvas
    // Replaces the history's name in the legend of the price area. It is shown there even if an indicator's candles
    // replace the price bars.
    std::optional<std::string> priceAreaLabel;
    int highlightedPeriod = -1;  // the bar whose indicator values the legend shows
    base::Colour highlightColor = 0;

private:
    using CachedIds = std::optional<std::vector<std::string>>;

    std::vector<std::string> readIds(Id setting, CachedIds& cache) const;
    void writeIds(Id setting, CachedIds& cache, std::vector<std::string> ids);

    mutable CachedIds mHiddenOrders, mHiddenTrades;
};

}  // namespace chart
