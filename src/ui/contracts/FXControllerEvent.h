// The events that the controllers of a dialog's fields, lists and grids send to each other and to their dialog.
#pragma once

#include <string>

#include "base/Event.h"
#include "model/rows/Row.h"

namespace ui {

struct FXControllerEvent : base::Event {
    template <class E>
    explicit FXControllerEvent(base::EventType<E> type) : Event(type) {}
};

// The value of a field has changed.
struct FXChangeEvent : FXControllerEvent {
    static constexpr base::EventType<FXChangeEvent> CHANGE{"FXChange"};

    explicit FXChangeEvent(bool isResetDefault) : FXControllerEvent(CHANGE), isResetDefault(isResetDefault) {}

    bool isResetDefault;  // dependent fields should return to their defaults
};

// The selected row of a selector, or its last row, was removed from the table.
struct RowSelectorEvent : FXControllerEvent {
    static constexpr base::EventType<RowSelectorEvent> SELECTION_REMOVED{"SelectedRowRemoved"};
    static constexpr base::EventType<RowSelectorEvent> LIST_EMPTY{"SelectorListEmpty"};

    explicit RowSelectorEvent(base::EventType<RowSelectorEvent> type, model::RowRef row = {})
        : FXControllerEvent(type), row(std::move(row)) {}

    model::RowRef row;  // the removed one; none with LIST_EMPTY
};

// A cell of a grid was tapped.
struct FXGridEvent : FXControllerEvent {
    static constexpr base::EventType<FXGridEvent> CLICK{"FXGridClick"};

    FXGridEvent(base::ItemRef item, std::string dataField)
        : FXControllerEvent(CLICK), item(std::move(item)), dataField(std::move(dataField)) {}

    base::ItemRef item;
    std::string dataField;  // of its column
};

}  // namespace ui
