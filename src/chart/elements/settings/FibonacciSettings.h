// The settings of the Fibonacci tools. Both tools share their defaults, except for the levels.
#pragma once

#include <limits>

#include "chart/elements/settings/ElementSettings.h"

namespace chart {

class MultyLevelElementSettings : public ElementSettings {
public:
    static constexpr double unset = std::numeric_limits<double>::quiet_NaN();

    base::CivilTime startDate, endDate;  // on the server's clock
    double startRate = unset, endRate = unset;
    ElementLevels levels;
    base::Colour levelLineColor = 0;
    double levelLineWidth = unset;
    indicators::LineStyle levelLineStyle = indicators::LineStyle::None;
    bool showLabel = false;       // the name
    bool showLevelLabel = false;  // the ratio of each level
    base::Colour levelLabelColor = 0;
    bool showInBackground = false;

    // Neither stored nor compared.
    std::string levelFontName = "Verdana";
    double levelFontSize = 10;

protected:
    using ElementSettings::ElementSettings;
    Fields fields() override;
};

class FibonacciSettings : public MultyLevelElementSettings {
public:
    FibonacciSettings() : MultyLevelElementSettings("chartsFib") {}

    bool showTrendLine = false;  // also while the tool is neither touched nor selected
    base::Colour trendLineColor = 0;
    indicators::LineStyle trendLineStyle = indicators::LineStyle::None;
    double trendLineWidth = unset;

protected:
    Fields fields() override;
};

class FibonacciRetracementSettings : public FibonacciSettings {
public:
    bool isStartExtended = false, isEndExtended = false;  // the levels reach the left edge, the right edge
    bool showPriceLabel = false;
    base::Colour priceLabelColor = 0;  // stored, but the tools draw the price in `levelLabelColor`

protected:
    Fields fields() override;
};

class FibonacciExpansionSettings : public FibonacciRetracementSettings {
public:
    std::string getOptionId(std::string_view suffix) const override;

    base::CivilTime waveDate;
    double waveRate = 0;

protected:
    Fields fields() override;
};

}  // namespace chart
