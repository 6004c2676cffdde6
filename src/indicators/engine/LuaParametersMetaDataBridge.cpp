/*
 * Builds the parameter list of an indicator or strategy from short declarations. Each adding call
 * resolves its texts, wraps default and bounds as ParameterValues and ends in one common add,
 * which appends the parameter and puts it in the current group. That group is state shared by the
 * whole chain, so the order of calls matters. Choices and flags are attached to a parameter once
 * it has been added. Lines and levels are composed of these simpler steps.
 */
#include "indicators/engine/LuaParametersMetaDataBridge.h"

#include <utility>

#include "indicators/BrelixResourceId.h"
#include "indicators/engine/CStyleFormat.h"

namespace indicators {

// Stays in force until the next call. Parameters declared before it keep their group.
LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addGroup(std::string_view name) {
    mGroupId = mResources.text(name);
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addInteger(const IntegerParameter& parameter,
                                                                     ParameterTexts texts) {
    add(parameter, textsOf(parameter.id, texts));
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addDouble(const NumberParameter& parameter,
                                                                    ParameterTexts texts) {
    // The bounds are carried as values with an empty id, since they are not parameters themselves.
    add(ParameterValue::ofNumber(parameter.id, parameter.value), textsOf(parameter.id, texts),
        ParameterValue::ofNumber("", parameter.minimum), ParameterValue::ofNumber("", parameter.maximum));
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addBoolean(std::string_view id, bool value,
                                                                     ParameterTexts texts) {
    // The choices can only be attached after add, which returns the stored parameter.
    auto& parameter = add(ParameterValue::ofBoolean(id, value), textsOf(id, texts));
    parameter.addChoice({kernelText(BrelixResourceId::IndiOptionYes), ParameterValue::ofBoolean("", true)});
    parameter.addChoice({kernelText(BrelixResourceId::IndiOptionNo), ParameterValue::ofBoolean("", false)});
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addColor(std::string_view id, base::Colour value,
                                                                   ParameterTexts texts) {
    add(ParameterValue::ofColor(id, value), textsOf(id, texts));
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addString(std::string_view id, std::string_view value,
                                                                    std::span<const Alternative> alternatives,
                                                                    ParameterTexts texts) {
    auto& parameter = add(ParameterValue::ofString(id, value), textsOf(id, texts));
    // A choice without a label is shown as it is. The stored value is the untranslated choice, so
    // it stays the same in every language.
    for (const auto& [choice, label] : alternatives)
        parameter.addChoice(
            {label.empty() ? std::string(choice) : mResources.text(label), ParameterValue::ofString("", choice)});
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addIntegerAlternative(std::string_view id,
                                                                                std::string_view label,
                                                                                std::int32_t value) {
    // The parameter must have been declared earlier in the chain, otherwise the choice is dropped.
    if (auto* parameter = mParameters.findParameter(id))
        parameter->addChoice({mResources.text(label), ParameterValue::ofInt("", value)});
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::setFlag(std::string_view id, std::string_view flag) {
    if (auto* parameter = mParameters.findParameter(id)) parameter->setFlag(flag);
    return *this;
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addPeriods(const IntegerParameter& parameter) {
    // These keys are passed explicitly, so the texts are the same whatever the id of the
    // parameter.
    return addInteger(parameter, {"R_number_of_periods_name", "R_number_of_periods_desciption"});
}

LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addLine(const LineParameters& line) {
    // An aspect with an empty id is not offered to the user; LuaParametersBridge::getLook then
    // falls back to a fixed value.
    if (!line.colorId.empty()) addLineColor(line);
    if (!line.widthId.empty()) addLineWidth(line);
    if (!line.styleId.empty()) addLineStyle(line);
    return *this;
}

// Declares the two levels and the look of their line. The levels group stays current afterwards,
// so parameters that follow join it unless addGroup is called again. Because the ids "overbought"
// and "oversold" are fixed, a declaration has room for one such pair.
LuaParametersMetaDataBridge& LuaParametersMetaDataBridge::addLevels(const LevelParameters& levels) {
    addGroup(ParameterMetaData::GROUP_LEVELS);
    // Both levels share the same bounds; only their defaults differ.
    addInteger({"overbought", levels.overbought, levels.minimum, levels.maximum},
               {"R_overbought_level_name", "R_overbought_level_description"});
    addInteger({"oversold", levels.oversold, levels.minimum, levels.maximum},
               {"R_oversold_level_name", "R_oversold_level_description"});
    // Unlike addLine, this does not test the ids for being empty, and it puts the colour last.
    addLineWidth(levels.line());
    addLineStyle(levels.line());
    addLineColor(levels.line());
    return *this;
}

void LuaParametersMetaDataBridge::addLineColor(const LineParameters& line) {
    add(ParameterValue::ofColor(line.colorId, line.color), textsOfLine("color", line.texts));
}

void LuaParametersMetaDataBridge::addLineWidth(const LineParameters& line) {
    // The default is 1 and the allowed range is 1 to 5.
    add(IntegerParameter{line.widthId, 1, 1, 5}, textsOfLine("width", line.texts));
}

void LuaParametersMetaDataBridge::addLineStyle(const LineParameters& line) {
    // The style is stored as its integer code, which getLook converts back. The flag marks the
    // parameter as a style rather than a plain number.
    add(IntegerParameter{line.styleId, code(line.style)}, textsOfLine("style", line.texts)).setFlag(line.styleFlag);
}

// The name key decides for both texts: if it is given, the description key is used as well.
// Otherwise the keys are built from the id, so "N" gives "param_N_name" and "param_N_description".
LuaParametersMetaDataBridge::Texts LuaParametersMetaDataBridge::textsOf(std::string_view id,
                                                                        ParameterTexts keys) const {
    if (!keys.name.empty()) return {mResources.text(keys.name), mResources.text(keys.description)};
    const std::string stem = "param_" + std::string(id);
    return {mResources.text(stem + "_name"), mResources.text(stem + "_description")};
}

// Builds the texts for one aspect of a line by inserting the line's own text into a template. For
// the aspect "color" and the part "name", the template key is "R_color_of_PARAM_name".
LuaParametersMetaDataBridge::Texts LuaParametersMetaDataBridge::textsOfLine(const std::string& aspect,
                                                                            LineTexts line) const {
    const auto filled = [&](const std::string& part, std::string_view key) {
        return CStyleFormat::format(mResources.text("R_" + aspect + "_of_PARAM_" + part), {mResources.text(key)});
    };
    // With only a name given, the parameter gets the general name of the aspect, and the line's
    // name goes into the description template instead.
    if (line.description.empty())
        return {mResources.text("R_line_" + aspect + "_name"), filled("description", line.name)};
    return {filled("name", line.name), filled("description", line.description)};
}

// Every declaration passes through here, which is what makes the current group apply to all of
// them. The result refers to the stored parameter, so callers can still add choices or a flag.
ParameterMetaData& LuaParametersMetaDataBridge::add(ParameterValue value, Texts texts,
                                                    std::optional<ParameterValue> minimum,
                                                    std::optional<ParameterValue> maximum) {
    auto& parameter =
        mParameters.addParameterMetaData({std::move(value), std::move(texts.name), std::move(texts.description),
                                          std::move(minimum), std::move(maximum)});
    parameter.setGroupId(mGroupId);
    return parameter;
}

// Wraps the integers and forwards to the other overload. Here both bounds are always set.
ParameterMetaData& LuaParametersMetaDataBridge::add(const IntegerParameter& parameter, Texts texts) {
    return add(ParameterValue::ofInt(parameter.id, parameter.value), std::move(texts),
               ParameterValue::ofInt("", parameter.minimum), ParameterValue::ofInt("", parameter.maximum));
}

}  // namespace indicators
