// The column heads of a MobileDataGrid, in line with its cells.
#pragma once

#include <memory>

#include "stage/SkinnableComponent.h"
#include "stage/controls/DataGroup.h"
#include "ui/lists/MobileDataGridColumn.h"

namespace ui {

class GridMetrics;

class MobileDataGridHeader final : public stage::SkinnableComponent, public stage::RowOwner {
public:
    static constexpr base::EventType<base::Event> itemRendererChanged{"itemRendererChanged"},
        firstItemRendererChanged{"firstItemRendererChanged"}, lastItemRendererChanged{"lastItemRendererChanged"};

    MobileDataGridHeader();
    ~MobileDataGridHeader() override;

    void setColumns(const MobileDataGridColumns& columns);
    void bindGridMetrics(std::shared_ptr<GridMetrics> metrics);

    // The cells of the first and the last column are like the others unless they have their own factory.
    void setItemRenderer(stage::Factory factory) { changeRenderer(mItemRenderer, factory, itemRendererChanged); }
    void setFirstItemRenderer(stage::Factory factory) {
        changeRenderer(mFirstItemRenderer, factory, firstItemRendererChanged);
    }
    void setLastItemRenderer(stage::Factory factory) {
        changeRenderer(mLastItemRenderer, factory, lastItemRendererChanged);
    }

    stage::Factory rendererFor(const base::ItemRef& item) override;
    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

protected:
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

private:
    class HeaderLayout;

    void changeRenderer(stage::Factory& property, stage::Factory factory, base::EventType<base::Event> event);

    stage::SkinPart<stage::DataGroup> mDataGroup{*this, "dataGroup", stage::Optional};
    std::shared_ptr<base::ObservableList> mColumns = std::make_shared<base::ObservableList>();
    std::shared_ptr<HeaderLayout> mLayout;
    stage::Factory mItemRenderer, mFirstItemRenderer, mLastItemRenderer;
    base::Subscription mChange;
};

}  // namespace ui
