/*
 * Builds the phone page for closing a set of positions. Controls are made as named members and
 * placed in rows, through which a dialog controller can reach them.
 */
#include "mobile/trading/close/CloseTradeSetView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

CloseTradeSetView::CloseTradeSetView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText("TitleClosePositions"));
    // Left without text here; CloseTradeSetDialogController fills it by this name according to its
    // mode.
    auto heading = makeMember<ui::FXLabel>("dialogTitle");
    heading->setStyleName("orderHeading");

    auto fields = stage::make<FieldRows>();
    fields->addWhole(heading);
    fields->addRow({{caption(Text::LbOrderType), nullptr, makeMember<ui::FXComboBox>("orderTypeCombo")},
                    {caption("LbMarketRangePips"), nullptr, makeMember<ui::FXNumberEditBox>("atMarketEdit")}});
    const auto duration = fields->addRow(
        {{caption(Text::LbTimeInForce), nullptr, makeMember<ui::FXComboBox>("timeInForceCombo")}, {}});
    // The row itself gets a name too, so that caption and combo box can be hidden together.
    declareMember("timeInForceRow", duration.get());
    setFields(std::move(fields));
}

}  // namespace mobile::phone
