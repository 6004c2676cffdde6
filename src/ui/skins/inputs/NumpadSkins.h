// The number pad and its keys: flat cells between hairlines.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class NumpadSkin : public stage::Skin {
protected:
    void drawBackground(double width, double height) override;
};

class NumpadButtonSkin : public stage::PlainButtonSkin {
protected:
    void commitState() override;
    void measure() override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
