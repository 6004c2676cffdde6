/*
 * Lays out two caption and value pairs in one row and paints the bar behind them. The constructor
 * builds the labels once; the setters in the header then change only the text of the values.
 * Colours and fonts come from the style rows for "SettingsStatusBar" and the two label style
 * names.
 */
#include "mobile/settings/SettingsStatusBar.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Graphics.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/styles/Look.h"

namespace mobile {

SettingsStatusBar::SettingsStatusBar() {
    addStyleType("SettingsStatusBar");
    const double inset = stage::byDensity(15, 15, 30);
    auto line = std::make_shared<stage::HorizontalLayout>();
    line->setPadding({inset, 0, inset, 0});
    line->setGap(stage::byDensity(2, 3, 5));
    line->setVerticalAlign(stage::Align::center);
    setLayout(std::move(line));
    setHeight(stage::byDensity(32, 48, 64));

    mLogin = addField(config::ViewResourceId::LbLogin);
    mLogin->setPercentWidth(100);  // takes the free width, and is the one that is shortened
    mConnection = addField(config::ViewResourceId::LbConnection);
}

// Adds the caption first and the value after it, as the row follows the order of the children. The
// caption is not kept, since its text stays the same.
std::shared_ptr<stage::Label> SettingsStatusBar::addField(std::string_view captionId) {
    auto caption = stage::make<stage::Label>(base::localizedText(captionId));
    caption->setStyleName("statusNameLabel");
    addChild(caption);
    auto value = stage::make<stage::Label>();
    value->setStyleName("statusValueLabel");
    addChild(value);
    return value;
}

void SettingsStatusBar::updateDisplayList(double width, double height) {
    Group::updateDisplayList(width, height);
    // Each pass paints afresh, so that shapes of an earlier size do not remain. The edge line, 1
    // high along the top, comes last because the background would cover it.
    graphics().clear();
    graphics().fill(getStyle("backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    graphics().fill(stage::look::edge);
    graphics().rect({0, 0, width, 1});
    graphics().endFill();
}

}  // namespace mobile
