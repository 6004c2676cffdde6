// The list control of every table and feed. Its rows are texts, defined by the label formatter, style function and
// item layout that the screen sets, so no screen needs a list class of its own.
//
//     list->setDetails({{Symbol, "currency"}, {Amount, "amountK"}});
//     list->setItemStyleFunction(style);
//     list->setItemLayout(layout);
//     list->setLabelFormatter(formatter);
//     list->setDataProvider(rows);  // last
//
// While the trader scrolls, rows keep their texts; changed rows are refreshed when scrolling stops.
#pragma once

#include <any>
#include <map>
#include <memory>
#include <optional>

#include "ui/lists/AdvancedList.h"
#include "ui/lists/IDetailedListSettings.h"

namespace ui {

class DetailedListItemRenderer;
class IDetailedListItemEditor;
class ListItemTransitionBase;

class DetailedList final : public AdvancedList, public IDetailedListSettings {
public:
    DetailedList();
    ~DetailedList() override;

    // Throws where details, layout or formatter are missing.
    void setDataProvider(std::shared_ptr<base::ObservableList> data) override;

    const std::vector<ListItemDetail>& details() const override { return mDetails; }
    void setDetails(std::vector<ListItemDetail> details) { mDetails = std::move(details); }
    IListItemLayout* itemLayout() const override { return mItemLayout.get(); }
    void setItemLayout(std::shared_ptr<IListItemLayout> layout);  // places the column heads, too
    const ItemStyleFunction& itemStyleFunction() const override { return mItemStyle; }
    void setItemStyleFunction(ItemStyleFunction function) { mItemStyle = std::move(function); }
    IListItemLabelFormatter* labelFormatter() const override { return mFormatter.get(); }
    void setLabelFormatter(std::shared_ptr<IListItemLabelFormatter> formatter) {
        mFormatter = std::move(formatter);
    }
    IFXController* controller() const override { return mController; }
    void setController(IFXController* controller) { mController = controller; }  // unset it before it is destroyed

    std::shared_ptr<stage::Bitmap> createNormalSkin() override { return getBitmapAsset("rowSkin"); }
    std::shared_ptr<stage::Bitmap> createOddSkin() override { return getBitmapAsset("rowSkinOdd"); }
    std::shared_ptr<stage::Bitmap> createEvenSkin() override { return getBitmapAsset("rowSkinEven"); }
    std::shared_ptr<stage::Bitmap> createSelectedSkin() override { return getBitmapAsset("rowSkinSelected"); }
    // The image of this style, shared by all callers; null if the style is not set.
    std::shared_ptr<stage::Bitmap> getBitmapAsset(std::string_view styleName);

    std::any& rendererCache() override { return mRendererCache; }
    TextStyleRegistry& styleRegistry() override { return AdvancedList::styleRegistry(); }
    bool isItemUpdateDisabled() const override { return mInteraction; }

    // ---- the line of totals at the bottom; none until a first label is set
    const std::vector<std::string>& footerLabels() const { return mFooterLabels; }
    void setFooterLabel(std::size_t index, std::string text);
    void setFooterLabelStyle(std::size_t index, std::string styleName);  // takes effect with the next label change
    std::string getFooterLabelStyle(std::size_t index) const;            // empty: the skin's own
    void setFooterLabelAlpha(std::size_t index, double alpha);           // the same
    double getFooterLabelAlpha(std::size_t index) const;

    // ---- an editor in the row of an item. It closes when the row is scrolled out of view; while the list has no
    // room for rows, because the device is turned, it is kept.
    using Transition = std::shared_ptr<ListItemTransitionBase>;
    // Where another editor is open it only closes that one. Nothing happens for an item out of view, or while a
    // transition runs.
    void startEdit(const base::ItemRef& item, stage::Factory editorClass, std::any editorData = {},
                   Transition show = nullptr, Transition close = nullptr);
    void endEdit(Transition close = nullptr);  // not while the device's keyboard is shown
    bool isEditorVisible() const { return mEditedRow != nullptr; }

    // ---- pulling down, where the skin has a scroller for it
    stage::Factory refreshItemRenderer() const { return mRefreshItem; }
    void setRefreshItemRenderer(stage::Factory factory);
    void refreshComplete();

    std::string itemToLabel(const base::ItemRef& item) const override;
    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;
    void rendererRemoved(stage::ItemRenderer& renderer, std::size_t index) override;

protected:
    void rowPressed(stage::ItemRenderer& row, stage::PointerEvent& press) override;
    void partAdded(const stage::SkinPartBase& part) override;

private:
    using Row = std::shared_ptr<DetailedListItemRenderer>;

    void beginInteraction();
    void endInteraction();
    void clicked(stage::PointerEvent& event);
    void released(stage::PointerEvent& event);
    void pressedWhileEditing(DetailedListItemRenderer& row, const stage::PointerEvent& press);
    void openPendingEditor();
    void closeEditor();
    void play(const Transition& transition);
    void forgetEdit();
    void keepEditor();

    std::vector<ListItemDetail> mDetails;
    std::shared_ptr<IListItemLayout> mItemLayout;
    ItemStyleFunction mItemStyle;
    std::shared_ptr<IListItemLabelFormatter> mFormatter;
    IFXController* mController = nullptr;
    std::map<std::string, std::shared_ptr<stage::Bitmap>, std::less<>> mBitmaps;
    std::any mRendererCache;
    std::vector<std::string> mFooterLabels, mFooterStyles;
    std::vector<double> mFooterAlphas;
    stage::Factory mRefreshItem;
    bool mInteraction = false;

    base::ItemRef mEditedItem;
    Row mEditedRow, mClosingRow;
    std::shared_ptr<IDetailedListItemEditor> mPendingEditor;  // made, not yet in its row
    std::shared_ptr<IDetailedListItemEditor> mKeptEditor;     // waits for its row to be shown again
    Transition mShowTransition, mCloseTransition, mRunning;
    struct Swipe {
        stage::Point from;
        std::chrono::milliseconds time;
        base::ItemRef item;
    };
    std::optional<Swipe> mSwipe;
    base::Subscription mStart, mEnd, mClick, mPress, mRelease, mTransitionEnd;
};

}  // namespace ui
