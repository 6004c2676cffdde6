/*
 * Opens message boxes, holds back notices that can't appear yet, and replaces boxes by topic. For
 * each box, show creates a host and an AlertController, which hands the pressed button to the
 * close handler. The static functions share two records in the current context: WaitingNotices
 * holds closures to run later, and BoxesByTopic finds the open box of a topic.
 * setUndisturbed(false) and showWaitingNotices try the waiting ones again, and those that still
 * can't appear go back into the list.
 */
#include "mobile/shell/MobileAlertFactory.h"

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/TradingDialogImpl.h"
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
            // The close handler may itself cause the box to close, so the controller keeps itself
            // alive until its own close has been called.
            const auto keepAlive = shared_from_this();
            mPress.end();  // a second tap is ignored
            if (mBox.closeHandler()) mBox.closeHandler()(ui::MobileAlert::resultOf(event.buttonId));
            close(ui::FXDialogResult::OK);
        });
    }

    void finalize() override {
        // Needed for a box that is closed without a press, such as a withdrawn one.
        mPress.end();
        DialogControllerBase::finalize();
    }

private:
    ui::MobileAlert& mBox;
    base::Subscription mPress;
};

// Popups held back, in the order in which they came.
struct WaitingNotices {
    struct Notice {
        std::string topic;
        std::function<void()> show;
    };
    std::vector<Notice> all;
    bool isUndisturbed = false;
};

// Weak pointers, so that the map doesn't keep a closed box alive.
struct BoxesByTopic {
    std::map<std::string, std::weak_ptr<TradingDialogImpl>, std::less<>> open;
};

}  // namespace

bool MobileAlertFactory::canShowNotices() {
    return TradingApplication::instance().popupsEnabled() &&
           !base::Context::current().get<WaitingNotices>().isUndisturbed;
}

void MobileAlertFactory::showWithNotices(std::function<void()> show, std::string topic) {
    if (canShowNotices()) return show();
    base::Context::current().get<WaitingNotices>().all.push_back({std::move(topic), std::move(show)});
}

bool MobileAlertFactory::show(const std::string& text, Options options) {
    if (text.empty()) return false;
    // Done before anything can return below, so the earlier box of the topic goes even if the new
    // one has to wait or is refused.
    if (!options.topic.empty()) withdraw(options.topic);
    // Exactly OK. OK together with another button, or a lone Yes, makes a question.
    const bool isNotice = options.buttons == ui::AlertResult::OK;
    if (isNotice && !canShowNotices()) {
        // Copied beforehand, because the lambda moves the options away and the order in which
        // arguments are evaluated isn't fixed.
        const auto topic = options.topic;
        showWithNotices([text, options = std::move(options)] { show(text, options); }, topic);
        // True although nothing is visible yet: the notice is kept, and its handler can still be
        // called.
        return true;
    }
    // Only a question can fail here, since a notice has passed canShowNotices. Being undisturbed
    // doesn't hold questions back.
    if (!TradingApplication::instance().popupsEnabled()) return false;
    // Only the title, because the text may be about the trader's orders or money.
    base::CrashReport::log("Show alert: " + base::localizedText(options.titleId));
    const auto box = ui::MobileAlert::create(text, options.buttons, std::move(options.closed), options.labelIds);
    box->setRefusal(options.refusal);
    if (!options.titleId.empty()) {
        box->setTitle(base::localizedText(options.titleId));
    }
    using enum TradingDialogImpl::Closing;
    const auto host = std::make_shared<TradingDialogImpl>(box, isNotice ? onlyByTheTrader : withAllOthers);
    if (isNotice || options.opensByItself) host->setOpensByItself();
    const auto controller = std::make_shared<AlertController>(*box);
    host->setController(controller);
    controller->init(host, nullptr);
    host->show();
    // The box holds on to this watch over its subject. The host is captured weakly, so the watch
    // doesn't prolong its life.
    box->keep(options.about.whenGone([question = std::weak_ptr(host)] {
        if (const auto open = question.lock()) open->close();
    }));
    auto& boxes = base::Context::current().get<BoxesByTopic>().open;
    std::erase_if(boxes, [](const auto& box) { return box.second.expired(); });
    if (!options.topic.empty()) boxes[options.topic] = host;
    return true;
}

void MobileAlertFactory::withdraw(std::string_view topic) {
    std::erase_if(base::Context::current().get<WaitingNotices>().all,
                  [topic](const auto& waiting) { return waiting.topic == topic; });
    // The entry leaves the map before the box closes, so code that runs during the closing finds
    // the topic free.
    const auto box = base::Context::current().get<BoxesByTopic>().open.extract(std::string(topic));
    if (const auto host = box ? box.mapped().lock() : nullptr) host->close();
}

void MobileAlertFactory::showWaitingNotices() {
    // The list is emptied first, because showWithNotices may append to it again while this loop
    // runs.
    for (auto& [topic, show] : std::exchange(base::Context::current().get<WaitingNotices>().all, {}))
        showWithNotices(std::move(show), std::move(topic));
}

void MobileAlertFactory::setUndisturbed(bool undisturbed) {
    // The flag has to change first, or the notices would only be queued again.
    base::Context::current().get<WaitingNotices>().isUndisturbed = undisturbed;
    if (!undisturbed) showWaitingNotices();
}

void MobileAlertFactory::error(std::string text, CloseHandler closed, std::string topic) {
    // Texts of servers begin with a blank.
    show(std::string(base::StringUtils::trim(text)),
         {.titleId = config::ViewResourceId::TitleError, .topic = std::move(topic), .closed = std::move(closed)});
}

void MobileAlertFactory::information(std::string text, CloseHandler closed, std::string topic) {
    show(std::string(base::StringUtils::trim(text)), {.titleId = config::ViewResourceId::ApplicationTitle,
                                                      .topic = std::move(topic),
                                                      .closed = std::move(closed)});
}

void MobileAlertFactory::ask(std::string_view text, QuestionSubject about, CloseHandler closed) {
    show(std::string(text), {.buttons = ui::AlertResult::YES | ui::AlertResult::NO,
                             .titleId = config::ViewResourceId::TitleConfirmation,
                             .about = std::move(about),
                             .closed = std::move(closed)});
}

void MobileAlertFactory::confirmation(std::string text, CloseHandler closed) { ask(text, {}, std::move(closed)); }

// A lone Yes isn't a notice, so while popups are disabled this box is dropped and doesn't wait.
void MobileAlertFactory::confirmationOK(const std::string& text, CloseHandler closed) {
    show(text, {.buttons = ui::AlertResult::YES,
                .titleId = config::ViewResourceId::TitleConfirmation,
                .closed = std::move(closed)});
}

}  // namespace mobile
