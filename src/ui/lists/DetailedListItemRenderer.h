// A row of texts, with one label for each detail of its list. The list's settings define their texts, styles and
// positions.
//
// Figures that follow the prices are dimmed while those are old.
//
// It serves outside a list as well, bound to settings for a single row.
#pragma once

#include <memory>
#include <vector>

#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/ListItemDetail.h"

namespace stage {
class Bitmap;
}

namespace ui {

class IDetailedListItemEditor;

class DetailedListItemRenderer : public IDetailedListItemRenderer {
public:
    DetailedListItemRenderer();
    ~DetailedListItemRenderer() override;

    // Another item closes the editor. The same one, while updates are disabled, only makes the row dirty.
    void setData(base::ItemRef item) override;
    void setItemIndex(int index) override;
    void setSelected(bool selected) override;

    virtual bool isDirty() const { return mDirty; }
    virtual void update();                      // updates texts, styles and positions in the next pass
    void showLabel(int fieldId, bool visible);  // also applies to labels created later

    void bindToList(IDetailedListSettings& settings) override;
    void unbind();  // call it before the settings are destroyed, if the row outlives them
    IDetailedListSettings* settings() const { return mSettings; }
    StyleableTextLabel* getLabel(int fieldId) const override;
    RowDetailsSeparator& getSeparator(std::size_t index) override;
    void clearSeparators() override;
    base::Size measureItem();

    void openEditor(std::shared_ptr<IDetailedListItemEditor> editor);
    void closeEditor();
    std::shared_ptr<IDetailedListItemEditor> releaseEditor();  // not finalized, to be opened again
    IDetailedListItemEditor* editor() const { return mEditor.get(); }

protected:
    bool isUpdateDisabled() const;
    void invalidateLabels() { update(); }
    void invalidateBackground();                                     // it is drawn anew
    virtual std::shared_ptr<stage::Bitmap> createBackgroundImage();  // of the row's state
    virtual void renderBackground(double width, double height);      // when size or state changed
    virtual stage::DisplayObject& contentLayer() { return *this; }   // where the labels lie

    stage::Bitmap* backgroundImage() const { return mBackgroundImage.get(); }

    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void styleChanged(std::string_view name) override;
    // Rows are many: they read their styles once, and their texts take theirs from the list.
    void regenerateStyleCache(bool recursive) override;
    void notifyStyleChangeInChildren(std::string_view, bool) override {}

private:
    void createLabels();
    std::shared_ptr<StyleableTextLabel> addLabel(int fieldId);
    void dropLabels();
    void invalidateState();
    void updateStyles();
    void updateTexts();
    void dimOldFigures();

    IDetailedListSettings* mSettings = nullptr;
    std::vector<ListItemDetail> mDetails;    // those that the labels were made for
    StyleableTextLabels mLabels, mCaptions;  // one for each; null for a detail without a caption
    std::vector<int> mHidden;                // field ids
    std::vector<std::shared_ptr<RowDetailsSeparator>> mSeparators;
    std::shared_ptr<IDetailedListItemEditor> mEditor;
    std::shared_ptr<stage::Bitmap> mBackgroundImage;
    stage::Colour mDefaultBackgroundColor = 0;
    base::Size mRendered;     // the size of the last background; empty forces a redraw
    double mLayoutWidth = 0;  // the width of the last layout; 0 forces a full layout
    bool mHasLabels = false, mStateInvalid = true, mDirty = false, mStylesGenerated = false, mIsDimmed = false;
};

}  // namespace ui
