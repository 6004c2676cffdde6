#include "ui/skins/buttons/IconButtonBarSkin.h"

namespace ui {

void IconButtonBarSkin::createChildren() {
    PlainButtonBarSkin::createChildren();
    for (const char* part : {"firstButton", "middleButton", "lastButton"})
        offerPart(part, stage::factory<IconButtonBarButton>());
}

}  // namespace ui
