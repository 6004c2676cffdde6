#include "ui/controls/views/DialogActionGroup.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/ApplicationConfig.h"
#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"

namespace ui {

namespace {

struct RowSpacing {
    double top, side, bottom, gap;
};

RowSpacing actionRowSpacing() {
    if (config::ApplicationConfig::usePhoneLayout())
        return stage::byDensity<RowSpacing>({20, 12, 0, 12}, {34, 20, 0, 20}, {40, 25, 0, 30});
    const double all = stage::byDensity(12, 18, 24);
    return {all, all, all, all};
}

}  // namespace

DialogActionGroup::DialogActionGroup() : mRow(stage::make<stage::Group>()) {
    addStyleType("DialogActionGroup");
    const auto spacing = actionRowSpacing();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(spacing.gap);
    layout->setPadding({spacing.side, spacing.top, spacing.side, spacing.bottom});
    layout->setHorizontalAlign(stage::Align::center);
    layout->setVerticalAlign(config::ApplicationConfig::usePhoneLayout() ? stage::Align::start
                                                                         : stage::Align::center);
    mRow->setLayout(std::move(layout));
}

void DialogActionGroup::setDataProvider(std::vector<Item> items) {
    mItems = std::move(items);
    mRow->removeChildren();
    mButtons.clear();
    for (const auto& item : mItems) {
        auto button = stage::make<FXButton>();
        button->setId(item.id);
        if (!item.styleName.empty()) button->setStyleName(item.styleName);
        if (item.preferredWidth)
            button->setMinWidth(item.preferredWidth);
        else
            button->setPercentWidth(100);
        mRow->addChild(button);
        mButtons.push_back(std::move(button));
    }
    writeLabels();
}

std::shared_ptr<FXButton> DialogActionGroup::getButton(std::string_view id) const {
    const auto found =
        std::find_if(mButtons.begin(), mButtons.end(), [&](auto& button) { return button->id() == id; });
    return found == mButtons.end() ? nullptr : *found;
}

void DialogActionGroup::writeLabels() {
    for (std::size_t i = 0; i < mItems.size(); ++i) {
        mButtons[i]->setLabel(base::localizedText(mItems[i].textId));
    }
}

void DialogActionGroup::createChildren() {
    if ((mBackground = stage::Bitmap::of(getStyle("backgroundImage")))) addChild(mBackground);
    addChild(mRow);
    mLocale = base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                          [this](base::Event&) { writeLabels(); });
}

void DialogActionGroup::measure() {
    setMeasuredSize(mRow->preferredWidth(), mBackground ? mBackground->preferredHeight() : mRow->preferredHeight());
}

void DialogActionGroup::updateDisplayList(double width, double height) {
    Component::updateDisplayList(width, height);
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    mRow->setLayoutBounds({0, 0, width, height});
    graphics().clear();
    if (const auto ground = getStyle("backgroundColor")) {
        graphics().fill(ground.colour());
        graphics().rect({0, 0, width, height});
        graphics().endFill();
    }
}

}  // namespace ui
