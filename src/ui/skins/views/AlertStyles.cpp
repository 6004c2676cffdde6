#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/views/AlertSkin.h"

namespace ui {

using stage::factory;
using stage::image;

namespace {

constexpr stage::StyleRow alertRows[] = {
    {"MobileAlert", "skinClass", factory<TitledAlertSkin>()},
    {"MobileAlert", "backgroundImage", image("popups/ground", {2, 2, 2, 2})},
    {"MobileAlert", "separatorImage", image("bars/line")},
    {".alertText", "color", stage::look::text2},
    {".alertText", "fontSize", 12, 18, 24},
    {".alertText", "leading", 3, 4, 6},
    {".alertTitle", "fontWeight", "medium"},
    {".alertTitle", "fontSize", 15, 22, 30},
};

}  // namespace

void addAlertStyles(stage::StyleSheet& styles) { styles.add(alertRows); }

}  // namespace ui
