// Shows a message box, a notice or a form of the tablet in the middle of the application; it fades in.
#pragma once

#include "mobile/shell/PopupHost.h"
#include "ui/controls/views/TradingDialogView.h"

namespace stage {
class Animation;
}

namespace mobile {

class TradingDialogImpl final : public PopupHost {
public:
    enum class Closing { withAllOthers, onlyByTheTrader };

    explicit TradingDialogImpl(std::shared_ptr<ui::TradingDialogView> view,
                               Closing closing = Closing::withAllOthers);
    ~TradingDialogImpl() override;

    static void closeAll();       // except those that only the trader may close
    static void closeMessages();  // the same, but the forms of the tablet stay

    std::string title() const override { return mDialogView.title(); }
    void setTitle(std::string title) override { mDialogView.setTitle(std::move(title)); }
    void setBusy(bool busy) override;

protected:
    OpenDialogs& openDialogs() const override;
    void shown() override;

private:
    ui::TradingDialogView& mDialogView;
    const Closing mClosing;
    std::unique_ptr<stage::Animation> mFade;
};

}  // namespace mobile
