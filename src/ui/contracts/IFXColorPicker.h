// A colour that the trader chooses in a dialog.
#pragma once

#include <cstdint>

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXColorPicker : public IFXControl {
public:
    virtual std::uint32_t color() const = 0;  // 0xRRGGBB
    virtual void setColor(std::uint32_t color) = 0;
};

}  // namespace ui
