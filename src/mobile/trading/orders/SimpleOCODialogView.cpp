/*
 * Lays out the phone page for two OCO orders. The constructor creates the controls under fixed ids
 * and arranges them in rows, while the helpers stack several controls in one cell.
 * SimpleOCODialogController finds controls by these ids, for example rateEdit1, so an id has to
 * change in both places.
 */
#include "mobile/trading/orders/SimpleOCODialogView.h"

#include <vector>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {
namespace {

// Fills a single cell with several controls, one below another in the order of `parts`. They are
// stretched to the width of the column, so none needs a width of its own.
std::shared_ptr<stage::Component> stacked(const std::vector<std::shared_ptr<stage::Component>>& parts, double gap) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    layout->setHorizontalAlign(stage::Align::stretch);
    auto column = stage::make<stage::Group>();
    column->setLayout(std::move(layout));
    for (const auto& part : parts) column->addChild(part);
    return column;
}

}  // namespace

SimpleOCODialogView::SimpleOCODialogView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText("TitleSimpleOCO"));
    auto syncRates = makeMember<ui::FXCheckBox>("syncRatesCheckBox");
    syncRates->setLabel(base::localizedText("LbSyncRates"));
    // The box starts ticked. SimpleOCODialogController passes this same box to its
    // SyncRatesController.
    syncRates->setSelected(true);
    // Unlike the captions of the other fields, this one has an id and gets no text here.
    auto amountCaption = makeMember<ui::FXLabel>("amountLabel");
    amountCaption->setStyleName("orderCaption");

    auto fields = stage::make<FieldRows>();
    // One row holds both orders side by side. The suffixes must stay "1" and "2", because the
    // controller builds its ids from the same numbers.
    fields->addRow({{caption("LbOrder1"), nullptr, makeOrderColumn("1")},
                    {caption("LbOrder2"), nullptr, makeOrderColumn("2")}});
    fields->addRow({{syncRates, nullptr, nullptr}});
    // The figures fill the second half of the amount's row and have no caption.
    fields->addRow({{amountCaption, nullptr, makeMember<ui::FXAmountInput>("amountCombo")},
                    {nullptr, nullptr, makeFigures()}});
    fields->addRow({{caption(Text::LbTimeInForce), nullptr, makeMember<ui::FXComboBox>("timeInForceCombo")},
                    {caption(Text::LbExpiration), nullptr, makeMember<ui::DatePicker>("expirationDatePicker")}});
    setFields(std::move(fields));
}

// Puts the side above the rate of one order: "1" creates sideToggle1 and rateEdit1.
std::shared_ptr<stage::Component> SimpleOCODialogView::makeOrderColumn(const std::string& number) {
    auto side = makeMember<ui::ToggleRadioGroup>("sideToggle" + number);
    side->setLeftLabel(base::localizedText(config::ViewResourceId::LbSell));
    side->setRightLabel(base::localizedText(config::ViewResourceId::LbBuy));
    side->setHeight(stage::byDensity(36, 54, 72));
    return stacked({side, makeMember<ui::FXNumberEditBox>("rateEdit" + number)}, stage::byDensity(5, 8, 10));
}

std::shared_ptr<stage::Component> SimpleOCODialogView::makeFigures() {
    return stacked({hint("usedMarginLabel"), hint("currencyPerPointLabel")}, 0);
}

}  // namespace mobile::phone
