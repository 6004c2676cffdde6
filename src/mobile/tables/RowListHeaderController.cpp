/*
 * Titles the column heads and, where one column shows amounts, lets the trader switch its unit
 * from that head. A tap goes from the header's drop-down event to onListColumnClick, which builds
 * the choices and hands them to choose. When the popup closes, setAmountMode stores the result,
 * sets both formatters, redraws through updateContent and dispatches the change. The redraw
 * reaches what was given to setRows or setRow, so one of them has to be set for the figures to
 * follow the heads.
 */
#include "mobile/tables/RowListHeaderController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/tables/RowDetailsController.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/controls/pickers/VirtualComboListTarget.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

using config::OptionId;
using config::Options;
using ui::AmountMode;

// The amount column is looked up once, in mColumns and not in the moved-from argument, so mColumns
// must stay declared before mAmountColumn. With five columns the index is 0 to 4, or 5 if none
// matches, and then initialize adds no drop-down.
RowListHeaderController::RowListHeaderController(std::shared_ptr<ui::DetailedListHeader> header,
                                                 std::vector<Column> columns,
                                                 std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter)
    : mHeader(std::move(header)),
      mColumns(std::move(columns)),
      mAmountColumn(static_cast<int>(std::ranges::find(mColumns, "", &Column::headId) - mColumns.begin())),
      mAmountFormatter(std::move(amountFormatter)) {}

RowListHeaderController::~RowListHeaderController() = default;

void RowListHeaderController::initialize() {
    BaseController::initialize();
    mHeader->setLabels(heads());
    if (mAmountColumn == static_cast<int>(mColumns.size())) return;
    mHeader->enableDropDown(mAmountColumn,
                            Options::getInt(OptionId::AmountMode) != static_cast<int>(AmountMode::Lot));
    mDropDown = mHeader->subscribe(ui::DetailedListColumnEvent::DROPDOWN_CLICK, this,
                                   &RowListHeaderController::onListColumnClick);
}

void RowListHeaderController::finalize() {
    mDropDown.end();
    // The handler in mChosen reads mChooser, so its subscription ends before the chooser is let
    // go.
    mChosen.end();
    mChooser.reset();
    BaseController::finalize();
}

std::vector<std::string> RowListHeaderController::heads() const {
    return columnHeads(mColumns, mAmountFormatter.get());
}

void RowListHeaderController::updateContent() {
    mHeader->setLabels(heads());
    // If both were set, the list goes before the single row.
    if (mRows)
        mRows->update(mRows->items());
    else if (mRow)
        mRow->update();
}

void RowListHeaderController::onListColumnClick(ui::DetailedListColumnEvent& tap) {
    if (tap.index != mAmountColumn) return;
    auto& formatter = *mAmountFormatter->forexFormatter();
    const auto shown = formatter.amountMode();
    std::vector<Choice> choices;
    // The formatter gives the title of the mode it is in, so it is switched to each mode in turn.
    // The mode shown before is put back afterwards, or amounts would go on in PointTrade, the last
    // one tried.
    for (const auto mode : {AmountMode::Lot, AmountMode::PointTrade}) {
        formatter.setAmountMode(mode);
        choices.push_back({formatter.amountColumnTitle(), std::to_string(static_cast<int>(mode))});
    }
    formatter.setAmountMode(shown);
    choose(choices, std::to_string(Options::getInt(OptionId::AmountViewMode)), "OLamountMode", tap.point,
           [this](const std::string& mode) { setAmountMode(base::lenientInt(mode)); });
}

void RowListHeaderController::setAmountMode(int code) {
    // A code that is no known mode makes both formatters use Lot.
    const auto mode = ui::amountModeFromCode(code).value_or(AmountMode::Lot);
    // Written before the change is dispatched, so that a listener that reads the option finds the
    // new code.
    Options::setValue(OptionId::AmountViewMode, code);
    mAmountFormatter->forexFormatter()->setAmountMode(mode);
    mAmountFormatter->CFDFormatter()->setAmountMode(mode);
    updateContent();
    dispatchChange(false);
}

void RowListHeaderController::choose(const std::vector<Choice>& choices, std::string_view selected,
                                     std::string_view captionId, std::optional<base::Point> at,
                                     std::function<void(const std::string&)> picked) {
    if (!mHeader->stage()) return;
    mChooser = std::make_shared<ui::VirtualComboListTarget>(stage::make<ui::ComboBoxPopupList>(), mHeader);
    auto items = std::make_shared<base::ObservableList>();
    for (const auto& [title, value] : choices) {
        const auto item = std::make_shared<base::Record>(base::Record{{"label", title}, {"value", value}});
        items->add(item);
        // Values are compared as text. Without a match nothing is preselected.
        if (value == selected) mChooser->setSelectedItem(item);
    }
    mChooser->setItems(std::move(items));
    mChooser->setCaption(base::localizedText(captionId));
    mChooser->setMaxVisibleRowCount(static_cast<int>(choices.size()));
    mChooser->setLastLocationInOwner(at);
    mChosen = mChooser->subscribe(ui::complete, [this, picked = std::move(picked)](base::Event&) {
        // Closing with nothing selected calls nothing.
        if (const auto item = mChooser->selectedItem()) picked(item->get("value").toText());
    });
    mChooser->open(*mHeader);
}

}  // namespace mobile
