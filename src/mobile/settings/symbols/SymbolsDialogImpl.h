// Lets a dialog's logic run inside a page: busy is the page's busy state, and closing pops the page.
#pragma once

#include <utility>

#include "mobile/pages/ViewControllerBase.h"
#include "ui/dialogs/FXDialogBase.h"

namespace mobile {

class SymbolsDialogImpl final : public ui::FXDialogBase {
public:
    explicit SymbolsDialogImpl(ViewControllerBase& page) : mPage(page) {}  // the page owns this object

    bool isClosed() const { return mClosed; }
    bool close() override {
        if (!std::exchange(mClosed, true)) mPage.popView();
        return true;
    }
    void show(stage::DisplayObject*) override {}
    void showGroup(std::string_view, bool) override {}
    bool isBusy() const override { return mPage.isBusy(); }
    void setBusy(bool busy) override { mPage.setBusy(busy); }

protected:
    std::shared_ptr<ui::IFXControl> createControl(std::string_view) override { return nullptr; }

private:
    ViewControllerBase& mPage;
    bool mClosed = false;
};

}  // namespace mobile
