// The head of one column of a MobileDataGrid. Its skin states are "first", "last" and "normal".
#pragma once

#include "stage/SkinnableComponent.h"
#include "stage/controls/ItemRenderer.h"
#include "stage/text/Label.h"

namespace ui {

class MobileColumnRenderer final : public stage::SkinnableComponent, public stage::ItemRenderer {
public:
    MobileColumnRenderer();

    void setLabel(std::string label) override;
    void setData(base::ItemRef column) override;
    void setEnds(bool first, bool last);  // the only column counts as the first
    std::string textAlign() const;

protected:
    std::string skinState() const override { return mFirst ? "first" : mLast ? "last" : "normal"; }
    void partAdded(const stage::SkinPartBase& part) override;

private:
    stage::SkinPart<stage::Label> mLabelDisplay{*this, "labelDisplay", stage::Required};
    bool mFirst = false, mLast = false;
};

}  // namespace ui
