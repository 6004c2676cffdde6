// Tells the screen that hosts a list that a row is to be edited or deleted, or that edited content has changed.
#pragma once

#include "base/Event.h"

namespace ui {

struct EditModeEvent : base::Event {
    static constexpr base::EventType<EditModeEvent> EDIT_LIST{"editModeList"};  // edit mode was switched on or off
    static constexpr base::EventType<EditModeEvent> EDIT_ITEM{"editModeItem"};  // open the selected row
    static constexpr base::EventType<EditModeEvent> DELETE_ITEM{"deleteItem"};  // delete the ticked rows
    static constexpr base::EventType<EditModeEvent> EDIT_ITEM_DONE{
        "editModeItemDone"};  // a row's editor has finished
    static constexpr base::EventType<EditModeEvent> EDIT_ALL_CHANGED{"editAllChanged"};  // all rows were replaced

    explicit EditModeEvent(base::EventType<EditModeEvent> type, bool bubbles = false) : Event(type, bubbles) {}
};

}  // namespace ui
