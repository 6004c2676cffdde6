// A button whose look shows whether Enter will press it.
#pragma once

#include "stage/Events.h"
#include "stage/controls/Button.h"

namespace mobile {

class SelectableButton final : public stage::Button {
public:
    SelectableButton() {
        onFocusOut();
        keep(subscribe(stage::focusIn, [this](base::Event&) { onFocusIn(); }));
        keep(subscribe(stage::focusOut, [this](base::Event&) { onFocusOut(); }));
    }

    void onFocusIn() {
        if (enabled()) setStyleName("bButton");
    }
    void onFocusOut() { setStyleName("lButton"); }
    bool takesFocus() const override { return true; }
};

}  // namespace mobile
