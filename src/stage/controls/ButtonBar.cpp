#include "stage/controls/ButtonBar.h"

#include "stage/controls/ButtonBarButton.h"

namespace stage {

ButtonBar::ButtonBar() {
    addStyleType("ButtonBar");
    setUseVirtualLayout(false);
    mClick = subscribe(click, [this](PointerEvent& event) {
        auto* button = mDataGroup ? mDataGroup->rendererOf(dynamic_cast<DisplayObject*>(event.target())) : nullptr;
        if (button) buttonTapped(*button);
    });
}

void ButtonBar::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    if (dataProvider() == data) return;
    List::setDataProvider(std::move(data));
    selectFirst();
    if (!dataProvider()) return mItems.end();
    // The first and the last button may be others now.
    mItems = dataProvider()->subscribe(base::collectionChange, [this](base::ListEvent& event) {
        if (event.change != base::ListChange::update && mDataGroup) mDataGroup->refreshRows();
        selectFirst();
    });
}

void ButtonBar::setRequireSelection(bool require) {
    mRequireSelection = require;
    selectFirst();
}

void ButtonBar::selectFirst() {
    if (mRequireSelection && selectedIndex() < 0 && dataProvider() && dataProvider()->length() > 0)
        setSelectedIndex(0);
}

ButtonBar::Place ButtonBar::placeOf(std::size_t index) const {
    if (index == 0) return Place::first;
    return index + 1 == dataProvider()->length() ? Place::last : Place::middle;
}

Factory ButtonBar::rendererFor(const base::ItemRef& item) {
    const auto place = placeOf(static_cast<std::size_t>(dataProvider()->indexOf(item)));
    if (place == Place::first && mFirstButton) return mFirstButton.factory();
    if (place == Place::last && mLastButton) return mLastButton.factory();
    return mMiddleButton.factory();
}

void ButtonBar::updateRenderer(ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) {
    const auto place = placeOf(index);
    const auto* named = place == Place::first  ? "firstButtonStyle"
                        : place == Place::last ? "lastButtonStyle"
                                               : "middleButtonStyle";
    if (const auto style = getStyle(named)) renderer.component().setStyleName(style.text());
    if (auto* button = dynamic_cast<Button*>(&renderer)) {
        const auto icon = item ? item->get("icon").toText() : "";
        button->setIcon(icon.empty() ? StyleValue() : StyleImage{icon, {}});
    }
    List::updateRenderer(renderer, index, item);
}

void ButtonBar::buttonTapped(ItemRenderer& button) {
    const bool selected = isRowSelected(static_cast<std::size_t>(button.itemIndex()));
    if (selected && mRequireSelection) return;
    const auto keepAlive = shared_from_this();
    commitSelection(selected ? std::vector<int>() : std::vector{button.itemIndex()});
    dispatch(base::Event(change));
}

}  // namespace stage
