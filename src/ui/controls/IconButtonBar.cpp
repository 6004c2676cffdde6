#include "ui/controls/IconButtonBar.h"

namespace ui {

namespace {

bool flag(const base::Item& item, std::string_view field) { return item.get(field).toBoolean(); }

}  // namespace

bool IconButtonBar::isRowSelected(std::size_t index) const {
    const auto& items = dataProvider();
    return items && index < items->length() && items->at(index) && flag(*items->at(index), "selected");
}

void IconButtonBar::updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) {
    if (const auto style = getStyle("buttonStyle")) renderer.component().setStyleName(style.text());
    ButtonBar::updateRenderer(renderer, index, item);
}

bool IconButtonBar::toggled(const base::Item& item) const {
    const bool selected = flag(item, "selected");
    if (item.has("selectionGroup")) return !selected || !flag(item, "allowDeselection");
    return item.has("allowSelection") && !flag(item, "allowSelection") ? selected : !selected;
}

void IconButtonBar::deselectOthers(const base::ItemRef& item) {
    const auto group = item->get("selectionGroup");
    for (std::size_t i = 0; i < dataProvider()->length(); ++i) {
        const auto other = dataProvider()->at(i);
        if (!other || other == item || !other->has("selectionGroup") || other->get("selectionGroup") != group)
            continue;
        other->set("selected", false);
        if (auto* button = rendererAt(i)) button->setSelected(false);
    }
}

void IconButtonBar::buttonTapped(stage::ItemRenderer& button) {
    const auto item = button.data();
    if (!item || !dataProvider()) return;
    const bool selected = toggled(*item);
    if (item->has("selectionGroup") && selected && !flag(*item, "selected")) deselectOthers(item);
    item->set("selected", selected);
    button.setSelected(selected);
    dispatch(IconButtonBarEvent(button.itemIndex(), item));
}

}  // namespace ui
