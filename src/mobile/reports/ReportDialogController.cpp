/*
 * Runs the report settings dialog from the first choice to the finished report. Setup fills the
 * format list, picks an account and binds each end of the period to a date picker and a check box,
 * whose changes decide whether the run button is enabled. onOK gathers the fields into a
 * ReportRequest and passes its address to a web page or, for PDF, to a download whose bytes go to
 * the platform's share function. mChoices carries the fields over to the form that a tablet shows
 * after the web page, and mDownload ties a running download to this dialog.
 */
#include "mobile/reports/ReportDialogController.h"

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/TimeZoneManager.h"
#include "config/ApplicationConfig.h"
#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PageGuard.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/web/WebPageViewController.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/fields/selection/AccountReportSelectionController.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {
namespace {

constexpr std::string_view runReportButtonId = "FXOKButton";

// Why the answer is no PDF file; empty if it is one. It never quotes the address, which contains the session id.
std::string pdfFault(const base::Result<base::HttpResponse>& answer) {
    // The marker may follow some leading bytes, but must begin within this range.
    constexpr std::size_t headerRange = 1024;
    if (!answer) return answer.error().code == base::httpError::security ? "security error" : "network error";
    // Integer division keeps the first digit: 200 and 204 give 2 and pass, 302 gives 3 and 404
    // gives 4.
    if (answer->status / 100 != 2) return "status " + base::toText(answer->status);
    // A server can answer with status 200 and an HTML error page, so the body is checked too. If
    // the marker is missing, find returns npos, the largest size value, which also fails this
    // comparison.
    return answer->body.find("%PDF") < headerRange ? "" : "the answer is not a PDF file";
}

}  // namespace

std::optional<base::CivilTime> ReportDialogController::PeriodEnd::date() const {
    // The picker keeps its day while the box is checked, so clearing the box brings that day back.
    return open->checked() ? std::nullopt : picker->selectedDate();
}

void ReportDialogController::initialize() {
    CommandDialogControllerBase::initialize();
    showFormats();
    bind(mFrom, "fromDatePicker", "checkSinceOpen", mChoices.from);
    bind(mTo, "toDatePicker", "checkNow", mChoices.to);
}

void ReportDialogController::createControllers() {
    mAccount = std::make_shared<ui::AccountReportSelectionController>(
        getCombo("accountCombo"), dataModel(),
        environment().session()->userKind().value_or(model::UserKind::Trader));
    // An account id carried over from an earlier form wins over the account selected in the
    // application.
    mAccount->setAccountId(mChoices.accountId.empty() ? viewConfig().selectedAccountId() : mChoices.accountId);
    registerController(mAccount);
}

void ReportDialogController::onInitializeComplete() {
    CommandDialogControllerBase::onInitializeComplete();
    getCombo("accountCombo")->setEnabled(application().hasMultipleAccounts());
}

// The page is finalized only after it has slid away; a PDF that arrives meanwhile is no longer wanted.
bool ReportDialogController::canClose() {
    mDownload.end();
    return true;
}

// The subscriptions go before the period ends are emptied, because their handlers dereference the
// pickers and boxes. mAccount is released after the base class has finalized, since it was
// registered there as a controller.
void ReportDialogController::finalize() {
    mDownload.end();
    mChanges.clear();
    mFrom = mTo = {};
    CommandDialogControllerBase::finalize();
    mAccount.reset();
}

void ReportDialogController::showFormats() {
    auto formats = std::make_shared<base::ObservableList>();
    for (const auto& [format, labelId] : {std::pair("html", config::ViewResourceId::LbFormatHTML),
                                          std::pair("pdf", config::ViewResourceId::LbFormatPDF)}) {
        formats->add(std::make_shared<base::Record>(
            base::Record{{"format", std::string(format)}, {"label", base::localizedText(labelId)}}));
    }
    const auto combo = getCombo("reportFormatCombo");
    combo->setItems(formats);
    // The first entry, HTML, is the default. request() reads the "format" value of the selected
    // record, not its label.
    combo->setSelectedItem(formats->at(0));
}

