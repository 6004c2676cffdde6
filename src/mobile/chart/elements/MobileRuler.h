// A ruler that shows its measurement at the top left of its area, where the finger does not cover it.
#pragma once

#include <optional>

#include "chart/elements/tools/Ruler.h"
#include "mobile/chart/elements/ToolLabel.h"

namespace mobile {

class MobileRuler final : public chart::Ruler {
public:
    void beforeAdd(chart::IElementArea& area) override;
    void beforeRemove(chart::IElementArea& area) override;

protected:
    void updateText(const std::string& text, base::Point point) override;

private:
    std::optional<ToolLabel> mToolLabel;
};

}  // namespace mobile
