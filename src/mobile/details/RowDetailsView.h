// A page about one row of a table: the row with all its figures, buttons for what can be done with it, and a chart.
//
// A tap on a button is a ChartContainerCommandEvent on the page.
#pragma once

#include <string_view>
#include <vector>

#include "mobile/chart/commands/IChartPage.h"
#include "mobile/pages/TradingViewBase.h"

namespace stage {
class Button;
}

namespace mobile {

class ChartContainer;
class TradingListItemRenderer;
struct CommandButton;

class RowDetailsView : public TradingViewBase, public IChartPage {
public:
    ~RowDetailsView() override;

    const std::shared_ptr<TradingListItemRenderer> rowRenderer;

    void setControlButtons(std::vector<CommandButton> buttons);
    // An id that no button has changes nothing.
    void setControlButtonText(std::string_view id, std::string text);
    void enableControlButton(std::string_view id, bool enabled);
    bool isControlButtonEnabled(std::string_view id) const;

    // Takes the shared chart container from the page that has it, which keeps a picture; creates one if there is
    // none.
    const std::shared_ptr<ChartContainer>& takeChartContainer();
    const std::shared_ptr<ChartContainer>& chartContainer() const { return mChartContainer; }  // null before that
    bool hasChartControl() const;  // no other page on the display has the container

    // A change raises a ChartContainerEvent.
    bool isChartMaximized() const override { return mChartMaximized; }
    void setChartMaximized(bool maximized) override;
    bool isChartExpanded() const override { return mChartExpanded; }
    void setChartExpanded(bool expanded) override;

protected:
    // The layout style sets the height of the row's details band.
    RowDetailsView(std::string layoutStyleName, std::shared_ptr<TradingListItemRenderer> renderer);

    const std::vector<std::shared_ptr<stage::Button>>& controlButtons() const { return mButtons; }
    virtual void styleButton(stage::Button& button) const = 0;

    // Lays out the page; called whenever the page or one of its children changes size.
    virtual void layoutContent(double width, double height) = 0;
    void invalidateContent();
    // For `layoutContent`. Does nothing while another page has the chart.
    void placeChart(const stage::Rect& bounds, bool legendWanted, bool instrumentWanted);

    void createChildren() override;

private:
    class Layout;

    std::shared_ptr<stage::Button> makeButton();
    stage::Button* findButton(std::string_view id) const;

    std::vector<std::shared_ptr<stage::Button>> mButtons;
    std::shared_ptr<ChartContainer> mChartContainer;
    bool mChartMaximized = false, mChartExpanded = false;
};

}  // namespace mobile
