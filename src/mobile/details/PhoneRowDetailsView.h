// The details page of the phone: beneath the heads of the list the row, then the buttons in rows, then the chart.
// The chart fills the page while it is maximized or the phone is in landscape.
//
// A tap on one of the row's clickable labels dispatches ROW_CLICKED; an arrow after the first of them shows that it
// can be tapped.
#pragma once

#include "mobile/details/RowDetailsView.h"
#include "ui/lists/TextStyleRegistry.h"

namespace stage {
class Bitmap;
class Button;
struct PointerEvent;
}  // namespace stage
namespace ui {
class DetailedListHeader;
class FXButton;
}  // namespace ui

namespace mobile {

class DropDownBar;
struct CommandButtonRows;

class PhoneRowDetailsView : public RowDetailsView {
public:
    static constexpr base::EventType<base::Event> ROW_CLICKED{"detailsRowClicked"};

    ~PhoneRowDetailsView() override;

    const std::shared_ptr<ui::FXButton> backButton;
    const std::shared_ptr<stage::Button> accountButton;  // null while no account is selected
    const std::shared_ptr<DropDownBar> accountBar;       // shown and hidden by its controller
    const std::shared_ptr<ui::DetailedListHeader> header;

    // The number of buttons in each row. Empty, or where they don't fit: as many as there is room for.
    void setButtonLayout(std::vector<std::size_t> counts);

    void setChartMaximized(bool maximized) override;  // ignored in landscape
    void setChartExpanded(bool) override {}           // the phone offers no way back from that

protected:
    PhoneRowDetailsView(std::string layoutStyleName, std::vector<int> clickableLabels,
                        std::shared_ptr<TradingListItemRenderer> renderer);

    void createChildren() override;
    void styleButton(stage::Button& button) const override;
    void layoutContent(double width, double height) override;
    virtual bool isDropdownIconVisible() const { return true; }  // where there is room for it
    void onBackKey(base::Event&) override {}                     // the navigator goes back

private:
    CommandButtonRows placeButtons(double room, double gap);
    bool isChartFullScreen() const;
    void layoutChart(double top, double width, double height);
    void placeDropDownIcon();
    void rowTapped(stage::PointerEvent& tap);

    const std::vector<int> mClickableLabels;  // field ids
    ui::TextStyleRegistry mTextStyles{*this};
    std::vector<std::size_t> mButtonLayout;
    std::shared_ptr<stage::Bitmap> mDropDownIcon;  // null where the styles have none
};

}  // namespace mobile
