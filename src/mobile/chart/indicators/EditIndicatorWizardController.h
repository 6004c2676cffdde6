// Opens the properties page of one indicator of a chart, and replaces the indicator with what the page holds.
// Its host listens to the page's requests and closes the page.
#pragma once

#include <memory>

#include "mobile/chart/indicators/IndicatorTarget.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class IndicatorPropertiesViewController;

class EditIndicatorWizardController {
public:
    // Pushes the page, with a Back button.
    EditIndicatorWizardController(stage::ViewNavigator& navigator, IndicatorTarget target,
                                  const chart::IndicatorConfig& config);

    IndicatorTarget::Refusal replaceIndicator();  // may be tried again after a refusal

private:
    IndicatorTarget mTarget;
    const chart::IndicatorConfig mUnedited;
    const chart::IndicatorConfigRef mEdited;
    const std::shared_ptr<IndicatorPropertiesViewController> mPage;
};

// Pushes a page that edits `config` in place. `onChart` is the indicator that it will replace, if there is one.
std::shared_ptr<IndicatorPropertiesViewController> openIndicatorProperties(stage::ViewNavigator& navigator,
                                                                           const IndicatorTarget& target,
                                                                           chart::IndicatorConfigRef config,
                                                                           const chart::IndicatorConfig* onChart);

}  // namespace mobile
