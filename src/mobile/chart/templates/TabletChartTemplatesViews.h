// The tablet's dialogs that save and load a template: the list of saved templates over a row of buttons.
#pragma once

#include "mobile/screens/TabletDialogView.h"

namespace mobile::tablet {

class ChartTemplatesView : public TabletDialogView {
protected:
    using TabletDialogView::TabletDialogView;

    std::shared_ptr<Component> makeList();
    void addDeleteAndCancel();
};

class SaveChartTemplateView final : public ChartTemplatesView {
public:
    SaveChartTemplateView();
};

class LoadChartTemplateView final : public ChartTemplatesView {
public:
    LoadChartTemplateView();
};

}  // namespace mobile::tablet
