/*
 * Gives a style sheet the looks of combo boxes, their drop buttons, popup lists and popup rows.
 * The rows are fixed at compile time in one table, and addComboStyles passes that table on whole.
 * A row holds a selector, a density, a layout, a property name and a value. Some values are
 * themselves style names: MobileComboBox sets dropButtonListStyle to comboButtonListStyle, and the
 * rows whose selector is that name with a dot in front describe the button. Such a pair is held
 * together by spelling alone, so rename both sides at once; the compiler notices no mismatch.
 */
#include "stage/StageStyles.h"
#include "ui/skins/ComboBoxPopupListSkin.h"
#include "ui/skins/ComboBoxSkin.h"
#include "ui/skins/ComboListButtonSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;
using stage::phoneLayout;
using stage::tabletLayout;

namespace {

// Insets that go with a picture's name. dropEdges belongs to the button pictures for density 320,
// normal and pressed; the other densities write theirs out in the row. They follow by scale: 16
// and 50 become 12 and 38 at 240 (37.5 rounded up) and 8 and 25 at 160, while the 1s stay 1.
// frameEdges is 2 on each side at every density. Both must stay constexpr, because the constexpr
// table below is built from them.
constexpr base::Insets dropEdges{16, 1, 50, 1}, frameEdges{2, 2, 2, 2};

// Values tied to a density come as rows for 320, 240 and 160, written out since rounding varies:
// 70 at 320 would be 52.5 at 240 and is 52 here, yet 37.5 became 38 in the button insets.
// ComboBoxPopupList has two skinClass rows: the titled skin for any layout, then the plain one for
// tablets. Both match a tablet, so the second has to win there; it is the narrower and the later
// of the two, and should stay so. Tablets share one popup ground, phones have one per density with
// a far larger fourth inset: 90, 74 and 46.
constexpr stage::StyleRow comboRows[] = {
    {"MobileComboBox", anyDensity, anyLayout, "skinClass", factory<ComboBoxSkin>()},
    {"MobileComboBox", anyDensity, anyLayout, "dropButtonListStyle", "comboButtonListStyle"},
    {"MobileComboBox", anyDensity, anyLayout, "dropButtonEditStyle", "comboButtonEditStyle"},
    {"MobileComboBox", anyDensity, anyLayout, "valueEditStyle", "comboValueEdit"},
    {"MobileComboBox", anyDensity, anyLayout, "popupListStyle", "comboPopupList"},
    {"MobileComboBox", 320, anyLayout, "fieldImage", image("combo/field-320", frameEdges)},
    {"MobileComboBox", 240, anyLayout, "fieldImage", image("combo/field-240", frameEdges)},
    {"MobileComboBox", 160, anyLayout, "fieldImage", image("combo/field-160", frameEdges)},

    {".comboButtonListStyle", anyDensity, anyLayout, "skinClass", factory<ComboListButtonSkin>()},
    {".comboButtonListStyle", anyDensity, anyLayout, "color", stage::look::you},
    {".comboButtonListStyle", anyDensity, anyLayout, "selectedColor", stage::look::you},
    {".comboButtonListStyle", 320, anyLayout, "fontSize", 28},
    {".comboButtonListStyle", 240, anyLayout, "fontSize", 21},
    {".comboButtonListStyle", 160, anyLayout, "fontSize", 14},
    {".comboButtonListStyle", 320, anyLayout, "layoutPaddingTop", -4},
    {".comboButtonListStyle", 240, anyLayout, "layoutPaddingTop", -3},
    {".comboButtonListStyle", 160, anyLayout, "layoutPaddingTop", -2},
    {".comboButtonListStyle", 320, anyLayout, "normalSkin", image("combo/button-320", dropEdges)},
    {".comboButtonListStyle", 240, anyLayout, "normalSkin", image("combo/button-240", {12, 1, 38, 1})},
    {".comboButtonListStyle", 160, anyLayout, "normalSkin", image("combo/button-160", {8, 1, 25, 1})},
    {".comboButtonListStyle", 320, anyLayout, "pressedSkin", image("combo/button-pressed-320", dropEdges)},
    {".comboButtonListStyle", 240, anyLayout, "pressedSkin", image("combo/button-pressed-240", {12, 1, 38, 1})},
    {".comboButtonListStyle", 160, anyLayout, "pressedSkin", image("combo/button-pressed-160", {8, 1, 25, 1})},

    {".comboButtonEditStyle", anyDensity, anyLayout, "skinClass", factory<ComboListButtonSkin>()},
    {".comboButtonEditStyle", 320, anyLayout, "normalSkin", image("combo/drop-320")},
    {".comboButtonEditStyle", 240, anyLayout, "normalSkin", image("combo/drop-240")},
    {".comboButtonEditStyle", 160, anyLayout, "normalSkin", image("combo/drop-160")},
    {".comboButtonEditStyle", 320, anyLayout, "pressedSkin", image("combo/drop-pressed-320")},
    {".comboButtonEditStyle", 240, anyLayout, "pressedSkin", image("combo/drop-pressed-240")},
    {".comboButtonEditStyle", 160, anyLayout, "pressedSkin", image("combo/drop-pressed-160")},
    {".comboValueEdit", anyDensity, anyLayout, "lineWidth", 0},  // the line runs on beneath the button
    {".comboValueEdit", anyDensity, anyLayout, "lineEnd", 0},
    {".comboValueEdit", 320, anyLayout, "padding", 17},  // where the labels of the others begin
    {".comboValueEdit", 160, anyLayout, "padding", 12},

    {"ComboBoxPopupList", anyDensity, anyLayout, "skinClass", factory<TitledComboBoxPopupListSkin>()},
    {"ComboBoxPopupList", anyDensity, tabletLayout, "skinClass", factory<ComboBoxPopupListSkin>()},
    {"ComboBoxPopupList", anyDensity, tabletLayout, "backgroundImage", image("popups/ground", frameEdges)},
    {"ComboBoxPopupList", 320, phoneLayout, "backgroundImage", image("popups/ground-320", {2, 2, 2, 90})},
    {"ComboBoxPopupList", 240, phoneLayout, "backgroundImage", image("popups/ground-240", {2, 2, 2, 74})},
    {"ComboBoxPopupList", 160, phoneLayout, "backgroundImage", image("popups/ground-160", {2, 2, 2, 46})},
    {".popupListTitle", anyDensity, anyLayout, "fontWeight", "medium"},
    {".popupListTitle", 320, anyLayout, "fontSize", 30},
    {".popupListTitle", 240, anyLayout, "fontSize", 22},
    {".popupListTitle", 160, anyLayout, "fontSize", 15},
    {".popupButton", 320, anyLayout, "controlHeight", 70},
    {".popupButton", 240, anyLayout, "controlHeight", 52},
    {".popupButton", 160, anyLayout, "controlHeight", 35},
    {".popupPrimary", anyDensity, anyLayout, "backgroundColor", stage::look::deep},
    {".popupPrimary", anyDensity, anyLayout, "pressedColor", stage::look::you},
    {".popupPrimary", anyDensity, anyLayout, "color", stage::look::onDeep},
    {".popupPrimary", anyDensity, anyLayout, "pressedTextColor", stage::look::ground},
    {".popupPrimary", anyDensity, anyLayout, "edgeColor", stage::look::you},
    {".popupPrimary", 320, anyLayout, "edgeWidth", 4},
    {".popupPrimary", 240, anyLayout, "edgeWidth", 3},
    {".popupPrimary", 160, anyLayout, "edgeWidth", 2},
    {".popupPrimary", 320, anyLayout, "controlHeight", 70},
    {".popupPrimary", 240, anyLayout, "controlHeight", 52},
    {".popupPrimary", 160, anyLayout, "controlHeight", 35},

    {"ComboListItemRenderer", anyDensity, anyLayout, "selectedFontWeight", "medium"},
    {"ComboListItemRenderer", 320, anyLayout, "normalSkin", image("popups/row-320")},
    {"ComboListItemRenderer", 240, anyLayout, "normalSkin", image("popups/row-240")},
    {"ComboListItemRenderer", 160, anyLayout, "normalSkin", image("popups/row-160")},
    {"ComboListItemRenderer", 320, anyLayout, "selectedSkin", image("popups/row-selected-320", {4, 0, 1, 0})},
    {"ComboListItemRenderer", 240, anyLayout, "selectedSkin", image("popups/row-selected-240", {3, 0, 1, 0})},
    {"ComboListItemRenderer", 160, anyLayout, "selectedSkin", image("popups/row-selected-160", {2, 0, 1, 0})},
    {"ComboListItemRenderer", 320, anyLayout, "indicatorSelected", image("icons/check@34#5AA6FF")},
    {"ComboListItemRenderer", 240, anyLayout, "indicatorSelected", image("icons/check@26#5AA6FF")},
    {"ComboListItemRenderer", 160, anyLayout, "indicatorSelected", image("icons/check@17#5AA6FF")},
    {"ComboListItemRenderer", 320, anyLayout, "paddingLeft", 22},
    {"ComboListItemRenderer", 240, anyLayout, "paddingLeft", 16},
    {"ComboListItemRenderer", 160, anyLayout, "paddingLeft", 10},
    {"ComboListItemRenderer", 320, anyLayout, "paddingRight", 16},
    {"ComboListItemRenderer", 240, anyLayout, "paddingRight", 12},
    {"ComboListItemRenderer", 160, anyLayout, "paddingRight", 8},
};

}  // namespace

// Has to stay outside the unnamed namespace: addControlStyles calls it from another source file
// and could not link to it otherwise. The table can stay hidden, as this is its one way out. It
// lives as long as the program, so a sheet that keeps a reference to the rows never outlives them.
void addComboStyles(stage::StyleSheet& styles) { styles.add(comboRows); }

}  // namespace ui
