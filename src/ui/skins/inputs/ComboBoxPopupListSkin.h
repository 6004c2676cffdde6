// The frame of a popup list: rows above, Cancel and further buttons below. On a phone it stands in the middle of
// the screen with the application locked behind it, on a tablet beneath the control that opened it.
#pragma once

#include <vector>

#include "stage/Skin.h"
#include "stage/Stage.h"

namespace stage {
class Bitmap;
class Button;
class Label;
}  // namespace stage

namespace ui {

class ComboList;
struct PopupListMeasures;

class ComboBoxPopupListSkin : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void leftStage() override;

    virtual bool isTitled() const { return false; }
    const PopupListMeasures& measures() const;

private:
    double listTop() const;
    void open();
    void placeOnPhone();
    void placeOnTablet();

    std::shared_ptr<stage::Bitmap> mBackground;
    std::shared_ptr<ComboList> mList;
    std::vector<std::shared_ptr<stage::Button>> mButtons;  // Cancel first
    stage::Hold mLock;
    base::Subscription mComplete, mResize;
};

// With the caption of its owner above the rows.
class TitledComboBoxPopupListSkin : public ComboBoxPopupListSkin {
protected:
    void createChildren() override;
    void layoutParts(double width, double height) override;
    bool isTitled() const override { return true; }

private:
    std::shared_ptr<stage::Label> mTitle;
};

}  // namespace ui
