// The pages that save and load a template: the list of saved templates over a bar of buttons.
#pragma once

#include "mobile/screens/TitledChildView.h"

namespace stage {
class Group;
}
namespace ui {
class CheckedList;
class DialogActionGroup;
class FXEditBox;
}  // namespace ui

namespace mobile {

class ChartTemplatesView : public TitledChildView {
public:
    const std::shared_ptr<ui::CheckedList> list;
    const std::shared_ptr<ui::DialogActionGroup> actionGroup;  // the controller chooses its buttons

protected:
    ChartTemplatesView(std::string_view titleId, const std::shared_ptr<stage::Component>& header);
};

class SaveChartTemplateView final : public ChartTemplatesView {
public:
    SaveChartTemplateView();

    const std::shared_ptr<ui::FXEditBox> nameEdit;

private:
    explicit SaveChartTemplateView(std::shared_ptr<ui::FXEditBox> edit);
};

class LoadChartTemplateView final : public ChartTemplatesView {
public:
    LoadChartTemplateView();
};

}  // namespace mobile
