// The settings of trend lines, horizontal lines and vertical lines. Dates are on the server's clock.
#pragma once

#include <memory>

#include "chart/elements/settings/ElementSettings.h"
#include "chart/elements/settings/SnappingType.h"

namespace chart {

class ITagFactory;

class LineSettingsBase : public ElementSettings {
public:
    base::Colour color = 0;
    double width = 0;
    indicators::LineStyle style = indicators::LineStyle::None;
    bool showInBackground = false;
    bool readOnly = false;  // such a line is never hit and never stored

protected:
    using ElementSettings::ElementSettings;
    Fields fields() override;
};

class GeneralLineSettingsBase : public LineSettingsBase {
public:
    bool isStartExtended = false, isEndExtended = false, showLabel = false;

protected:
    using LineSettingsBase::LineSettingsBase;
    Fields fields() override;
};

class GeneralLineSettings : public GeneralLineSettingsBase {
public:
    base::CivilTime startDate, endDate;
    double startRate = 0, endRate = 0;
    Snapping startSnappingType, endSnappingType;  // not stored

protected:
    using GeneralLineSettingsBase::GeneralLineSettingsBase;
    Fields fields() override;
};

class LineSettings : public GeneralLineSettings {
public:
    LineSettings() : GeneralLineSettings("chartsRegular") {}
};

class HorzVertLineSettings : public LineSettingsBase {
public:
    bool showRuleTag = false;
    base::Colour tagTextColor = 0;
    bool autoTagTextColor = false;
    // Not stored. An IIndicatorLevelTagFactory is given the line's colour before it makes a tag.
    std::shared_ptr<ITagFactory> tagFactory;

protected:
    using LineSettingsBase::LineSettingsBase;
    Fields fields() override;
};

class HorzLineSettings : public HorzVertLineSettings {
public:
    HorzLineSettings() : HorzVertLineSettings("chartsHorz") {}

    double rate = 0;

protected:
    Fields fields() override;
};

class VertLineSettings : public HorzVertLineSettings {
public:
    VertLineSettings() : HorzVertLineSettings("chartsVert") {}

    base::CivilTime date;

protected:
    Fields fields() override;
};

}  // namespace chart
