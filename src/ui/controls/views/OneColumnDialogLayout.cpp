#include "ui/controls/views/OneColumnDialogLayout.h"

#include "config/ApplicationConfig.h"
#include "ui/controls/views/DialogPaddings.h"

namespace ui {

OneColumnDialogLayout::OneColumnDialogLayout(bool roomForActions) {
    const int density = config::ApplicationConfig::stylesDPI();
    const double sides = density == 320 ? 92 : density == 240 ? 69 : 46;
    const double ends = density == 320 ? 22 : density == 240 ? 16 : 11;
    setGap(0);
    setPadding({sides, ends, sides, ends + (roomForActions ? DialogPaddings::inst().actionHeight : 0)});
}

}  // namespace ui
