// One line of text in the middle of its room, with a shadow one pixel away.
#pragma once

#include "stage/text/Label.h"

namespace ui {

class LabelDisplayComponent final : public stage::Component {
public:
    LabelDisplayComponent();

    const std::string& text() const { return mText->text(); }
    void setText(const std::string& text);
    bool isTruncated() const { return mText->isTruncated(); }
    void showShadow(bool show) { mShadow->setVisible(show); }
    void setShadowYOffset(double offset) { mShadowYOffset = offset; }

protected:
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::Label> mShadow, mText;
    double mShadowYOffset = 0;
};

}  // namespace ui
