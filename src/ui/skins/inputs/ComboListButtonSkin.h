// The drop button of a combo box: its label begins at the left, at the right is room for the image's arrow.
#pragma once

#include "ui/skins/buttons/DialogButtonSkin.h"

namespace stage {
class Label;
}

namespace ui {

class ComboListButtonSkin : public DialogButtonSkin {
public:
    ComboListButtonSkin();

protected:
    void layoutParts(double width, double height) override;
};

// With a second, quieter line beneath the label, which the button fills.
class CurrencyComboButtonSkin final : public ComboListButtonSkin {
protected:
    void createChildren() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Label> mMessage;
};

}  // namespace ui
