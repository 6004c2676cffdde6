// A group with a GridLayout. Its rows may lie on an image, that of the style "backgroundRow".
#pragma once

#include "stage/Group.h"
#include "ui/controls/GridLayoutInfo.h"

namespace ui {

class GridLayout;
class ImageSeparator;

class GridContainer final : public stage::Group {
public:
    GridContainer();

    const std::optional<GridLayoutInfo>& constraints() const;
    void setConstraints(GridLayoutInfo constraints);

    // One for each row with a background, in their order; for the layout.
    const std::vector<std::shared_ptr<ImageSeparator>>& rowImages() const { return mRowImages; }

protected:
    void commitProperties() override;
    void childVisibilityChanged() override;

private:
    const std::shared_ptr<GridLayout> mGrid;
    std::vector<std::shared_ptr<ImageSeparator>> mRowImages;
    bool mImagesStale = false;
};

}  // namespace ui
