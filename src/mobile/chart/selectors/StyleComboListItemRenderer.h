// A row of an open combo box that draws its LineSample instead of a text.
#pragma once

#include "ui/controls/pickers/ComboListItemRenderer.h"

namespace mobile {

class StyleComboListItemRenderer final : public ui::ComboListItemRenderer {
public:
    StyleComboListItemRenderer() { addStyleType("StyleComboListItemRenderer"); }

protected:
    void createChildren() override;
    void commitProperties() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::DisplayObject> mSample = stage::make<stage::DisplayObject>();
};

}  // namespace mobile
