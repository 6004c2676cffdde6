/*
 * Shows the agreement as HTML in a web view, with an optional check box and button below it. An
 * empty group in the layout reserves the space, and the web view takes its bounds from that group.
 * Links for opting out are caught before they load and become a question whose answer is stored as
 * an option.
 */
#include "mobile/login/EULAView.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/layouts/VerticalLayout.h"

namespace mobile {

using config::ViewResourceId;

EULAView::EULAView(bool asks) : mWebViewContainer(stage::make<stage::Group>()) {
    addStyleType("EULAView");
    setTabBarVisible(false);
    setActionBarVisible(false);
    if (asks) addQuestion();
}

// Only creates and declares the controls. They wait in mQuestion until createChildren() places
// them below the text.
void EULAView::addQuestion() {
    auto accept = stage::make<ui::FXCheckBox>();
    accept->setId("checkAccept");
    accept->setLabel(base::localizedText(ViewResourceId::LbAcceptEULA));
    auto ok = stage::make<ui::FXButton>("okButton", base::localizedText(ViewResourceId::BtnAccept));
    ok->setStyleName("primary");
    ok->setPercentWidth(100);
    // The button cannot be pressed until it is enabled, so showing the page alone accepts nothing.
    ok->setEnabled(false);
    mQuestion = {accept, ok};
    declareMember("checkAccept", accept.get());
    declareMember("okButton", ok.get());
}

void EULAView::createChildren() {
    WebPageView::createChildren();
    const double margin = getStyle("pageMargin").number();
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setPadding(margin);
    rows->setGap(margin);
    setLayout(std::move(rows));
    mWebViewContainer->setPercentWidth(100);
    mWebViewContainer->setPercentHeight(100);
    addElement(mWebViewContainer);
    // Without a question the list is empty, and the container fills the page inside its margins.
    for (const auto& element : mQuestion) addElement(element);
}

void EULAView::setHtmlText(std::string html) {
    mHtmlText = std::move(html);
    // The text may arrive before there is a web view. It is then only kept, and displayURL() reads
    // it later.
    if (hasWebView()) displayURL();
}

// Replaces loading by address: this page shows the stored text.
void EULAView::displayURL() { loadHtml(mHtmlText); }

base::Rect EULAView::getWebViewBounds() const {
    // The container's origin is converted to global coordinates, while its width and height are
    // used unchanged.
    const auto origin = mWebViewContainer->localToGlobal({});
    return {origin.x, origin.y, mWebViewContainer->width(), mWebViewContainer->height()};
}

void EULAView::onLocationChanging(const std::string& address) {
    // Such an address never reaches the base class. Others are handled as on an ordinary web page.
    if (address.find("/opt-out?") == std::string::npos) return WebPageView::onLocationChanging(address);
    confirmOptOut(address);
}

void EULAView::confirmOptOut(const std::string& address) {
    // "facebook" is looked for first, so it wins if both words occur. With neither, the option
    // stays empty and the question is still asked, but a yes stores nothing.
    const auto option = address.find("facebook") != std::string::npos ? config::OptionId::FacebookOptOut
                        : address.find("google") != std::string::npos ? config::OptionId::GoogleOptOut
                                                                      : std::string_view();
    // The question quotes what follows the first "?", so "/opt-out?abc" puts "abc" into the text.
    const auto question =
        base::localizedText(config::MessagesResourceId::MsgConfirmOptOut, {address.substr(address.find('?') + 1)});
    showWebView(false);  // it would lie over the question
    MobileAlertFactory().confirmation(question, [option](auto answer) {
        // Any answer but yes leaves the option as it was. The option is stored before analytics is
        // told to update its opt-out state.
        if (answer == ui::AlertResult::YES && !option.empty()) {
            config::Options::setValue(option, true);
            Analytics::instance().updateOptOut();
        }
    });
    showWebView();  // after the question has closed
}

}  // namespace mobile
