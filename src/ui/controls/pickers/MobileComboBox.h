// Shows the chosen item of a list and opens the list at a tap. An editable one also takes a typed text and selects
// the item of that label, if there is one.
//
// "change" is dispatched for every new selection or text, by the trader or by code, but not when `items` is set.
#pragma once

#include "base/ObservableList.h"
#include "stage/text/TextInput.h"
#include "ui/controls/pickers/ComboBoxDropButton.h"
#include "ui/controls/pickers/IComboListTarget.h"

namespace ui {

class ComboBoxPopupList;

class MobileComboBox : public stage::SkinnableComponent, public IComboListTarget {
public:
    MobileComboBox();
    ~MobileComboBox() override;

    std::shared_ptr<base::ObservableList> items() const override { return mItems; }
    void setItems(std::shared_ptr<base::ObservableList> items);  // nothing is selected afterwards
    base::ItemRef selectedItem() const override { return mSelectedItem; }
    void setSelectedItem(base::ItemRef item) override;  // one that isn't among the items changes nothing
    void pick(base::ItemRef item) override;             // a ComboPickEvent comes first
    std::string text() const;                           // the item's label, else what was typed
    void setText(std::string text);
    void commitChanges();  // keeps the typed text, even if it matches an item

    stage::TextInput* valueEdit() const { return mValueEdit.get(); }  // of an editable one that is displayed
    bool editable() const { return mEditable; }
    void setEditable(bool editable) { mEditable = editable; }  // before it is displayed
    void setLabelField(std::string field);
    void setLabelFunction(ItemText function) {
        mLabelFunction = std::move(function);
    }  // both apply from the next change on
    void setSelectedLabelFunction(ItemText function) { mSelectedLabelFunction = std::move(function); }
    ItemText itemLabelFunction() const override;
    bool isLabelVisible() const { return mLabelVisible; }  // on the drop button
    void setLabelVisible(bool visible);
    bool displayFocus() const { return mDisplayFocus; }  // as if it had the focus
    void setDisplayFocus(bool focus);

    // For the list that it opens.
    std::string caption() const override { return mCaption; }
    void setCaption(std::string caption) { mCaption = std::move(caption); }
    int maxVisibleRowCount() const override { return mMaxVisibleRowCount; }
    void setMaxVisibleRowCount(int count) { mMaxVisibleRowCount = count; }
    bool useVirtualLayout() const override { return mVirtualLayout; }
    void setUseVirtualLayout(bool use) { mVirtualLayout = use; }
    stage::Factory listItemRenderer() const override { return mListItemRenderer; }
    void setListItemRenderer(stage::Factory factory) { mListItemRenderer = factory; }
    stage::Factory popupFactory() const { return mPopupFactory; }  // of a ComboBoxPopupList
    void setPopupFactory(stage::Factory factory) { mPopupFactory = factory; }
    void closeList() override;
    stage::Component* ownerControl() const override { return const_cast<MobileComboBox*>(this); }
    std::optional<base::Point> lastLocationInOwner() const override { return {}; }

protected:
    std::string skinState() const override;  // "enabled", "disabled" or "focused"
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;
    void commitProperties() override;

    stage::SkinPart<ComboBoxDropButton> mDropButton{*this, "dropButton", stage::Required};
    stage::SkinPart<stage::TextInput> mValueEdit{*this, "valueEdit", stage::Optional};

private:
    std::string labelOf(const base::ItemRef& item) const;
    std::string selectedLabel() const;
    void showText(std::string text);
    void resetText();
    base::ItemRef itemOfLabel(std::string_view label) const;  // null if there is none
    void select(base::ItemRef item);                          // dispatches no event
    void selectByText();
    void typed();
    void openList();
    void listen();
    void itemsChanged(base::ListEvent& event);

    std::shared_ptr<base::ObservableList> mItems;
    base::ItemRef mSelectedItem;
    std::optional<std::string> mText;  // typed or set, while no item is selected
    std::string mShownText;            // in the field, as far as an item was looked up for it
    std::string mLabelField = "label", mCaption;
    ItemText mLabelFunction, mSelectedLabelFunction;
    std::shared_ptr<ComboBoxPopupList> mPopupList;  // while it is open
    stage::Factory mListItemRenderer, mPopupFactory;
    int mMaxVisibleRowCount = 5;
    bool mEditable = false, mLabelVisible = true, mVirtualLayout = true, mDisplayFocus = false;
    base::Subscription mItemsChange, mAdded, mRemoved, mFocusOut, mTap, mTyping, mKeys;
};

}  // namespace ui
