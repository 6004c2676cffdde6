#include "ui/lists/PagerControl.h"

#include "ui/lists/PagerControlItemRenderer.h"

namespace ui {

PagerControl::PagerControl() {
    addStyleType("PagerControl");
    setItemRenderer(stage::factory<PagerControlItemRenderer>());
    setUseVirtualLayout(false);
}

}  // namespace ui
