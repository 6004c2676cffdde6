#include "ui/skins/lists/DetailedListSkin.h"

#include "stage/Bitmap.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/PullDownRefreshScroller.h"
#include "ui/lists/SkinImage.h"
#include "ui/lists/StyleableTextLabel.h"

namespace ui {

std::shared_ptr<stage::Scroller> DynamicListSkin::createScroller() {
    return stage::make<PullDownRefreshScroller>();
}

void DetailedListSkin::createChildren() {
    AdvancedListSkin::createChildren();
    mFooterLabelStyle = getStyle("footerLabelStyle").text();
}

// ---- the footer

void DetailedListSkin::makeFooterLabels(std::size_t count) {
    for (auto& each : mFooterLabels) removeChild(*each);
    mFooterLabels.clear();
    for (std::size_t i = 0; i < count; ++i) {
        mFooterLabels.push_back(stage::make<StyleableTextLabel>(host<DetailedList>().styleRegistry()));
        mFooterLabels.back()->setPointerEnabled(false);
        addChild(mFooterLabels.back());
    }
    mFooterImage = count > 0 ? stage::Bitmap::of(getStyle("footerSkin")) : nullptr;
    invalidateSize();
}

void DetailedListSkin::commitProperties() {
    const auto& list = host<DetailedList>();
    const auto& texts = list.footerLabels();
    if (texts.size() != mFooterLabels.size()) makeFooterLabels(texts.size());
    for (std::size_t i = 0; i < texts.size(); ++i) {
        auto& label = *mFooterLabels[i];
        const auto style = list.getFooterLabelStyle(i);
        label.setText(texts[i]);
        label.setStyleName(style.empty() ? mFooterLabelStyle : style);
        label.setAlpha(list.getFooterLabelAlpha(i));
        label.measuredTextSize();
    }
    if (!texts.empty()) invalidateDisplay();
    AdvancedListSkin::commitProperties();
}

double DetailedListSkin::footerHeight() const { return mFooterImage ? mFooterImage->naturalSize().height : 0; }

void DetailedListSkin::layoutFooter(double width, double height, bool visible) {
    if (!mFooterImage) return;
    for (auto& label : mFooterLabels) label->setVisible(visible);
    host<DetailedList>().itemLayout()->layoutFooterLabels(mFooterLabels, width);
    for (auto& label : mFooterLabels) {
        const auto size = label->measuredTextSize();
        label->setY(height - footerHeight() + 2 + (footerHeight() - size.height) / 2);
        label->setWidth(size.width);
    }
}

// ---- all together

void DetailedListSkin::measure() {
    AdvancedListSkin::measure();
    setMeasuredSize(measuredWidth(), measuredHeight() + footerHeight());
}

void DetailedListSkin::layoutParts(double width, double height) {
    const double top = layoutHeader(width);
    const bool hasFooter = mFooterImage && height - top >= footerHeight();
    const double bottom = height - (hasFooter ? footerHeight() : 0);
    if (hasFooter) fillWithSkin(graphics(), *mFooterImage, {0, bottom, width, footerHeight()});
    layoutFooter(width, height, hasFooter);

    const stage::Rect rows{0, top, width, std::max(0.0, bottom - top)};
    fillContent(rows);
    if (const double alpha = getStyle("borderAlpha").number(); alpha > 0) {
        graphics().fill(getStyle("borderColor").colour(), alpha);
        graphics().rect({0, 0, width, 1});
        graphics().endFill();
    }
    content().setLayoutBounds(rows);
}

}  // namespace ui
