// Describes one parameter of an indicator or a strategy: its texts, default, bounds, choices and flags.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "indicators/parameters/ParameterChoice.h"
#include "indicators/parameters/ParameterValue.h"

namespace indicators {

class ParameterMetaData {
public:
    static constexpr std::string_view GROUP_CALC = "Calculation";
    static constexpr std::string_view GROUP_STYLE = "Style";
    static constexpr std::string_view GROUP_LEVELS = "Levels";

    static constexpr std::string_view FLAG_INSTRUMENTS = "instruments";
    static constexpr std::string_view FLAG_PERIODS = "periods";          // a bar size such as "H1"
    static constexpr std::string_view FLAG_SOUND = "sound";              // the name of a sound file
    static constexpr std::string_view FLAG_LINE_STYLE = "style";         // the code of a LineStyle
    static constexpr std::string_view FLAG_LEVEL_STYLE = "level_style";  // the code of a LineStyle
    static constexpr std::string_view FLAG_INDICATORS = "indicators";    // the id of an overlay
    static constexpr std::string_view FLAG_OSCILLATORS = "oscillators";  // the id of an oscillator
    static constexpr std::string_view FLAG_REQUIRED_SOURCE = "requiredSource";
    static constexpr std::string_view FLAG_OPTIONAL = "optional";  // not shown on the property page

    // The default gives the parameter its id and type. A bound of another type throws std::invalid_argument.
    ParameterMetaData(ParameterValue defaultValue, std::string name, std::string description = "",
                      std::optional<ParameterValue> minimum = {}, std::optional<ParameterValue> maximum = {});

    const std::string& getID() const { return mDefault.getID(); }
    ParameterType getType() const { return mDefault.getType(); }
    const std::string& getName() const { return mName; }
    const std::string& getDescription() const { return mDescription; }

    const ParameterValue& getDefault() const { return mDefault; }
    void setDefault(const ParameterValue& value) { mDefault.assign(value); }  // ignores another type

    const std::optional<ParameterValue>& getMinValue() const { return mMinValue; }
    const std::optional<ParameterValue>& getMaxValue() const { return mMaxValue; }
    void setMinValue(const ParameterValue& value);  // ignores another type

    bool isChoice() const { return !mChoice.empty(); }
    int getChoicesLength() const { return static_cast<int>(mChoice.size()); }
    const ParameterChoice& getChoice(int index) const { return mChoice.at(index); }
    const ParameterChoice* findChoice(const ParameterValue& value) const;  // null when none has that value
    void addChoice(ParameterChoice choice);  // a value of another type throws std::invalid_argument

    void setFlag(std::string_view flag) { mFlags.emplace_back(flag); }
    bool hasFlag(std::string_view flag) const;

    const std::string& groupId() const { return mGroupId; }
    void setGroupId(std::string_view groupId) { mGroupId = groupId; }

    // What to compute with when `value` comes from storage: the value itself, the bound that it exceeds, or the
    // default when it is missing, of another type or not a finite number.
    ParameterValue usableValue(const ParameterValue* value) const;

private:
    ParameterValue mDefault;
    std::string mName;
    std::string mDescription;
    std::optional<ParameterValue> mMinValue;
    std::optional<ParameterValue> mMaxValue;
    std::vector<ParameterChoice> mChoice;
    std::string mGroupId;
    std::vector<std::string> mFlags;
};

}  // namespace indicators
