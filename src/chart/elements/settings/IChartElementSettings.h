// The whole state of a drawing that can be edited and stored.
//
// Its appearance (colours, widths, styles, flags, levels) has defaults in the options. The three operations on
// defaults never touch its position or its name. The name is not written to XML: the stored record carries it.
#pragma once

namespace base {
class XmlNode;
}

namespace chart {

class IChartElementSettings {
public:
    virtual ~IChartElementSettings() = default;

    // True if the other object has all the stored properties of this one, with equal values, and the same name.
    virtual bool compare(const IChartElementSettings& other) const = 0;

    virtual void saveToXml(base::XmlNode& node) const = 0;
    virtual bool loadFromXml(const base::XmlNode& node) = 0;  // absent attributes get fixed values, not defaults

    virtual void loadFactoryDefaults() = 0;  // from the default values of the options
    virtual void loadDefaults() = 0;         // from their current values
    virtual void saveDefaults() const = 0;
};

}  // namespace chart
