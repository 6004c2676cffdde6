/*
 * Holds the sizes, colours and fonts of the quick order editor and adds them to the style
 * registry.
 */
#include "mobile/trading/quick/QuickTradeStyles.h"

#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"

namespace mobile {

namespace {

// Names with a leading dot match the style names set by QuickSellBuyControl and its controller;
// the others match its style type. With the first number of each row, the controls take 15 + 100 +
// 20 + 190 + 20 + 100 = 445 from the right edge, plus the unit's width, and the labels share the
// rest.
constexpr stage::StyleRow quickTradeRows[] = {
    {"QuickSellBuyControl", "backgroundSkin", stage::image("rates/editor", {2, 2, 2, 2})},
    {"QuickSellBuyControl", "padding", 15, 15, 30},  // left and right
    {"QuickSellBuyControl", "labelGap", 6, 6, 12},
    {"QuickSellBuyControl", "amountWidth", 190, 190, 380},
    {"QuickSellBuyControl", "buttonWidth", 100, 100, 200},
    {"QuickSellBuyControl", "buttonGap", 20, 20, 40},

    {".labelQuickBuy", "color", stage::look::longSide},
    {".labelQuickBuy", "fontSize", 18, 18, 36},
    {".labelQuickBuy", "fontWeight", "medium"},
    {".labelQuickSell", "color", stage::look::shortSide},
    {".labelQuickSell", "fontSize", 18, 18, 36},
    {".labelQuickSell", "fontWeight", "medium"},
    {".labelQuickValue", "color", stage::look::text1},
    {".labelQuickValue", "fontSize", 18, 18, 36},
    {".labelQuickValue", "fontWeight", "medium"},
    {".labelQuickAt", "color", stage::look::text3},
    {".labelQuickAt", "fontSize", 13, 13, 26},
};

}  // namespace

void registerQuickTrade(const Registries& registries) { registries.styles.add(quickTradeRows); }

}  // namespace mobile
