// Lists stored drawings by name, and marks those whose indicator is not on the chart. A tap on a row opens it; a
// tap on its check mark ticks it for deletion.
#pragma once

#include "mobile/chart/store/ChartElementMetaData.h"
#include "ui/lists/EditableListController.h"

namespace mobile {

class ElementInstanceListController final : public ui::EditableListController {
public:
    explicit ElementInstanceListController(ui::CheckedList& list);

    void rebuild(ChartElementRecords elements);  // nothing is ticked or selected afterwards

    const ChartElementMetaData* selectedElement() const;  // null without a selection
    ChartElementRecords removeSelected();                 // the ticked rows, from the list only

protected:
    void setupListControl() override;

private:
    const ChartElementMetaData& recordOf(const base::Item& row) const;

    ChartElementRecords mElements;
};

}  // namespace mobile
