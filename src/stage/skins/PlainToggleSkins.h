// The plain skins of everything that is on or off.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace stage {

// A button whose selected state is raised, with a line on top.
class PlainToggleButtonSkin : public PlainButtonSkin {
protected:
    void commitState() override;
    void drawBackground(double width, double height) override;
};

// The box with its tick; the whole width is its touch area.
class PlainCheckBoxSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void commitState() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<Label> mLabel;
};

// The thumb covers the text of the other side.
class PlainToggleSwitchSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<Label> mOn, mOff;
    std::shared_ptr<Component> mTrack, mThumb;
};

// Buttons that share the width.
class PlainButtonBarSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<DataGroup> mButtons;
};

}  // namespace stage
