#include "ui/controls/pickers/ColorPicker.h"

#include <algorithm>
#include <cmath>

#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/controls/pickers/PopupColorList.h"

namespace ui {

namespace {
constexpr int presetColumns = 5;
constexpr stage::Colour presetColours[] = {
    0x83C0C0, 0x0040DB, 0xB7B700, 0xFFC420, 0x5A5AFF,  //
    0xBF8000, 0xFF0000, 0x00FF00, 0x0000FF, 0xFFFF00,  //
    0xFFFFFF, 0xAAAAAA, 0x00FFFF, 0x770000, 0x007700,  //
    0x000077, 0x777700, 0x007777, 0x770077, 0xFF00FF,  //
    0xFF0077, 0x77FF00, 0x0077FF, 0x7700FF, 0xFF7700,
};
}  // namespace

ColorPicker::ColorPicker()
    : mDropDown(
          *this, [this] { return open(); }, [this] { setColor(std::exchange(mList, nullptr)->selectedColor()); }) {}

ColorPicker::~ColorPicker() = default;

void ColorPicker::toggle() {
    if (mDropDown.isOpen())
        mDropDown.closeDropDown();
    else
        mDropDown.openDropDown();
}

// Below the picker; over its middle on a phone that lies on its side, where there is no room below.
std::shared_ptr<stage::Component> ColorPicker::open() {
    std::vector<stage::Colour> colors(std::begin(presetColours), std::end(presetColours));
    if (std::ranges::find(colors, color()) == colors.end()) colors.front() = color();
    mList = stage::make<PopupColorList>(colors, presetColumns, color());
    mPick = mList->subscribe(stage::change, [this](base::Event&) { closeDropDown(); });

    const auto& display = *stage();
    display.popups().add(mList, this, false);
    mList->validateNow();
    const double listWidth = mList->width(), listHeight = mList->height();
    const bool isUpright = display.width() < display.height() + display.keyboardHeight();
    const auto corner = localToGlobal({});
    const double x = corner.x + (width() - listWidth) / 2;
    double y = corner.y + height();
    if (!isUpright && display.phoneLayout())
        y = corner.y + (height() - listHeight) / 2;
    else if (y + listHeight > display.height() && corner.y >= listHeight)
        y = corner.y - listHeight;
    mList->setPosition({std::floor(std::clamp(x, 0.0, std::max(0.0, display.width() - listWidth))),
                        std::floor(std::clamp(y, 0.0, std::max(0.0, display.height() - listHeight)))});
    return mList;
}

}  // namespace ui
