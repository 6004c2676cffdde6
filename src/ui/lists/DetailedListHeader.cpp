#include "ui/lists/DetailedListHeader.h"

#include "stage/Skin.h"
#include "ui/lists/IListItemLayout.h"

namespace ui {

void DetailedListHeader::changed() {
    if (skin()) skin()->invalidateProperties();
}

void DetailedListHeader::setLabels(std::vector<std::string> labels) {
    mLabels = std::move(labels);
    changed();
}

void DetailedListHeader::setLayout(std::shared_ptr<IListHeaderLayout> layout) {
    mLayout = std::move(layout);
    if (skin()) skin()->invalidateDisplay();
}

void DetailedListHeader::enableDropDown(int column, bool enabled) {
    if (enabled)
        mDropDowns.insert(column);
    else
        mDropDowns.erase(column);
    changed();
}

void DetailedListHeader::setSorting(int index, int direction) {
    mSortIndex = index;
    mSortDirection = direction;
    changed();
}

}  // namespace ui
