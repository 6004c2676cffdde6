// The tablet's pane of an instrument. In landscape the chart is at the left, and a side panel holds the row
// selector, the prices, the buttons in two columns, and the calendar events of the instrument.
#pragma once

#include "mobile/details/TabletRowDetailsView.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class SymbolDetailsView : public TabletRowDetailsView {
public:
    SymbolDetailsView();

    const std::shared_ptr<ui::DetailedList> eventList;

    bool isRowSelectorVisible() const override;

protected:
    void createChildren() override;
    void layoutContent(double width, double height) override;
    double buttonGap() const override { return narrowButtonGap(); }
    std::vector<stage::Button*> orderedButtons() const override;

private:
    double placeSidePanel(double right, double top, double bottom);  // returns its width
    double placeButtonGrid(double left, double top, double width);   // returns where the next control begins
};

}  // namespace mobile
