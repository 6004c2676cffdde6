/*
 * Sends the ruler's text to a label that lives from the ruler's adding to its removal, and ignores
 * the point that comes with the text.
 */
#include "mobile/chart/elements/MobileRuler.h"

#include "chart/control/ChartArea.h"
#include "config/options/Options.h"

namespace mobile {

void MobileRuler::beforeAdd(chart::IElementArea& area) {
    Ruler::beforeAdd(area);
    // Adding again keeps the existing label.
    if (mToolLabel) return;
    mToolLabel.emplace(static_cast<chart::ChartArea&>(area), config::Options::getUint("chartRulerTextColor"));
}

void MobileRuler::beforeRemove(chart::IElementArea& area) {
    mToolLabel.reset();
    Ruler::beforeRemove(area);
}

void MobileRuler::updateText(const std::string& text, base::Point) {
    if (mToolLabel) mToolLabel->setText(text);
}

}  // namespace mobile
