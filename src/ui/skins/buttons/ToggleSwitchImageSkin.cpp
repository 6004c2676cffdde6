/*
 * Stacks a track, two ground images, two texts and a thumb, and keeps them in step with a thumb
 * that this skin sizes but does not position. createChildren() offers track and thumb to the host
 * and listens for thumbPositionChanged; followThumb() then shifts the texts and asks for a new
 * drawing, and layoutParts() reads the thumb's x to divide the grounds. A style may name no image,
 * so each bitmap is checked before use.
 */
#include "ui/skins/buttons/ToggleSwitchImageSkin.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Bitmap.h"
#include "stage/controls/ToggleSwitch.h"
#include "stage/styles/ByDevice.h"
#include "ui/skins/LabelDisplayComponent.h"

namespace ui {

namespace {
constexpr double bottomBorder = 1, textShadowOffset = -1;

double whole(double size) { return std::floor(size + 0.5); }
}  // namespace

ToggleSwitchImageSkin::ToggleSwitchImageSkin()
    : mMeasures(stage::byDensity<Measures>({7, 11}, {14, 14}, {19, 19})) {}

std::shared_ptr<LabelDisplayComponent> ToggleSwitchImageSkin::addText(const char* id, std::string_view textId) {
    auto label = stage::make<LabelDisplayComponent>();
    label->setId(id);
    label->setShadowYOffset(textShadowOffset);
    label->setText(base::localizedText(textId));
    mTexts->addChild(label);
    return label;
}

void ToggleSwitchImageSkin::createChildren() {
    mTrack = stage::make<stage::Component>();
    mTexts = stage::make<stage::Component>();
    mThumb = stage::make<stage::Component>();
    const auto image = [&](const char* style, stage::DisplayObject& parent) {
        auto result = stage::Bitmap::of(getStyle(style));
        if (result) parent.addChild(result);
        return result;
    };
    // Children are added from back to front: the texts lie over the grounds, and the thumb lies
    // over the texts.
    addChild(mTrack);
    mTrackImage = image("borderImage", *mTrack);
    mOnImage = image("selectionOnImage", *this);
    mOffImage = image("selectionOffImage", *this);
    addChild(mTexts);
    mSelectedLabel = addText("selectedLabelDisplay", config::ViewResourceId::BtnYes);
    mSelectedLabel->setStyle("color", getStyle("selectedTextColor"));
    mUnselectedLabel = addText("unselectedLabelDisplay", config::ViewResourceId::BtnNo);
    addChild(mThumb);
    mThumbImage = image("thumbImage", *mThumb);
    if (mThumbImage) mThumbSize = mThumbImage->naturalSize();
    offerPart("track", mTrack);
    offerPart("thumb", mThumb);
    keep(host<stage::ToggleSwitch>().subscribe(stage::thumbPositionChanged,
                                               [this](base::Event&) { followThumb(); }));
}

void ToggleSwitchImageSkin::commitState() {
    Skin::commitState();
    const bool enabled = state().find("disabled") == std::string::npos;
    mSelectedLabel->showShadow(enabled);
    mUnselectedLabel->showShadow(enabled);
}

void ToggleSwitchImageSkin::measure() {
    // The wider text counts, since both get the same room: thumb 30, text 40 and paddings of 7 and
    // 11 make 88.
    const double text = std::max(mSelectedLabel->preferredWidth(), mUnselectedLabel->preferredWidth());
    setMeasuredSize(mThumbSize.width + text + mMeasures.innerPadding + mMeasures.outerPadding,
                    mTrackImage ? mTrackImage->naturalSize().height : 0, mThumbSize.width,
                    mThumbSize.height + bottomBorder);
}

// The width is never less than the thumb's, which keeps the range in layoutParts() from going
// negative.
stage::Size ToggleSwitchImageSkin::innerSize(double width, double height) const {
    return {std::max(width, mThumbSize.width), std::max(height - bottomBorder, mThumbSize.height)};
}

// The texts ride with the thumb at once, the ground follows with the next drawing.
void ToggleSwitchImageSkin::followThumb() {
    mTexts->setPosition({mThumb->x(), mThumb->y()});
    invalidateDisplay();
}

void ToggleSwitchImageSkin::layoutParts(double width, double height) {
    const auto [thumb, thumbHeight] = mThumbSize;
    const double inner = innerSize(width, height).width, range = inner - thumb;
    const double text = std::max(0.0, range - mMeasures.innerPadding - mMeasures.outerPadding);
    setClip(stage::Rect{0, 0, width, height});
    mTrack->setLayoutBounds({0, 0, width, height});
    // Sets the size alone, so the thumb stays where the switch has put it.
    mThumb->setLayoutSize(thumb, thumbHeight);
    if (mTrackImage) mTrackImage->setLayoutBounds({0, 0, width, height});
    if (mThumbImage) mThumbImage->setLayoutBounds({0, 0, thumb, thumbHeight});
    // The place is relative to mTexts, which stands at the thumb. With width 88, thumb 30 and text
    // 40 the range is 58 and this label starts at -47: with the thumb at 58 it shows from 11 to
    // 51, with the thumb at 0 the clip hides it.
    mSelectedLabel->setLayoutBounds({mMeasures.outerPadding - range, 0, text, thumbHeight});
    mUnselectedLabel->setLayoutBounds({thumb + mMeasures.innerPadding, 0, text, thumbHeight});
    mTexts->setPosition({mThumb->x(), mThumb->y()});

    // The grounds meet under the thumb's centre. Halves round up on both sides, so they overlap by
    // one instead of leaving a gap: a thumb of 31 at 0 in a width of 88 gives 16 and 73.
    const double on = std::max(whole(mThumb->x() + thumb / 2), thumb / 2),
                 off = whole(inner - mThumb->x() - thumb / 2);
    if (mOnImage) mOnImage->setLayoutBounds({0, 0, on, mOnImage->naturalSize().height});
    if (mOffImage) mOffImage->setLayoutBounds({inner - off, 0, off, mOffImage->naturalSize().height});
}

}  // namespace ui
