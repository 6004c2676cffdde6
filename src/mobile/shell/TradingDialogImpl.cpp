#include "mobile/shell/TradingDialogImpl.h"

#include "base/Context.h"
#include "mobile/screens/OpenDialogs.h"
#include "mobile/screens/TabletDialogView.h"
#include "stage/Animation.h"
#include "stage/Stage.h"

namespace mobile {

namespace {

struct OpenForms : OpenDialogs {};
struct OpenMessages : OpenDialogs {};
struct OpenNotices : OpenDialogs {};

}  // namespace

TradingDialogImpl::TradingDialogImpl(std::shared_ptr<ui::TradingDialogView> view, Closing closing)
    : PopupHost(view), mDialogView(*view), mClosing(closing) {}
TradingDialogImpl::~TradingDialogImpl() = default;

OpenDialogs& TradingDialogImpl::openDialogs() const {
    if (mClosing == Closing::onlyByTheTrader) return base::Context::current().get<OpenNotices>();
    if (dynamic_cast<const TabletDialogView*>(&mDialogView)) return base::Context::current().get<OpenForms>();
    return base::Context::current().get<OpenMessages>();
}

void TradingDialogImpl::closeMessages() { base::Context::current().get<OpenMessages>().closeAll(); }

void TradingDialogImpl::closeAll() {
    closeMessages();
    base::Context::current().get<OpenForms>().closeAll();
}

void TradingDialogImpl::setBusy(bool busy) {
    FXDialogBase::setBusy(busy);
    mDialogView.setBusy(busy);
}

void TradingDialogImpl::shown() {
    mDialogView.setCachedAsBitmap(true);
    mDialogView.setAlpha(0);  // the fade begins with the next frame, and this one may still be painted
    mFade = std::make_unique<stage::Animation>(*mDialogView.stage(), 500);
    mFade->animate(0, 1, [this](double alpha) { mDialogView.setAlpha(alpha); });
    mFade->onEnd = [this] { mDialogView.setCachedAsBitmap(false); };
    mFade->play();
}

}  // namespace mobile
