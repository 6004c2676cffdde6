#include "mobile/chart/indicators/pages/IndicatorPropertiesViewController.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "indicators/registry/IndicatorFactory.h"
#include "mobile/chart/indicators/pages/IndicatorPropertiesView.h"

namespace mobile {

namespace {

using config::ViewResourceId;
using indicators::ParameterMetaData;
using indicators::ParameterType;
using indicators::ParameterValue;

enum ApplyTo { allSymbols, thisSymbol, anotherSymbol };

// Line styles and widths are not edited on a small screen, nor are the many colours of the pivot levels.
bool isParameterShown(const ParameterMetaData& parameter, std::string_view indicatorId) {
    for (const auto flag : {ParameterMetaData::FLAG_LINE_STYLE, ParameterMetaData::FLAG_LEVEL_STYLE,
                            ParameterMetaData::FLAG_OPTIONAL}) {
        if (parameter.hasFlag(flag)) return false;
    }
    switch (parameter.getType()) {
        case ParameterType::INT:
            return parameter.getID().find("width") == std::string::npos;
        case ParameterType::COLOR:
            return base::toUpper(indicatorId) != "PIVOT";
        case ParameterType::URL:
        case ParameterType::PASSWORD:
            return false;
        default:
            return true;
    }
}

ParameterMetaData describeSetting(const ParameterValue& value, std::string_view nameId, std::string_view helpId,
                                  const std::vector<std::string>& choices = {}) {
    ParameterMetaData description(value, base::localizedText(nameId), base::localizedText(helpId));
    for (const auto& choice : choices)
        description.addChoice({choice, ParameterValue::ofInt(value.getID(), description.getChoicesLength())});
    return description;
}

}  // namespace

void IndicatorPropertiesViewController::edit(chart::IndicatorConfigRef config,
                                             std::vector<IndicatorSourceOption> sources, std::string chartSymbol) {
    mIndicatorConfig = std::move(config);
    mSources = std::move(sources);
    mChartSymbol = std::move(chartSymbol);
}

IndicatorPropertiesView& IndicatorPropertiesViewController::page() const {
    return dynamic_cast<IndicatorPropertiesView&>(*view());
}

void IndicatorPropertiesViewController::initialize() {
    WizardPageController::initialize();
    setTitle(base::localizedText(ViewResourceId::TitleIndicatorProperties, {mIndicatorConfig->name}));
    page().clearParameters();
    addDataSourceRow();
    addShowLegendRow();
    addParameterRows();
    addApplyToRow();
}

void IndicatorPropertiesViewController::addDataSourceRow() {
    const auto& stored = mIndicatorConfig->dataSource;
    const auto found = std::ranges::find_if(
        mSources, [&](const auto& option) { return stored && option.source.compare(*stored); });
    mDataSource.setInt(found == mSources.end() ? 0 : static_cast<int>(found - mSources.begin()));
    std::vector<std::string> labels;
    for (const auto& option : mSources) labels.push_back(option.label);
    page().addParameter(
        describeSetting(mDataSource, ViewResourceId::LbDataSource, ViewResourceId::LbDataSourceDescription, labels),
        mDataSource);
}

void IndicatorPropertiesViewController::addShowLegendRow() {
    mShowLegend.setBoolean(mIndicatorConfig->showLegend);
    page().addParameter(
        describeSetting(mShowLegend, ViewResourceId::LbShowLegend, ViewResourceId::LbShowLegendDesc), mShowLegend);
}

void IndicatorPropertiesViewController::addParameterRows() {
    auto& values = mIndicatorConfig->parameters;
    const auto profile = indicators::IndicatorFactory::findInCurrent(mIndicatorConfig->name);
    for (int i = 0; values && i < values->getLength(); ++i) {
        auto& value = values->getValue(i);
        const auto* description = profile->getParameters().findParameter(value.getID());
        if (description && isParameterShown(*description, mIndicatorConfig->name))
            page().addParameter(*description, value);
    }
}

void IndicatorPropertiesViewController::addApplyToRow() {
    const auto& symbol = mIndicatorConfig->sourceSymbol;
    std::vector labels{base::localizedText(ViewResourceId::LbApplyToAll),
                       base::localizedText(ViewResourceId::LbApplyToSelected)};
    const bool isElsewhere = !symbol.empty() && symbol != mChartSymbol;
    if (isElsewhere) labels.push_back(symbol);
    mApplyTo.setInt(isElsewhere ? anotherSymbol : symbol.empty() ? allSymbols : thisSymbol);
    page().addParameter(describeSetting(mApplyTo, ViewResourceId::LbApplyTo, ViewResourceId::LbApplyToTip, labels),
                        mApplyTo);
}

void IndicatorPropertiesViewController::commitValues() {
    if (!view()) return;
    page().commitValues();
    auto& config = *mIndicatorConfig;
    config.dataSource = mSources.at(static_cast<std::size_t>(mDataSource.getInt())).source;
    config.showLegend = mShowLegend.getBoolean();
    if (mApplyTo.getInt() != anotherSymbol)
        config.sourceSymbol = mApplyTo.getInt() == thisSymbol ? mChartSymbol : "";
}

}  // namespace mobile
