// The list of the drawings of a chart's symbol: opens the dialog of a tapped one and deletes the ticked ones.
#pragma once

#include <optional>

#include "mobile/chart/properties/StoredDrawings.h"
#include "mobile/lists/EditableListViewControllerBase.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class ElementInstanceListController;

class ElementInstanceViewController : public EditableListViewControllerBase {
public:
    ElementInstanceViewController() : EditableListViewControllerBase("chartElementsView") {}

    void setChart(chart::ChartControl& chart, std::shared_ptr<ChartViewElementsConfig> config);
    // The pages to close after a drawing was changed or deleted in its dialog, beginning with this one.
    void setViewDepth(int depth) { mViewDepth = depth; }

    void initialize() override;
    void finalize() override;

    // These do nothing while the list is not shown.
    void rebuild();
    void editSelected();
    void removeSelected();  // the ticked drawings, from the store and from the chart

    bool isEditingElement() const { return mEditingElement; }  // from the tap until the list is shown again

protected:
    std::shared_ptr<ui::EditableListController> createListController() override;

private:
    void closePagesAfter(ui::IFXDialogController& dialog);

    std::shared_ptr<chart::ChartControl> mChartControl;
    std::shared_ptr<ChartViewElementsConfig> mConfig;
    std::optional<StoredDrawings> mDrawings;
    int mViewDepth = 0;
    std::shared_ptr<ElementInstanceListController> mListController;
    bool mEditingElement = false;
    base::Subscription mEditItem;
    base::Subscription mDialogComplete;  // outlasts `finalize`, because the dialog covers the list
};

}  // namespace mobile