// ---- the period

void ReportDialogController::bind(PeriodEnd& end, std::string_view pickerId, std::string_view checkId,
                                  const Choices::End& chosen) {
    end = {std::dynamic_pointer_cast<ui::DatePicker>(dialog()->getControl(pickerId)), getCheck(checkId)};
    // A form without earlier choices starts with the current trading day at both ends. The values
    // are set before the handlers are subscribed: onDateChange reads both pickers, and mTo has
    // none yet while mFrom is being bound.
    end.picker->setSelectedDate(chosen.day.value_or(tradingDay()));
    end.picker->setEnabled(!chosen.isOpen);
    end.open->setChecked(chosen.isOpen);
    // The handlers hold a reference to the end, so the argument has to be a member such as mFrom,
    // not a temporary.
    mChanges += end.picker->events().subscribe(stage::change, [this, &end](base::Event&) { onDateChange(end); });
    mChanges += end.open->events().subscribe(stage::change, [this, &end](base::Event&) {
        end.picker->setEnabled(!end.open->checked());
        updateRunButton();
    });
}

// Keeps the start from passing the end by moving the end that was not touched. With 10 May to 11
// May, choosing 12 May as the start makes the period 12 May to 12 May. The pickers are compared
// even if a box is checked, so a disabled picker can be moved as well.
void ReportDialogController::onDateChange(const PeriodEnd& changed) {
    const auto from = mFrom.picker->selectedDate(), to = mTo.picker->selectedDate();
    // The ends are told apart by address, so a copy of mFrom would be taken for mTo.
    const auto& other = &changed == &mFrom ? mTo : mFrom;
    if (from && to && *from > *to) other.picker->setSelectedDate(changed.picker->selectedDate());
    updateRunButton();
}

void ReportDialogController::updateRunButton() {
    const auto from = mFrom.date(), to = mTo.date();
    // An open start can be run with whatever end is set. Otherwise the start may be neither after
    // the trading day nor after a fixed end. The end itself may lie in the future: on 11 May, 10
    // May to 12 May is allowed, but 12 May to 13 May is not.
    getButton(runReportButtonId)->setEnabled(!from || (*from <= tradingDay() && (!to || *from <= *to)));
}

// A trading day has the date on which it ends, on the server's clock.
base::CivilTime ReportDialogController::tradingDay() const {
    // The end is exclusive, so one millisecond is taken off. A day that ends at 00:00 on 12 May
    // then counts as 11 May, and one that ends at 17:00 on 11 May stays 11 May.
    const auto latest = dataModel().properties().nextTradingDayEnd() - std::chrono::milliseconds(1);
    return viewConfig().dateConverter->convertUTCToServer(latest).startOfDay();
}

// ---- the report

ReportRequest ReportDialogController::request() const {
    const auto& properties = dataModel().properties();
    const auto& zones = base::TimeZoneManager::instance();
    const auto now = zones.convertLocalTimeZoneToUTC(ports().loop.wallClock());
    // The same instant on the device's clock minus UTC gives the zone offset: 5 hours 30 minutes
    // become 330, and zones west of UTC give negative values.
    const auto offset = std::chrono::round<std::chrono::minutes>(zones.convertUTCToDeviceTime(now) - now);
    const auto tradersUrl = properties.getPropertyStr("TRADER_REPORTS_URL");
    const auto account = mAccount->row();
    // The traders' address takes precedence over the general one. If both are empty, onOK shows a
    // message instead of sending a request.
    return {.baseUrl = tradersUrl.empty() ? properties.getPropertyStr("REPORTS_URL") : tradersUrl,
            .sessionId = environment().session()->sessionId(),
            .connectionName = properties.getPropertyStr("CONNECTION_NAME", application().connectionName()),
            .now = now.milliseconds(),
            .format = getCombo("reportFormatCombo")->selectedItem()->get("format").toText(),
            .accountName = account ? account->get("accountName").toText() : "",
            .accountKind = account ? account->get("kind").toText() : "",
            .from = mFrom.date(),
            .till = mTo.date(),
            .dateView = viewConfig().dateConverter->dateViewFormat(),
            .deviceOffset = static_cast<int>(offset.count()),
            .locale = base::localizedTextIn("mobileFontResources", config::CommonResourceId::ReportLocale)};
}

