#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/buttons/StepButtonSkin.h"
#include "ui/skins/inputs/NumberEditBoxSkin.h"
#include "ui/skins/inputs/NumpadSkins.h"
#include "ui/skins/inputs/RVTextInputSkin.h"
#include "ui/skins/inputs/SearchTextInputSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;
namespace look = stage::look;

namespace {
constexpr stage::StyleRow fieldRows[] = {
    {"TextInput", "skinClass", factory<RVTextInputSkin>()},
    {".searchTextInput", "skinClass", factory<SearchTextInputSkin>()},
    {".searchTextInput", "icon", image("icons/search@16#B3BECC"), image("icons/search@24#B3BECC"),
     image("icons/search@32#B3BECC")},
    {".searchTextInput", "iconLeft", 7, 10, 14},
    {".searchTextInput", "textLeft", 29, 44, 58},
    {".searchTextInput", "fontSize", 14, 21, 28},
    {".searchTextInput", "focusColor", look::edge},

    {"MobileNumberEditBox", "skinClass", factory<NumberEditBoxSkin>()},
    {"MobileNumberEditBox", "textInputStyle", "numberText"},
    {"MobileNumberEditBox", "invalidColor", look::warning},
    {".numberText", "textAlign", "center"},
    {".numberText", "padding", 2},
    {".numberText", anyDensity, anyLayout, "focusColor", look::edge},  // the ring says it
    {".numberText", anyDensity, anyLayout, "disabledAlpha", 1},        // the field fades as a whole

    {"StepButton", "skinClass", factory<StepButtonSkin>()},
    {"StepButton", "edgeColor", look::edge},
    {"StepButton", "signColor", look::text2},
    {"StepButton", "controlHeight", 36, 54, 72},
    {"StepButton", "lineWidth", 1, 2, 2},
    {"StepButton", "lineEnd", 7, 11, 14},
    {"StepButton", "signSize", 11, 16, 21},
    {"StepButton", "signWidth", 1, 2, 3},
    {".stepUpButton", "sign", "plus"},
};

constexpr stage::StyleRow padRows[] = {
    {"NumpadControl", "skinClass", factory<NumpadSkin>()},
    {"NumpadControl", "backgroundColor", look::raised},
    {"NumpadControl", stage::tabletLayout, "outlineColor", look::edge},
    {"NumpadControl", "edgeWidth", 1, 2, 2},
    {"NumpadControl", "buttonStyleName", "numpadDigit"},
    {"NumpadControl", "prevButtonStyle", "numpadWord"},
    {"NumpadControl", "nextButtonStyle", "numpadWord"},
    {"NumpadControl", "suffixButtonStyle", "numpadWord"},
    {"NumpadControl", "doneStyleName", "numpadDone"},
    {"NumpadControl", "backspaceIcon", image("icons/erase@22"), image("icons/erase@33"), image("icons/erase@44")},
    {"NumpadControl", "upIcon", image("icons/up@18"), image("icons/up@27"), image("icons/up@36")},
    {"NumpadControl", "downIcon", image("icons/down@18"), image("icons/down@27"), image("icons/down@36")},

    {"NumpadButton", "skinClass", factory<NumpadButtonSkin>()},
    {"NumpadButton", "backgroundColor", look::raised},
    {"NumpadButton", "edgeColor", look::line},
    {"NumpadButton", "disabledAlpha", 0.35},
    {"NumpadButton", "controlWidth", 62, 93, 124},  // as wide in every language, so that the pad fits beside a form
    {"NumpadButton", "controlHeight", 42, 62, 84},
    {"NumpadButton", "padding", 3, 5, 6},
    {".numpadDigit", "fontWeight", "normal"},
    {".numpadDigit", "fontSize", 20, 30, 40},
    {".numpadDone", "backgroundColor", look::deep},
    {".numpadDone", "pressedColor", look::you},
    {".numpadDone", "color", look::onDeep},
    {".numpadDone", "pressedTextColor", look::ground},
    {".numpadDone", "edgeColor", look::you},
    {".numpadDone", "edgeWidth", 2, 3, 4},

    {"NumpadTextInput", "color", look::you},
    {"NumpadTextInput", "fontWeight", "medium"},
    {"NumpadTextInput", "fontSize", 21, 32, 42},
    {"NumpadTextInput", "controlHeight", 38, 58, 78},
    {"NumpadTextInput", "paddingLeft", 12, 18, 24},
    {"NumpadTextInput", "paddingRight", 12, 18, 24},
    {".numpadLine", "cursorColor", look::text1},
    {".numpadLine", "cursorGap", 1, 2, 3},
    {".accountSymbolControl", "fontSize", 16, 24, 32},

    {".numpadPopupView", "textInputGap", 6, 8, 12},
};
}  // namespace

void addNumberStyles(stage::StyleSheet& styles) {
    addButtonStyles(styles);
    styles.add(fieldRows);
    styles.add(padRows);
    addPickerStyles(styles);
}

}  // namespace ui
