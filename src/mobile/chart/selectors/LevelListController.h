// Edits the levels of a Fibonacci tool in a checked list with five buttons.
//
// A row has three independent states: ticked (the level is drawn), selected (for Edit and Remove), and in edit
// mode. It dispatches FXChangeEvent::CHANGE after `initialize` and after each action of the trader.
#pragma once

#include <memory>

#include "base/Item.h"
#include "base/Subscriptions.h"
#include "chart/elements/settings/ElementLevel.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class CheckedList;
class IFXButton;
}  // namespace ui

namespace mobile {

class LevelListController final : public ui::BaseController {
public:
    struct Buttons {
        std::shared_ptr<ui::IFXButton> selectAll, clearAll, add, edit, remove;
    };

    // The list has NumberValueItemRenderer rows, and its ticks are independent of its selection.
    LevelListController(std::shared_ptr<ui::CheckedList> list, Buttons buttons)
        : mList(std::move(list)), mButtons(std::move(buttons)) {}

    const chart::ElementLevels& defaultLevels() const { return mDefaultLevels; }
    void setDefaultLevels(chart::ElementLevels levels) { mDefaultLevels = std::move(levels); }

    void initialize() override;  // shows the default levels
    void finalize() override;

    bool hasChecked() const;
    chart::ElementLevels buildLevels() const;  // smallest first

private:
    void listen();
    void setAllChecked(bool checked);
    void addLevel();
    void toggleEditing();
    void deleteSelected();
    void onRowTapped();
    void onEditRequest(base::Event& event);
    void setEditedRow(base::ItemRef row);  // null ends the editing
    void takeBackKey();
    void updateButtons();

    const std::shared_ptr<ui::CheckedList> mList;
    const Buttons mButtons;
    chart::ElementLevels mDefaultLevels;
    base::ItemRef mEditedRow;
    base::Subscriptions mSubscriptions, mBackKey;
};

}  // namespace mobile
