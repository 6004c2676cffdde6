/*
 * Lists the rows of a table view in a combo box and keeps a valid entry selected as rows go.
 * `openView` creates the view with the default and the added filters, `fill` turns its rows into
 * sorted entries and selects the wanted ones, and `rowsRemoved` takes entries out later. The
 * choice itself lives in the combo box; the default rows stand in while nothing is selected there.
 * Several wanted rows share one joined entry, which is kept apart in `mJoined` and `mJoinedRows`.
 */
#include "ui/fields/selection/RowSelectionController.h"

#include <algorithm>

#include "base/ObservableList.h"
#include "base/Record.h"
#include "model/FXDataModel.h"
#include "model/rows/IRowsFilter.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/fields/selection/ReloadedRow.h"

namespace ui {

using model::RowRef;

namespace {
RowRef rowOfEntry(const base::ItemRef& entry) { return entry ? entry->get("data").object<model::Row>() : nullptr; }
}  // namespace

// Owned by the subscription, while the selector keeps a weak pointer. A filter thus stops counting
// when its subscription ends or is destroyed, whichever comes first.
struct RowSelectionController::FilterLink final : base::Subscription::Link {
    explicit FilterLink(Filter filter) : accepts(std::move(filter)) {}
    void end() noexcept override { ended = true; }

