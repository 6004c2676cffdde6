/*
 * Lays out an account's figures in one row that can be wider than the bar. The figures, margin
 * bars and separators sit in mContent, which moves sideways, while the background is drawn on the
 * renderer itself and stays put. Each display update measures the sections, lets the base class
 * lay them out, refreshes the margin bars, and then takes the content width from the separators to
 * limit the scroll position.
 */
#include "mobile/accounts/AccountBarRenderer.h"

#include <algorithm>
#include <cmath>

#include "mobile/accounts/IAccountListItemLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ProgressBar.h"
#include "ui/lists/IDetailedListSettings.h"
#include "ui/lists/OldPrices.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

constexpr stage::DeviceSizes<double> rowHeight{.phone = {50, 60, 100}, .tablet = {60, 60, 120}},
    shadowHeight{.phone = {4, 4, 8}, .tablet = {4, 4, 8}};
// Fixed here, unlike the background colours, which come from styles.
constexpr stage::Colour separatorColor = 0x104A85, separatorShadowColor = 0x011445;

void fillBox(stage::Graphics& graphics, stage::Colour colour, stage::Rect box) {
    graphics.fill(colour);
    graphics.rect(box);
    graphics.endFill();
}

}  // namespace

AccountBarRenderer::AccountBarRenderer(bool hasMaintenanceMargin)
    : mHasMaintenanceMargin(hasMaintenanceMargin), mContent(stage::make<stage::DisplayObject>()) {
    addStyleType("AccountBarRenderer");
    // The content takes no pointer input, so touches over the figures go to the renderer or what
    // lies beneath.
    mContent->setPointerEnabled(false);
    mContent->setPointerChildren(false);
    addChild(mContent);
}

AccountBarRenderer::~AccountBarRenderer() = default;

void AccountBarRenderer::createChildren() {
    DetailedListItemRenderer::createChildren();
    mMarginBar = stage::make<ui::ProgressBar>();
    mContent->addChild(mMarginBar);
    // Without a maintenance margin the second bar stays null, and later code tests for that.
    if (!mHasMaintenanceMargin) return;
    mMaintenanceMarginBar = stage::make<ui::ProgressBar>();
    mContent->addChild(mMaintenanceMarginBar);
}

void AccountBarRenderer::commitProperties() {
    DetailedListItemRenderer::commitProperties();
    if (!settings()) return;
    // The template needs the style registry of the settings, so it is made here and not with the
    // other children.
    mValueTemplate = createLabel(settings()->styleRegistry());
    mValueTemplate->setStyleName("accountLabelValue");
}

// Null without settings or with a layout of another kind; callers must test it.
IAccountListItemLayout* AccountBarRenderer::sections() const {
    return settings() ? dynamic_cast<IAccountListItemLayout*>(settings()->itemLayout()) : nullptr;
}

double AccountBarRenderer::measureSections() {
    // The layout gets the template before measuring, because the width depends on the value
    // labels.
    if (auto* layout = sections()) layout->setValueLabelTemplate(mValueTemplate);
    return measureItem().width;
}

// The width follows the sections, but the height is fixed by the device.
void AccountBarRenderer::measure() { setMeasuredSize(measureSections(), stage::byDevice(rowHeight)); }

void AccountBarRenderer::updateDisplayList(double width, double height) {
    if (width == 0 || height == 0) return;
    // Cuts off content that is wider than the bar or has been scrolled past its edges.
    setClip(stage::Rect{0, 0, width, height});
    measureSections();
    DetailedListItemRenderer::updateDisplayList(width, height);
    if (const auto& account = data()) {
        const auto show = [&](ui::ProgressBar& bar, std::string_view field) {
            bar.setCurrentValue(account->get(field).toNumber());
            // Shows the figure with the opacity that figureAlpha gives for this row and field.
            bar.setAlpha(ui::figureAlpha(account.get(), field));
        };
        show(*mMarginBar, "usblMrPercentage");
        if (mMaintenanceMarginBar) show(*mMaintenanceMarginBar, "usblMr3Percentage");
    }
    mContentWidth = std::round(drawSeparators());
    // Content or bar may have changed width. With content of 500, a bar growing from 320 to 400
    // moves the limit from -180 to -100, so a position of -180 becomes -100. The upper limit of 0
    // is not enforced here.
    setHorzScrollPosition(std::max(horzScrollPosition(), minHorzScrollPosition()));
}

// The furthest left the content may go: 320 - 500 gives -180, while content that fits gives 0 and
// cannot scroll.
double AccountBarRenderer::minHorzScrollPosition() const { return std::min(0.0, width() - mContentWidth); }

void AccountBarRenderer::renderBackground(double width, double height) {
    const auto ground = getStyle("backgroundColor").colour(), shadow = getStyle("shadowTopColor").colour();
    graphics().clear();
    fillBox(graphics(), ground, {0, 0, width, height});
    // Equal colours mean no shadow, so the gradient is skipped.
    if (shadow == ground) return;
    const stage::Rect band{0, 0, width, stage::byDevice(shadowHeight)};
    graphics().fill(stage::Gradient{.stops = {{shadow, 1, 0}, {ground, 1, 255}}, .box = band, .rotation = 90});
    graphics().rect(band);
    graphics().endFill();
}

// Sections of 120 and 100 put separators at 120 and 220 and return 220, so there is also one after
// the last section. Without a layout nothing is drawn and the result is 0.
double AccountBarRenderer::drawSeparators() {
    auto& canvas = mContent->graphics();
    canvas.clear();
    const auto* layout = sections();
    double x = 0;
    for (std::size_t i = 0; layout && i < layout->sectionCount(); ++i) {
        x += layout->getSectionWidth(i);
        fillBox(canvas, separatorShadowColor, {x, 0, 1, height()});
        fillBox(canvas, separatorColor, {x + 1, 0, 1, height()});
    }
    return x;
}

}  // namespace mobile
