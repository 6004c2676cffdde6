// The face of a closed combo box that draws the chosen LineSample instead of a text.
#pragma once

#include "ui/skins/inputs/ComboListButtonSkin.h"

namespace mobile {

class StyleComboListButtonSkin final : public ui::ComboListButtonSkin {
public:
    StyleComboListButtonSkin();

protected:
    void createChildren() override;
    void drawBackground(double width, double height) override;

private:
    const std::shared_ptr<stage::DisplayObject> mSample = stage::make<stage::DisplayObject>();
};

}  // namespace mobile
