// The wizard that adds indicators to a chart: page 0 chooses them, and page k sets up the k-th of them.
// Its host listens to the pages' requests and closes the pages.
#pragma once

#include <memory>
#include <vector>

#include "mobile/chart/indicators/IndicatorTarget.h"
#include "mobile/shell/ApplicationAccess.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class IndicatorPropertiesViewController;
class SelectIndicatorViewController;

class IndicatorWizardController : private ApplicationAccess {
public:
    // Pushes the selection page. The navigator must outlive the wizard.
    IndicatorWizardController(stage::ViewNavigator& navigator, IndicatorTarget target,
                              bool hasPreviousPage = false);

    std::size_t pageIndex() const { return mPropertiesPages.size(); }
    std::size_t pageCount() const { return mEntries.size() + 1; }
    bool isNextEnabled() const;  // false while nothing is chosen

    // Both return whether the wizard has moved.
    bool next();
    bool back();

    // Indicators whose page was not shown get their default values. After a refusal it may be tried again: those
    // that are on the chart already are not added twice.
    IndicatorTarget::Refusal addIndicators();

private:
    struct Entry {
        chart::IndicatorConfigRef config;
        chart::IndicatorConfigRef onChart;  // as an earlier try has added it, or null
    };

    void takeSelection();
    void commitChanges();
    IndicatorTarget::Refusal updateAddedIndicators();

    stage::ViewNavigator& mNavigator;
    IndicatorTarget mTarget;
    const std::shared_ptr<SelectIndicatorViewController> mSelectionPage;
    std::vector<std::shared_ptr<IndicatorPropertiesViewController>> mPropertiesPages;  // those on the navigator
    std::vector<Entry> mEntries;
};

}  // namespace mobile
