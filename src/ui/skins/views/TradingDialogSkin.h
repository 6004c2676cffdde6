// The frame of a dialog that floats over the application: a border, and a shadow at its right and bottom. With the
// style "borderWidth" 1 it is the plain frame of small popups.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class TradingDialogSkin final : public stage::PlainContainerSkin {
protected:
    void commitState() override { stateChangeComplete(); }  // a busy dialog doesn't fade
    void measure() override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
