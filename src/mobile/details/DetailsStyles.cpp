#include "mobile/details/DetailsStyles.h"

#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/views/NavigatorSkins.h"

namespace mobile {

namespace {

using stage::anyDensity, stage::anyLayout, stage::image;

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

    {".commandButton", "fontSize", 11, 16, 22},
    {".commandButton", "padding", 4, 6, 8},
    {".commandButton", "skinHeight", 36, 54, 72},
};

}  // namespace

void registerDetails(const Registries& registries) { registries.styles.add(detailsRows); }

}  // namespace mobile
