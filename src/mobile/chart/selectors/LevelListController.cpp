#include "mobile/chart/selectors/LevelListController.h"

#include <algorithm>

#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/selectors/NumberValueItemRenderer.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXButton.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace mobile {

namespace {

base::ItemRef rowOfLevel(const chart::ElementLevel& level) {
    constexpr int precision = 3;
    return std::make_shared<base::Record>(
        base::Record{{"label", NumberValueItemRenderer::textOf(level.value, precision)},
                     {"checked", level.visible},
                     {"value", level.value},
                     {"precision", precision},
                     {"editMode", false}});
}

bool isLevelChecked(const base::ItemRef& row) { return row->get("checked").toBoolean(); }

}  // namespace

void LevelListController::initialize() {
    BaseController::initialize();
    const auto rows = std::make_shared<base::ObservableList>();
    for (const auto& level : mDefaultLevels) rows->add(rowOfLevel(level));
    mEditedRow.reset();
    mList->setDataProvider(rows);
    listen();
    updateButtons();
}

void LevelListController::finalize() {
    mSubscriptions.clear();
    mBackKey.clear();
    BaseController::finalize();
}

void LevelListController::listen() {
    mSubscriptions.clear();
    const auto on = [this](base::EventDispatcher& source, auto type, auto action) {
        mSubscriptions += source.subscribe(type, [this, action](base::Event& event) {
            action(event);
            updateButtons();
        });
    };
    on(*mList, stage::change, [this](base::Event&) { onRowTapped(); });
    on(*mList, ui::CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { onRowTapped(); });
    on(*mList, NumberValueItemRenderer::EDIT, [this](base::Event& event) { onEditRequest(event); });
    on(mButtons.selectAll->events(), stage::click, [this](base::Event&) { setAllChecked(true); });
    on(mButtons.clearAll->events(), stage::click, [this](base::Event&) { setAllChecked(false); });
    on(mButtons.add->events(), stage::click, [this](base::Event&) { addLevel(); });
    on(mButtons.edit->events(), stage::click, [this](base::Event&) { toggleEditing(); });
    on(mButtons.remove->events(), stage::click, [this](base::Event&) { deleteSelected(); });
}

bool LevelListController::hasChecked() const { return mList->hasCheckedItems(); }

chart::ElementLevels LevelListController::buildLevels() const {
    chart::ElementLevels levels;
    for (const auto& row : mList->dataProvider()->items())
        levels.push_back({row->get("value").toNumber(), isLevelChecked(row)});
    std::ranges::stable_sort(levels, {}, &chart::ElementLevel::value);
    return levels;
}

// ---- the trader's actions

void LevelListController::setAllChecked(bool checked) {
    auto& rows = *mList->dataProvider();
    for (const auto& row : rows.items()) row->set("checked", checked);
    rows.update(rows.items());
    setEditedRow(nullptr);
}

void LevelListController::addLevel() {
    const auto row = rowOfLevel({});
    mList->dataProvider()->addAt(row, 0);
    setEditedRow(row);
    mList->validateNow();
    mList->ensureIndexIsVisible(0);
}

void LevelListController::toggleEditing() {
    const auto selected = mList->selectedItem();
    setEditedRow(selected == mEditedRow ? nullptr : selected);
}

void LevelListController::deleteSelected() {
    setEditedRow(nullptr);
    const auto selected = mList->selectedItems();
    mList->setSelectedIndex(-1);
    for (const auto& row : selected) mList->dataProvider()->remove(row);
}

void LevelListController::onRowTapped() {
    if (!mEditedRow) return;
    setEditedRow(nullptr);
    mList->setSelectedIndex(-1);
}

void LevelListController::onEditRequest(base::Event& event) {
    setEditedRow(dynamic_cast<NumberValueItemRenderer&>(*event.target()).data());
    mList->setSelectedIndex(-1);
}

void LevelListController::setEditedRow(base::ItemRef row) {
    const auto setEditMode = [this](const base::ItemRef& each, bool editing) {
        if (!each) return;
        each->set("editMode", editing);
        mList->dataProvider()->update({each});
    };
    setEditMode(mEditedRow, false);
    mEditedRow = std::move(row);
    setEditMode(mEditedRow, true);
    takeBackKey();
}

// While a row is edited, the back key only ends that.
void LevelListController::takeBackKey() {
    mBackKey.clear();
    auto* stage = mList->stage();
    if (!mEditedRow || !stage) return;
    const auto onBack = [this, stage](base::Event& event) {
        const auto popups = stage->popups().popups();
        if (!popups.empty() && !mList->isIn(*popups.back())) return;  // it closes that one first
        event.stopAtOnce();
        setEditedRow(nullptr);
        updateButtons();
    };
    mBackKey += stage->subscribe(stage::backPressed, onBack, {.priority = 1});
    if (auto* popup = stage->popups().popupOf(*mList))
        mBackKey += popup->subscribe(stage::backPressed, onBack, {.priority = 1});
}

void LevelListController::updateButtons() {
    const auto selected = mList->selectedItems().size();
    mButtons.clearAll->setEnabled(hasChecked());
    mButtons.selectAll->setEnabled(!std::ranges::all_of(mList->dataProvider()->items(), isLevelChecked));
    mButtons.remove->setEnabled(selected > 0);
    mButtons.edit->setEnabled(selected == 1 || mEditedRow);
    mButtons.edit->setText(
        getLocalizedString(mEditedRow ? config::ViewResourceId::BtnEditApply : config::ViewResourceId::BtnEdit));
    dispatchChange(false);
}

}  // namespace mobile
