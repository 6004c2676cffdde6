// The skins of the navigators, pages and action bar buttons.
#pragma once

#include "stage/skins/PlainNavigatorSkins.h"
#include "ui/skins/buttons/DialogButtonSkin.h"

namespace ui {

// Pages beneath the action bar that can carry the logo.
class ViewNavigatorSkin final : public stage::PlainNavigatorSkin {
protected:
    std::shared_ptr<stage::ActionBar> makeActionBar() const override;
    void commitState() override;
};

// Pages that fill a part of another page: they have no action bar.
class ChildViewNavigatorSkin final : public stage::PlainContainerSkin {};

// The background of a page: its colour, or the image of the style "backgroundImage". The style
// "bottomSeparatorAlpha" adds two lines at the bottom. It never fades.
class ViewSkin final : public stage::PlainContainerSkin {
protected:
    void commitState() override { stateChangeComplete(); }
    void drawBackground(double width, double height) override;
};

// An icon, a text or both, with room for a finger.
class ActionBarButtonSkin final : public DialogButtonSkin {
public:
    ActionBarButtonSkin();
};

// The image of the style "image", stretched along its longer side.
class SeparatorSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mImage;
};

}  // namespace ui