void ReportDialogController::onOK() {
    if (dialog()->isBusy() || result()) return;  // also a second tap while the dialog closes
    const auto report = request();
    if (report.baseUrl.empty()) return environment().alerts().information(base::localizedText("MsgNoReports"));
    if (report.format == "pdf")
        downloadPdf(report.url());
    else
        showPage(report.url());
}

ReportDialogController::Choices ReportDialogController::choices() const {
    const auto account = mAccount->row();
    return {.accountId = account ? account->get("accountId").toText() : "",
            .from = {mFrom.picker->selectedDate(), mFrom.open->checked()},
            .to = {mTo.picker->selectedDate(), mTo.open->checked()}};
}

// The phone's form stays under the report. The tablet's popup would cover it, so it is shown again afterwards.
void ReportDialogController::showPage(std::string url) {
    // Closing can release the last other owner of this controller, while the rest of the method
    // still uses it.
    const auto keepAlive = shared_from_this();
    const bool isPage = config::ApplicationConfig::usePhoneLayout();
    if (isPage && !PageGuard::isFirstInFrame()) return;
    // Taken before close, because finalize empties the period ends and releases the account
    // controller that choices() reads.
    mChoices = choices();
    if (!isPage) close(ui::FXDialogResult::OK);
    const auto page = viewFactory().webView();
    page->title = base::localizedText(config::ViewResourceId::TitleReport);
    page->url = std::move(url);
    if (isPage) return;
    // The choices are copied into the handler because this controller may be gone when the trader
    // goes back. Without a session no form is shown.
    page->onBack = [choices = mChoices] {
        if (!application().session()) return;
        const auto form =
            std::dynamic_pointer_cast<ReportDialogController>(viewFactory().make(Screen::accountReport));
        // Has to be set before the dialog is shown, because createControllers and initialize read
        // the choices.
        form->mChoices = choices;
        viewFactory().showDialog(form);
    };
}

void ReportDialogController::downloadPdf(std::string url) {
    if (!application().platformTools().canShareData())
        return environment().alerts().error(base::localizedText("MsgCannotShare"));
    setDownloading(true);
    // The callback holds a plain pointer to this controller, so the subscription must end before
    // the controller does; canClose and finalize both see to that.
    mDownload = ports().http.send({.url = std::move(url), .isDownload = true},
                                  [this](const auto& answer) { onPdf(answer); });
}

void ReportDialogController::onPdf(const base::Result<base::HttpResponse>& answer) {
    // The form is unlocked before the answer is examined, so the trader can try again after a
    // failure too.
    setDownloading(false);
    const auto fault = pdfFault(answer);
    if (fault.empty()) return sharePdf(answer->body);
    base::CrashReport::log("Failed to download pdf report: " + fault);
    environment().alerts().error(base::localizedText("MsgReportNotLoaded"));
}

void ReportDialogController::sharePdf(const std::string& bytes) {
    base::CrashReport::log("Share report as PDF");
    const auto savedAs = application().platformTools().shareData(
        bytes, "application/pdf", "report.pdf", base::localizedText(config::ViewResourceId::LbShareReport),
        "Account Report");
    // No value means that sharing failed, a non-empty text is put into the saved message, and an
    // empty text needs no message.
    if (!savedAs)
        environment().alerts().error(base::localizedText("MsgReportNotSaved"));
    else if (!savedAs->empty())
        environment().alerts().information(base::localizedText("MsgReportSaved", {*savedAs}));
}

void ReportDialogController::setDownloading(bool downloading) {
    dialog()->setBusy(downloading);
    enableControls(!downloading);
}

}  // namespace mobile
