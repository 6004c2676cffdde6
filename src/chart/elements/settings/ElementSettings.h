// Implements the settings contract from a list of fields. A subclass adds its properties to that list.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "base/CivilTime.h"
#include "base/drawing/Colour.h"
#include "chart/elements/settings/ElementLevel.h"
#include "chart/elements/settings/IChartElementSettings.h"
#include "chart/elements/settings/OHLCRectangleType.h"
#include "indicators/LineStyle.h"

namespace base {
class Value;
}

namespace chart {

class ElementSettings : public IChartElementSettings {
public:
    bool compare(const IChartElementSettings& other) const override;
    void saveToXml(base::XmlNode& node) const override;
    bool loadFromXml(const base::XmlNode& node) override;
    void loadFactoryDefaults() override;
    void loadDefaults() override;
    void saveDefaults() const override;

    void copyFrom(const ElementSettings& other);  // all stored properties and the name

    virtual std::string getOptionId(std::string_view suffix) const { return mOptionPrefix + std::string(suffix); }

    std::string name;

protected:
    struct Field {
        std::string_view attribute;
        std::variant<bool*, double*, base::Colour*, base::CivilTime*, std::string*, indicators::LineStyle*,
                     OHLCRectangleType*, ElementLevels*>
            value;
        std::string_view optionSuffix;  // empty for a property without a default
        bool trueWhenAbsent = false;    // a flag has this value unless its text is exactly the opposite
    };
    using Fields = std::vector<Field>;
    static constexpr bool trueWhenAbsent = true;

    explicit ElementSettings(std::string_view optionPrefix) : mOptionPrefix(optionPrefix) {}

    virtual Fields fields() = 0;  // in the order of writing
    static Fields joined(Fields inherited, const Fields& own);

private:
    void loadOptions(base::Value (*read)(std::string_view option));
    Fields fieldsToRead() const { return const_cast<ElementSettings*>(this)->fields(); }

    std::string mOptionPrefix;
};

// For elements that accept settings of their own kind only.
template <class Settings>
std::shared_ptr<Settings> requireSettings(const std::shared_ptr<IChartElementSettings>& settings) {
    auto result = std::dynamic_pointer_cast<Settings>(settings);
    if (!result) throw std::invalid_argument("The settings are not of the element's kind");
    return result;
}

}  // namespace chart
