#include "mobile/Folders.h"
#include "stage/StyleSheet.h"

namespace mobile {

namespace {

using stage::anyDensity, stage::anyLayout, stage::image;

constexpr stage::StyleRow tableRows[] = {
    // Within a row, in the rows of all tables.
    {"DetailedListItemRenderer", 320, anyLayout, "paddingLeft", 18},
    {"DetailedListItemRenderer", 240, anyLayout, "paddingLeft", 13},
    {"DetailedListItemRenderer", 160, anyLayout, "paddingLeft", 8},
    {"DetailedListItemRenderer", 320, anyLayout, "paddingRight", 17},
    {"DetailedListItemRenderer", 240, anyLayout, "paddingRight", 12},
    {"DetailedListItemRenderer", 160, anyLayout, "paddingRight", 8},
    {"DetailedListItemRenderer", 320, anyLayout, "paddingTop", 13},
    {"DetailedListItemRenderer", 240, anyLayout, "paddingTop", 9},
    {"DetailedListItemRenderer", 160, anyLayout, "paddingTop", 5},

    {"RateListItemRenderer", 320, anyLayout, "paddingTop", 18},
    {"RateListItemRenderer", 240, anyLayout, "paddingTop", 15},
    {"RateListItemRenderer", 160, anyLayout, "paddingTop", 8},
    {"RateListItemRenderer", 320, anyLayout, "placeholderSkin", image("rates/spread-320")},
    {"RateListItemRenderer", 240, anyLayout, "placeholderSkin", image("rates/spread-240")},
    {"RateListItemRenderer", 160, anyLayout, "placeholderSkin", image("rates/spread-160")},

    // The price cell: its images, and the panel within them that lights up.
    {".sellBuyButton", 320, anyLayout, "defaultNormalSkin", image("rates/default-320")},
    {".sellBuyButton", 240, anyLayout, "defaultNormalSkin", image("rates/default-240")},
    {".sellBuyButton", 160, anyLayout, "defaultNormalSkin", image("rates/default-160")},
    {".sellBuyButton", 320, anyLayout, "defaultPressedSkin", image("rates/default-pressed-320")},
    {".sellBuyButton", 240, anyLayout, "defaultPressedSkin", image("rates/default-pressed-240")},
    {".sellBuyButton", 160, anyLayout, "defaultPressedSkin", image("rates/default-pressed-160")},
    {".sellBuyButton", 320, anyLayout, "upNormalSkin", image("rates/up-320")},
    {".sellBuyButton", 240, anyLayout, "upNormalSkin", image("rates/up-240")},
    {".sellBuyButton", 160, anyLayout, "upNormalSkin", image("rates/up-160")},
    {".sellBuyButton", 320, anyLayout, "upPressedSkin", image("rates/up-pressed-320")},
    {".sellBuyButton", 240, anyLayout, "upPressedSkin", image("rates/up-pressed-240")},
    {".sellBuyButton", 160, anyLayout, "upPressedSkin", image("rates/up-pressed-160")},
    {".sellBuyButton", 320, anyLayout, "downNormalSkin", image("rates/down-320")},
    {".sellBuyButton", 240, anyLayout, "downNormalSkin", image("rates/down-240")},
    {".sellBuyButton", 160, anyLayout, "downNormalSkin", image("rates/down-160")},
    {".sellBuyButton", 320, anyLayout, "downPressedSkin", image("rates/down-pressed-320")},
    {".sellBuyButton", 240, anyLayout, "downPressedSkin", image("rates/down-pressed-240")},
    {".sellBuyButton", 160, anyLayout, "downPressedSkin", image("rates/down-pressed-160")},
    {".sellBuyButton", 320, anyLayout, "paddingLeft", 7},
    {".sellBuyButton", 240, anyLayout, "paddingLeft", 5},
    {".sellBuyButton", 160, anyLayout, "paddingLeft", 4},
    {".sellBuyButton", 320, anyLayout, "paddingRight", 6},
    {".sellBuyButton", 240, anyLayout, "paddingRight", 5},
    {".sellBuyButton", 160, anyLayout, "paddingRight", 3},
    {".sellBuyButton", 320, anyLayout, "paddingTop", 6},  // and below
    {".sellBuyButton", 240, anyLayout, "paddingTop", 5},
    {".sellBuyButton", 160, anyLayout, "paddingTop", 3},
    {".sellBuyButton", 320, anyLayout, "edgeWidth", 4},  // while it is lit
    {".sellBuyButton", 240, anyLayout, "edgeWidth", 3},
    {".sellBuyButton", 160, anyLayout, "edgeWidth", 2},
};

}  // namespace

void enterTables(stage::StyleSheet& styles) { styles.add(tableRows); }

}  // namespace mobile
