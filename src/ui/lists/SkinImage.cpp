#include "ui/lists/SkinImage.h"

namespace ui {

void fillWithSkin(stage::Graphics& graphics, const stage::Bitmap& skin, stage::Rect area) {
    if (area.empty()) return;
    if (skin.slices()) return graphics.image({skin.image(), area, skin.slices()});
    graphics.fill(stage::ImageFill{.image = skin.image(), .origin = area.origin()});
    graphics.rect(area);
    graphics.endFill();
}

void drawSkin(stage::Graphics& graphics, const stage::Bitmap& skin, stage::Point corner) {
    const auto size = skin.naturalSize();
    if (!size.empty()) graphics.image({skin.image(), {corner.x, corner.y, size.width, size.height}, {}});
}

}  // namespace ui
