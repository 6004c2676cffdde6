/*
 * Keeps the stored records beside the rows that show them. Each row carries the index of its
 * record, which leads from a selected or removed row back to the record.
 */
#include "mobile/chart/properties/ElementInstanceListController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

ElementInstanceListController::ElementInstanceListController(ui::CheckedList& list) : EditableListController(list) {
    list.setCheckBySelection(false);
}

void ElementInstanceListController::setupListControl() {
    EditableListController::setupListControl();
    list().setShowCheckMark(true);
    list().setShowFlag(false);
}

void ElementInstanceListController::rebuild(ChartElementRecords elements) {
    mElements = std::move(elements);
    const auto rows = std::make_shared<base::ObservableList>();
    int index = 0;
    // The record's name, because its settings have none until the drawing is placed on a chart.
    for (const auto& record : mElements) {
        const auto remark = record.element ? "" : base::localizedText("LbNotOnChart");
        rows->add(std::make_shared<base::Record>(base::Record{
            {"displayName", record.name}, {"description", remark}, {"checked", false}, {"recordIndex", index++}}));
    }
    list().setDataProvider(rows);
}

const ChartElementMetaData& ElementInstanceListController::recordOf(const base::Item& row) const {
    // `at` throws for an index outside the records, so rows from before a rebuild must not be
    // looked up afterwards.
    return mElements.at(static_cast<std::size_t>(row.get("recordIndex").toInt()));
}

const ChartElementMetaData* ElementInstanceListController::selectedElement() const {
    const auto row = list().selectedItem();
    // The pointer leads into `mElements` and is good only until the next rebuild.
    return row ? &recordOf(*row) : nullptr;
}

ChartElementRecords ElementInstanceListController::removeSelected() {
    ChartElementRecords removed;
    // `mElements` is not shortened here, which keeps the other indexes right: if row 1 of three
    // goes, the rest still carry 0 and 2.
    for (const auto& row : removeCheckedItems()) removed.push_back(recordOf(*row));
    return removed;
}

}  // namespace mobile
