/*
 * Keeps the buttons of the widgets in its rows enabled or disabled together, and tells each
 * capable row which list owns it.
 */
#include "ui/lists/DataGridWidgetList.h"

#include "ui/lists/DataGridWidget.h"

namespace ui {

namespace {

// A null row, or one that is no DataGridWidget, fails the cast and is passed over.
void enableButtonsOf(stage::ItemRenderer* row, bool enabled) {
    auto* widget = dynamic_cast<DataGridWidget*>(row);
    if (widget && widget->buttons()) widget->buttons()->setEnabled(enabled);
}

}  // namespace

void DataGridWidgetList::enableButtons(bool enabled) {
    // Stored because rows that do not exist yet take the state from here in updateRenderer.
    mButtonsEnabled = enabled;
    for (std::size_t i = 0; dataProvider() && i < dataProvider()->length(); ++i)
        enableButtonsOf(rendererAt(i), enabled);
}

void DataGridWidgetList::updateRenderer(stage::ItemRenderer& renderer, std::size_t index,
                                        const base::ItemRef& item) {
    List::updateRenderer(renderer, index, item);
    if (auto* row = dynamic_cast<IDataGridWidgetItemRenderer*>(&renderer)) row->setOwnerList(*this);
    enableButtonsOf(&renderer, mButtonsEnabled);
}

}  // namespace ui
