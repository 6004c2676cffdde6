// The base of all dialog hosts: it looks up a control on first request and caches it.
//
// `controls` therefore lists what the dialog's logic uses, and nothing else of the view.
#pragma once

#include <map>

#include "ui/contracts/IFXDialog.h"

namespace ui {

class FXDialogBase : public IFXDialog {
public:
    FXDialogBase();
    ~FXDialogBase() override;

    std::shared_ptr<IFXControl> getControl(std::string_view id) override;
    const std::vector<std::shared_ptr<IFXControl>>& controls() const override { return mControls; }

    std::shared_ptr<stage::DisplayObject> view() const override;
    std::string title() const override { return {}; }
    void setTitle(std::string) override {}
    bool isBusy() const override { return mBusy; }
    void setBusy(bool busy) override { mBusy = busy; }

    void dispatchDialogEvent(base::EventType<FXDialogEvent> type);

protected:
    virtual std::shared_ptr<IFXControl> createControl(std::string_view id) = 0;  // null if the view has none
    void reset();  // clears the cached controls, for a new view

private:
    bool mBusy = false;
    std::vector<std::shared_ptr<IFXControl>> mControls;
    std::map<std::string, std::shared_ptr<IFXControl>, std::less<>> mControlsById;
};

}  // namespace ui
