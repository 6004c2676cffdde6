/*
 * Builds a mailto link and hands it to the platform's link port. Both public functions compose
 * their fields, take the version, device and screen details from one shared description, and end
 * in the same helper, which opens the link or shows an alert with the address. All of it is read
 * from the application singleton at the time of the call, so the application and its stage must
 * already exist.
 */
#include "mobile/settings/information/SupportMail.h"

#include "base/CrashReport.h"
#include "base/FormText.h"
#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ports/Device.h"
#include "base/ports/Links.h"
#include "config/AppStaticConfig.h"
#include "config/FeedbackContact.h"
#include "config/Version.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Stage.h"

namespace mobile {
namespace {

struct MailPlatform {
    std::string name, deviceLine;
};

MailPlatform mailPlatform() {
    const auto& application = TradingApplication::instance();
    const auto system = application.ports().device.system();
    if (application.isRunningIOS()) return {"iOS", "OS: " + system};
    // Tested after iOS: a system text that contains "Linux" counts as Android, and the model is
    // reported in place of the system.
    if (system.find("Linux") != system.npos)
        return {"Android", "Device: " + application.platformTools().getDeviceModel()};
    // On other systems the system text itself goes into the subject, and the empty device line
    // leaves a blank line in the description.
    return {system, {}};
}

std::string describeInstallation() {
    const auto& application = TradingApplication::instance();
    const auto& screen = *application.view().stage();
    return "App Version: " + config::Version::text() + "\n" + mailPlatform().deviceLine +
           "\nScreen Resolution: " + base::toText(screen.width()) + "x" + base::toText(screen.height()) +
           "\nScreen Density: " + base::toText(application.ports().device.dotsPerInch());
}

bool openMail(const std::string& recipient, const base::FormFields& fields) {
    if (TradingApplication::instance().ports().links.open("mailto:" + recipient + "?" + base::encodeForm(fields)))
        return true;
    MobileAlertFactory::show(base::localizedText("MsgNoMailProgram", {recipient}), {.titleId = "TitleMessage"});
    return false;
}

}  // namespace

void writeFeedbackMail() {
    const auto contact = TradingApplication::instance().appStaticConfig().feedbackContact();
    base::FormFields fields{{"subject", contact.subject() + " " + mailPlatform().name}};
    // Left out when empty, so that the link carries no bcc field without an address.
    if (!contact.emailBCC().empty()) fields.emplace_back("bcc", contact.emailBCC());
    fields.emplace_back("body", "\n\n" + describeInstallation());  // leaves room for the trader's message
    // The result can be dropped because openMail has already told the trader of a failure.
    openMail(contact.email(), fields);
}

bool writeCrashMail() {
    const auto& edition = TradingApplication::instance().appStaticConfig();
    return openMail(
        edition.text("feedbackEmail"),
        {{"subject", edition.feedbackContact().subject() + " v" + config::Version::text() + " Crash Report"},
         {"body", describeInstallation() + "\nLog:\n" + base::CrashReport::build()}});
}

}  // namespace mobile
