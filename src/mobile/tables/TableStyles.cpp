/*
 * Holds the look of table rows and of the price cell as constant style rows, and adds them to the
 * style registry when registerTables is called. One array is tied to no layout; the other is for
 * the tablet layout and has its own values for every property in the first. A row either lists
 * three values or names one density and gives the value for it. Nothing is computed here: a size
 * or an image changes by editing its row, and the counterpart in the other array has to be
 * considered with it.
 */
#include "mobile/tables/TableStyles.h"

#include "mobile/shell/Registries.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

namespace {

using stage::anyDensity, stage::anyLayout, stage::image, stage::tabletLayout;

// Three values in a row are for the densities 160, 240 and 320 in that order, as the image names
// show: at 240 the left padding of a price cell is 5 and its images are the 240 set. The edge
// width is 2, 3 and 4 here, but 3, 3 and 6 for the tablet.
constexpr stage::StyleRow tableRows[] = {
    // Within a row, in the rows of all tables.
    {"DetailedListItemRenderer", "paddingLeft", 8, 13, 18},
    {"DetailedListItemRenderer", "paddingRight", 8, 12, 17},
    {"DetailedListItemRenderer", "paddingTop", 5, 9, 13},

    {"RateListItemRenderer", "paddingTop", 8, 15, 18},
    {"RateListItemRenderer", "placeholderSkin", image("rates/spread-160"), image("rates/spread-240"),
     image("rates/spread-320")},

    // The price cell: its images, and the panel within them that lights up.
    {".sellBuyButton", "defaultNormalSkin", image("rates/default-160"), image("rates/default-240"),
     image("rates/default-320")},
    {".sellBuyButton", "defaultPressedSkin", image("rates/default-pressed-160"), image("rates/default-pressed-240"),
     image("rates/default-pressed-320")},
    {".sellBuyButton", "upNormalSkin", image("rates/up-160"), image("rates/up-240"), image("rates/up-320")},
    {".sellBuyButton", "upPressedSkin", image("rates/up-pressed-160"), image("rates/up-pressed-240"),
     image("rates/up-pressed-320")},
    {".sellBuyButton", "downNormalSkin", image("rates/down-160"), image("rates/down-240"), image("rates/down-320")},
    {".sellBuyButton", "downPressedSkin", image("rates/down-pressed-160"), image("rates/down-pressed-240"),
     image("rates/down-pressed-320")},
    {".sellBuyButton", "paddingLeft", 4, 5, 7},
    {".sellBuyButton", "paddingRight", 3, 5, 6},
    {".sellBuyButton", 320, anyLayout, "paddingTop", 6},  // and below
    {".sellBuyButton", 240, anyLayout, "paddingTop", 5},
    {".sellBuyButton", 160, anyLayout, "paddingTop", 3},
    {".sellBuyButton", 320, anyLayout, "edgeWidth", 4},  // while it is lit
    {".sellBuyButton", 240, anyLayout, "edgeWidth", 3},
    {".sellBuyButton", 160, anyLayout, "edgeWidth", 2},
};

// The tablet's price cells have the size of density 240, doubled at density 320.
constexpr stage::StyleRow tabletTableRows[] = {
    {"DetailedListItemRenderer", tabletLayout, "paddingLeft", 13, 13, 28},
    {"DetailedListItemRenderer", tabletLayout, "paddingRight", 13, 13, 28},
    {"DetailedListItemRenderer", tabletLayout, "paddingTop", 13, 13, 28},
    {"RateListItemRenderer", tabletLayout, "paddingTop", 18, 18, 38},
    {"RateListItemRenderer", tabletLayout, "placeholderSkin", image("rates/spread-240"), image("rates/spread-240"),
     image("rates/spread-240@158")},

    {".sellBuyButton", tabletLayout, "defaultNormalSkin", image("rates/default-240"), image("rates/default-240"),
     image("rates/default-240@158")},
    {".sellBuyButton", tabletLayout, "defaultPressedSkin", image("rates/default-pressed-240"),
     image("rates/default-pressed-240"), image("rates/default-pressed-240@158")},
    {".sellBuyButton", tabletLayout, "upNormalSkin", image("rates/up-240"), image("rates/up-240"),
     image("rates/up-240@158")},
    {".sellBuyButton", tabletLayout, "upPressedSkin", image("rates/up-pressed-240"), image("rates/up-pressed-240"),
     image("rates/up-pressed-240@158")},
    {".sellBuyButton", tabletLayout, "downNormalSkin", image("rates/down-240"), image("rates/down-240"),
     image("rates/down-240@158")},
    {".sellBuyButton", tabletLayout, "downPressedSkin", image("rates/down-pressed-240"),
     image("rates/down-pressed-240"), image("rates/down-pressed-240@158")},
    {".sellBuyButton", tabletLayout, "paddingLeft", 5, 5, 10},
    {".sellBuyButton", tabletLayout, "paddingRight", 5, 5, 10},
    {".sellBuyButton", tabletLayout, "paddingTop", 5, 5, 10},
    {".sellBuyButton", tabletLayout, "edgeWidth", 3, 3, 6},
};

}  // namespace

// Uses only `styles` of the registries. The arrays have static storage, so they stay valid after
// this returns, whether or not the style sheet copies them.
void registerTables(const Registries& registries) {
    registries.styles.add(tableRows);
    // These rows repeat the selectors and properties added above; the tablet layout named in each
    // tells them apart.
    registries.styles.add(tabletTableRows);
}

}  // namespace mobile
