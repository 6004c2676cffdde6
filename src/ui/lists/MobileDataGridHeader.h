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
    MobileDataGridHeader();
    ~MobileDataGridHeader() override;

    void setColumns(const MobileDataGridColumns& columns);
    void bindGridMetrics(std::shared_ptr<GridMetrics> metrics);

    stage::Factory rendererFor(const base::ItemRef& item) override;
    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

protected:
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

private:
    class HeaderLayout;

    stage::SkinPart<stage::DataGroup> mDataGroup{*this, "dataGroup", stage::Optional};
    std::shared_ptr<base::ObservableList> mColumns = std::make_shared<base::ObservableList>();
    std::shared_ptr<HeaderLayout> mLayout;
    base::Subscription mChange;
};

}  // namespace ui
