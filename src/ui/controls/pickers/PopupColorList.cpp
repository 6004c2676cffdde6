/*
 * Builds one button for each colour, in the order given, and turns a click on it into the new
 * selected colour and a "change" event.
 */
#include "ui/controls/pickers/PopupColorList.h"

#include "stage/Events.h"
#include "ui/controls/pickers/ColorButton.h"
#include "ui/controls/pickers/ColorListLayout.h"

namespace ui {

PopupColorList::PopupColorList(const std::vector<stage::Colour>& colors, int columnCount, stage::Colour selected)
    : mSelectedColor(selected) {
    addStyleType("PopupColorList");
    auto layout = std::make_shared<ColorListLayout>();
    layout->setColumnCount(columnCount);
    setLayout(layout);
    for (const auto color : colors) {
        auto button = stage::make<ColorButton>();
        button->setColor(color);
        // A colour that occurs twice in the list is marked on both of its buttons.
        button->setSelected(color == selected);
        button->keep(button->subscribe(stage::click, [this, color](stage::PointerEvent&) {
            // Stored before the dispatch, so that a listener already reads the new colour from
            // selectedColor().
            mSelectedColor = color;
            dispatch(base::Event(stage::change));
        }));
        addElement(button);
    }
}

}  // namespace ui
