/*
 * Describes the news profile to the application: its localised texts, its parameters with their
 * defaults and choices, and the creation of instances. The constructor fills the parameter list
 * once, and createInstance checks the source before it builds an instance. The instance reads the
 * chosen values back under the same parameter names and importance constants, so both sides must
 * agree on them.
 */
#include "indicators/news/EconomicCalendarIndicator.h"

#include <utility>

#include "base/LocalizedText.h"
#include "indicators/engine/LuaIndicator.h"
#include "indicators/news/EconomicCalendarIndicatorInstance.h"
#include "indicators/news/IndicatorResources.h"
#include "prices/ChartKernelBundle.h"

namespace indicators {

namespace {

std::string newsText(std::string_view id) {
    return base::localizedTextIn(prices::ChartKernelBundle::indicators(), id);
}

}  // namespace

EconomicCalendarIndicator::EconomicCalendarIndicator() {
    using Id = IndicatorResources;
    mParameters.addParameterMetaData({ParameterValue::ofBoolean(PARAM_INSTRUMENT, false),
                                      newsText(Id::LbNewsAllInstruments), newsText(Id::LbNewsAllInstrumentsTip)});
    // The reference is kept so that the choices can be attached to this parameter.
    auto& importance =
        mParameters.addParameterMetaData({ParameterValue::ofString(PARAM_IMPORTANCE, IMPORTANCE_ALL),
                                          newsText(Id::LbNewsImportance), newsText(Id::LbNewsImportanceTip)});
    // The value of each choice must be one that the instance's leastImportance knows. A choice it
    // does not know would leave the chart without marks.
    importance.addChoice({newsText(Id::LbNewsImportanceAll), ParameterValue::ofString("", IMPORTANCE_ALL)});
    importance.addChoice(
        {newsText(Id::LbNewsImportanceMediumPlus), ParameterValue::ofString("", IMPORTANCE_ABOVE_MEDIUM)});
    importance.addChoice({newsText(Id::LbNewsImportanceHigh), ParameterValue::ofString("", IMPORTANCE_HIGH)});
    // The colour is marked as optional, and its default is 0.
    mParameters.addParameterMetaData({ParameterValue::ofColor(PARAM_COLOR, 0), ""})
        .setFlag(ParameterMetaData::FLAG_OPTIONAL);
}

std::string EconomicCalendarIndicator::getFullName() const { return newsText(IndicatorResources::LbNewsName); }

std::string EconomicCalendarIndicator::getDescription() const {
    return newsText(IndicatorResources::LbNewsDescription);
}

base::Result<IndicatorInstanceRef> EconomicCalendarIndicator::createInstance(prices::HistoryRef source,
                                                                             BrelixHostRef host,
                                                                             ParameterValueCollection values) {
    // A source that does not suit the profile ends here with an error, before the instance's
    // constructor reads any bars.
    if (const auto error = checkSource(*this, source)) return *error;
    // The instance receives shared ownership of this profile, which shared_from_this can give only
    // if a shared_ptr already owns it.
    return IndicatorInstanceRef(std::make_shared<EconomicCalendarIndicatorInstance>(
        shared_from_this(), std::move(source), std::move(host), std::move(values)));
}

}  // namespace indicators
