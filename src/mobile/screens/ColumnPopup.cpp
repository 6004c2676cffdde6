/*
 * Lays out small dialogs for subclasses, which pass their controls to setColumn and their buttons
 * to setButtons. Both use the same side inset, so the column and the button row line up.
 */
#include "mobile/screens/ColumnPopup.h"

#include "base/LocalizedText.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

namespace {

// So that texts begin where the title does.
double columnInset() { return stage::byDevice({.phone = {11, 12, 23}, .tablet = {16, 12, 32}}); }

}  // namespace

stage::Button* ColumnPopup::refusalButton() const {
    // Null if the popup has no member with this id or if that member is not a button.
    return dynamic_cast<stage::Button*>(member(ui::ControlId::CancelButton));
}

void ColumnPopup::setButtons(const std::vector<Item>& buttons) {
    auto beside = std::make_shared<stage::HorizontalLayout>();
    beside->setGap(measures().actionGap);
    // A tablet gets no extra space above and below the buttons; a phone gets 6, 9 or 12 depending
    // on its density.
    const double gap =
        base::DeviceClass::current().isPhone() ? stage::byDensity(6, 9, 12) : 0;  // to the line above
    beside->setPadding({columnInset(), gap, columnInset(), gap});
    beside->setVerticalAlign(stage::Align::center);
    auto row = stage::make<stage::Group>();
    row->setLayout(std::move(beside));
    for (const auto& each : buttons) {
        // Each button becomes a member under its id, which is how refusalButton finds Cancel.
        auto button = makeMember<ui::FXButton>(each.id);
        button->setLabel(base::localizedText(each.textId));
        button->setStyleName(each.styleName);
        // All buttons ask for the same share of the row, whatever the length of their labels.
        button->setPercentWidth(100);
        row->addChild(std::move(button));
    }
    setActionContent(std::move(row));
}

void ColumnPopup::setColumn(const std::vector<std::shared_ptr<Component>>& controls) {
    auto beneath = std::make_shared<stage::VerticalLayout>();
    beneath->setGap(measures().labelTopGap);
    // The top has no padding, while the bottom keeps a gap to the button row.
    beneath->setPadding({columnInset(), 0, columnInset(), measures().columnGap});
    beneath->setHorizontalAlign(stage::Align::stretch);
    auto column = stage::make<stage::Group>();
    column->setLayout(std::move(beneath));
    for (const auto& each : controls) column->addChild(each);
    setContent(std::move(column));
}

std::shared_ptr<stage::Label> ColumnPopup::message(std::string_view textId) {
    auto text = stage::make<stage::Label>(base::localizedText(textId));
    // Zero lifts the limit on lines, so a long translation is not cut off.
    text->setMaxDisplayedLines(0);
    text->setStyleName("alertText");
    return text;
}

}  // namespace mobile
