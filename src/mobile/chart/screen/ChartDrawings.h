// Moves the trader's drawings between their stored records and a chart.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "mobile/chart/store/ChartElementMetaData.h"

namespace chart {
class ChartArea;
class ChartControl;
}  // namespace chart

namespace mobile {

class ChartDrawings {
public:
    explicit ChartDrawings(chart::ChartControl& control) : mControl(control) {}  // which must outlive it

    // False for indicators, trading lines, price lines, the crosshair and the ruler.
    static bool isDrawing(const chart::ChartElement& element);
    // Copies the names of the shown drawings into their records: a default name follows its line's position.
    static void updateNames(ChartElementRecords& records);

    void removeAll();
    void restore(ChartElementRecords& records);  // draws those whose area is on the chart and not marked
    void markAreasRestored();                    // all present areas, until `removeAll`
    // The drawings on the chart, followed by those of `stored` whose area is not on the chart.
    ChartElementRecords collect(const ChartElementRecords& stored, const std::string& symbol) const;

private:
    chart::ChartArea* findArea(const ChartElementMetaData& record) const;
    bool isRestored(const chart::ChartArea& area) const;
    void draw(ChartElementMetaData& record, chart::ChartArea& area);

    chart::ChartControl& mControl;
    std::vector<std::weak_ptr<chart::ChartArea>> mRestoredAreas;
};

}  // namespace mobile
