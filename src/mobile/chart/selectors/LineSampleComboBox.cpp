/*
 * Sets up a combo box that shows lines in both its closed button and its open list, by giving each
 * of them its own class.
 */
#include "mobile/chart/selectors/LineSampleComboBox.h"

#include "mobile/chart/selectors/StyleComboListButtonSkin.h"
#include "mobile/chart/selectors/StyleComboListItemRenderer.h"

namespace mobile {

namespace {

class LineSampleDropButton final : public ui::ComboBoxDropButton {
public:
    LineSampleDropButton() { setStyle("skinClass", stage::factory<StyleComboListButtonSkin>()); }

    void setData(base::ItemRef data) override {
        ComboBoxDropButton::setData(std::move(data));
        // The skin paints from the button's data, so it must be redrawn once the base class has
        // taken the new item.
        if (skin()) skin()->invalidateDisplay();
    }
};

}  // namespace

LineSampleComboBox::LineSampleComboBox() {
    setStyle("comboButtonClass", stage::factory<LineSampleDropButton>());
    setListItemRenderer(stage::factory<StyleComboListItemRenderer>());
}

}  // namespace mobile
