// Declares the parameters of an indicator or a strategy, in order. The calls are meant to be chained.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "indicators/engine/Declarations.h"
#include "indicators/engine/LuaResourcesBridge.h"
#include "indicators/parameters/ParameterMetaDataCollection.h"

namespace indicators {

class LuaParametersMetaDataBridge {
public:
    using Self = LuaParametersMetaDataBridge;

    LuaParametersMetaDataBridge(ParameterMetaDataCollection& parameters, const LuaResourcesBridge& resources)
        : mParameters(parameters), mResources(resources) {}

    Self& addGroup(std::string_view name);  // of the parameters that follow

    Self& addInteger(const IntegerParameter& parameter, ParameterTexts texts = {});
    Self& addDouble(const NumberParameter& parameter, ParameterTexts texts = {});
    Self& addBoolean(std::string_view id, bool value, ParameterTexts texts = {});  // with the choices Yes and No
    Self& addColor(std::string_view id, base::Colour value, ParameterTexts texts = {});
    Self& addString(std::string_view id, std::string_view value, std::span<const Alternative> alternatives = {},
                    ParameterTexts texts = {});
    // These two ignore an unknown id.
    Self& addIntegerAlternative(std::string_view id, std::string_view label, std::int32_t value);
    Self& setFlag(std::string_view id, std::string_view flag);

    Self& addPeriods(const IntegerParameter& parameter);  // labelled "Number of periods"
    Self& addLine(const LineParameters& line);            // colour, width, style
    Self& addLevels(const LevelParameters& levels);       // in a group of their own

private:
    void addLineColor(const LineParameters& line);
    void addLineWidth(const LineParameters& line);
    void addLineStyle(const LineParameters& line);

    struct Texts {
        std::string name, description;
    };
    Texts textsOf(std::string_view id, ParameterTexts keys) const;
    Texts textsOfLine(const std::string& aspect, LineTexts line) const;
    ParameterMetaData& add(ParameterValue value, Texts texts, std::optional<ParameterValue> minimum = {},
                           std::optional<ParameterValue> maximum = {});
    ParameterMetaData& add(const IntegerParameter& parameter, Texts texts);

    ParameterMetaDataCollection& mParameters;
    const LuaResourcesBridge& mResources;
    std::string mGroupId;
};

}  // namespace indicators
