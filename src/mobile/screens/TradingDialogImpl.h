// Shows a message box or a notice in the middle of the application; it fades in.
#pragma once

#include "mobile/screens/PopupHost.h"
#include "ui/controls/views/TradingDialogView.h"

namespace stage {
class Animation;
}

namespace mobile {

class TradingDialogImpl final : public PopupHost {
public:
    explicit TradingDialogImpl(std::shared_ptr<ui::TradingDialogView> view);
    ~TradingDialogImpl() override;

    static void closeAll();

    void setBusy(bool busy) override;

protected:
    OpenDialogs& openDialogs() const override;
    void shown() override;
    void place() override;

private:
    ui::TradingDialogView& mDialogView;
    std::unique_ptr<stage::Animation> mFade;
};

}  // namespace mobile
