#include "ui/controls/pickers/ColorPicker.h"

#include <algorithm>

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

void ColorPicker::toggle() { mDropDown.toggleDropDown(); }

// Below the picker; over its middle on a phone that lies on its side, where there is no room below.
std::shared_ptr<stage::Component> ColorPicker::open() {
    std::vector<stage::Colour> colors(std::begin(presetColours), std::end(presetColours));
    if (std::ranges::find(colors, color()) == colors.end()) colors.front() = color();
    mList = stage::make<PopupColorList>(colors, presetColumns, color());
    mPick = mList->subscribe(stage::change, [this](base::Event&) { closeDropDown(); });

    const auto& display = *stage();
    const bool isUpright = display.width() < display.height() + display.keyboardHeight();
    using Position = stage::Callout::Position;
    mList->setPlacement(
        {Position::middle, !isUpright && display.phoneLayout() ? Position::middle : Position::after});
    mList->open(*this);
    return mList;
}

}  // namespace ui
