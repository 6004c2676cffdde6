// A row of icon buttons whose selection is stored in their items.
//
// An item's "selected" is toggled by a tap. Of the items with one "selectionGroup" one is selected at a time, and
// stays so unless its "allowDeselection" is true; without a group, "allowSelection" false makes the item a plain
// button. All buttons have the style name that the bar's style "buttonStyle" says.
#pragma once

#include "stage/controls/ButtonBar.h"

namespace ui {

struct IconButtonBarEvent : base::Event {
    IconButtonBarEvent(int index, base::ItemRef item);

    int index;
    base::ItemRef item;
};

class IconButtonBar final : public stage::ButtonBar {
public:
    // After each tap, also one that changed nothing.
    static constexpr base::EventType<IconButtonBarEvent> ITEM_CHANGED{"iconButtonBar_changed"};

    IconButtonBar() { addStyleType("IconButtonBar"); }

    bool isRowSelected(std::size_t index) const override;
    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

protected:
    void buttonTapped(stage::ItemRenderer& button) override;
    void commitSelection(const std::vector<int>&) override {}  // the selection is kept in the items only

private:
    bool toggled(const base::Item& item) const;
    void deselectOthers(const base::ItemRef& item);
};

inline IconButtonBarEvent::IconButtonBarEvent(int index, base::ItemRef item)
    : Event(IconButtonBar::ITEM_CHANGED), index(index), item(std::move(item)) {}

}  // namespace ui
