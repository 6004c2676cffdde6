// A field without a box: the text is above a line whose ends turn up.
#pragma once

#include "stage/Skin.h"

namespace stage {

class EditedText;

class PlainTextInputSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

    EditedText* textDisplay() const { return mText.get(); }

private:
    std::shared_ptr<EditedText> mText;
};

}  // namespace stage
