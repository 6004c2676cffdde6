// A page about one row of a table: the row with all its figures, and buttons for the commands on it.
//
// A tap on a button is a ChartContainerCommandEvent on the page.
#pragma once

#include <string_view>
#include <vector>

#include "mobile/screens/TradingViewBase.h"

namespace mobile {

class TradingListItemRenderer;
struct CommandButton;

class RowDetailsView : public TradingViewBase {
public:
    ~RowDetailsView() override;

    const std::shared_ptr<TradingListItemRenderer> rowRenderer;

    virtual void setControlButtons(std::vector<CommandButton> buttons) = 0;
    // An id that no button has changes nothing.
    virtual void setControlButtonText(std::string_view id, std::string text) = 0;
    virtual void enableControlButton(std::string_view id, bool enabled) = 0;

protected:
    // The layout style sets the height of the row's details band.
    RowDetailsView(std::string layoutStyleName, std::shared_ptr<TradingListItemRenderer> renderer);

    // Lays out the page; called whenever the page or one of its children changes size.
    virtual void layoutContent(double width, double height) = 0;
    void invalidateContent();

    void createChildren() override;

private:
    class Layout;
};

}  // namespace mobile
