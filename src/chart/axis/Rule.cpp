/*
 * Keeps the state that axes share and applies option changes to it. Colours and the text format
 * are cached here, and a change renews them before labels, tags and the display are updated.
 * Labels move between a list in use and a free list, while the order of `mTags` is mirrored in the
 * children of the tag layer. A press inside the scale rectangle starts `mScaleDealer`, and
 * `mFinger` feeds it until the release. After `finalize` the canvas is null and no option change
 * or press arrives.
 */
#include "chart/axis/Rule.h"

#include <algorithm>

#include "base/Lifetime.h"
#include "chart/labels/Tag.h"
#include "chart/options/ChartViewSettings.h"
#include "chart/paint/FontUtils.h"
#include "config/options/Options.h"
#include "stage/Stage.h"

namespace chart {

using config::Options;

Rule::Rule(IRuleCanvas& canvas, ScaleDealer::Direction direction, std::string_view textColorOption,
           base::Colour defaultTextColor)
    : mCanvas(&canvas), mTextColorOption(textColorOption), mDefaultTextColor(defaultTextColor) {
    // The order of adding is the stacking order, which puts tags over labels and labels over
    // strokes.
    for (auto* layer : {&mBackgroundLayer, &mStrokeLayer, &mLabelLayer, &mTagLayer}) {
        *layer = stage::make<DisplayObject>();
        addChild(*layer);
    }
    setPointerChildren(false);
    mScaleDealer.setDirection(direction);
    mScaleDealer.setCanvas(mCanvas);

    FontUtils::updateTextFormat(Options::getString(ChartOptionId::TextFont, DEFAULT_FONT), mTextFormat);
    mBgColor = Options::getUint(ChartOptionId::BackgroundColor, DEFAULT_BACKGROUND_COLOR);
    readColors();

    mSubscriptions += Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
    mSubscriptions += subscribe(stage::mouseDown, this, &Rule::onPress);
}

void Rule::finalize() {
    // The subscriptions go first, because `onPress` uses the canvas without a null test.
    mSubscriptions.clear();
    mFinger.end();
    mScaleDealer.setCanvas(nullptr);
    mCanvas = nullptr;
}

bool Rule::showRuleUnits() const {
    return mCanvas && mCanvas->viewSettings().getBoolean(ChartViewSettings::SHOW_RULE_UNITS);
}

void Rule::readColors() {
    constexpr base::Colour defaultCanvasColor = 0xFAFAFF;
    mTextColor = Options::getUint(mTextColorOption, mDefaultTextColor);
    mAxisColor = Options::getUint(ChartOptionId::AxisColor, DEFAULT_AXIS_COLOR);
    mMarksColor = Options::getUint(ChartOptionId::ScaleMarkColor, DEFAULT_MARKS_COLOR);
    // Reads the same option as the background at construction, but falls back to another colour
    // when the option is not registered.
    mDotColor = Options::getUint(ChartOptionId::BackgroundColor, defaultCanvasColor);
}

void Rule::onOptionChanged(std::string_view option) {
    // Must come before `updateLabels`, which hands the new `mTextColor` to the labels.
    readColors();
    if (option == ChartOptionId::BackgroundColor || option == ChartOptionId::ScaleBackgroundColor) {
        mBgColor = Options::getUint(option, DEFAULT_BACKGROUND_COLOR);
        // The size has not changed, so `validateBackground` would otherwise keep the old colour.
        mPaintedSize.reset();
    } else if (option == ChartOptionId::TextFont) {
        FontUtils::updateTextFormat(Options::getString(option, DEFAULT_FONT), mTextFormat);
        for (const auto& tag : mTags) tag->setTextFormat(mTextFormat);
        invalidateSize();
    }
    if (option == ChartOptionId::TextFont || option == mTextColorOption) updateLabels();
    invalidateDisplay();
}

// ---- Labels

void Rule::setLabelFactory(std::shared_ptr<const IRuleLabelFactory> factory) {
    // Setting the same factory again keeps the pool. A new one empties both lists and the
    // measuring label, so no label of the old kind can be reused.
    if (mLabelFactory == factory) return;
    mLabelFactory = std::move(factory);
    mLabelLayer->removeChildren();
    mLabels.clear();
    mFreeLabels.clear();
    mMeasureLabel.reset();
    invalidateSize();
}

void Rule::updateLabels() {
    // Free labels are restyled too, since `labelAt` puts them back into use without setting their
    // format.
    for (const auto* list : {&mLabels, &mFreeLabels}) {
        for (const auto& label : *list) label->setTextFormat(mTextFormat, mTextColor);
    }
    // Dropped instead of restyled; `measureLabel` creates it again with the current format when it
    // is next needed.
    mMeasureLabel.reset();
}

RuleLabel& Rule::labelAt(std::size_t index) {
    // Takes a free label first and creates one only when none is left. The limit of
    // `MAX_LABEL_COUNT` is not applied here but in `setVisibleLabelCount`.
    while (mLabels.size() <= index) {
        if (mFreeLabels.empty()) mFreeLabels.push_back(createLabel());
        mLabels.push_back(std::move(mFreeLabels.back()));
        mFreeLabels.pop_back();
        mLabelLayer->addChild(mLabels.back());
    }
    return *mLabels[index];
}

void Rule::setVisibleLabelCount(std::size_t count) {
    count = std::min(count, MAX_LABEL_COUNT);
    // Labels leave from the end: going from 8 to 5 frees the last three, and the first five keep
    // their index.
    for (; mLabels.size() > count; mLabels.pop_back()) {
        mLabels.back()->removeFromParent();
        mFreeLabels.push_back(mLabels.back());
    }
    // The test matters because the count is unsigned: 0 - 1 would wrap to a huge index.
    if (count > 0) labelAt(count - 1);
}

// By their opacity, because their visibility is decided where they are placed.
void Rule::hideCoveredLabels() {
    for (const auto& label : mLabels) {
        // The box is relative to the label, so it is shifted by the label's position before it is
        // compared with the bounds of the tags.
        const auto figures = label->figuresBox().shifted(label->position());
        const auto covers = [&](const auto& tag) { return tag->bounds().intersects(figures); };
        label->setAlpha(std::ranges::any_of(mTags, covers) ? 0 : 1);
    }
}

RuleLabel& Rule::measureLabel() {
    if (!mMeasureLabel) mMeasureLabel = createLabel();
    return *mMeasureLabel;
}

// ---- Tags

void Rule::addTag(std::shared_ptr<Tag> tag) {
    // Adding a tag twice has no effect. A new one is appended first, because `moveTagTop` can only
    // move a tag that is in the list.
    if (std::ranges::find(mTags, tag) != mTags.end()) return;
    mTagLayer->addChild(tag->displayObject());
    mTags.push_back(tag);
    moveTagTop(*tag);
}

void Rule::moveTagTop(const Tag& tag) {
    std::size_t position = 0, others = 0;
    for (const auto& other : mTags) {
        if (other.get() == &tag) continue;
        ++others;
        // The position is counted without the tag itself. Among others with levels 1, 1 and 3, a
        // tag of level 2 gets position 2, just below the 3.
        if (other->level() <= tag.level()) position = others;
    }
    moveTag(tag, position);
}

void Rule::removeTag(const Tag& tag) {
    // The display object is taken out while the tag surely exists; the erase below may release its
    // last owner.
    mTagLayer->removeChild(*tag.displayObject());
    const auto found = std::ranges::find(mTags, &tag, &std::shared_ptr<Tag>::get);
    if (found != mTags.end()) mTags.erase(found);
    invalidateDisplay();
}

void Rule::moveTag(const Tag& tag, std::size_t position) {
    const auto found = std::ranges::find(mTags, &tag, &std::shared_ptr<Tag>::get);
    // The tag must be found before `position` is used as an index, as the list could be empty.
    if (found == mTags.end() || mTags[position].get() == &tag) return;
    // Held here during the erase, so that the tag survives. Inserting afterwards fits a position
    // counted without it.
    auto moved = std::move(*found);
    mTags.erase(found);
    mTags.insert(mTags.begin() + static_cast<std::ptrdiff_t>(position), std::move(moved));
    // Keeps the child index equal to the index in `mTags`.
    mTagLayer->setChildIndex(*tag.displayObject(), position);
}

// ---- Background and drag

void Rule::validateBackground(double width, double height) {
    // Painting is skipped while the size is the same; an empty `mPaintedSize` never equals a size
    // and so forces it.
    if (mPaintedSize == base::Size{width, height}) return;
    mPaintedSize = {width, height};
    auto& background = mBackgroundLayer->graphics();
    background.clear();
    background.fill(mBgColor);
    background.rect({0, 0, width, height});
    background.endFill();
}

// The drag pauses while the finger is off the rule, and ends at a release anywhere.
void Rule::onPress(stage::PointerEvent& press) {
    if (!stage() || !mCanvas->converter() || !isInScaleRect(press.point)) return;
    mScaleDealer.startDrag(press, *this, *mCanvas->converter());
    const auto moved = [this](stage::PointerEvent& move) {
        // The drag is claimed only once the finger is over the rule, so a move elsewhere makes no
        // claim.
        if (stage() && isHit(globalToLocal(move.point)) && stage()->claimDrag(*this)) mScaleDealer.onDrag(move);
    };
    const auto ended = [this](stage::PointerEvent*) { mScaleDealer.stopDrag(); };
    mFinger.follow(*stage(), base::guarded(this, moved), base::guarded(this, ended));
}

}  // namespace chart
