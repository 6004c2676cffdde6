// A list with column heads, and with groups that the trader opens and closes.
//
// It shows either a plain collection or groups: setting the one drops the other. With groups, set `groupHeight` and
// `itemHeight` as well.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "stage/controls/List.h"
#include "ui/lists/AdvancedListGroup.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/TextStyleRegistry.h"

namespace ui {

class AdvancedListLayout;
class GroupSlide;
class IListHeaderLayout;

class AdvancedList : public stage::List {
public:
    AdvancedList();
    ~AdvancedList() override;

    void setDataProvider(std::shared_ptr<base::ObservableList> data) override;
    const AdvancedListGroups& groups() const { return mGroups; }
    void setGroups(AdvancedListGroups groups);  // shown with the next pass
    void setGroupHeight(double height);
    void setItemHeight(double height);
    double groupHeight() const { return mGroupHeight; }
    double itemHeight() const { return mItemHeight; }

    bool useAnimation() const { return mUseAnimation; }
    void setUseAnimation(bool use) { mUseAnimation = use; }
    // Dispatches "groupExpandedChange" if the display changed.
    void expandGroup(const std::shared_ptr<AdvancedListGroup>& group, bool expand, bool animate = true,
                     bool keepScroll = true);

    void moveToTop(std::size_t index);  // scrolls until the row is the last one in view

    bool hasHeader() const { return mHasHeader; }
    void setHasHeader(bool has);
    const std::vector<std::string>& headerLabels() const { return mHeaderLabels; }
    void setHeaderLabels(std::vector<std::string> labels);
    const std::shared_ptr<IListHeaderLayout>& headerLayout() const { return mHeaderLayout; }
    void setHeaderLayout(std::shared_ptr<IListHeaderLayout> layout);
    DetailedListHeader* header() const { return mHeader.get(); }  // null before the first display

    bool isScrollingEnabled() const { return mScrolling; }
    void setScrollingEnabled(bool enabled) { mScrolling = enabled; }  // before the first display
    stage::DataGroup* dataGroup() const { return mDataGroup.get(); }
    TextStyleRegistry& styleRegistry() { return mStyleRegistry; }

    // ---- for its skin
    void attachLayout(std::shared_ptr<AdvancedListLayout> layout);
    double skinHeaderHeight() const { return mSkinHeaderHeight; }  // for screens that line up with the rows
    void setSkinHeaderHeight(double height) { mSkinHeaderHeight = height; }

    stage::Factory rendererFor(const base::ItemRef& item) override;
    std::string itemToLabel(const base::ItemRef& item) const override;

protected:
    // With multiple selection a field "checked" of the items follows it, also through closed groups.
    virtual bool syncCheckWithSelection() const { return true; }

    void commitProperties() override;
    void commitSelection(const std::vector<int>& indices) override;
    void partAdded(const stage::SkinPartBase& part) override;

    stage::SkinPart<DetailedListHeader> mHeader{*this, "header", stage::Optional};

private:
    bool checksAreSelection() const { return allowMultipleSelection() && syncCheckWithSelection(); }
    void rebuildRows();
    void handHeights();
    void showItems(const AdvancedListGroup& group, std::size_t at);
    void hideItems(const AdvancedListGroup& group, std::size_t from);
    void tapped(stage::PointerEvent& event);

    AdvancedListGroups mGroups;
    std::vector<bool> mShownExpanded;             // for each group: what the rows show
    std::shared_ptr<base::ObservableList> mFlat;  // heads, and the items of open groups; none without groups
    std::shared_ptr<AdvancedListLayout> mLayout;
    std::shared_ptr<IListHeaderLayout> mHeaderLayout;
    std::vector<std::string> mHeaderLabels;
    std::shared_ptr<GroupSlide> mSlide;
    TextStyleRegistry mStyleRegistry{*this};
    double mGroupHeight = 0, mItemHeight = 0, mSkinHeaderHeight = 0;
    bool mRebuildGroups = false, mRebuildHeights = false;
    bool mUseAnimation = true, mHasHeader = false, mScrolling = true;
    base::Subscription mTap;
};

}  // namespace ui
