#include "ui/controls/GridContainer.h"

#include <algorithm>

#include "ui/controls/GridLayout.h"
#include "ui/controls/ImageSeparator.h"

namespace ui {

GridContainer::GridContainer() : mGrid(std::make_shared<GridLayout>()) {
    addStyleType("GridContainer");
    setLayout(mGrid);
}

const std::optional<GridLayoutInfo>& GridContainer::constraints() const { return mGrid->constraints(); }

void GridContainer::setConstraints(GridLayoutInfo constraints) {
    mGrid->setConstraints(std::move(constraints));
    mImagesStale = true;
    invalidateProperties();
}

void GridContainer::childVisibilityChanged() {
    invalidateSize();
    invalidateDisplay();
}

void GridContainer::commitProperties() {
    Group::commitProperties();
    if (!std::exchange(mImagesStale, false)) return;
    const auto& rows = constraints()->rows;
    const auto wanted = static_cast<std::size_t>(std::ranges::count_if(rows, &GridRowLayout::hasBackground));
    while (mRowImages.size() > wanted) {
        removeChild(*mRowImages.back());
        mRowImages.pop_back();
    }
    const auto image = getStyle("backgroundRow");
    while (image && mRowImages.size() < wanted) {
        auto background = stage::make<ImageSeparator>();
        background->setStyle("backgroundImage", image);
        addChildAt(background, 0);  // beneath the components
        mRowImages.push_back(std::move(background));
    }
}

}  // namespace ui
