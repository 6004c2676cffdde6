// A line of text that the logic of dialogs finds by its id. Enter ends the typing.
#pragma once

#include "stage/text/TextInput.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/controls/FXControl.h"

namespace ui {

class FXEditBox : public FXControl<stage::TextInput, IFXEditBox> {
public:
    FXEditBox();

    std::string text() const override { return TextInput::text(); }
    void setText(std::string text) override { TextInput::setText(std::move(text)); }
    void setSelection(std::size_t start, std::size_t end) override { selectRange(start, end); }

private:
    base::Subscription mEnter;
};

}  // namespace ui
