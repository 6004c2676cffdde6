/*
 * Turns an id and a list of loose values into a prepared indicator instance. The profile found by
 * id supplies its parameter values, the given values are converted over them by position, and the
 * profile then builds the instance on the source of the stream. An unknown id ends in an
 * IndicatorError.
 */
#include "indicators/engine/LuaIndicatorFactoryBridge.h"

#include <algorithm>

#include "base/NumberText.h"
#include "indicators/IndicatorError.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaIndicator.h"

namespace indicators {

namespace {

// The type of the parameter decides the conversion, not the type of the value given. A colour
// arrives as a number.
void assignConverted(ParameterValue& parameter, const base::Value& value) {
    using enum ParameterType;
    switch (parameter.getType()) {
        case INT:
            return parameter.setInt(value.toInt());
        case NUMBER:
            return parameter.setNumber(value.toNumber());
        case COLOR:
            return parameter.setColor(base::toUint32(value.toNumber()));
        case BOOLEAN:
            return parameter.setBoolean(value.toBoolean());
        default:
            return parameter.setString(value.toText());
    }
}

}  // namespace

base::Error unknownIndicatorError(std::string_view id) {
    return {0, CStyleFormat::format(LuaResourcesBridge().text("R_error_unknown_indicator"), {id})};
}

std::shared_ptr<AIndicatorInstance> LuaIndicatorFactoryBridge::create(
    std::string_view id, const Stream& source, std::initializer_list<base::Value> values) const {
    // The cast also yields null for a profile of another class, so that is reported as an unknown
    // indicator too.
    const auto profile = std::dynamic_pointer_cast<LuaIndicator>(findIndicator(id));
    if (!profile) throw IndicatorError(unknownIndicatorError(id).text);

    auto parameters = profile->getParameters().getValues();
    // Surplus values are ignored, and parameters without a value keep what getValues returned:
    // with 3 parameters and 2 values, the third is untouched.
    const int count = std::min(static_cast<int>(values.size()), parameters.getLength());
    for (int index = 0; index < count; ++index) assignConverted(parameters.getValue(index), values.begin()[index]);
    return profile->prepareInstance(source.source(), mHost, parameters, parameters);
}

}  // namespace indicators
