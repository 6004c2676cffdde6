#include "ui/lists/DetailedListItemRenderer.h"

#include <algorithm>

#include "base/DateTexts.h"
#include "stage/Bitmap.h"
#include "ui/lists/IDetailedListItemEditor.h"
#include "ui/lists/IDetailedListSettings.h"
#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/OldPrices.h"
#include "ui/lists/RowDetailsSeparator.h"
#include "ui/lists/SkinImage.h"
#include "ui/lists/StyleableTextLabel.h"

namespace ui {

DetailedListItemRenderer::DetailedListItemRenderer() {
    addStyleType("DetailedListItemRenderer");
    keep(base::DateTexts::current().subscribe(base::DateTexts::OUTDATED, [this](base::Event&) {
        if (isUpdateDisabled())
            mDirty = true;
        else
            update();
    }));
}

DetailedListItemRenderer::~DetailedListItemRenderer() = default;

// ---- what it shows

// A row under a finger outlives its list. It has no stage then.
bool DetailedListItemRenderer::isUpdateDisabled() const {
    return stage() && mSettings && mSettings->isItemUpdateDisabled();
}

void DetailedListItemRenderer::setData(base::ItemRef item) {
    const bool other = item != data();
    if (other) {
        closeEditor();
        clearSeparators();
        mLayoutWidth = 0;
    }
    ItemRenderer::setData(std::move(item));
    if (mEditor) mEditor->setData(data());
    if (other || !isUpdateDisabled())
        update();
    else
        mDirty = true;
}

void DetailedListItemRenderer::update() {
    mDirty = false;
    invalidateProperties();
    invalidateDisplay();
}

void DetailedListItemRenderer::setItemIndex(int index) {
    if (index == itemIndex()) return;
    ItemRenderer::setItemIndex(index);
    invalidateState();
}

void DetailedListItemRenderer::setSelected(bool selected) {
    if (selected == this->selected()) return;
    ItemRenderer::setSelected(selected);
    invalidateState();
}

void DetailedListItemRenderer::invalidateState() {
    mStateInvalid = true;
    invalidateProperties();
    invalidateDisplay();
}

void DetailedListItemRenderer::bindToList(IDetailedListSettings& settings) {
    if (mSettings == &settings) return;
    mSettings = &settings;
    mHasLabels = false;
    mLayoutWidth = 0;
    invalidateState();
    invalidateSize();
}

void DetailedListItemRenderer::unbind() {
    dropLabels();
    mSettings = nullptr;
}

// ---- its parts

StyleableTextLabel* DetailedListItemRenderer::getLabel(int fieldId) const {
    if (!mHasLabels) return nullptr;
    for (std::size_t i = 0; i < mDetails.size(); ++i) {
        if (mDetails[i].fieldId == fieldId) return mLabels[i].get();
        if (mCaptions[i] && captionOf(mDetails[i].fieldId) == fieldId) return mCaptions[i].get();
    }
    return nullptr;
}

void DetailedListItemRenderer::showLabel(int fieldId, bool visible) {
    std::erase(mHidden, fieldId);
    if (!visible) mHidden.push_back(fieldId);
    if (auto* label = getLabel(fieldId)) label->setVisible(visible);
}

RowDetailsSeparator& DetailedListItemRenderer::getSeparator(std::size_t index) {
    while (mSeparators.size() <= index) {
        mSeparators.push_back(stage::make<RowDetailsSeparator>(*this));
        addChild(mSeparators.back());
    }
    return *mSeparators[index];
}

void DetailedListItemRenderer::clearSeparators() {
    for (auto& each : std::exchange(mSeparators, {})) removeChild(*each);
}

void DetailedListItemRenderer::openEditor(std::shared_ptr<IDetailedListItemEditor> editor) {
    closeEditor();
    mEditor = std::move(editor);
    addChild(std::dynamic_pointer_cast<stage::Component>(mEditor));
    invalidateDisplay();
}

void DetailedListItemRenderer::closeEditor() {
    const auto editor = std::exchange(mEditor, nullptr);
    if (!editor) return;
    editor->finalize();
    removeChild(editor->component());
    invalidateDisplay();
}

std::shared_ptr<IDetailedListItemEditor> DetailedListItemRenderer::releaseEditor() {
    auto editor = std::exchange(mEditor, nullptr);
    if (editor) removeChild(editor->component());
    return editor;
}

// ---- the pass

void DetailedListItemRenderer::dropLabels() {
    for (auto* labels : {&mLabels, &mCaptions}) {
        for (const auto& each : std::exchange(*labels, {}))
            if (each) each->removeFromParent();
    }
    mHasLabels = false;
}

void DetailedListItemRenderer::createLabels() {
    dropLabels();
    mDetails = mSettings->details();
    for (const auto& detail : mDetails) {
        mCaptions.push_back(detail.captionId.empty() ? nullptr : addLabel(captionOf(detail.fieldId)));
        mLabels.push_back(addLabel(detail.fieldId));
    }
    mHasLabels = true;
    mLayoutWidth = 0;
}

std::shared_ptr<StyleableTextLabel> DetailedListItemRenderer::addLabel(int fieldId) {
    auto label = createLabel(mSettings->styleRegistry());
    label->setVisible(std::ranges::find(mHidden, fieldId) == mHidden.end());
    contentLayer().addChild(label);
    return label;
}

void DetailedListItemRenderer::commitProperties() {
    if (mSettings && !mHasLabels) createLabels();
    if (mSettings && data()) {
        updateStyles();
        updateTexts();
        dimOldFigures();
    }
    if (mSettings && std::exchange(mStateInvalid, false)) {
        mRendered = {};
        mBackgroundImage = createBackgroundImage();
    }
    mDefaultBackgroundColor = getStyle("defaultBackgroundColor").colour();
}

void DetailedListItemRenderer::updateStyles() {
    const auto& styleOf = mSettings->itemStyleFunction();
    if (!styleOf) return;
    const auto update = [&](StyleableTextLabel& label, int fieldId) {
        label.setStyleName(styleOf(data(), fieldId));
        label.commitStyles();
    };
    for (std::size_t i = 0; i < mLabels.size(); ++i) {
        if (mCaptions[i]) update(*mCaptions[i], captionOf(mDetails[i].fieldId));
        update(*mLabels[i], mDetails[i].fieldId);
    }
}

void DetailedListItemRenderer::updateTexts() {
    auto* formatter = mSettings->labelFormatter();
    if (!formatter) return;
    formatter->cacheValues(data());
    for (std::size_t i = 0; i < mLabels.size(); ++i) {
        auto text = formatter->format(data(), mDetails[i]);
        if (mCaptions[i]) mCaptions[i]->setText(formatter->formatCaption(mDetails[i], text));
        mLabels[i]->setText(std::move(text));
    }
}

void DetailedListItemRenderer::dimOldFigures() {
    const bool isOld = showsOldPrices(data().get());
    if (!std::exchange(mIsDimmed, isOld) && !isOld) return;
    for (std::size_t i = 0; i < mLabels.size(); ++i)
        mLabels[i]->setAlpha(figureAlpha(data().get(), mDetails[i].dataField));
}

base::Size DetailedListItemRenderer::measureItem() {
    auto* layout = mSettings ? mSettings->itemLayout() : nullptr;
    return layout ? layout->measureItem(*this) : base::Size{};
}

void DetailedListItemRenderer::measure() {
    auto size = measureItem();
    if (mBackgroundImage && !mBackgroundImage->slices()) size.height = mBackgroundImage->naturalSize().height;
    setMeasuredSize(size.width, size.height);
}

void DetailedListItemRenderer::updateDisplayList(double width, double height) {
    if (auto* layout = mSettings ? mSettings->itemLayout() : nullptr) {
        layout->layoutLabels(*this, std::exchange(mLayoutWidth, width) != width);
    }
    for (auto& each : mSeparators) each->render();
    if (mRendered != base::Size{width, height}) {
        mRendered = {width, height};
        renderBackground(width, height);
        setOpaqueBackground(mDefaultBackgroundColor);
    }
    if (mEditor) mEditor->layoutEditor(width, height);
}

// ---- the ground

void DetailedListItemRenderer::invalidateBackground() {
    mRendered = {};
    invalidateDisplay();
}

std::shared_ptr<stage::Bitmap> DetailedListItemRenderer::createBackgroundImage() {
    return selected()             ? mSettings->createSelectedSkin()
           : itemIndex() % 2 == 0 ? mSettings->createEvenSkin()
                                  : mSettings->createOddSkin();
}

void DetailedListItemRenderer::renderBackground(double width, double height) {
    graphics().clear();
    if (mBackgroundImage) fillWithSkin(graphics(), *mBackgroundImage, {0, 0, width, height});
}

// ---- styles

void DetailedListItemRenderer::styleChanged(std::string_view name) {
    CustomListItemRenderer::styleChanged(name);
    if (!name.empty()) return;
    mLayoutWidth = 0;
    update();
}

void DetailedListItemRenderer::regenerateStyleCache(bool) {
    if (!std::exchange(mStylesGenerated, true)) Component::regenerateStyleCache(false);
}

}  // namespace ui
