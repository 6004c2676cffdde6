#include "mobile/chart/templates/LoadChartTemplateViewController.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/templates/ChartTemplatesView.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

void LoadChartTemplateViewController::initialize() {
    ChartTemplatesViewController::initialize();
    page().list->setShowNavigation(true);
}

void LoadChartTemplateViewController::onTemplateChosen(const std::string& file) {
    mPendingTemplate = mStore.loadTemplate(file);
    if (mPendingTemplate)
        applyTemplate(*mPendingTemplate);
    else
        showError("MsgTemplateUnreadable");
    complete();
}

void LoadChartTemplateViewController::applyTemplate(const ChartTemplate& loaded) {
    mTargetConfig->indicators = loaded.indicators;
    mTargetConfig->showIndicators = true;
    if (loaded.elements) {
        // Colours that were chosen for another scheme may not be visible in this one.
        const auto scheme = loaded.colorScheme.empty() ? "dark" : loaded.colorScheme;
        if (scheme != config::Options::getString(config::OptionId::ChartColorScheme))
            for (const auto& record : *loaded.elements) record.settings->loadFactoryDefaults();
        mTargetConfig->setElementsForSymbol(loaded.instrument, *loaded.elements);
    }
    config::Options::setValue(config::OptionId::ChartMode, code(loaded.displayMode));
}

}  // namespace mobile
