// A small flag with a count: what is new behind a tab.
#pragma once

#include "stage/SkinnableComponent.h"
#include "stage/text/Label.h"

namespace ui {

class BadgeControl final : public stage::SkinnableComponent {
public:
    BadgeControl() { addStyleType("BadgeControl"); }

    const std::string& label() const { return mText; }
    void setLabel(std::string label);

protected:
    void partAdded(const stage::SkinPartBase& part) override;

    stage::SkinPart<stage::Label> mLabelDisplay{*this, "labelDisplay", stage::Required};

private:
    std::string mText;
};

}  // namespace ui
