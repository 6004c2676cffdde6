// A bar of equally wide toggle buttons with a hairline between them, and a frame if the style "borderWidth" asks
// for one. The items name their icons without size and colour (see StyledIcon.h).
#pragma once

#include "stage/controls/ButtonBarButton.h"
#include "ui/skins/buttons/ChartButtonBarSkin.h"

namespace ui {

// While it is selected its icon has the colour of its text.
class IconButtonBarButton final : public stage::ButtonBarButton {
public:
    IconButtonBarButton();

    void setSelected(bool selected) override;

protected:
    void commitProperties() override;
};

class IconButtonBarSkin final : public ChartButtonBarSkin {
protected:
    void createChildren() override;
    void drawBackground(double width, double height) override;
    std::shared_ptr<stage::Layout> createLayout() const override;
};

}  // namespace ui
