// The title of an action bar, with its shadow and, on pages that want it, the application's logo before it.
#pragma once

#include "stage/text/Label.h"

namespace stage {
class Bitmap;
}

namespace ui {

class TitleDisplayComponent final : public stage::Component, public stage::TextDisplay {
public:
    TitleDisplayComponent();

    const std::string& text() const override { return mText->text(); }
    void setText(std::string text) override;
    bool isTruncated() const { return mText->isTruncated(); }
    double baseline() const { return mText->y() + mText->baseline(); }

    void setLogo(std::shared_ptr<stage::Bitmap> logo);  // none: the text stands alone
    void setLogoGap(double gap) { mLogoGap = gap; }

protected:
    void styleChanged(std::string_view name) override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    double logoRoom() const;

    const std::shared_ptr<stage::Label> mShadow, mText;
    std::shared_ptr<stage::Bitmap> mLogo;
    double mLogoGap = 10;
};

}  // namespace ui
