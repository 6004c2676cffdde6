// Describes the property dialog of one kind of drawing: its tabs, its fields, and the setting behind each field.
// PropertyForm makes the controls from it, and PropertyEditors binds them.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "chart/elements/settings/ElementSettings.h"

namespace chart {
class ElementType;
class IElementArea;
}  // namespace chart
namespace ui {
class FXCheckBox;
class FXColorPicker;
class FXComboBox;
class FXNumberEditBox;
}  // namespace ui

namespace mobile {

class LineSampleComboBox;

// The kinds of field. `setting` finds the field's value in a settings object of the sheet's kind.
namespace editor {

template <class T>
using Setting = T& (*)(chart::ElementSettings&);

struct Style {
    using Control = LineSampleComboBox;
    Setting<indicators::LineStyle> setting;
};
struct Width {
    using Control = LineSampleComboBox;
    Setting<double> setting;
};
struct Colour {
    using Control = ui::FXColorPicker;
    Setting<base::Colour> setting;
};
struct Check {
    using Control = ui::FXCheckBox;
    Setting<bool> setting;
};
struct Date {
    using Control = ui::FXComboBox;
    Setting<base::CivilTime> setting;
};
struct Rate {
    using Control = ui::FXNumberEditBox;
    Setting<double> setting;
};
struct Direction {
    using Control = ui::FXComboBox;
    Setting<std::string> setting;
};

// The list of levels, and the ids of its controls.
struct Levels {
    static constexpr std::string_view list = "levelList", selectAll = "buttonSelectAll",
                                      clearAll = "buttonClearAll", add = "buttonAddLevel", edit = "buttonEditLevel",
                                      remove = "buttonDeleteLevel";
    Setting<chart::ElementLevels> setting;
};

}  // namespace editor

struct PropertySheet {
    struct Field {
        std::string_view id, captionId;
        std::variant<editor::Style, editor::Width, editor::Colour, editor::Check, editor::Date, editor::Rate,
                     editor::Direction>
            editor;
    };
    struct Section {
        std::vector<Field> fields;  // two in a row
        std::string_view headingId = {};
        std::string_view headingValue = {};  // for a heading with a placeholder
    };
    struct Tab {
        std::string_view captionId;  // not shown for a sheet's only tab
        std::vector<Section> sections;
    };

    std::string_view titleId;
    std::optional<editor::Levels> levels = {};  // on a tab before the others
    std::vector<Tab> tabs;

    // For a field that also changes a setting that has no field.
    void (*complete)(chart::ElementSettings& settings, const chart::ElementSettings& before) = nullptr;
    // For drawings that are named after their position.
    std::string (*rebuildName)(const chart::ElementSettings& settings, const chart::IElementArea& area) = nullptr;

    static const PropertySheet* of(const chart::ElementType& type);  // null for a kind without a dialog
};

}  // namespace mobile
