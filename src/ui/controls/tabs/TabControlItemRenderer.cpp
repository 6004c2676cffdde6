/*
 * Shows the fields of one item as a tab and tells the bar how wide it wants to be. show() takes
 * over the fields, commitProperties() passes them to labels, badge and icon, and
 * updateDisplayList() places these within the bounds set by the bar. The bar also reports which
 * part of the tab is uncovered, and the texts are hidden when they don't fit in it. The badge
 * lives in the bar's layer, so it needs the bar's coordinates and its own removal.
 */
#include "ui/controls/tabs/TabControlItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/BadgeControl.h"
#include "ui/controls/tabs/TabControl.h"
#include "ui/lists/StyleableTextLabel.h"

namespace ui {

namespace {

double minimumTabWidth() { return stage::byDevice({.phone = {90, 140, 180}, .tablet = {140, 140, 280}}); }

// Halves go up, also below zero: 10.5 gives 11 and -10.5 gives -10.
double wholePixels(double size) { return std::floor(size + 0.5); }

}  // namespace

TabControlItemRenderer::TabControlItemRenderer() : mMinWidth(minimumTabWidth()) {
    addStyleType("TabControlItemRenderer");
    // The bar finds the tab under a finger by its x position in tabAt().
    setPointerEnabled(false);
    setPointerChildren(false);
}

TabControlItemRenderer::~TabControlItemRenderer() = default;

void TabControlItemRenderer::show(const base::ItemRef& item) {
    setData(item);
    setLabel(item ? item->get("label").toText() : "");
    mDetailsText = item ? item->get("detailsText").toText() : "";
    // A missing field means fully opaque, while a given 0 is kept.
    mDetailsAlpha = item && item->has("detailsAlpha") ? item->get("detailsAlpha").toNumber() : 1;
    setEnabled(item && item->get("enabled").toBoolean());
    mIconInvalid = true;
    invalidateProperties();
    invalidateSize();
    if (mBar) mBar->invalidateDisplay();  // the others may have to move
}

void TabControlItemRenderer::setComponent(TabControl* bar) {
    mBar = bar;
    // The selection image comes from the bar, so the state is applied again now that the bar is
    // known.
    setSelected(selected());
}

void TabControlItemRenderer::setSelected(bool selected) {
    CustomListItemRenderer::setSelected(selected);
    const auto light = mBar ? mBar->selectionImage() : nullptr;
    if (!light) return;
    if (selected)
        addChildAt(light, 0);
    else
        removeChild(*light);
    invalidateDisplay();
}

// ---- what it shows

void TabControlItemRenderer::commitProperties() {
    if (!mBar) return;
    // The labels are made once, here rather than in the constructor, because they need the bar's
    // style registry.
    if (!mCaption) {
        mCaption = createLabel(mBar->styleRegistry());
        mCaption->setStyleName(getStyle("labelStyle").text());
        mDetails = createLabel(mBar->styleRegistry());
        mDetails->setStyleName(getStyle("detailLabelStyle").text());
        addChild(mCaption);
        addChild(mDetails);
    }
    mCaption->setText(label());
    mDetails->setText(mDetailsText);
    updateBadge();
    // Replaced only after show(), not in every pass.
    if (std::exchange(mIconInvalid, false)) updateIcon();
    setAlpha(enabled() ? 1 : 0.5);
    invalidateDisplay();
}

void TabControlItemRenderer::updateBadge() {
    const std::string text = data() ? data()->get("badgeLabel").toText() : "";
    if (text.empty()) return removeBadge();
    if (!mBadge) {
        mBadge = stage::make<BadgeControl>();
        mBadge->setPointerEnabled(false);
        mBadge->setPointerChildren(false);
        mBar->backgroundLayer()->addChild(mBadge);
    }
    mBadge->setLabel(text);
    // Validated at once, so that updateDisplayList() can use the preferred size for the new text.
    mBadge->validateNow();
}

void TabControlItemRenderer::removeBadge() {
    if (mBadge) mBadge->removeFromParent();
    mBadge = nullptr;
}

void TabControlItemRenderer::updateIcon() {
    if (mIcon) removeChild(*mIcon);
    const std::string style = data() ? data()->get("icon").toText() : "";
    mIcon = style.empty() ? nullptr : stage::Bitmap::of(getStyle(style));
    if (mIcon) addChild(mIcon);
}

// ---- layout

double TabControlItemRenderer::iconRoom() const {
    return mIcon ? mIcon->preferredWidth() + getStyle("horizontalGap").number() : 0;
}

void TabControlItemRenderer::measure() {
    if (!mCaption) return;
    const auto text = mCaption->measuredTextSize();
    // Only the caption counts, so a long second line doesn't widen the tab. A caption of 60.4 with
    // paddings of 10 and an icon room of 30 gives 80 + 30 = 110, which is then raised to mMinWidth
    // if that is larger.
    const double width = wholePixels(text.width + paddingLeft() + paddingRight()) + iconRoom();
    const double height = wholePixels(text.height + paddingTop() + paddingBottom());
    setMeasuredSize(std::max(width, mMinWidth), mBar && mBar->height() > 0 ? mBar->height() : height);
}

void TabControlItemRenderer::updateDisplayList(double width, double height) {
    if (!mBar || !mCaption) return;
    graphics().clear();
    const auto& separator = mBar->separatorImage();
    // The separator at the right edge depends on the next tab too, which is why the bar redraws
    // the left neighbour when a selection changes. The last tab has no next one and draws none.
    const auto* next = mBar->rendererAt(itemIndex() + 1);
    if (separator && next && !next->selected() && !selected()) {
        const auto size = separator->naturalSize();
        graphics().image({separator->image(), {width - size.width, 0, size.width, size.height}, {}});
    }
    if (selected() && mBar->selectionImage()) {
        auto& light = *mBar->selectionImage();
        light.setLayoutBounds({0, 0, width, light.preferredHeight()});
    }
    if (mIcon) {
        const double top = wholePixels((height - mIcon->preferredHeight()) / 2);
        mIcon->setLayoutBounds({paddingLeft(), top, mIcon->preferredWidth(), mIcon->preferredHeight()});
    }
    layOutTexts(width, height);
    // x() is added because the badge is placed in the layer: for a tab at 300 that is 150 wide, a
    // badge of 30 goes to 360.
    if (mBadge) {
        const double size = mBadge->preferredWidth();
        mBadge->setLayoutBounds(
            {x() + (width - size) / 2, mBar->badgePaddingTop(), size, mBadge->preferredHeight()});
    }
}

void TabControlItemRenderer::showTextsWithin(double from, double to) {
    // The limits are kept, since a later layout moves the texts and has to compare them again.
    mTextsFrom = from;
    mTextsTo = to;
    showUncutTexts();
}

void TabControlItemRenderer::showUncutTexts() {
    if (!mCaption) return;
    const auto isCut = [this](StyleableTextLabel& text) {
        return text.x() < mTextsFrom || text.x() + text.measuredTextSize().width > mTextsTo;
    };
    // One cut text hides both. With a limit of 70, a text at 20 that is 60 wide ends at 80 and is
    // cut.
    const double alpha = isCut(*mCaption) || isCut(*mDetails) ? 0 : 1;
    mCaption->setAlpha(alpha);
    mDetails->setAlpha(alpha * mDetailsAlpha);
}

void TabControlItemRenderer::layOutTexts(double width, double height) {
    const auto caption = mCaption->measuredTextSize();
    // The caption is centred in the room beside the icon, the second line across the whole tab.
    // With a width of 200, paddings of 10 and an icon room of 30, a caption of 80 starts at 75 and
    // a second line of 80 at 60. A text too wide for its room starts at 0 at the least.
    const double left = paddingLeft() + iconRoom(), room = width - left - paddingRight();
    const double top = mDetailsText.empty() ? wholePixels((height - caption.height) / 2) : paddingTop();
    mCaption->setPosition({std::max(0.0, wholePixels(left + (room - caption.width) / 2)), top});

    const auto details = mDetails->measuredTextSize();
    const double between = width - paddingLeft() - paddingRight();
    mDetails->setPosition({std::max(0.0, wholePixels(paddingLeft() + (between - details.width) / 2)),
                           height - paddingBottom() - details.height});
    showUncutTexts();
}

}  // namespace ui
