// The column heads of a list, or above a single row. Taps on them are dispatched as DetailedListColumnEvent.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "stage/SkinnableComponent.h"

namespace ui {

class IListHeaderLayout;
class TextStyleRegistry;

class DetailedListHeader final : public stage::SkinnableComponent {
public:
    DetailedListHeader() { addStyleType("DetailedListHeader"); }

    const std::vector<std::string>& labels() const { return mLabels; }  // one for each column
    void setLabels(std::vector<std::string> labels);
    IListHeaderLayout* layout() const { return mLayout.get(); }
    void setLayout(std::shared_ptr<IListHeaderLayout> layout);
    TextStyleRegistry* styleRegistry() const { return mStyleRegistry; }
    void setStyleRegistry(TextStyleRegistry* registry) { mStyleRegistry = registry; }  // before the first display

    bool isDropDownEnabled(int column) const { return mDropDowns.contains(column); }
    void enableDropDown(int column, bool enabled);

    bool sortableColumns() const { return mSortable; }
    void setSortableColumns(bool sortable) {
        mSortable = sortable;
    }  // takes effect with the next change of labels or sorting
    int sortIndex() const { return mSortIndex; }          // -1: none
    int sortDirection() const { return mSortDirection; }  // above 0 ascending, below 0 descending
    void setSorting(int index, int direction);

private:
    void changed();

    std::vector<std::string> mLabels;
    std::shared_ptr<IListHeaderLayout> mLayout;
    TextStyleRegistry* mStyleRegistry = nullptr;
    std::set<int> mDropDowns;
    bool mSortable = false;
    int mSortIndex = -1, mSortDirection = 0;
};

}  // namespace ui
