/*
 * Builds the sounds page as a column: a header line with the caption and the master switch, and
 * below it the list of sounds. The rows and the state of the switch come from the controller.
 */
#include "mobile/settings/sounds/SoundsSettingsView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/lists/CheckBoxItemRenderer.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"
#include "ui/controls/views/DialogPaddings.h"

namespace mobile {

SoundsSettingsView::SoundsSettingsView() {
    setTitle(base::localizedText(config::ViewResourceId::LbSounds));
    auto caption = stage::make<stage::Label>(title());
    caption->setStyleName("labelOptionName");
    // The caption claims the width of the line, which leaves the switch at its end.
    caption->setPercentWidth(100);
    enabledSwitch->setId("enabledSwitch");

    auto line = std::make_shared<stage::HorizontalLayout>();
    line->setPadding(ui::DialogPaddings::inst().pagePadding);
    line->setVerticalAlign(stage::Align::center);
    auto header = stage::make<stage::Group>();
    header->setLayout(std::move(line));
    header->addChild(caption);
    header->addChild(enabledSwitch);

    listSounds->setId("listSounds");
    // The renderer draws each item as a check box row, from fields such as "label" and "isChecked"
    // that the controller sets.
    listSounds->setItemRenderer(stage::factory<CheckBoxItemRenderer>());
    listSounds->setPercentHeight(100);

    auto column = std::make_shared<stage::VerticalLayout>();
    column->setGap(0);
    column->setHorizontalAlign(stage::Align::stretch);
    setLayout(std::move(column));
    addElement(header);
    addElement(listSounds);
}

}  // namespace mobile
