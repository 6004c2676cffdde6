// A field of a dialog that the trader types into.
#pragma once

#include <cstddef>

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXEditBox : public IFXControl {
public:
    virtual std::string text() const = 0;
    virtual void setText(std::string text) = 0;
    virtual void setSelection(std::size_t start, std::size_t end) = 0;  // in characters
};

}  // namespace ui
