// The steps of a wizard over the whole area.
#pragma once

#include "stage/Skin.h"

namespace stage {
class DataGroup;
}

namespace ui {

class PagerControlSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void drawBackground(double width, double height) override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::DataGroup> mSteps;
};

}  // namespace ui
