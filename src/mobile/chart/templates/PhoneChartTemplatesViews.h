// The phone's pages that save and load a template: the list of saved templates over a bar of buttons.
#pragma once

#include "mobile/lists/EditableListViewBase.h"
#include "ui/controls/views/DialogActionGroup.h"

namespace mobile::phone {

class ChartTemplatesView : public EditableListViewBase {
protected:
    ChartTemplatesView(std::string_view titleId, const std::vector<ui::DialogActionGroup::Item>& buttons);

    std::shared_ptr<ui::CheckedList> createList() override;
    void layoutListControl(double, double) override {}  // the page's layout places it

    const std::shared_ptr<ui::DialogActionGroup> actionGroup;
};

class SaveChartTemplateView final : public ChartTemplatesView {
public:
    SaveChartTemplateView();
};

class LoadChartTemplateView final : public ChartTemplatesView {
public:
    LoadChartTemplateView();
};

}  // namespace mobile::phone
