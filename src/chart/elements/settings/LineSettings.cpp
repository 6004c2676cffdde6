/*
 * Lists the stored fields of the line settings, from the look that the lines share down to the
 * position of each kind. The suffixes are common and the prefix comes from the constructor, so
 * "LineColor" is "chartsRegularLineColor" for a trend line and "chartsHorzLineColor" for a
 * horizontal one. A member left out of these lists, such as readOnly, is not saved, compared or
 * carried over by copyFrom.
 */
#include "chart/elements/settings/LineSettings.h"

namespace chart {

ElementSettings::Fields LineSettingsBase::fields() {
    return {
        {"color", &color, "LineColor"},
        {"width", &width, "LineWidth"},
        {"style", &style, "LineStyle"},
        {"showInBackground", &showInBackground, "LineShowInBackground"},
    };
}

ElementSettings::Fields GeneralLineSettingsBase::fields() {
    const Fields own{
        {"isStartExtended", &isStartExtended, "LineStartExtended", trueWhenAbsent},
        {"isEndExtended", &isEndExtended, "LineEndExtended", trueWhenAbsent},
        {"showLabel", &showLabel, "LineShowLabel", trueWhenAbsent},
    };
    return joined(LineSettingsBase::fields(), own);
}

ElementSettings::Fields GeneralLineSettings::fields() {
    const Fields own{
        {"startDate", &startDate},
        {"startRate", &startRate},
        {"endDate", &endDate},
        {"endRate", &endRate},
    };
    return joined(GeneralLineSettingsBase::fields(), own);
}

// tagFactory is not listed, so the target of copyFrom keeps its own factory.
ElementSettings::Fields HorzVertLineSettings::fields() {
    const Fields own{
        {"showRuleTag", &showRuleTag, "LineShowTag", trueWhenAbsent},
        {"tagTextColor", &tagTextColor, "LineTagTextColor"},
        {"autoTagTextColor", &autoTagTextColor, "LineTagAutoColor", trueWhenAbsent},
    };
    return joined(LineSettingsBase::fields(), own);
}

ElementSettings::Fields HorzLineSettings::fields() {
    return joined(HorzVertLineSettings::fields(), {{"rate", &rate}});
}

ElementSettings::Fields VertLineSettings::fields() {
    return joined(HorzVertLineSettings::fields(), {{"date", &date}});
}

}  // namespace chart
