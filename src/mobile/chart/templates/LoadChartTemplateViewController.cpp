#include "mobile/chart/templates/LoadChartTemplateViewController.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

void LoadChartTemplateViewController::onTemplateChosen(const std::string& file) {
    mLoaded = store().loadTemplate(file);
    if (mLoaded)
        applyTemplate(*mLoaded);
    else
        showError("MsgTemplateUnreadable");
    complete();
}

void LoadChartTemplateViewController::applyTemplate(const ChartTemplate& loaded) {
    mTargetConfig->indicators = loaded.indicators;
    // What was shown on its own symbol only is now shown on this one only.
    for (const auto& config : mTargetConfig->indicators.items()) {
        if (!config->sourceSymbol.empty() && config->sourceSymbol == loaded.instrument)
            config->sourceSymbol = mSymbol;
    }
    mTargetConfig->showIndicators = true;
    // Drawings belong to the prices that they were made on.
    if (loaded.elements && loaded.instrument == mSymbol) {
        // Colours that were chosen for another scheme may not be visible in this one.
        const auto scheme = loaded.colorScheme.empty() ? "dark" : loaded.colorScheme;
        if (scheme != config::Options::getString(config::OptionId::ChartColorScheme))
            for (const auto& record : *loaded.elements) record.settings->loadFactoryDefaults();
        mTargetConfig->setElementsForSymbol(loaded.instrument, *loaded.elements);
    }
    config::Options::setValue(config::OptionId::ChartMode, code(loaded.displayMode));
    application().view().dispatch(ui::EditModeEvent(ui::EditModeEvent::EDIT_ALL_CHANGED));
}

}  // namespace mobile
