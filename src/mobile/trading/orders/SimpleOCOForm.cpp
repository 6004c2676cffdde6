/*
 * Arranges the fields of two OCO orders once for both devices: the aliases in the header wrap this
 * form as a phone page and as a tablet dialog. Its ids match those that SimpleOCODialogController
 * looks up.
 */
#include "mobile/trading/orders/SimpleOCOForm.h"

#include "base/LocalizedText.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {

namespace {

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

SimpleOCOForm::SimpleOCOForm() {
    setTitleText("TitleSimpleOCO");
    auto syncRates = control<ui::FXCheckBox>("syncRatesCheckBox");
    syncRates->setLabel(base::localizedText("LbSyncRates"));
    syncRates->setSelected(true);

    // The two halves of this row differ only in their number, which becomes the suffix of the
    // control ids.
    addRow({{caption("LbOrder1"), nullptr, makeOrderColumn("1")},
            {caption("LbOrder2"), nullptr, makeOrderColumn("2")}});
    addRow({{syncRates, nullptr, nullptr}});
    // The two figures share one cell without a gap, next to the amount.
    addRow(
        {amountCell(), {nullptr, nullptr, stacked({hint("usedMarginLabel"), hint("currencyPerPointLabel")}, 0)}});
    addRow({timeInForceCell(), expirationCell()});
}

// Only the height of the toggle is set here, and its labels are left to sideToggle. The side
// stands above the rate.
SimpleOCOForm::Part SimpleOCOForm::makeOrderColumn(const std::string& number) {
    const auto side = sideToggle("sideToggle" + number);
    side->setHeight(stage::byDensity(36, 54, 72));
    return stacked({side, control<ui::FXNumberEditBox>("rateEdit" + number)}, stage::byDensity(5, 8, 10));
}

}  // namespace mobile
