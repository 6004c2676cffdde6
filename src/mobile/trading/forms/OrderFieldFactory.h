// Creates the field controllers that several trading dialogs have in common, on the controls with the usual ids.
//
// Each is registered with the dialog as it is created, so they are initialized and validated in the order of the
// calls.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/IFXDialog.h"

namespace ui {
class DialogEnvironment;
class IAccountSelectionController;
class IAmountSelectionController;
class IFXController;
class IOrderTypeController;
class IRowSelectionController;
class ISymbolSelectionController;
class ITimeInForceController;
}  // namespace ui

namespace mobile {

class OrderFieldFactory : private ApplicationAccess {
public:
    using Register = std::function<void(std::shared_ptr<ui::IFXController>)>;
    using Account = std::shared_ptr<ui::IAccountSelectionController>;
    using Symbol = std::shared_ptr<ui::ISymbolSelectionController>;
    using Amount = std::shared_ptr<ui::IAmountSelectionController>;
    using OrderType = std::shared_ptr<ui::IOrderTypeController>;

    OrderFieldFactory(ui::IFXDialog& dialog, ui::DialogEnvironment& environment, Register registerController)
        : mDialog(dialog), mEnvironment(environment), mRegister(std::move(registerController)) {}

    template <class Controller, class... Arguments>
    std::shared_ptr<Controller> add(Arguments&&... arguments) const {
        auto controller = std::make_shared<Controller>(std::forward<Arguments>(arguments)...);
        mRegister(controller);
        return controller;
    }
    template <class Control>
    std::shared_ptr<Control> control(std::string_view id) const {
        return std::dynamic_pointer_cast<Control>(mDialog.getControl(id));
    }

    // The live prices at the top of a phone page; nothing on other views. False if there is no such symbol.
    [[nodiscard]] bool addSymbolRow(const std::string& symbol) const;
    Amount addAmount(const Account& account, const Symbol& symbol) const;
    void addAmountLabel() const;
    OrderType addOrderType() const;
    // With an order type it serves a market order, without one an entry order.
    std::shared_ptr<ui::ITimeInForceController> addTimeInForce(const OrderType& orderType = {}) const;
    // The rates of the selected row at which the dialog would trade. Nothing on views without a place for them.
    void addLiveRate(std::shared_ptr<ui::IRowSelectionController> rows,
                     std::function<std::vector<std::string_view>()> fields,
                     std::shared_ptr<ui::IFXController> side = {}) const;
    void addFigures(const Account& account, const Symbol& symbol, const Amount& amount) const;  // margin, pip value

private:
    ui::IFXDialog& mDialog;
    ui::DialogEnvironment& mEnvironment;
    const Register mRegister;
};

}  // namespace mobile
