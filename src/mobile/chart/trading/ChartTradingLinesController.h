// Keeps the lines of orders and positions on a chart in step with the tables.
//
// A subclass only lists the lines that should be there. This class compares the list with the chart and adds, moves
// and removes elements. It does so once per frame at most, because every quote updates many rows.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "mobile/chart/trading/TradingLine.h"
#include "model/rows/IRowsCollectionListener.h"
#include "model/tables/Table.h"

namespace chart {
class ChartControl;
class ChartElement;
class LineSettingsBase;
}  // namespace chart

namespace mobile {

class ViewConfig;

class ChartTradingLinesController : public model::IRowsCollectionListener {
public:
    // The view configuration must have a table group, and must outlive this object.
    ChartTradingLinesController(const std::shared_ptr<chart::ChartControl>& control, ViewConfig& viewConfig);
    ChartTradingLinesController(const ChartTradingLinesController&) = delete;
    ChartTradingLinesController& operator=(const ChartTradingLinesController&) = delete;

    virtual void initialize();  // draws the first lines; the chart must have its history
    virtual void finalize();    // removes all lines

    // The rates that stay in view while the chart scales itself.
    virtual std::vector<double> importantLevels() const { return {}; }

    void onRowAdded(const model::RowRef& row) override { onRowUpdate(row); }
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef& row) override { onRowUpdate(row); }

protected:
    using Lines = std::vector<TradingLine>;

    virtual Lines wantedLines() const = 0;  // of two lines with one id, the first counts
    virtual bool affectsLines(const model::Row& row) const = 0;
    virtual bool isHeld(const TradingLine& /*line*/) const { return false; }  // stays where the trader dropped it

    std::shared_ptr<chart::ChartControl> control() const { return mControl.lock(); }
    ViewConfig& viewConfig() const { return mViewConfig; }
    bool hasLine(const std::string& id) const { return mLines.contains(id); }
    void watch(model::Table& table) { mWatched += table.rows().subscribe(*this); }  // until `finalize`
    void refreshLater();

    // Of the view's table group at construction.
    const std::shared_ptr<model::Table> mOrders, mOpenPositions, mClosedPositions, mSummary, mOffers;

private:
    struct DrawnLine {
        TradingLine line;
        std::shared_ptr<chart::ChartElement> element;
        std::shared_ptr<chart::LineSettingsBase> settings;
    };

    void refresh();
    void showImportantLevels(chart::ChartControl& chart) const;
    void addLine(const TradingLine& line);
    void updateLine(DrawnLine& drawn, const TradingLine& line);
    void removeElement(const DrawnLine& drawn);
    DrawnLine createHorzLine(const TradingLine& line) const;
    DrawnLine createSegment(const TradingLine& line) const;
    base::CivilTime serverTimeOf(std::optional<base::CivilTime> rowTime) const;

    const std::weak_ptr<chart::ChartControl> mControl;
    ViewConfig& mViewConfig;
    std::map<std::string, DrawnLine> mLines;
    bool mActive = false, mRefreshPending = false;
    base::Lifetime mLifetime;
    base::Subscriptions mWatched;
};

}  // namespace mobile
