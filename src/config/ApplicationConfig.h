// Which screens this run shows: those of a phone or of a tablet, and for which density.
// Whoever opens the window sets both before anything else is made.
#pragma once

#include <string_view>

namespace config {

class ApplicationConfig {
public:
    static bool usePhoneLayout();
    static void setUsePhoneLayout(bool phone);
    static std::string_view layoutId() { return usePhoneLayout() ? "phone" : "tablet"; }

    static int stylesDPI();  // 160, 240 or 320
    static void setStylesDPI(int density);
};

}  // namespace config
