// What the pages that save and load a template share: the list of saved templates, and deleting the ticked ones.
#pragma once

#include <functional>

#include "base/Subscriptions.h"
#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "mobile/screens/TitledChildViewController.h"

namespace mobile {

class ChartTemplatesView;

class ChartTemplatesViewController : public TitledChildViewController {
public:
    explicit ChartTemplatesViewController(std::string_view viewId);

    void initialize() override;
    void finalize() override;

protected:
    struct Action {
        std::string_view buttonId, textId, styleName;
        std::function<void()> run;
    };

    virtual void onTemplateChosen(const std::string& file) = 0;
    virtual std::vector<Action> actions() { return {}; }  // Delete replaces them while a row is ticked

    ChartTemplatesView& page() const;
    void complete();  // closes the page and raises "complete"
    static void showError(std::string_view textId);

    ChartTemplateSerializer mStore;

private:
    void listTemplates();
    void deleteChecked();
    void updateActions();

    bool mCompleted = false;
    base::Subscriptions mListEvents, mButtonClicks;
};

}  // namespace mobile
