#include "mobile/shell/MobileAlertFactory.h"

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/TradingDialogImpl.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/views/MobileAlert.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

namespace {

// Whichever button was pressed, the box ends with OK; its handler is called with the button before the box closes.
class AlertController final : public ui::DialogControllerBase {
public:
    explicit AlertController(ui::MobileAlert& box) : mBox(box) {}

protected:
    void initialize() override {
        DialogControllerBase::initialize();
        mPress = mBox.buttonsList()->subscribe(ui::ButtonListEvent::CLICK, [this](ui::ButtonListEvent& event) {
            const auto keepAlive = shared_from_this();
            mPress.end();  // a second tap is ignored
            if (mBox.closeHandler()) mBox.closeHandler()(ui::MobileAlert::resultOf(event.buttonId));
            close(ui::FXDialogResult::OK);
        });
    }

    void finalize() override {
        mPress.end();
        DialogControllerBase::finalize();
    }

private:
    ui::MobileAlert& mBox;
    base::Subscription mPress;
};

struct WaitingNotices {
    std::vector<std::pair<std::string, MobileAlertFactory::Options>> all;
};

}  // namespace

bool MobileAlertFactory::show(const std::string& text, Options options) {
    if (text.empty()) return false;
    const bool isNotice = options.buttons == ui::AlertResult::OK;
    if (!TradingApplication::instance().popupsEnabled()) {
        if (isNotice) base::Context::current().get<WaitingNotices>().all.emplace_back(text, std::move(options));
        return isNotice;
    }
    base::CrashReport::log("Show alert: " + text);
    const auto box = ui::MobileAlert::create(text, options.buttons, std::move(options.closed), options.labelIds);
    if (!options.titleId.empty()) {
        box->setTitle(base::localizedText(options.titleId));
    }
    using enum TradingDialogImpl::Closing;
    const auto host = std::make_shared<TradingDialogImpl>(box, isNotice ? onlyByTheTrader : withAllOthers);
    const auto controller = std::make_shared<AlertController>(*box);
    host->setController(controller);
    controller->init(host, nullptr);
    host->show();
    return true;
}

void MobileAlertFactory::showWaitingNotices() {
    for (auto& [text, options] : std::exchange(base::Context::current().get<WaitingNotices>().all, {}))
        show(text, std::move(options));
}

void MobileAlertFactory::error(std::string text, CloseHandler closed) {
    // Texts of servers begin with a blank.
    show(std::string(base::StringUtils::trim(text)),
         {.titleId = config::ViewResourceId::TitleError, .closed = std::move(closed)});
}

void MobileAlertFactory::notice(std::string text, CloseHandler closed) {
    show(text, {.closed = std::move(closed)});
}

void MobileAlertFactory::confirmation(std::string text, CloseHandler closed) {
    show(text, {.buttons = ui::AlertResult::YES | ui::AlertResult::NO,
                .titleId = config::ViewResourceId::TitleConfirmation,
                .closed = std::move(closed)});
}

void MobileAlertFactory::confirmationOK(const std::string& text, CloseHandler closed) {
    show(text, {.buttons = ui::AlertResult::YES,
                .titleId = config::ViewResourceId::TitleConfirmation,
                .closed = std::move(closed)});
}

}  // namespace mobile
