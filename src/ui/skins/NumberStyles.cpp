/*
 * Gives a style sheet the looks of number entry: text fields, step buttons, the numpad and its
 * keys. Two compile-time tables hold the rows, one for fields and one for the pad. addNumberStyles
 * adds them between the button styles and the picker styles, so one call brings in four groups and
 * its caller need not add buttons or pickers separately. The selectors in both tables are type
 * names or dotted style names, and no row depends on the layout, only on density.
 */
#include "stage/StageStyles.h"
#include "ui/skins/NumberEditBoxSkin.h"
#include "ui/skins/NumpadSkins.h"
#include "ui/skins/RVTextInputSkin.h"
#include "ui/skins/StepButtonSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;
namespace look = stage::look;

namespace {
// MobileNumberEditBox names numberText as the style of its inner field, and the dotted rows below
// fill that style in; the two spellings must match. Sizes of StepButton are close to 4:3:2 but
// rounded by hand: signSize 21 gives 15.75 and 10.5, written as 16 and 11, while signWidth 3 gives
// 2.25 and 1.5, written as 2 and 1. The sign property is set for stepUpButton alone, so a button
// without that style name gets no sign from this table.
constexpr stage::StyleRow fieldRows[] = {
    {"TextInput", anyDensity, anyLayout, "skinClass", factory<RVTextInputSkin>()},

    {"MobileNumberEditBox", anyDensity, anyLayout, "skinClass", factory<NumberEditBoxSkin>()},
    {"MobileNumberEditBox", anyDensity, anyLayout, "textInputStyle", "numberText"},
    {".numberText", anyDensity, anyLayout, "textAlign", "center"},
    {".numberText", anyDensity, anyLayout, "padding", 2},
    {".numberText", anyDensity, anyLayout, "focusColor", look::edge},  // the ring says it
    {".numberText", anyDensity, anyLayout, "disabledAlpha", 1},  // the field fades as a whole

    {"StepButton", anyDensity, anyLayout, "skinClass", factory<StepButtonSkin>()},
    {"StepButton", anyDensity, anyLayout, "edgeColor", look::edge},
    {"StepButton", anyDensity, anyLayout, "signColor", look::text2},
    {"StepButton", 320, anyLayout, "controlHeight", 72},
    {"StepButton", 240, anyLayout, "controlHeight", 54},
    {"StepButton", 160, anyLayout, "controlHeight", 36},
    {"StepButton", 320, anyLayout, "lineWidth", 2},
    {"StepButton", 240, anyLayout, "lineWidth", 2},
    {"StepButton", 160, anyLayout, "lineWidth", 1},
    {"StepButton", 320, anyLayout, "lineEnd", 14},
    {"StepButton", 240, anyLayout, "lineEnd", 11},
    {"StepButton", 160, anyLayout, "lineEnd", 7},
    {"StepButton", 320, anyLayout, "signSize", 21},
    {"StepButton", 240, anyLayout, "signSize", 16},
    {"StepButton", 160, anyLayout, "signSize", 11},
    {"StepButton", 320, anyLayout, "signWidth", 3},
    {"StepButton", 240, anyLayout, "signWidth", 2},
    {"StepButton", 160, anyLayout, "signWidth", 1},
    {".stepUpButton", anyDensity, anyLayout, "sign", "plus"},
};

// NumpadControl hands out style names to its keys: numpadDigit, numpadDone, and numpadWord for
// previous, next and suffix together, so those three can't be styled apart without a new name.
// NumpadButton holds what keys have in common. numpadDone sets backgroundColor and edgeColor
// again, and its look depends on a style name outranking a type name. Its edgeWidth of 4, 3 and 2
// is its own, separate from the 2, 2 and 1 of the pad. Again the steps are written out: height 84
// would be 63 at 240 and is 62.
constexpr stage::StyleRow padRows[] = {
    {"NumpadControl", anyDensity, anyLayout, "skinClass", factory<NumpadSkin>()},
    {"NumpadControl", anyDensity, anyLayout, "backgroundColor", look::raised},
    {"NumpadControl", 320, anyLayout, "edgeWidth", 2},
    {"NumpadControl", 240, anyLayout, "edgeWidth", 2},
    {"NumpadControl", 160, anyLayout, "edgeWidth", 1},
    {"NumpadControl", anyDensity, anyLayout, "buttonStyleName", "numpadDigit"},
    {"NumpadControl", anyDensity, anyLayout, "prevButtonStyle", "numpadWord"},
    {"NumpadControl", anyDensity, anyLayout, "nextButtonStyle", "numpadWord"},
    {"NumpadControl", anyDensity, anyLayout, "suffixButtonStyle", "numpadWord"},
    {"NumpadControl", anyDensity, anyLayout, "doneStyleName", "numpadDone"},
    {"NumpadControl", 320, anyLayout, "backspaceIcon", image("icons/erase@44")},
    {"NumpadControl", 240, anyLayout, "backspaceIcon", image("icons/erase@33")},
    {"NumpadControl", 160, anyLayout, "backspaceIcon", image("icons/erase@22")},
    {"NumpadControl", 320, anyLayout, "upIcon", image("icons/up@36")},
    {"NumpadControl", 240, anyLayout, "upIcon", image("icons/up@27")},
    {"NumpadControl", 160, anyLayout, "upIcon", image("icons/up@18")},
    {"NumpadControl", 320, anyLayout, "downIcon", image("icons/down@36")},
    {"NumpadControl", 240, anyLayout, "downIcon", image("icons/down@27")},
    {"NumpadControl", 160, anyLayout, "downIcon", image("icons/down@18")},

    {"NumpadButton", anyDensity, anyLayout, "skinClass", factory<NumpadButtonSkin>()},
    {"NumpadButton", anyDensity, anyLayout, "backgroundColor", look::raised},
    {"NumpadButton", anyDensity, anyLayout, "edgeColor", look::line},
    {"NumpadButton", anyDensity, anyLayout, "disabledAlpha", 0.35},
    {"NumpadButton", 320, anyLayout, "controlHeight", 84},
    {"NumpadButton", 240, anyLayout, "controlHeight", 62},
    {"NumpadButton", 160, anyLayout, "controlHeight", 42},
    {".numpadDigit", anyDensity, anyLayout, "fontWeight", "normal"},
    {".numpadDigit", 320, anyLayout, "fontSize", 40},
    {".numpadDigit", 240, anyLayout, "fontSize", 30},
    {".numpadDigit", 160, anyLayout, "fontSize", 20},
    {".numpadDone", anyDensity, anyLayout, "backgroundColor", look::deep},
    {".numpadDone", anyDensity, anyLayout, "pressedColor", look::you},
    {".numpadDone", anyDensity, anyLayout, "color", look::onDeep},
    {".numpadDone", anyDensity, anyLayout, "pressedTextColor", look::ground},
    {".numpadDone", anyDensity, anyLayout, "edgeColor", look::you},
    {".numpadDone", 320, anyLayout, "edgeWidth", 4},
    {".numpadDone", 240, anyLayout, "edgeWidth", 3},
    {".numpadDone", 160, anyLayout, "edgeWidth", 2},

    {"NumpadTextInput", anyDensity, anyLayout, "color", look::you},
    {"NumpadTextInput", anyDensity, anyLayout, "fontWeight", "medium"},
    {"NumpadTextInput", 320, anyLayout, "fontSize", 42},
    {"NumpadTextInput", 240, anyLayout, "fontSize", 32},
    {"NumpadTextInput", 160, anyLayout, "fontSize", 21},
    {"NumpadTextInput", 320, anyLayout, "controlHeight", 78},
    {"NumpadTextInput", 240, anyLayout, "controlHeight", 58},
    {"NumpadTextInput", 160, anyLayout, "controlHeight", 38},
    {"NumpadTextInput", 320, anyLayout, "paddingLeft", 24},
    {"NumpadTextInput", 240, anyLayout, "paddingLeft", 18},
    {"NumpadTextInput", 160, anyLayout, "paddingLeft", 12},
    {"NumpadTextInput", 320, anyLayout, "paddingRight", 24},
    {"NumpadTextInput", 240, anyLayout, "paddingRight", 18},
    {"NumpadTextInput", 160, anyLayout, "paddingRight", 12},
    {".numpadLine", anyDensity, anyLayout, "cursorColor", look::text1},
    {".numpadLine", 320, anyLayout, "cursorGap", 3},
    {".numpadLine", 240, anyLayout, "cursorGap", 2},
    {".numpadLine", 160, anyLayout, "cursorGap", 1},
    {".accountSymbolControl", 320, anyLayout, "fontSize", 32},
    {".accountSymbolControl", 240, anyLayout, "fontSize", 24},
    {".accountSymbolControl", 160, anyLayout, "fontSize", 16},

    {".numpadPopupView", 320, anyLayout, "textInputGap", 12},
    {".numpadPopupView", 240, anyLayout, "textInputGap", 8},
    {".numpadPopupView", 160, anyLayout, "textInputGap", 6},
};
}  // namespace

// The order of the four calls is the order in which rows reach the sheet. It matters wherever two
// groups set the same property for the same selector, so keep it when adding a group.
void addNumberStyles(stage::StyleSheet& styles) {
    addButtonStyles(styles);
    styles.add(fieldRows);
    styles.add(padRows);
    // Pickers come in through here; adding them again elsewhere would give the sheet the same rows
    // twice.
    addPickerStyles(styles);
}

}  // namespace ui
