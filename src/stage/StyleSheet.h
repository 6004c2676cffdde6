// All styles that aren't set on a component itself: rows of constants that each folder adds at the start,
// and what is written later, such as the fonts of another language.
//
//     constexpr StyleRow rows[] = {
//         {"MobileComboBox", anyDensity, anyLayout, "skinClass", factory<ComboBoxSkin>()},
//         {".title", 320, phoneLayout, "fontSize", 28},
//     };
//
// A selector is a style type ("Button"), a style name with its dot (".title"), or "global".
// A row for one density or layout goes before one for any; among equals the later one counts.
#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/EventDispatcher.h"
#include "stage/StyleDevice.h"
#include "stage/StyleValue.h"

namespace stage {

inline constexpr int anyDensity = 0;
inline constexpr LayoutKind anyLayout = LayoutKind::any, phoneLayout = LayoutKind::phone, tabletLayout = LayoutKind::tablet;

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
    std::string_view selector;
    int density;  // 160, 240, 320 or anyDensity
    LayoutKind layout;
    std::string_view name;
    StyleConstant value;
};

class StyleSheet : public base::EventDispatcher {
public:
    using Declaration = std::map<std::string, StyleValue, std::less<>>;

    void add(std::span<const StyleRow> rows);
    void set(std::string_view selector, std::string_view name, StyleValue value);  // goes before every row

    // All styles of a selector, or none where nobody has declared it.
    const Declaration* declaration(std::string_view selector) const;
    std::vector<std::string> selectors() const;  // all that have a declaration, sorted
    StyleValue get(std::string_view selector, std::string_view name) const;

    // Rows for other devices don't count. The stage says which one this is.
    void setDevice(int density, LayoutKind layout);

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
    int weight(const StyleRow& row) const;  // -1 where it doesn't count

    std::vector<StyleRow> mRows;
    std::vector<Written> mWritten;
    mutable Declarations mDeclarations;  // built at the first question after a change
    mutable bool mStale = false;
    int mDensity = 160;
    LayoutKind mLayout = LayoutKind::phone;
};

// Raised on the sheet after a write; the stage reports it to all components.
inline constexpr base::EventType<base::Event> styleSheetChange{"styleSheetChange"};

}  // namespace stage
