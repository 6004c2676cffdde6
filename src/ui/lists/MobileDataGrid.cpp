#include "ui/lists/MobileDataGrid.h"

#include "stage/layouts/VerticalLayout.h"
#include "ui/lists/IMobileGridRowRenderer.h"

namespace ui {

void MobileDataGrid::setColumns(MobileDataGridColumns columns) {
    mColumns = std::move(columns);
    showColumns();
}

void MobileDataGrid::showColumns() {
    if (mHeader) mHeader->setColumns(mColumns);
    if (mContent) mContent->invalidateDisplay();
}

void MobileDataGrid::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    mData = std::move(data);
    if (mContent) mContent->setDataProvider(mData);
}

void MobileDataGrid::setItemRenderer(stage::Factory factory) {
    mItemRenderer = factory;
    if (mContent) mContent->setItemRenderer(factory);
}

void MobileDataGrid::setVisibleRowsCount(int count) {
    mVisibleRows = count;
    applyVisibleRowsCount();
}

void MobileDataGrid::applyVisibleRowsCount() {
    auto* layout =
        mContent && mContent->dataGroup() ? mContent->dataGroup()->layoutAs<stage::VerticalLayout>() : nullptr;
    if (!layout || mVisibleRows == 0) return;
    layout->setRequestedMinCount(1);
    layout->setRequestedCount(mVisibleRows);
}

stage::Factory MobileDataGrid::rowSkin(RowSkin kind) {
    constexpr const char* styles[] = {"rowSkin", "rowSkinOdd", "rowSkinEven", "rowSkinSelected"};
    const auto index = static_cast<std::size_t>(kind);
    if (!mRowSkins[index]) mRowSkins[index] = getStyle(styles[index]).factory();
    return mRowSkins[index];
}

void MobileDataGrid::updateItem(const base::ItemRef& item, int code, std::string_view field) {
    const auto index = mData ? mData->indexOf(item) : -1;
    auto* row = index >= 0 && mContent ? mContent->rendererAt(static_cast<std::size_t>(index)) : nullptr;
    if (auto* own = dynamic_cast<IMobileGridRowRenderer*>(row)) own->update(code, field);
}

void MobileDataGrid::updateItems(int code, std::string_view field) {
    for (std::size_t i = 0; mData && i < mData->length(); ++i) updateItem(mData->at(i), code, field);
}

void MobileDataGrid::partAdded(const stage::SkinPartBase& part) {
    if (part == mContent) {
        mContent->setGrid(this);
        if (mItemRenderer) mContent->setItemRenderer(mItemRenderer);
        mContent->setDataProvider(mData);
        applyVisibleRowsCount();
        // The list has no layout until its own skin exists.
        mContentReady = mContent->subscribe(stage::initialize, [this](base::Event&) { applyVisibleRowsCount(); });
        mClick = mContent->subscribe(stage::click, this, &MobileDataGrid::clicked);
    }
    if (mHeader && mContent) mHeader->bindGridMetrics(mContent->metrics());
    showColumns();
}

void MobileDataGrid::partRemoved(const stage::SkinPartBase& part) {
    if (!(part == mContent)) return;
    mClick.end();
    mContent->setGrid(nullptr);
}

void MobileDataGrid::clicked(stage::PointerEvent& event) {
    const double x = mContent->globalToLocal(event.point).x;
    std::string field;
    for (int i = 0; i < std::ssize(mColumns); ++i) {
        const auto column = mContent->metrics()->column(i);
        if (x < column.position || x >= column.position + column.width) continue;
        field = mColumns[static_cast<std::size_t>(i)]->dataField();
        break;
    }
    dispatch(DataGridEvent(mContent->selectedItem(), std::move(field)));
}

}  // namespace ui
