// Moves the trader's drawings between their stored records and a chart.
#pragma once

#include <string>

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
    // Draws those whose area has come to the chart. After `removeAll` the records must forget their elements first.
    void restore(ChartElementRecords& records);
    // The drawings on the chart, followed by those of `stored` whose area is not on the chart. Call `restore`
    // before.
    ChartElementRecords collect(const ChartElementRecords& stored, const std::string& symbol) const;

private:
    chart::ChartArea* findArea(const ChartElementMetaData& record) const;
    bool hasBeenDrawn(const ChartElementMetaData& record) const;
    void draw(ChartElementMetaData& record, chart::ChartArea& area);

    chart::ChartControl& mControl;
};

}  // namespace mobile
