// The details pane of the tablet: the row, below it the chart, and a column of buttons at the chart's right.
//
// While the list of rows is out of view, a row selector takes the place of the row's name.
#pragma once

#include "mobile/details/RowDetailsView.h"
#include "ui/controls/pickers/MobileComboBox.h"

namespace mobile {

class TabletRowDetailsView : public RowDetailsView {
public:
    const std::shared_ptr<ui::MobileComboBox> rowSelector;

    virtual bool isRowSelectorVisible() const { return mRowSelectorWanted && !isChartExpanded(); }
    void setRowSelectorVisible(bool visible);

protected:
    // `nameLabels` are the field ids of the labels that the row selector replaces.
    TabletRowDetailsView(std::string layoutStyleName, std::vector<int> nameLabels,
                         std::shared_ptr<TradingListItemRenderer> renderer);

    void createChildren() override;
    void styleButton(stage::Button& button) const override { button.setStyleName("expandableButton"); }
    void layoutContent(double width, double height) override;
    void showChildren();  // as the size of the chart requires

    bool isChartNormal() const { return !isChartExpanded() && !isChartMaximized(); }
    virtual double buttonGap() const { return getStyle("buttonGap").number(); }
    double narrowButtonGap() const;  // for pages with four buttons
    virtual std::vector<stage::Button*> orderedButtons() const;

private:
    double placeButtonColumn(double right, double top);  // returns the width that it takes from the chart

    const std::vector<int> mNameLabels;
    bool mRowSelectorWanted = false;
};

}  // namespace mobile
