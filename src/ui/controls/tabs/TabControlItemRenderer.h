// One tab of a bar: a caption, perhaps a second line, an icon and a badge. It takes no touches itself.
#pragma once

#include <limits>

#include "ui/lists/CustomListItemRenderer.h"

namespace stage {
class Bitmap;
}

namespace ui {

class BadgeControl;
class TabControl;

class TabControlItemRenderer final : public CustomListItemRenderer {
public:
    TabControlItemRenderer();
    ~TabControlItemRenderer() override;

    void show(const base::ItemRef& item);  // its fields, as they are now

    TabControl* component() const { return mBar; }
    void setComponent(TabControl* bar);  // the one that holds it
    void setSelected(bool selected) override;
    void removeBadge();
    // Hides its texts unless both lie between these x positions: the rest of a cut caption reads as another word.
    void showTextsWithin(double from, double to);

protected:
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    void updateBadge();
    void updateIcon();
    double iconRoom() const;
    void layOutTexts(double width, double height);
    void showUncutTexts();

    TabControl* mBar = nullptr;
    std::string mDetailsText;
    double mDetailsAlpha = 1;
    std::shared_ptr<StyleableTextLabel> mCaption, mDetails;
    std::shared_ptr<stage::Bitmap> mIcon;
    std::shared_ptr<BadgeControl> mBadge;  // in the bar's layer, above all tabs
    bool mIconInvalid = true;
    double mMinWidth, mTextsFrom = 0, mTextsTo = std::numeric_limits<double>::infinity();
};

}  // namespace ui
