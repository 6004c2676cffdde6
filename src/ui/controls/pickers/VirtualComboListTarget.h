// Opens a list to pick from where there is no combo box: from a column's head, or from a title.
//
//     target->setItems(units);  target->setSelectedItem(now);  target->open(screen);
//
// "complete" is dispatched when the list closes; `selectedItem` is then the pick, or unchanged.
#pragma once

#include "base/EventDispatcher.h"
#include "base/ObservableList.h"
#include "ui/controls/pickers/IComboListTarget.h"

namespace ui {

// Holds what a popup list needs to know when no combo box stands behind it: items, caption,
// labels, row count and the place of the tap. The setters only store their values and dispatch
// nothing, so they are to be called before open(), which passes this object to the list as its
// target. From then on the getters answer the list, and closeList() ends the round with
// "complete".
class ComboBoxPopupList;

// To be owned by a shared_ptr: closeList() takes a reference to itself through weak_from_this(),
// which yields nothing for an object held in another way.
class VirtualComboListTarget final : public base::EventDispatcher,
                                     public IComboListTarget,
                                     public std::enable_shared_from_this<VirtualComboListTarget> {
public:
    // The owner may be null; the list then isn't closed by an owner's leaving the stage.
    VirtualComboListTarget(std::shared_ptr<ComboBoxPopupList> list, std::shared_ptr<stage::Component> owner);
    ~VirtualComboListTarget() override;

    void open(stage::Component& parent);
    void closeList() override;

    std::string caption() const override { return mCaption; }
    void setCaption(std::string caption) { mCaption = std::move(caption); }
    std::shared_ptr<base::ObservableList> items() const override { return mItems; }
    void setItems(std::shared_ptr<base::ObservableList> items) { mItems = std::move(items); }
    ItemText itemLabelFunction() const override { return mLabelFunction; }
    void setItemLabelFunction(ItemText function) { mLabelFunction = std::move(function); }
    base::ItemRef selectedItem() const override { return mSelectedItem; }
    // Stores the item as it is, without checking that it is among the items.
    void setSelectedItem(base::ItemRef item) override { mSelectedItem = std::move(item); }
    int maxVisibleRowCount() const override { return mMaxRowCount; }
    void setMaxVisibleRowCount(int count) { mMaxRowCount = count; }
    std::optional<base::Point> lastLocationInOwner() const override { return mLocation; }
    void setLastLocationInOwner(std::optional<base::Point> point) { mLocation = point; }
    stage::Component* ownerControl() const override { return mOwner.get(); }
    stage::Factory listItemRenderer() const override { return {}; }
    bool useVirtualLayout() const override { return false; }

private:
    std::shared_ptr<ComboBoxPopupList> mList;
    std::shared_ptr<stage::Component> mOwner;
    std::string mCaption;
    std::shared_ptr<base::ObservableList> mItems;
    base::ItemRef mSelectedItem;
    ItemText mLabelFunction;
    int mMaxRowCount = 0;
    std::optional<base::Point> mLocation;
    // Lasts from open() to closeList(); its handler uses this object, so it must not outlive it.
    base::Subscription mOwnerGone;
};

}  // namespace ui
