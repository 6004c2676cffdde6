// A label on nothing: no border, no pressed look, full opacity when disabled. All of it can be touched.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class TransparentButtonSkin : public stage::PlainButtonSkin {
protected:
    void commitState() override { stateChangeComplete(); }
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
