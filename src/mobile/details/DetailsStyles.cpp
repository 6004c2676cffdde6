#include "mobile/Folders.h"
#include "stage/StageStyles.h"
#include "ui/skins/NavigatorSkins.h"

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
    {"PhoneRowDetailsView", 320, anyLayout, "buttonGap", 9},
    {"PhoneRowDetailsView", 240, anyLayout, "buttonGap", 8},
    {"PhoneRowDetailsView", 160, anyLayout, "buttonGap", 5},
    {"PhoneRowDetailsView", 320, anyLayout, "buttonMinWidth", 138},  // four fill a row
    {"PhoneRowDetailsView", 240, anyLayout, "buttonMinWidth", 109},
    {"PhoneRowDetailsView", 160, anyLayout, "buttonMinWidth", 71},
    {"PhoneRowDetailsView", 320, anyLayout, "labelTapMargin", 20},  // around a label that can be tapped
    {"PhoneRowDetailsView", 240, anyLayout, "labelTapMargin", 15},
    {"PhoneRowDetailsView", 160, anyLayout, "labelTapMargin", 10},
    {"PhoneRowDetailsView", 320, anyLayout, "dropdownIcon", image("icons/drop@28#5AA6FF")},
    {"PhoneRowDetailsView", 240, anyLayout, "dropdownIcon", image("icons/drop@21#5AA6FF")},
    {"PhoneRowDetailsView", 160, anyLayout, "dropdownIcon", image("icons/drop@14#5AA6FF")},
    {"PhoneRowDetailsView", 320, anyLayout, "dropdownIconOffsetLeft", 6},
    {"PhoneRowDetailsView", 240, anyLayout, "dropdownIconOffsetLeft", 4},
    {"PhoneRowDetailsView", 160, anyLayout, "dropdownIconOffsetLeft", 3},
    {"PhoneRowDetailsView", 320, anyLayout, "dropdownIconOffsetTop", -4},
    {"PhoneRowDetailsView", 240, anyLayout, "dropdownIconOffsetTop", -3},
    {"PhoneRowDetailsView", 160, anyLayout, "dropdownIconOffsetTop", -2},

    {".actionBarIconAccountButton", anyDensity, anyLayout, "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconAccountButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".actionBarIconAccountButton", 320, anyLayout, "icon", image("icons/account@40#B3BECC")},
    {".actionBarIconAccountButton", 240, anyLayout, "icon", image("icons/account@30#B3BECC")},
    {".actionBarIconAccountButton", 160, anyLayout, "icon", image("icons/account@20#B3BECC")},

    {".commandButton", 320, anyLayout, "fontSize", 22},
    {".commandButton", 240, anyLayout, "fontSize", 16},
    {".commandButton", 160, anyLayout, "fontSize", 11},
    {".commandButton", 320, anyLayout, "skinHeight", 72},
    {".commandButton", 240, anyLayout, "skinHeight", 54},
    {".commandButton", 160, anyLayout, "skinHeight", 36},
};

}  // namespace

void enterDetails(stage::StyleSheet& styles) { styles.add(detailsRows); }

}  // namespace mobile