    const Filter accepts;
    bool ended = false;
};

// What the view asks.
class RowSelectionController::ViewFilter final : public model::IRowsFilter {
public:
    explicit ViewFilter(const RowSelectionController& selector) : mSelector(selector) {}
    bool isRowVisible(const model::Row& row) const override {
        // The filters take a shared, non-const row, so the reference from the view is turned back
        // into one. The row must therefore be owned by a shared pointer.
        return mSelector.isRowVisible(std::const_pointer_cast<model::Row>(row.shared_from_this()));
    }
    bool isStaticVisibility() const override {
        // Added filters have no say here, because they take effect when `refresh` builds a new
        // view.
        return !mSelector.mDefaultFilter || mSelector.mDefaultFilter->isStaticVisibility();
    }

private:
    const RowSelectionController& mSelector;
};

RowSelectionController::RowSelectionController(std::shared_ptr<IFXComboBox> combo, model::FXDataModel& model,
                                               model::Table* table, std::string labelColumn)
    : mCombo(std::move(combo)), mModel(model), mTable(table), mLabelColumn(std::move(labelColumn)) {}

// The filter given to the view refers to this object, so the view must not outlive it, even
// without a `finalize`.
RowSelectionController::~RowSelectionController() { closeView(); }

// ---- life

void RowSelectionController::initialize() {
    BaseController::initialize();
    openView();
    // Needs the open view for its entries. On the first run the combo box has no selection yet, so
    // `rows` yields the default rows. Listening starts afterwards, so this first selection is not
    // reported as a change.
    fill(rows());
    listen();
}

void RowSelectionController::listen() {
    mComboChange = mCombo->events().subscribe(stage::change, [this](base::Event&) { dispatchChange(false); });
}

void RowSelectionController::finalize() {
    mComboChange.end();
    closeView();
    BaseController::finalize();
}

void RowSelectionController::refresh() {
    if (!isInitialized()) return;
    closeView();
    openView();
    fill(rows());
}

void RowSelectionController::resume() {
    if (!isInitialized()) return;
    auto wanted = rows();
    for (auto& row : wanted) {
        // A row without a successor stays in as the old object. `fill` can't find that one, and if
        // none of the wanted rows is found while others are listed, it reports the selection as
        // removed.
        if (auto same = reloadedRow(*row)) row = std::move(same);
    }
    openView();
    mComboChange.end();  // the combo box selects other entries on the way
    fill(wanted);
    listen();
    // Sent even if the same keys are selected, since the row objects behind them are new.
    dispatchChange(false);
}

void RowSelectionController::openView() {
    if (!mTable) return;
    mDefaultFilter = mUseDefaultFilter ? mTable->createDefaultFilter() : nullptr;
    mView = mModel.viewManager().createView(*mTable, std::make_shared<ViewFilter>(*this), false);
    mRowsChange = mView->rows()->subscribe(base::collectionChange, [this](base::ListEvent& event) {
        if (event.change == base::ListChange::remove) rowsRemoved(event.items);
    });
}

void RowSelectionController::closeView() {
    mRowsChange.end();
    // The member is cleared before the view is removed, so closing twice, as in `finalize` and
    // then the destructor, does nothing the second time.
    if (mView) mModel.viewManager().removeView(std::exchange(mView, nullptr));
}

// ---- what is listed

base::Subscription RowSelectionController::addFilter(Filter filter) {
    // Links whose subscription is gone are swept out here, so the list doesn't grow with each
    // filter that comes and goes.
    std::erase_if(mFilters, [](auto& link) { return link.expired(); });
    auto link = std::make_shared<FilterLink>(std::move(filter));
    mFilters.push_back(link);
    return base::Subscription(std::move(link));
}

bool RowSelectionController::isRowVisible(const RowRef& row) const {
    if (mDefaultFilter && !mDefaultFilter->isRowVisible(*row)) return false;
    return std::ranges::all_of(mFilters, [&](auto& each) {
        const auto link = each.lock();
        // A filter that is gone or ended accepts the row; the others must all agree.
        return !link || link->ended || link->accepts(row);
    });
}

std::vector<base::ItemRef> RowSelectionController::listEntries() const {
    std::vector<base::ItemRef> entries;
    // There is no view without a table, or between `hold` and `resume`.
    if (!mView) return entries;
    for (const auto& item : mView->rows()->items()) {
        const auto row = std::static_pointer_cast<model::Row>(item);
        entries.push_back(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", row->getString(mLabelColumn)}, {"data", row}}));
    }
    const auto label = [](const base::ItemRef& entry) { return entry->get("label").toText(); };
    // Labels compare as text, so "9" comes before "10" in descending order. Rows with equal labels
    // keep the order of the view.
    if (mDescending)
        std::ranges::stable_sort(entries, std::greater(), label);
    else
        std::ranges::stable_sort(entries, std::less(), label);
    return entries;
}

// Rebuilds the list and selects in this order of preference: the joined entry if two or more
// wanted rows are still listed, the single one that is left, or the first entry. If rows were
// wanted and none is left, the switch to the first entry is announced as a removal.
void RowSelectionController::fill(const std::vector<RowRef>& wanted) {
    const auto entries = std::make_shared<base::ObservableList>(listEntries());
    std::vector<base::ItemRef> found;  // what of the wanted is still there
    for (const auto& row : wanted) {
        const auto entry = std::ranges::find(entries->items(), row, rowOfEntry);
        if (entry != entries->items().end()) found.push_back(*entry);
    }
    joinEntries(found);
    // Added after the sort, so its label takes no part in the order.
    if (mJoined) entries->add(mJoined);
    mCombo->setItems(entries);

    if (entries->empty()) {
        dispatch(RowSelectorEvent(RowSelectorEvent::LIST_EMPTY));
    } else if (mJoined || !found.empty()) {
        mCombo->setSelectedItem(mJoined ? mJoined : found.front());
    } else if (!wanted.empty()) {
        selectFirstInsteadOf(wanted.front());
    } else {
        mCombo->setSelectedItem(entries->at(0));
    }
}

// One entry for several rows.
void RowSelectionController::joinEntries(const std::vector<base::ItemRef>& entries) {
    mJoined.reset();
    mJoinedRows.clear();
    if (entries.size() < 2) return;
    for (const auto& entry : entries) mJoinedRows.push_back(rowOfEntry(entry));
    mJoined = std::make_shared<base::Record>();
    describeJoined();
}

void RowSelectionController::describeJoined() {
    std::string label;
    // Rows labelled "17" and "25" give "17, 25".
    for (const auto& row : mJoinedRows) label += (label.empty() ? "" : ", ") + row->getString(mLabelColumn);
    mJoined->set("label", label);
    // With the first row as its data, the joined entry reads like a plain one in `rowOfEntry`.
    mJoined->set("data", mJoinedRows.front());
}

// ---- rows that go

void RowSelectionController::rowsRemoved(const std::vector<base::ItemRef>& rows) {
    const auto entries = mCombo->items();
    if (!entries) return;
    // Row and entry are noted before the list changes, as the event needs the row that was
    // selected until now.
    const auto selectedRow = row();
    const auto selected = mCombo->selectedItem();
    for (const auto& row : rows) {
        // The joined entry carries its first row as data and would match as well; it is dealt with
        // below.
        const auto entry = std::ranges::find_if(
            entries->items(), [&](auto& each) { return each != mJoined && rowOfEntry(each) == row; });
        // The copy keeps the entry alive while the list drops the element that the iterator points
        // to.
        if (entry != entries->items().end()) entries->remove(base::ItemRef(*entry));
        if (std::erase(mJoinedRows, row) == 0) continue;
        // If A and B are joined and A goes, the entry remains with the label of B; when B goes
        // too, the entry itself is removed.
        if (mJoinedRows.empty()) {
            entries->remove(std::exchange(mJoined, nullptr));
        } else {
            describeJoined();
            entries->update({mJoined});
        }
    }
    // As long as the selected entry is still listed, nobody needs to be told.
    if (!selected || entries->indexOf(selected) >= 0) return;
    if (entries->empty())
        dispatch(RowSelectorEvent(RowSelectorEvent::LIST_EMPTY));
    else
        selectFirstInsteadOf(selectedRow);
}

void RowSelectionController::selectFirstInsteadOf(const RowRef& removed) {
    dispatch(RowSelectorEvent(RowSelectorEvent::SELECTION_REMOVED, removed));
    // Read after the event, because a listener may have changed the list in the meantime.
    const auto entries = mCombo->items();
    if (!entries->empty()) mCombo->setSelectedItem(entries->at(0));
    dispatchChange(false);
}

// ---- the choice

RowRef RowSelectionController::row() const {
    if (!isInitialized()) return mDefaultRows.empty() ? nullptr : mDefaultRows.front();
    const auto entries = mCombo->items();
    return entries && !entries->empty() ? rowOfEntry(mCombo->selectedItem()) : nullptr;
}

void RowSelectionController::setRow(RowRef row) {
    // Remembered as the default in any case. If the row is not listed, the selection of the combo
    // box stays as it is.
    mDefaultRows = {row};
    const auto entries = isInitialized() ? mCombo->items() : nullptr;
    if (!entries) return;
    const auto entry = std::ranges::find(entries->items(), row, rowOfEntry);
    if (entry != entries->items().end()) mCombo->setSelectedItem(base::ItemRef(*entry));
}

std::vector<RowRef> RowSelectionController::rows() const {
    const auto entries = isInitialized() ? mCombo->items() : nullptr;
    const auto selected = entries && !entries->empty() ? mCombo->selectedItem() : nullptr;
    // Unlike `row`, which is null then, this falls back to the default rows when nothing is
    // selected. `fill` relies on it to find them in the first list.
    if (!selected) return mDefaultRows;
    return selected == mJoined ? mJoinedRows : std::vector{rowOfEntry(selected)};
}

}  // namespace ui
