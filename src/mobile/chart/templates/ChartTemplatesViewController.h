// What the screens that save and load a template share: the list of saved templates, and deleting the ticked ones.
// They raise "complete" when they close after their work, but not after Back or Cancel.
#pragma once

#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "mobile/lists/EditableListViewControllerBase.h"

namespace mobile {

class TemplateListController;

class ChartTemplatesViewController : public EditableListViewControllerBase {
public:
    void initialize() override;
    void finalize() override;

protected:
    ChartTemplatesViewController(std::string_view viewId, bool showArrows);

    virtual void onTemplateChosen(const std::string& file) = 0;

    ChartTemplateSerializer& store() { return mStore; }
    void onButton(std::string_view id, std::function<void()> action);  // if the view has it; until `finalize`
    void complete();
    static void showError(std::string_view textId);

private:
    std::shared_ptr<ui::EditableListController> createListController() override;
    void updateButtons();
    void close();

    ChartTemplateSerializer mStore;
    const bool mShowArrows;
    std::shared_ptr<TemplateListController> mTemplates;
    bool mClosing = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
