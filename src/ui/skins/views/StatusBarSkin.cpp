#include "ui/skins/views/StatusBarSkin.h"

#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/TextField.h"
#include "ui/controls/StatusBar.h"

namespace ui {

namespace {

base::Size sizeOf(stage::DisplayObject& icon) {
    const auto* component = icon.asComponent();
    return component ? base::Size{component->preferredWidth(), component->preferredHeight()}
                     : icon.paintedBounds().size();
}

}  // namespace

void StatusBarSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mActionsButton = stage::make<stage::Button>();
    mActionsButton->setId("actionsButton");
    mActionsButton->setStyleName("statusBarActions");
    addChild(mActionsButton);
    offerPart("actionsButton", mActionsButton);
}

void StatusBarSkin::commitProperties() {
    const auto& panes = host<StatusBar>().panes();
    const std::size_t wanted = panes.empty() ? 0 : panes.size() - 1;
    while (mSeparators.size() > wanted) {
        removeChild(*mSeparators.back());
        mSeparators.pop_back();
    }
    while (mSeparators.size() < wanted) {
        const auto separator = stage::Bitmap::of(getStyle("separatorImage"));
        if (!separator) break;
        addChild(separator);
        mSeparators.push_back(separator);
    }
    for (auto& icon : mIcons) removeChild(*icon);
    mIcons.clear();
    for (auto& pane : panes) {
        if (!pane.icon) continue;
        addChild(pane.icon);
        mIcons.push_back(pane.icon);
    }
    invalidateDisplay();
}

void StatusBarSkin::measure() {
    if (mBackground) setMeasuredSize(mBackground->preferredWidth(), mBackground->preferredHeight());
}

void StatusBarSkin::layoutParts(double width, double height) {
    const double scale = stage::byDensity(1, 1, 2), gap = 10 * scale, iconGap = 3 * scale;
    const base::Insets padding{6 * scale, 3 * scale, 12 * scale, 7 * scale};
    auto& bar = host<StatusBar>();
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, mBackground->preferredHeight()});
    double right = width - padding.right;
    const double band = height - padding.top - padding.bottom;
    auto separator = mSeparators.begin();
    for (std::size_t i = bar.labels().size(); i-- > 0;) {
        auto& text = *bar.labels()[i];
        const double left = right - std::ceil(text.textWidth() + 2 * stage::TextField::inset);
        text.setPosition({left, std::floor(padding.top + (band - text.textHeight()) / 2 + 0.5)});
        text.setSize({text.textWidth() + gap, text.textHeight() + padding.bottom});
        right = left - gap;
        if (auto& icon = bar.panes()[i].icon) {
            const auto size = sizeOf(*icon);
            if (auto* component = icon->asComponent()) component->setLayoutSize(size.width, size.height);
            icon->setPosition({left - iconGap - size.width, (height - size.height) / 2});
            right = icon->x() - gap;
        }
        if (i == 0 || separator == mSeparators.end()) continue;
        const double line = (*separator)->preferredWidth();
        (*separator)->setLayoutBounds({right, 0, line, (*separator)->preferredHeight()});
        right -= line + gap;
        ++separator;
    }
    const double buttonHeight = mActionsButton->preferredHeight();
    mActionsButton->setLayoutBounds({padding.left, std::floor((height - buttonHeight) / 2 + 0.5),
                                     std::max(0.0, right - padding.left), buttonHeight});
}

}  // namespace ui
