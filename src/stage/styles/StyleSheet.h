// All styles that are not set on a component itself: rows of constants that each folder adds at start-up, and
// values that are written later, such as the fonts of another language.
//
//     constexpr StyleRow rows[] = {
//         {"MobileComboBox", "skinClass", factory<ComboBoxSkin>()},
//         {".title", "fontSize", 14, 21, 28},                // at the densities 160, 240 and 320
//         {".title", tabletLayout, "fontSize", 16, 21, 32},  // in one layout
//         {".title", 160, phoneLayout, "paddingTop", 2},     // at one density
//     };
//
// A selector is a style type ("Button"), a style name with its dot (".title"), or "global".
// A row for a density or a layout takes precedence over a general one; among equals the later one wins.
#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/DeviceClass.h"
#include "base/EventDispatcher.h"
#include "stage/styles/StyleValue.h"

namespace stage {

inline constexpr int anyDensity = 0;
inline constexpr base::LayoutKind anyLayout = base::LayoutKind::any, phoneLayout = base::LayoutKind::phone,
                                  tabletLayout = base::LayoutKind::tablet;

// A style value that can stand in a constexpr table.
struct StyleConstant {
    enum class Kind { number, text, image, factory };

    constexpr StyleConstant(double number) : kind(Kind::number), number(number) {}
    constexpr StyleConstant(int number) : StyleConstant(static_cast<double>(number)) {}
    constexpr StyleConstant(base::Colour colour) : StyleConstant(static_cast<double>(colour)) {}
    constexpr StyleConstant(bool flag) : StyleConstant(flag ? 1.0 : 0.0) {}
    constexpr StyleConstant(const char* text) : kind(Kind::text), text(text) {}
    constexpr StyleConstant(Factory factory) : kind(Kind::factory), factory(factory) {}
    constexpr StyleConstant(Kind kind, std::string_view text) : kind(kind), text(text) {}

    StyleValue value() const;

    Kind kind;
    double number = 0;
    std::string_view text;
    Factory factory;
    bool sliced = false;
    base::Insets slices;
};

constexpr StyleConstant image(std::string_view name) { return {StyleConstant::Kind::image, name}; }
constexpr StyleConstant image(std::string_view name, base::Insets slices) {
    StyleConstant result = image(name);
    result.sliced = true;
    result.slices = slices;
    return result;
}

struct StyleRow {
    using Text = std::string_view;
    using Value = StyleConstant;

    constexpr StyleRow(Text selector, Text name, Value value) : StyleRow(selector, anyLayout, name, value) {}
    constexpr StyleRow(Text selector, base::LayoutKind layout, Text name, Value value)
        : StyleRow(selector, anyDensity, layout, name, value) {}
    constexpr StyleRow(Text selector, int density, base::LayoutKind layout, Text name, Value value)
        : selector(selector), name(name), layout(layout), density(density), values{value, value, value} {}

    constexpr StyleRow(Text selector, Text name, Value at160, Value at240, Value at320)
        : StyleRow(selector, anyLayout, name, at160, at240, at320) {}
    constexpr StyleRow(Text selector, base::LayoutKind layout, Text name, Value at160, Value at240, Value at320)
        : selector(selector), name(name), layout(layout), perDensity(true), values{at160, at240, at320} {}

    Text selector, name;
    base::LayoutKind layout;
    int density = anyDensity;  // or the only one that the row applies to
    bool perDensity = false;
    Value values[3];  // at 160, 240 and 320
};

class StyleSheet : public base::EventDispatcher {
public:
    using Declaration = std::map<std::string, StyleValue, std::less<>>;

    void add(std::span<const StyleRow> rows);                                      // not copied: they are constants
    void set(std::string_view selector, std::string_view name, StyleValue value);  // takes precedence over all rows

    // All styles of a selector, or none where nobody has declared it.
    const Declaration* declaration(std::string_view selector) const;
    std::vector<std::string> selectors() const;  // all that have a declaration, sorted
    StyleValue get(std::string_view selector, std::string_view name) const;

    // Rows for other devices are ignored. The stage calls this after it has changed `base::DeviceClass`.
    void deviceChanged();

private:
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };
    struct Written {
        std::string selector, name;
        StyleValue value;
    };
    using Declarations = std::unordered_map<std::string, Declaration, Hash, std::equal_to<>>;

    const Declarations& declarations() const;

    std::vector<std::span<const StyleRow>> mTables;
    std::vector<Written> mWritten;
    mutable Declarations mDeclarations;  // rebuilt at the first lookup after a change
    mutable bool mStale = false;
};

// Dispatched on the sheet after a change; the stage passes it on to all components.
inline constexpr base::EventType<base::Event> styleSheetChange{"styleSheetChange"};

}  // namespace stage
