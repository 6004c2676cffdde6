#include "stage/StageStyles.h"
#include "ui/skins/AlertSkin.h"
#include "ui/skins/ControlStyles.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {

constexpr stage::StyleRow alertRows[] = {
    {"MobileAlert", anyDensity, anyLayout, "skinClass", factory<TitledAlertSkin>()},
    {"MobileAlert", 320, anyLayout, "backgroundImage", image("popups/ground-320", {2, 2, 2, 90})},
    {"MobileAlert", 240, anyLayout, "backgroundImage", image("popups/ground-240", {2, 2, 2, 74})},
    {"MobileAlert", 160, anyLayout, "backgroundImage", image("popups/ground-160", {2, 2, 2, 46})},
    {".alertText", anyDensity, anyLayout, "color", stage::look::text2},
    {".alertText", 320, anyLayout, "fontSize", 24},
    {".alertText", 240, anyLayout, "fontSize", 18},
    {".alertText", 160, anyLayout, "fontSize", 12},
    {".alertText", 320, anyLayout, "leading", 6},
    {".alertText", 240, anyLayout, "leading", 4},
    {".alertText", 160, anyLayout, "leading", 3},
    {".alertTitle", anyDensity, anyLayout, "fontWeight", "medium"},
    {".alertTitle", 320, anyLayout, "fontSize", 30},
    {".alertTitle", 240, anyLayout, "fontSize", 22},
    {".alertTitle", 160, anyLayout, "fontSize", 15},
};

}  // namespace

void addAlertStyles(stage::StyleSheet& styles) { styles.add(alertRows); }

}  // namespace ui
