/*
 * Lays out the phone page for a stop or a limit and names its buttons. Derived views call
 * addFields() from their constructors, and its arguments decide which rows appear. The dialog
 * controllers find the controls and the Delete button by the names given here.
 */
#include "mobile/trading/stops/StopLimitDialogView.h"

#include "base/LocalizedText.h"
#include "config/ApplicationConfig.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::ViewResourceId;

namespace {

// On the line on which the fields beside it have their text.
std::shared_ptr<stage::Component> besideField(const std::shared_ptr<stage::Component>& text) {
    // A share of the DPI, not a number of pixels: 72 / 320 is 0.225, which gives a height of 72 at
    // 320 DPI and 36 at 160.
    constexpr double fieldHeight = 72.0 / 320;
    auto room = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setVerticalAlign(stage::Align::center);
    layout->setPadding({-2, 0, 0, 0});  // a label's own inset: figures stand under their caption
    room->setLayout(std::move(layout));
    room->setHeight(fieldHeight * config::ApplicationConfig::stylesDPI());
    room->addChild(text);
    return room;
}

}  // namespace

// The list is in the order Cancel, Delete, Submit, and only Submit has the primary style.
std::vector<ui::DialogActionGroup::Item> StopLimitDialogView::buildActionButtons() const {
    return {{std::string(ui::ControlId::CancelButton), std::string(ViewResourceId::BtnCancel)},
            {"deleteButton", std::string(ViewResourceId::BtnDelete)},
            {std::string(ui::ControlId::OKButton), std::string(ViewResourceId::BtnSubmit), "primary"}};
}

void StopLimitDialogView::addFields(std::string_view titleId, bool isStop, About about) {
    setTitle(base::localizedText(titleId));
    auto fields = stage::make<FieldRows>();
    // Stays empty for entry orders and net positions, but is still passed to the row, so the rate
    // is the first of two cells in every case.
    FieldRows::Cell profit;
    if (about == About::position) {
        auto caption = makeMember<ui::FXLabel>("labelLoss");
        caption->setText(base::localizedText("LbProfitAtRate"));
        caption->setStyleName("orderCaption");
        auto value = makeMember<ui::FXLabel>("labelGrossPL");
        value->setStyleName("profitAtRate");
        // A cell is made of caption, hint and field. The profit is plain text in the place of a
        // field, so besideField() gives it the height of one.
        profit = {caption, nullptr, besideField(value)};
    }
    fields->addRow(
        {{caption(ViewResourceId::LbRate), hint("restrictionLabel"), makeMember<ui::FXNumberEditBox>("rateEdit")},
         profit});
    if (about != About::netPosition) {  // net orders are entered as rates only
        auto inPips = makeMember<ui::FXCheckBox>("inPipsCheck");
        inPips->setLabel(base::localizedText(ViewResourceId::CheckInPips));
        fields->addRow({{inPips, nullptr, nullptr}});
    }
    if (isStop) {
        // The step field has no caption of its own; the one caption on the left serves both cells.
        fields->addRow({{caption("LbTrailingStopStep"), nullptr, makeMember<ui::FXComboBox>("trailingStopCombo")},
                        {nullptr, nullptr, makeMember<ui::FXNumberEditBox>("trailingStopStepEdit")}});
    }
    setFields(std::move(fields));
}

}  // namespace mobile::phone
