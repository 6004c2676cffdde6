// Column heads on their band: a tap sorts or opens a column's drop-down, a long press opens it where taps sort.
#pragma once

#include <chrono>
#include <map>
#include <optional>
#include <vector>

#include "stage/Skin.h"
#include "ui/lists/IListItemLayout.h"

namespace stage {
class Bitmap;
struct PointerEvent;
}  // namespace stage

namespace ui {

class DetailedListHeader;

class DetailedListHeaderSkin final : public stage::Skin {
public:
    static constexpr std::chrono::milliseconds LongPressDelay{500};

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void drawBackground(double width, double height) override;
    void layoutParts(double width, double height) override;
    bool isHit(stage::Point point) const override { return backgroundBox().contains(point); }

private:
    struct Arrows {
        std::shared_ptr<stage::Bitmap> ascending, descending;  // either can be missing
    };
    void commitLabels();
    void commitDropDowns();
    void commitArrows();
    std::shared_ptr<stage::Bitmap> image(std::string_view style);
    void layoutDropDown(int column, stage::Bitmap& image);
    void layoutArrows(double height);
    int getColumnAtPoint(stage::Point point) const;
    void press(stage::PointerEvent& event);
    void release(stage::PointerEvent& event);

    std::shared_ptr<stage::Bitmap> mBand;
    StyleableTextLabels mLabels;
    std::map<int, std::shared_ptr<stage::Bitmap>> mDropDowns;  // by column
    std::vector<Arrows> mArrows;
    double mLayoutWidth = 0;
    int mSortIndex = -1, mSortDirection = 0;  // as shown
    std::optional<int> mPressed;              // the column, or -1 beside the labels; none without a press here
    std::chrono::milliseconds mPressTime{0};
    base::Subscription mLifted;
};

}  // namespace ui
