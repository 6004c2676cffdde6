/*
 * Keeps the layout flag and density in one `ScreenChoice` of the current context, which the
 * setters write and the getters read. It starts as tablet at 160.
 */
#include "config/ApplicationConfig.h"

#include "base/Context.h"

namespace config {

namespace {

struct ScreenChoice {
    bool phone = false;
    int density = 160;
};

ScreenChoice& screenChoice() { return base::Context::current().get<ScreenChoice>(); }

}  // namespace

bool ApplicationConfig::usePhoneLayout() { return screenChoice().phone; }
void ApplicationConfig::setUsePhoneLayout(bool phone) { screenChoice().phone = phone; }
int ApplicationConfig::stylesDPI() { return screenChoice().density; }
void ApplicationConfig::setStylesDPI(int density) { screenChoice().density = density; }

}  // namespace config
