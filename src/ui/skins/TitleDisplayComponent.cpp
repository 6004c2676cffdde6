/*
 * Shows a title as two labels with the same text, one serving as the shadow of the other, and an
 * optional logo at their left. Measuring and layout both take the logo's space from logoRoom(), so
 * they agree on where the text begins.
 */
#include "ui/skins/TitleDisplayComponent.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"

namespace ui {

TitleDisplayComponent::TitleDisplayComponent()
    : mShadow(stage::make<stage::Label>()), mText(stage::make<stage::Label>()) {
    // The shadow goes in first so that the text is painted over it.
    addChild(mShadow);
    addChild(mText);
}

void TitleDisplayComponent::setText(std::string text) {
    // The shadow gets a copy first; after the move below, `text` no longer holds the title.
    mShadow->setText(text);
    mText->setText(std::move(text));
}

void TitleDisplayComponent::setLogo(std::shared_ptr<stage::Bitmap> logo) {
    if (mLogo == logo) return;
    // The old logo has to leave the children while mLogo still points to it.
    if (mLogo) removeChild(*mLogo);
    mLogo = std::move(logo);
    if (mLogo) addChild(mLogo);
    invalidateSize();
    invalidateDisplay();
}

void TitleDisplayComponent::styleChanged(std::string_view name) {
    Component::styleChanged(name);
    const double opacity = getStyle("textShadowAlpha").number();
    mShadow->setVisible(opacity > 0);
    mShadow->setAlpha(opacity);
    mShadow->setStyle("color", getStyle("textShadowColor"));
}

double TitleDisplayComponent::logoRoom() const { return mLogo ? mLogo->preferredWidth() + mLogoGap : 0; }

void TitleDisplayComponent::measure() {
    setMeasuredSize(logoRoom() + mText->preferredWidth(),
                    std::max(mText->preferredHeight(), mLogo ? mLogo->preferredHeight() : 0));
}

void TitleDisplayComponent::updateDisplayList(double width, double height) {
    const auto middle = [&](const Component& part) {
        // Rounds to whole pixels: a part 20 high in a height of 45 starts at 13, not 12.5.
        return std::floor((height - part.preferredHeight()) / 2 + 0.5);
    };
    const double left = logoRoom(), room = std::max(0.0, width - left), line = mText->preferredHeight();
    mText->setLayoutBounds({left, middle(*mText), room, line});
    mShadow->setLayoutBounds({left, middle(*mText) + 1, room, line});
    if (mLogo) mLogo->setLayoutBounds({0, middle(*mLogo), mLogo->preferredWidth(), mLogo->preferredHeight()});
}

}  // namespace ui
