// The views for the stop and the limit of positions, of entry orders and of net positions. Between Cancel and
// Submit they have a Delete button.
#pragma once

#include "mobile/screens/TabletDialogView.h"
#include "mobile/trading/entries/OrderRow.h"
#include "mobile/trading/stops/StopLimitForm.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

namespace phone {

// Puts a StopLimitForm into a phone frame and adds Delete to the buttons of that frame. What the
// page edits is fixed by the template arguments, so each alias below is a type of its own that can
// be registered as a screen. Frame has to offer setFields() and a virtual buildActionButtons().
template <StopLimitForm::About about, model::CloseOrderType kind, class Frame = PhoneDialogView>
class StopLimitDialogView final : public Frame {
public:
    // Frame is a template parameter, so without this-> the compiler would not look for setFields()
    // in it.
    StopLimitDialogView() { this->setFields(stage::make<StopLimitForm>(about, kind)); }

protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override {
        auto buttons = Frame::buildActionButtons();
        // Inserts before the last button: Cancel, Submit becomes Cancel, Delete, Submit. The frame
        // must return at least one button, because end() - 1 is not valid for an empty list.
        buttons.insert(buttons.end() - 1, {"deleteButton", std::string(config::ViewResourceId::BtnDelete)});
        return buttons;
    }
};

using TradeStopView = StopLimitDialogView<StopLimitForm::About::position, model::CloseOrderType::Stop>;
using TradeLimitView = StopLimitDialogView<StopLimitForm::About::position, model::CloseOrderType::Limit>;
using EntryStopView = StopLimitDialogView<StopLimitForm::About::entryOrder, model::CloseOrderType::Stop,
                                          WithOrderRow<PhoneDialogView>>;
using EntryLimitView = StopLimitDialogView<StopLimitForm::About::entryOrder, model::CloseOrderType::Limit,
                                           WithOrderRow<PhoneDialogView>>;
using NetStopView = StopLimitDialogView<StopLimitForm::About::netPosition, model::CloseOrderType::Stop>;
using NetLimitView = StopLimitDialogView<StopLimitForm::About::netPosition, model::CloseOrderType::Limit>;

}  // namespace phone

namespace tablet {

// The tablet has one frame for all cases, so there is no Frame parameter and the entry order views
// get no order row. The buttons are listed in full here, and their names must match those of the
// phone, since the same controllers serve both.
template <StopLimitForm::About about, model::CloseOrderType kind>
struct StopLimitDialogView final : TabletDialogView {
    StopLimitDialogView() {
        setForm(stage::make<StopLimitForm>(about, kind));
        addButton(ui::ControlId::CancelButton, config::ViewResourceId::BtnCancel);
        addButton("deleteButton", config::ViewResourceId::BtnDelete);
        addButton(ui::ControlId::OKButton, config::ViewResourceId::BtnSubmit, "primary");
    }
};

using TradeStopView = StopLimitDialogView<StopLimitForm::About::position, model::CloseOrderType::Stop>;
using TradeLimitView = StopLimitDialogView<StopLimitForm::About::position, model::CloseOrderType::Limit>;
using EntryStopView = StopLimitDialogView<StopLimitForm::About::entryOrder, model::CloseOrderType::Stop>;
using EntryLimitView = StopLimitDialogView<StopLimitForm::About::entryOrder, model::CloseOrderType::Limit>;
using NetStopView = StopLimitDialogView<StopLimitForm::About::netPosition, model::CloseOrderType::Stop>;
using NetLimitView = StopLimitDialogView<StopLimitForm::About::netPosition, model::CloseOrderType::Limit>;

}  // namespace tablet

}  // namespace mobile
