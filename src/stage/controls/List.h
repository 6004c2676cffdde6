// A scrolled list of rows over observable data, with single or multiple selection.
//
// A row is selected at the release of a press that did not scroll, before the "click". Only this dispatches
// "change".
#pragma once

#include <functional>

#include "stage/Events.h"
#include "stage/SkinnableComponent.h"
#include "stage/controls/DataGroup.h"
#include "stage/controls/Scroller.h"

namespace stage {

class List : public SkinnableComponent, public RowOwner {
public:
    using LabelFunction = std::function<std::string(const base::ItemRef&)>;

    List();
    ~List() override;

    const std::shared_ptr<base::ObservableList>& dataProvider() const { return mData; }
    virtual void setDataProvider(std::shared_ptr<base::ObservableList> data);  // clears the selection silently

    Factory itemRenderer() const { return mItemRenderer; }
    virtual void setItemRenderer(Factory factory);
    void setLabelField(std::string field);
    void setLabelFunction(LabelFunction function);
    bool useVirtualLayout() const { return mVirtual; }  // renderers for the rows in view only
    void setUseVirtualLayout(bool use);

    bool allowMultipleSelection() const { return mMultiple; }  // a tap toggles its row
    void setAllowMultipleSelection(bool allow) { mMultiple = allow; }
    // A selection that is set before there is data is applied when the data arrives.
    const std::vector<int>& selectedIndices() const { return mSelected; }  // newest first
    void setSelectedIndices(std::vector<int> indices);
    int selectedIndex() const { return mSelected.empty() ? -1 : mSelected.front(); }
    void setSelectedIndex(int index) { setSelectedIndices(index < 0 ? std::vector<int>() : std::vector{index}); }
    base::ItemRef selectedItem() const { return mSelectedItems.empty() ? nullptr : mSelectedItems.front(); }
    void setSelectedItem(const base::ItemRef& item);
    const std::vector<base::ItemRef>& selectedItems() const { return mSelectedItems; }

    ItemRenderer* rendererAt(std::size_t index) const;  // none outside the view
    void ensureIndexIsVisible(std::size_t index);       // scrolls no further than it must

    Factory rendererFor(const base::ItemRef& item) override;
    std::string itemToLabel(const base::ItemRef& item) const override;
    bool isRowSelected(std::size_t index) const override;

protected:
    // Every change of the selection by tap or code passes here.
    virtual void commitSelection(const std::vector<int>& indices);
    virtual void itemSelected(int index, bool selected);
    virtual void rowPressed(ItemRenderer& row,
                            PointerEvent& press);  // arms the selection unless the press was prevented

    void partAdded(const SkinPartBase& part) override;
    void partRemoved(const SkinPartBase& part) override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

    SkinPart<DataGroup> mDataGroup{*this, "dataGroup", Optional};
    SkinPart<Scroller> mScroller{*this, "scroller", Optional};

private:
    void dataChanged(base::ListEvent& event);
    void press(PointerEvent& event);
    void release(PointerEvent& event);
    void refreshLabels();

    std::shared_ptr<base::ObservableList> mData;
    Factory mItemRenderer;
    std::string mLabelField = "label";
    LabelFunction mLabelFunction;
    std::vector<int> mSelected;
    std::vector<base::ItemRef> mSelectedItems;
    std::vector<int> mWaitingSelection;
    base::ItemRef mArmed;
    bool mMultiple = false, mVirtual = true;
    base::Subscription mChange, mPress, mRelease;
};

}  // namespace stage
