#include "ui/controls/views/OneColumnDialogLayout.h"

#include "stage/styles/ByDevice.h"
#include "ui/controls/views/DialogPaddings.h"

namespace ui {

OneColumnDialogLayout::OneColumnDialogLayout(bool roomForActions) {
    const double sides = stage::byDensity(46, 69, 92);
    const double ends = stage::byDensity(11, 16, 22);
    setGap(0);
    setPadding({sides, ends, sides, ends + (roomForActions ? DialogPaddings::inst().actionHeight : 0)});
}

}  // namespace ui
