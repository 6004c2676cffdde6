// The class names under which drawings are stored, and the classes that these names create again.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace chart {

class ChartElement;
class ElementType;

using ElementClass = std::shared_ptr<ChartElement> (*)();

template <class T>
constexpr ElementClass elementClass() {
    return []() -> std::shared_ptr<ChartElement> { return std::make_shared<T>(); };
}

class ChartElementTypeRegistry {
public:
    ChartElementTypeRegistry();  // knows the class names, but no class yet
    static ChartElementTypeRegistry& instance();

    void registerElement(const ElementType& type, ElementClass elementClass, std::string className);
    std::string getClassName(const ElementType& type) const;   // empty for kinds that are not stored
    ElementClass getClassByName(std::string_view name) const;  // null if none is registered

private:
    std::map<const ElementType*, std::string> mClassNames;
    std::map<std::string, ElementClass, std::less<>> mClasses;
};

}  // namespace chart
