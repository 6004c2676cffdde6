#include "stage/StageStyles.h"

#include "stage/skins/PlainSkins.h"

namespace stage {

namespace {
constexpr StyleRow stageRows[] = {
    {"global", anyDensity, anyLayout, "color", look::text1},
    {"global", anyDensity, anyLayout, "fontFamily", "Roboto"},
    {"global", 320, anyLayout, "fontSize", 26},
    {"global", 240, anyLayout, "fontSize", 20},
    {"global", 160, anyLayout, "fontSize", 13},
    {"global", anyDensity, anyLayout, "focusColor", look::you},
    {"global", anyDensity, anyLayout, "selectionColor", look::key},
    {"global", anyDensity, anyLayout, "separatorColor", look::line},

    {"Button", anyDensity, anyLayout, "skinClass", factory<PlainButtonSkin>()},
    {"Button", anyDensity, anyLayout, "fontWeight", "medium"},
    {"Button", anyDensity, anyLayout, "backgroundColor", look::key},
    {"Button", anyDensity, anyLayout, "pressedColor", look::press},
    {"Button", 320, anyLayout, "controlHeight", 80},
    {"Button", 240, anyLayout, "controlHeight", 56},
    {"Button", 160, anyLayout, "controlHeight", 40},
    {"Button", 320, anyLayout, "padding", 24},
    {"Button", 240, anyLayout, "padding", 18},
    {"Button", 160, anyLayout, "padding", 12},
    {"Button", anyDensity, anyLayout, "gap", 8},
    {".primary", anyDensity, anyLayout, "backgroundColor", look::deep},
    {".primary", anyDensity, anyLayout, "pressedColor", look::you},
    {".primary", anyDensity, anyLayout, "color", look::onDeep},
    {".primary", anyDensity, anyLayout, "pressedTextColor", look::ground},
    {".primary", anyDensity, anyLayout, "edgeColor", look::you},
    {".primary", anyDensity, anyLayout, "edgeWidth", 4},

    {"Scroller", anyDensity, anyLayout, "skinClass", factory<PlainScrollerSkin>()},
    {"List", anyDensity, anyLayout, "skinClass", factory<PlainListSkin>()},
    {"SkinnableContainer", anyDensity, anyLayout, "skinClass", factory<PlainContainerSkin>()},

    {"LabelItemRenderer", 320, anyLayout, "rowHeight", 72},
    {"LabelItemRenderer", 240, anyLayout, "rowHeight", 54},
    {"LabelItemRenderer", 160, anyLayout, "rowHeight", 36},
    {"LabelItemRenderer", 320, anyLayout, "paddingLeft", 20},
    {"LabelItemRenderer", 240, anyLayout, "paddingLeft", 15},
    {"LabelItemRenderer", 160, anyLayout, "paddingLeft", 10},
    {"LabelItemRenderer", 320, anyLayout, "paddingRight", 20},
    {"LabelItemRenderer", 240, anyLayout, "paddingRight", 15},
    {"LabelItemRenderer", 160, anyLayout, "paddingRight", 10},
    {"LabelItemRenderer", 320, anyLayout, "selectionWidth", 4},
    {"LabelItemRenderer", 240, anyLayout, "selectionWidth", 3},
    {"LabelItemRenderer", 160, anyLayout, "selectionWidth", 2},
};
}  // namespace

void addStageStyles(StyleSheet& styles) { styles.add(stageRows); }

}  // namespace stage
