// What the chart's commands need of the page that shows the chart: the room that the chart takes on it.
#pragma once

namespace mobile {

class IChartPage {
public:
    virtual bool isChartMaximized() const = 0;
    virtual void setChartMaximized(bool maximized) = 0;
    virtual bool isChartExpanded() const = 0;
    virtual void setChartExpanded(bool expanded) = 0;

protected:
    ~IChartPage() = default;
};

}  // namespace mobile
