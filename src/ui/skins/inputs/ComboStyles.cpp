#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/inputs/ComboBoxPopupListSkin.h"
#include "ui/skins/inputs/ComboBoxSkin.h"
#include "ui/skins/inputs/ComboListButtonSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;
using stage::phoneLayout;
using stage::tabletLayout;

namespace {

constexpr base::Insets dropEdges{16, 1, 50, 1}, frameEdges{2, 2, 2, 2};

constexpr stage::StyleRow comboRows[] = {
    {"MobileComboBox", "skinClass", factory<ComboBoxSkin>()},
    {"MobileComboBox", "dropButtonListStyle", "comboButtonListStyle"},
    {"MobileComboBox", "dropButtonEditStyle", "comboButtonEditStyle"},
    {"MobileComboBox", "valueEditStyle", "comboValueEdit"},
    {"MobileComboBox", "popupListStyle", "comboPopupList"},
    {"MobileComboBox", "fieldImage", image("combo/field-160", frameEdges), image("combo/field-240", frameEdges),
     image("combo/field-320", frameEdges)},

    {".comboButtonListStyle", "skinClass", factory<ComboListButtonSkin>()},
    {".comboButtonListStyle", "color", stage::look::you},
    {".comboButtonListStyle", "selectedColor", stage::look::you},
    {".comboButtonListStyle", "fontSize", 14, 21, 28},
    {".comboButtonListStyle", "layoutPaddingTop", -2, -3, -4},
    {".comboButtonListStyle", "normalSkin", image("combo/button-160", {8, 1, 25, 1}),
     image("combo/button-240", {12, 1, 38, 1}), image("combo/button-320", dropEdges)},
    {".comboButtonListStyle", "pressedSkin", image("combo/button-pressed-160", {8, 1, 25, 1}),
     image("combo/button-pressed-240", {12, 1, 38, 1}), image("combo/button-pressed-320", dropEdges)},

    {".datePickerStyle", "skinClass", factory<ComboListButtonSkin>()},
    {".datePickerStyle", "color", stage::look::you},
    {".datePickerStyle", "selectedColor", stage::look::you},
    {".datePickerStyle", "fontSize", 14, 21, 28},
    {".datePickerStyle", "layoutPaddingTop", -2, -3, -4},
    {".datePickerStyle", "normalSkin", image("combo/date-160", {8, 1, 25, 1}),
     image("combo/date-240", {12, 1, 38, 1}), image("combo/date-320", dropEdges)},
    {".datePickerStyle", "pressedSkin", image("combo/date-pressed-160", {8, 1, 25, 1}),
     image("combo/date-pressed-240", {12, 1, 38, 1}), image("combo/date-pressed-320", dropEdges)},

    {".comboButtonEditStyle", "skinClass", factory<ComboListButtonSkin>()},
    {".comboButtonEditStyle", "normalSkin", image("combo/drop-160"), image("combo/drop-240"),
     image("combo/drop-320")},
    {".comboButtonEditStyle", "pressedSkin", image("combo/drop-pressed-160"), image("combo/drop-pressed-240"),
     image("combo/drop-pressed-320")},
    {".comboValueEdit", anyDensity, anyLayout, "lineWidth", 0},  // the line runs on beneath the button
    {".comboValueEdit", "lineEnd", 0},
    {".comboValueEdit", 320, anyLayout, "padding", 17},  // where the labels of the others begin
    {".comboValueEdit", 160, anyLayout, "padding", 12},

    {"ComboBoxPopupList", "skinClass", factory<TitledComboBoxPopupListSkin>()},
    {"ComboBoxPopupList", tabletLayout, "skinClass", factory<ComboBoxPopupListSkin>()},
    {"ComboBoxPopupList", tabletLayout, "backgroundImage", image("popups/ground", frameEdges)},
    {"ComboBoxPopupList", phoneLayout, "backgroundImage", image("popups/ground-160", {2, 2, 2, 46}),
     image("popups/ground-240", {2, 2, 2, 74}), image("popups/ground-320", {2, 2, 2, 90})},
    {".popupListTitle", "fontWeight", "medium"},
    {".popupListTitle", "fontSize", 15, 22, 30},
    {".popupButton", "controlHeight", 35, 52, 70},
    {".popupPrimary", "backgroundColor", stage::look::deep},
    {".popupPrimary", "pressedColor", stage::look::you},
    {".popupPrimary", "color", stage::look::onDeep},
    {".popupPrimary", "pressedTextColor", stage::look::ground},
    {".popupPrimary", "edgeColor", stage::look::you},
    {".popupPrimary", "edgeWidth", 2, 3, 4},
    {".popupPrimary", "controlHeight", 35, 52, 70},

    {"ComboListItemRenderer", "selectedFontWeight", "medium"},
    {"ComboListItemRenderer", "normalSkin", image("popups/row-160"), image("popups/row-240"),
     image("popups/row-320")},
    {"ComboListItemRenderer", "selectedSkin", image("popups/row-selected-160", {2, 0, 1, 0}),
     image("popups/row-selected-240", {3, 0, 1, 0}), image("popups/row-selected-320", {4, 0, 1, 0})},
    {"ComboListItemRenderer", "indicatorSelected", image("icons/check@17#5AA6FF"), image("icons/check@26#5AA6FF"),
     image("icons/check@34#5AA6FF")},
    {"ComboListItemRenderer", "paddingLeft", 10, 16, 22},
    {"ComboListItemRenderer", "paddingRight", 8, 12, 16},
};

}  // namespace

void addComboStyles(stage::StyleSheet& styles) { styles.add(comboRows); }

}  // namespace ui
