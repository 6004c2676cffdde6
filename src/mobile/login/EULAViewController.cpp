/*
 * Takes the user through two texts in one view. The agreement comes first, with the button tied to
 * the check box; the first press swaps in the second text, and the next one stores the acceptance
 * and starts the login. mSecondPage tells the two presses apart.
 */
#include "mobile/login/EULAViewController.h"

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "base/Resources.h"
#include "config/Version.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/EULAView.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/HtmlPage.h"

namespace mobile {

namespace {

// Any locale chain that does not begin with ja_JP gets the en_US text, and a resource that cannot
// be read gives an empty one.
std::string readAgreement(const base::Resources& resources) {
    const bool japanese = base::ResourceManager::instance().localeChain().front() == "ja_JP";
    auto text = resources.read(japanese ? "agreement/ja_JP.html" : "agreement/en_US.html").value_or("");
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    // A mark left here would be carried into the page that showText() builds around the text.
    if (text.starts_with(byteOrderMark)) text.erase(0, byteOrderMark.size());
    return text;
}

}  // namespace

EULAViewController::EULAViewController() { title = base::localizedText(config::ViewResourceId::TitleEULA); }

void EULAViewController::initialize() {
    WebPageViewController::initialize();
    mSecondPage = false;
    showText(readAgreement(ports().resources));
    auto* accept = get<ui::FXCheckBox>("checkAccept");
    auto* ok = get<ui::FXButton>("okButton");
    // A view that only shows the text has nothing to subscribe to.
    if (!accept || !ok) return;
    mAccept = accept->subscribe(stage::change, [accept, ok](base::Event&) { ok->setEnabled(accept->selected()); });
    mOK = ok->subscribe(stage::click, [this](base::Event&) { confirm(); });
}

void EULAViewController::finalize() {
    mAccept.end();
    mOK.end();
    WebPageViewController::finalize();
}

void EULAViewController::showText(const std::string& fragment) {
    auto& page = dynamic_cast<EULAView&>(*view());
    page.setHtmlText(htmlPage(page, fragment, application().isRunningIOS()));
}

void EULAViewController::confirm() {
    // The first press finds false and turns the page; the second finds true and goes on to save.
    if (!std::exchange(mSecondPage, true)) {
        if (auto* accept = get<ui::FXCheckBox>("checkAccept")) accept->setVisible(false);
        return showText(base::localizedText(config::MessagesResourceId::MsgELUADisclaimerAppend));
    }
    // Ended first, so that a further press cannot start the login twice.
    mOK.end();
    config::Options::setValue(config::OptionId::AcceptedEULA, 1);
    config::Options::setValue(config::OptionId::Version, config::Version::text());
    options().save();
    application().startLogin();
}

}  // namespace mobile
