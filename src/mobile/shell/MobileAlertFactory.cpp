#include "mobile/shell/MobileAlertFactory.h"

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

// Whichever button was pressed, the box ends with OK; its handler learns the button while the box still stands.
class AlertController final : public ui::DialogControllerBase {
public:
    explicit AlertController(ui::MobileAlert& box) : mBox(box) {}

protected:
    void initialize() override {
        DialogControllerBase::initialize();
        mPress = mBox.buttonsList()->subscribe(ui::ButtonListEvent::CLICK, [this](ui::ButtonListEvent& event) {
            const auto keepAlive = shared_from_this();
            mPress.end();  // a second tap counts for nothing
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

}  // namespace

bool MobileAlertFactory::show(const std::string& text, Options options) {
    if (text.empty() || !TradingApplication::instance().popupsEnabled()) return false;
    base::CrashReport::log("Show alert: " + text);
    const auto box = ui::MobileAlert::create(text, options.buttons, std::move(options.closed), options.labelIds);
    if (!options.titleId.empty()) {
        box->setTitle(base::localizedText(options.titleId));
    }
    const auto host = std::make_shared<TradingDialogImpl>(box);
    const auto controller = std::make_shared<AlertController>(*box);
    host->setController(controller);
    controller->init(host, nullptr);
    host->show();
    return true;
}

void MobileAlertFactory::error(std::string text, CloseHandler closed) {
    // Texts of servers begin with a blank.
    show(std::string(base::StringUtils::trim(text)),
         {.titleId = config::ViewResourceId::TitleError, .closed = std::move(closed)});
}

void MobileAlertFactory::confirmation(std::string text, CloseHandler closed) {
    show(text, {.buttons = ui::AlertResult::YES | ui::AlertResult::NO,
                .titleId = config::ViewResourceId::TitleConfirmation,
                .closed = std::move(closed)});
}

}  // namespace mobile
