// The list page of a chart's indicators, and the add or edit wizard that runs on top of it. The phone's flow and
// the tablet's popup call it for the requests of these pages.
#pragma once

#include <memory>
#include <optional>

#include "mobile/chart/indicators/EditIndicatorWizardController.h"
#include "mobile/chart/indicators/IndicatorWizardController.h"
#include "mobile/shell/ApplicationAccess.h"

namespace mobile {

class IndicatorInstanceViewController;

class IndicatorListNavigation : private ApplicationAccess {
public:
    // Pushes the list page. The navigator must outlive this object.
    IndicatorListNavigation(stage::ViewNavigator& navigator, IndicatorTarget target);

    bool isWizardRunning() const { return mAddWizard || mEditWizard; }
    bool isChoosing() const { return mAddWizard && mAddWizard->pageIndex() == 0; }  // on the selection page
    bool isNextEnabled() const { return !mAddWizard || mAddWizard->isNextEnabled(); }
    bool hasCheckedItems() const;

    // These three do nothing while a wizard runs.
    void startAdding();
    void editSelected();
    void deleteChecked();

    void next();
    void back();   // one page towards the list; leaving an edit page applies the edit
    bool apply();  // the running wizard's result; shows the reason and returns false if it is refused

private:
    stage::ViewNavigator& mNavigator;
    IndicatorTarget mTarget;
    const std::shared_ptr<IndicatorInstanceViewController> mListPage;
    std::optional<IndicatorWizardController> mAddWizard;
    std::optional<EditIndicatorWizardController> mEditWizard;
};

}  // namespace mobile
