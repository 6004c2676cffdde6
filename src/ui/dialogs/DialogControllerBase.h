// The base of every dialog's controller: it finds its controls by id, runs its field controllers in order,
// validates them when OK is pressed, and ends with a result.
//
// Its life cycle: `init` binds it to a host. When the host has a view, the OK and Cancel buttons are connected,
// `createControllers` creates and registers the fields, each is initialized, and `onInitializeComplete` follows.
// When the view is removed, all fields are finalized and the host is released. A view that returns starts this
// again.
//
// A reconnect loads all tables again. The dialog waits for that, finds its rows by their keys and keeps its input.
//
// The controller is kept alive while its view is shown, and owns its host until the view is removed.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXDialogController.h"

namespace model {
class FXDataModel;
class Row;
class Table;
}  // namespace model
namespace net {
class ICommandFactory;
}

namespace ui {

class DialogEnvironment;
class IFXAmountInput;
class IFXButton;
class IFXCheckBox;
class IFXComboBox;
class IFXControl;
class IFXController;
class IFXEditBox;
class IFXLabel;
class IFXNumberEditBox;
class IFXRadioButton;
class IRowSelectionController;

class DialogControllerBase : public IFXDialogController, public std::enable_shared_from_this<DialogControllerBase> {
public:
    // Two equal ids make one button that only means OK.
    explicit DialogControllerBase(std::string_view okButtonId = {}, std::string_view cancelButtonId = {});
    ~DialogControllerBase() override;

    // A repeated call with the same dialog only replaces the environment.
    void init(std::shared_ptr<IFXDialog> dialog, std::shared_ptr<DialogEnvironment> environment);

    void cancel() override { close(FXDialogResult::Cancel); }
    std::optional<FXDialogResult> result() const override { return mResult; }
    std::shared_ptr<IFXDialog> dialog() const override { return mDialog; }  // null once its view has been removed
    // Called before a page closes; an override that refuses must show the trader the reason.
    virtual bool canClose() { return true; }
    // The dialog is left. Its view may still be visible for a moment before it is removed.
    virtual void onClosing() { mClosed = true; }

protected:
    DialogEnvironment& environment() const { return *mEnvironment; }
    net::ICommandFactory& commandFactory() const;  // once a session is bound
    model::FXDataModel& dataModel() const;

    // Stores the result, asks the host to close, then dispatches "complete", whether the host closed or not.
    void close(FXDialogResult result);
    const std::string& cancelButtonId() const { return mCancelButtonId; }

    virtual void onOK() { close(FXDialogResult::OK); }
    virtual void onCancel() { close(FXDialogResult::Cancel); }
    virtual void onApply() { onOK(); }  // called when the view is left without OK and its edits are to be applied
    virtual void initialize();          // an override calls it first
    virtual void createControllers() {}
    virtual void onInitializeComplete() {}
    virtual void finalize();
    virtual bool validate();  // shows the first error
    // Only for rows that the server has removed, or that are missing after a reconnect.
    virtual void onRowSelectorEvent(RowSelectorEvent& event);
    // Follows the message that the dialog's order was executed: what became of the trader's input.
    virtual std::string unsentInputText() const { return {}; }
    bool isReloading(const model::Table& table) const;         // a row that it lacks may still exist
    std::vector<std::shared_ptr<model::Row>> ownRows() const;  // the orders and positions that are selected

    // Kept, initialized, validated and finalized in this order.
    void registerController(std::shared_ptr<IFXController> controller);

    // Null if the dialog has no such control, or it is of another type.
    std::shared_ptr<IFXComboBox> getCombo(std::string_view id) const;
    std::shared_ptr<IFXAmountInput> getAmountInput(std::string_view id) const;
    std::shared_ptr<IFXEditBox> getEdit(std::string_view id) const;
    std::shared_ptr<IFXNumberEditBox> getNumberEdit(std::string_view id) const;
    std::shared_ptr<IFXCheckBox> getCheck(std::string_view id) const;
    std::shared_ptr<IFXLabel> getLabel(std::string_view id) const;
    std::shared_ptr<IFXRadioButton> getRadio(std::string_view id) const;
    std::shared_ptr<IFXButton> getButton(std::string_view id) const;

    // The first row of the selector's table whose field has that value, if there is one.
    static void selectRow(IRowSelectionController& selector, std::string_view field, std::string_view value);

private:
    struct Child {
        std::shared_ptr<IFXController> controller;
        IRowSelectionController* selector = nullptr;  // the same, if it is one
        base::Subscription removed, listEmpty;
    };

    template <class T>
    std::shared_ptr<T> get(std::string_view id) const;
    void start();
    void confirm();
    void onTableReloading();
    void followSession();
    void holdSelectors();
    void resumeSelectors();
    void cancelLater();

    const std::string mOKButtonId, mCancelButtonId;
    std::shared_ptr<IFXDialog> mDialog;
    std::shared_ptr<DialogEnvironment> mEnvironment;
    std::optional<FXDialogResult> mResult;
    bool mClosed = false;
    std::shared_ptr<IFXControl> mInvalidControl;
    std::vector<Child> mChildren;
    bool mHasLostRow = false;  // the dialog closes when the trader knows what became of it
    bool mIsHeld = false;      // a reconnect is loading the tables again
    bool mIsResuming = false;  // they are loaded, and the rows are being looked for
    base::Subscription mSessionStatus, mTableStatus;
    base::Subscription mInitialize, mFinalize, mApply, mOKClick, mCancelClick, mCancelTimer;
};

}  // namespace ui
