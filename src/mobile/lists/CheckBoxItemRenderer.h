// A list row with a check mark that follows its item's "isChecked". A tap raises FXGridEvent::CLICK on the list;
// the owner of the list decides whether the item changes.
#pragma once

#include "ui/controls/pickers/ComboListItemRenderer.h"

namespace mobile {

class CheckBoxItemRenderer : public ui::ComboListItemRenderer {
public:
    CheckBoxItemRenderer();

    void setData(base::ItemRef data) override;

protected:
    void measure() override { LabelItemRenderer::measure(); }
    void updateDisplayList(double width, double height) override;
    bool isIndicatorSelected() const override;
    virtual void onTap();

private:
    base::Subscription mTap;
};

}  // namespace mobile
