// A bar of icon buttons that can each be on or off.
#pragma once

#include "stage/controls/ButtonBarButton.h"
#include "stage/skins/PlainToggleSkins.h"

namespace ui {

class IconButtonBarButton final : public stage::ButtonBarButton {
public:
    IconButtonBarButton() { addStyleType("IconButtonBarButton"); }
};

class IconButtonBarSkin final : public stage::PlainButtonBarSkin {
protected:
    void createChildren() override;
};

}  // namespace ui
