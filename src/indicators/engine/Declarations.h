// The records in which indicators declare themselves and their parameters. Texts are given as keys.
#pragma once

#include <cstdint>
#include <limits>
#include <string_view>

#include "base/drawing/Colour.h"
#include "indicators/IndicatorType.h"
#include "indicators/LineStyle.h"
#include "indicators/RequiredSource.h"
#include "indicators/parameters/ParameterMetaData.h"

namespace indicators {

inline constexpr base::Colour COLOR_UPCANDLE = 0x0060BF;
inline constexpr base::Colour COLOR_DOWNCANDLE = 0xDB0000;
inline constexpr base::Colour COLOR_LABEL = 0x000000;

inline constexpr std::string_view GROUP_CALC = ParameterMetaData::GROUP_CALC;
inline constexpr std::string_view GROUP_STYLE = ParameterMetaData::GROUP_STYLE;

struct IndicatorKind {
    IndicatorType type;
    RequiredSource source;
    std::string_view group;  // the category, stored as the tag "group"
    std::string_view name = "name";
    std::string_view description = "description";
};

constexpr IndicatorKind overlay(RequiredSource source, std::string_view group) {
    return {IndicatorType::INDICATOR, source, group};
}

constexpr IndicatorKind oscillator(RequiredSource source, std::string_view group) {
    return {IndicatorType::OSCILLATOR, source, group};
}

// The texts of a parameter. Where they are left out, the keys are "param_ID_name" and "param_ID_description".
struct ParameterTexts {
    std::string_view name;
    std::string_view description;
};

struct IntegerParameter {
    std::string_view id;
    std::int32_t value = 0;  // the default
    std::int32_t minimum = std::numeric_limits<std::int32_t>::min();
    std::int32_t maximum = std::numeric_limits<std::int32_t>::max();
};

struct NumberParameter {
    std::string_view id;
    double value = 0;  // the default
    double minimum = std::numeric_limits<double>::lowest();
    double maximum = std::numeric_limits<double>::max();
};

struct Alternative {
    std::string_view value;
    std::string_view label;  // where it is left out, the value is shown
};

// How the labels of a line's colour, width and style call the line. Without a description they read "Line color",
// which suits an indicator with one line; with one they read "Up line Color".
struct LineTexts {
    std::string_view name;
    std::string_view description;
};

// The parameters that give a stream its look. An empty id means that there is no such parameter.
struct LineParameters {
    std::string_view colorId;
    std::string_view widthId;
    std::string_view styleId;
    base::Colour color = 0;  // the default
    LineTexts texts;
    LineStyle style = LineStyle::Solid;  // the default
    std::string_view styleFlag = ParameterMetaData::FLAG_LEVEL_STYLE;
};

constexpr LineParameters colorParameter(std::string_view id, base::Colour color, LineTexts texts = {}) {
    return {id, "", "", color, texts};
}

// The overbought and oversold levels of an oscillator.
struct LevelParameters {
    int overbought, oversold;  // the defaults
    int minimum, maximum;
    base::Colour color = 0xFFFF00;

    constexpr LineParameters line() const {
        return {"level_overboughtsold_color",
                "level_overboughtsold_width",
                "level_overboughtsold_style",
                color,
                {"R_overbought_oversold_name", "R_overbought_oversold_description"}};
    }
};

}  // namespace indicators
