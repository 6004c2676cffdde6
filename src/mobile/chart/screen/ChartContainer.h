// The frame of the chart on a details page: the chart control, the period bar, the shortcuts, the buttons, and a
// text while prices load or after they have failed to. All details pages share one through the ControlCache.
#pragma once

#include <string>
#include <string_view>

#include "stage/Component.h"
#include "ui/controls/ControlCache.h"

namespace chart {
class ChartControl;
class ChartControlImpl;
}  // namespace chart
namespace stage {
class Bitmap;
class BusyIndicator;
class Button;
class ButtonBar;
class Label;
}  // namespace stage
namespace ui {
class IconButtonBar;
}

namespace mobile {

class ChartContainer final : public stage::Component, public ui::IReleasedControl {
public:
    static constexpr std::string_view cacheKey = "chartContainer";
    // Raised on the chart control: the screen controller that has the chart must save and stop using it.
    static constexpr base::EventType<base::Event> CHART_ATTACH{"chartAttachEvent"};
    // Raised on the container when another page takes it or the cache releases it: its page must stop using it.
    static constexpr base::EventType<base::Event> WITHDRAWN{"chartContainerWithdrawn"};

    ChartContainer();
    ~ChartContainer() override;

    const std::shared_ptr<stage::ButtonBar> periodsBar;
    const std::shared_ptr<ui::IconButtonBar> shortcutsBar;
    const std::shared_ptr<stage::Button> customizeButton, shareButton;
    const std::shared_ptr<stage::Component> calloutContainer;  // has no size; move it to where a callout points

    void createChartControl();                  // later calls do nothing
    chart::ChartControl* chartControl() const;  // null before that, and once the cache has released the container

    bool isLoading() const { return mState == State::loading; }
    void setLoading(bool loading) { setState(loading ? State::loading : State::shown); }
    void displayLoadingError(std::string text);  // in place of the chart, until the next loading

    // The legend is shown only if an indicator has one.
    void updateChartLabel(bool legendWanted, bool instrumentWanted);
    void commitChartLabel();  // after the indicators have changed

    void setHasShareButton(bool has);
    // The chart at the size of the screen, labelled with its symbol and period. Empty while it has neither.
    base::Image saveAsImage();

    void releaseFromCache() override;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    void notifyStyleChangeInChildren(std::string_view, bool) override {}

private:
    enum class State { shown, loading, failed };

    void setState(State state);
    void listenForDoubleTaps(chart::ChartControl& control);
    stage::StyleValue schemeStyle(std::string_view name) const;
    void layoutStatus(const base::Rect& room);
    void layoutButtons(double height);

    const std::shared_ptr<stage::BusyIndicator> mBusyIndicator;
    const std::shared_ptr<stage::Label> mStatusLabel;
    std::shared_ptr<stage::Bitmap> mBackground;  // null unless the colour scheme has one
    std::unique_ptr<chart::ChartControlImpl> mChart;
    State mState = State::shown;
    bool mLegendWanted = false, mInstrumentWanted = false, mHasShareButton = true;
    int mPlainTaps = 0;  // presses in a row that belonged to no tool; at most 2
};

}  // namespace mobile
