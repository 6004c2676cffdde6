/*
 * Holds the style values of the details pages in one constant table and adds that table to the
 * registry of styles. Each row pairs a selector with a property: a plain selector is the name of a
 * view type, and one with a leading dot is a style name that a control is given.
 * PhoneRowDetailsView looks its values up by property name while it builds its children and at
 * each layout, so a property that is renamed here has to be renamed in the view as well.
 */
#include "mobile/details/DetailsStyles.h"

#include "mobile/details/CurrencyComboDropButton.h"
#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/inputs/ComboListButtonSkin.h"
#include "ui/skins/views/NavigatorSkins.h"

namespace mobile {

namespace {

using stage::anyDensity, stage::anyLayout, stage::image;

// A row names one density, or gives three values for 160, 240 and 320 in that order, or one value
// for them all. The phone's button width, gap and side padding depend on each other. At 160, four
// buttons of 71, three gaps of 5 and twice 10 make 319; at 240 the sum is 436 + 24 + 18 = 478, and
// at 320 it is 552 + 27 + 58 = 637. On pages 320, 480 and 640 wide that leaves one to three
// pixels, so slightly wider buttons push the fourth one out of its row.
constexpr stage::StyleRow detailsRows[] = {
    {"PhoneRowDetailsView", 320, anyLayout, "buttonPaddingTop", 19},  // above each row of buttons
    {"PhoneRowDetailsView", 240, anyLayout, "buttonPaddingTop", 5},
    {"PhoneRowDetailsView", 160, anyLayout, "buttonPaddingTop", 9},
    {"PhoneRowDetailsView", 320, anyLayout, "buttonPaddingLeft", 29},  // and right
    {"PhoneRowDetailsView", 240, anyLayout, "buttonPaddingLeft", 9},
    {"PhoneRowDetailsView", 160, anyLayout, "buttonPaddingLeft", 10},
    {"PhoneRowDetailsView", "buttonGap", 5, 8, 9},
    {"PhoneRowDetailsView", 320, anyLayout, "buttonMinWidth", 138},  // four fill a row
    {"PhoneRowDetailsView", 240, anyLayout, "buttonMinWidth", 109},
    {"PhoneRowDetailsView", 160, anyLayout, "buttonMinWidth", 71},
    {"PhoneRowDetailsView", 320, anyLayout, "labelTapMargin", 20},  // around a label that can be tapped
    {"PhoneRowDetailsView", 240, anyLayout, "labelTapMargin", 15},
    {"PhoneRowDetailsView", 160, anyLayout, "labelTapMargin", 10},
    {"PhoneRowDetailsView", "dropdownIcon", image("icons/drop@14#5AA6FF"), image("icons/drop@21#5AA6FF"),
     image("icons/drop@28#5AA6FF")},
    {"PhoneRowDetailsView", "dropdownIconOffsetLeft", 3, 4, 6},
    {"PhoneRowDetailsView", "dropdownIconOffsetTop", -2, -3, -4},

    {".actionBarIconAccountButton", "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconAccountButton", "backgroundColor", stage::look::ground},
    {".actionBarIconAccountButton", "icon", image("icons/account@20#B3BECC"), image("icons/account@30#B3BECC"),
     image("icons/account@40#B3BECC")},

    {"TabletRowDetailsView", "chartGap", 7, 7, 14},
    {"TabletRowDetailsView", "chartPadding", 8, 8, 16},  // left and right
    {"TabletRowDetailsView", "maximizedPadding", 2},
    {"TabletRowDetailsView", "buttonPaddingLeft", 12, 12, 18},
    {"TabletRowDetailsView", "buttonGap", 9, 9, 16},
    {"TabletRowDetailsView", "narrowButtonGap", 7, 7, 14},
    {"TabletRowDetailsView", "rowSelectorPaddingLeft", 11, 11, 22},
    {"TabletRowDetailsView", "rowSelectorPaddingTop", 7, 7, 14},
    {"TabletRowDetailsView", "rowSelectorWidth", 170, 170, 340},
    {"TabletRowDetailsView", "bottomSeparatorColor", stage::look::ground},
    {"TabletRowDetailsView", "bottomSeparatorShadowColor", stage::look::edge},
    {"SymbolDetailsView", "rowSelectorWidth", 230, 230, 460},
    {"SymbolDetailsView", "gridButtonMinWidth", 162, 162, 327},

    {".expandableButton", "skinClass", stage::factory<ui::ExpandableButtonSkin>()},
    {".expandableButton", "expandedSkinWidth", 112, 112, 224},
    {".expandableButton", "expandedSkinHeight", 40, 40, 80},
    {".expandableButton", "fontSize", 14, 14, 28},

    {".currencyComboStyle", "comboButtonClass", stage::factory<CurrencyComboDropButton>()},
    {".currencyComboStyle", "dropButtonListStyle", "currencyComboButton"},
    {".currencyComboButton", "skinClass", stage::factory<ui::CurrencyComboButtonSkin>()},
    {".currencyComboButton", "color", stage::look::you},
    {".currencyComboButton", "selectedColor", stage::look::you},
    {".currencyComboButton", "fontSize", 18, 18, 36},
    {".currencyComboButton", "layoutPaddingTop", -4, -4, -8},
    {".currencyComboButton", "messageStyleName", "currencyComboMessage"},
    {".currencyComboButton", "normalSkin", image("combo/symbol@48", {8, 1, 32, 1}),
     image("combo/symbol@48", {8, 1, 32, 1}), image("combo/symbol@96", {16, 2, 64, 2})},
    {".currencyComboButton", "pressedSkin", image("combo/symbol-pressed@48", {8, 1, 32, 1}),
     image("combo/symbol-pressed@48", {8, 1, 32, 1}), image("combo/symbol-pressed@96", {16, 2, 64, 2})},
    {".currencyComboMessage", "color", stage::look::text3},
    {".currencyComboMessage", "fontWeight", "normal"},
    {".currencyComboMessage", "fontSize", 12, 12, 24},

    {".commandButton", "fontSize", 11, 16, 22},
    {".commandButton", "padding", 4, 6, 8},
    {".commandButton", "skinHeight", 36, 54, 72},
};

}  // namespace

// The table is a constant at namespace scope and lives as long as the program, so its rows stay
// valid after this call, even for a registry that only refers to them. Rows added to the table
// need no further registration.
void registerDetails(const Registries& registries) { registries.styles.add(detailsRows); }

}  // namespace mobile
