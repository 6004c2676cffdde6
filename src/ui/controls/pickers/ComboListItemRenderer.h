// A row of a list to pick from: its label, at the right a mark that tells whether it is the chosen one.
#pragma once

#include "stage/controls/LabelItemRenderer.h"

namespace stage {
class Bitmap;
}

namespace ui {

class ComboListItemRenderer : public stage::LabelItemRenderer {
public:
    ComboListItemRenderer() { addStyleType("ComboListItemRenderer"); }

    void setSelected(bool selected) override;

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void drawBackground(double width, double height) override;

    void updateIndicator();                                          // updates the mark and the background
    virtual bool isIndicatorSelected() const { return selected(); }  // the state that the mark shows
    stage::Bitmap* indicator() const { return mIndicator.get(); }    // null where the style has no image

private:
    std::shared_ptr<stage::Bitmap> replaced(std::shared_ptr<stage::Bitmap> before, std::string_view style,
                                            std::size_t index);

    std::shared_ptr<stage::Bitmap> mIndicator, mBackground;
    bool mIndicatorStale = true;
};

}  // namespace ui
